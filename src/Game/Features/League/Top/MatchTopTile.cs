namespace QV.MatchTop;

/// <summary>One of the two large buttons that lead to a match, with the period in which it can be played.</summary>
public sealed class MatchTopTile(string name, string titleKey, string icon, Kind kind, Face face) : SceneView
{
    readonly Label title = Line("Title", Text(titleKey), face, align: TextAlign.Center);
    readonly MarkImage mark = Icon("Mark", icon, accent: Tone.Main);

    public QVButton Button { get; } = Kit.Button(name, kind: kind);
    public Label PeriodTitle { get; } = Line("PeriodTitle", "", Face.Lead, align: TextAlign.Center);
    public Label Period { get; } = Line("Period", "", Face.Small, align: TextAlign.Center);
    public ImageLoader Badge { get; } = Picture("Badge");

    protected override SceneObject Build()
    {
        INode[] parts =
        [
            mark.At(Top, 24, 24, 108, 108),
            title.At(Top, 6, 126, 390, 96),
            PeriodTitle.At(Bottom, -15, 63, 390, 42),
            Period.At(Bottom, -21, 27, 360, 36),
        ];
        foreach (var part in parts)
            Button.Body!.Top.Object.AddChild(part);
        return Group($"{name}Tile", Button.At(Fill), Badge.At(TopRight, -9, -18, 126, 126));
    }

    public void Enable(bool isOpen)
    {
        Button.IsInteractable = isOpen;
        mark.Color = title.Color = PeriodTitle.Color = Period.Color = isOpen ? Tone.Ink : Tone.Muted;
    }
}
