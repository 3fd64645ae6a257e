namespace QV.MatchTop;

/// <summary>One of the two large buttons that lead to a match, with the period in which it can be played.</summary>
public sealed class MatchTopTile(string name, string titleKey, string icon, Kind kind, Face face) : SceneView
{
    /// <summary>Icon and title stand in the middle while no period is shown below them.</summary>
    static readonly Vector2 Middle = new(-9, -51);

    readonly Label title = Line("Title", Text(titleKey), face, align: TextAlign.Center);
    readonly MarkImage mark = Icon("Mark", icon, accent: Tone.Main);
    readonly Label periodTitle = Line("PeriodTitle", "", Face.Lead, align: TextAlign.Center);
    readonly Label period = Line("Period", "", Face.Small, align: TextAlign.Center);
    readonly SceneObject head = Group("Head");

    public QVButton Button { get; } = Kit.Button(name, kind: kind);
    public ImageLoader Badge { get; } = Picture("Badge");

    protected override SceneObject Build()
    {
        head.AddChild(mark.At(Top, 24, 24, 108, 108)).AddChild(title.At(Top, 6, 126, 390, 96));
        INode[] parts = [head.At(Fill), periodTitle.At(Bottom, -15, 63, 390, 42), period.At(Bottom, -21, 27, 360, 36)];
        foreach (var part in parts)
            Button.Body!.Top.Object.AddChild(part);
        return Group($"{name}Tile", Button.At(Fill), Badge.At(TopRight, -9, -18, 126, 126));
    }

    public void Enable(bool isOpen)
    {
        Button.IsInteractable = isOpen;
        mark.Color = title.Color = periodTitle.Color = period.Color = isOpen ? Tone.Ink : Tone.Muted;
    }

    /// <param name="span">Empty while it is not known.</param>
    public void ShowPeriod(string heading, string span)
    {
        periodTitle.Text = heading;
        period.Text = span;
        bool isKnown = span != "";
        periodTitle.Object.IsActive = period.Object.IsActive = isKnown;
        head.Rect.AnchoredPosition = isKnown ? Vector2.Zero : Middle;
    }
}
