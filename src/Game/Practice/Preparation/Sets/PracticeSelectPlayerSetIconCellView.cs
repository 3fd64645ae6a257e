namespace QV.Practice;

/// <summary>One slot of a set: a character's head, or an empty ring. A tag marks one who is in the set but has not joined.</summary>
sealed class PracticeSelectPlayerSetIconCellView : SceneView
{
    readonly CharaIconSdView iconView = new();
    readonly Image empty = Image("Empty", Parts.Ring, Tone.Line);
    readonly TextPlate notJoined = Tag("NotJoined", Text("PRACTICE_NOT_JOINED"), Tone.Muted);

    protected override SceneObject Build() =>
        Sized("Slot", new(96), empty.At(Fill, 6, 6), iconView.At(Fill), notJoined.At(Bottom, 0, -6, h: 30));

    public void Show(int charaId, bool isJoined = true)
    {
        Open();
        empty.Object.IsActive = charaId < 1;
        iconView.Object.IsActive = charaId > 0;
        notJoined.Object.IsActive = charaId > 0 && !isJoined;
        iconView.Load(charaId);
    }
}
