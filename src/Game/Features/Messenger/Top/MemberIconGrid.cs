namespace QV.PassChat;

/// <summary>The faces of a conversation's members in rows. Its rectangle cuts off the rows that are not dropped down.</summary>
public sealed class MemberIconGrid(float iconSize) : SceneView
{
    const float Spacing = 6;

    readonly List<Image> icons = [];

    public int Count { get; private set; }
    public float Pitch => iconSize + Spacing;

    public int Columns
    {
        get;
        set
        {
            field = value;
            Arrange();
        }
    } = 1;

    public bool IsOverRow => Count > Columns;

    /// <summary>The height of the rows below the first.</summary>
    public float HiddenHeight => Pitch * (Math.Max(Count - 1, 0) / Columns);

    protected override SceneObject Build() => Group("Members").With(new RectMask());

    public void Show(IReadOnlyList<int> ids)
    {
        while (icons.Count < ids.Count)
        {
            icons.Add(Image("Member"));
            Object.AddChild(icons[^1]);
        }
        Count = ids.Count;
        for (int i = 0; i < icons.Count; i++)
        {
            icons[i].Object.IsActive = i < Count;
            if (i < Count)
                PassChatCharaInfoModel.ShowFace(icons[i], ids[i]);
        }
        Arrange();
    }

    void Arrange()
    {
        for (int i = 0; i < Count; i++)
            icons[i].At(TopLeft, i % Columns * Pitch, i / Columns * Pitch, iconSize, iconSize);
    }
}
