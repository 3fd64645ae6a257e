namespace QV.Chara;

/// <summary>For tools: the positions of objects on the bones, for each body size.</summary>
public sealed record CharaOffsetData(IReadOnlyList<CharaOffsetData.CharaOffset> charaDatas)
{
    public enum CharaSizes
    {
        s_,
        s_1A,
        s_2A,
        s_2B,
        s_3A,
        s_3B,
        s_4A,
        s_4B,
    }

    public enum Bones
    {
        Head_C,
        Root_C,
        Hips_C,
        Hand_L,
        Hand_R,
        ForeLeg_L,
        ForeLeg_R,
        Toe_L,
        Toe_R,
    }

    public sealed record CharaOffset(string name, CharaSizes size, Bones bone, Vector3 offsetPos);
}
