namespace QV;

public static class CardListState
{
    /// <summary>The group of a deck that a slot belongs to.</summary>
    public enum SelectMemberTypeState
    {
        None,
        StarterMember,
        BenchMember,
    }

    public static SelectMemberTypeState IntToSelectMemberTypeState(int value) => (SelectMemberTypeState)value;
}
