namespace QV.Match.Lobby;

/// <summary>Tells whether a value is above or below the other team's.</summary>
public sealed class CompareMark : SceneView
{
    const string MARK_RED = "#F20000";
    const string MARK_BLUE = "#0061FF";
    readonly Image disc = Image("Disc", Parts.Dot);
    readonly MarkImage arrow = Icon("Arrow", "up", Tone.Paper);

    /// <summary>Above 0 for higher, below 0 for lower; 0 hides the mark.</summary>
    public int Sign
    {
        get;
        set
        {
            field = Math.Sign(value);
            Object.IsActive = value != 0;
            disc.Color = Color.Parse(value > 0 ? MARK_RED : MARK_BLUE);
            arrow.Mark = Parts.Icon(value > 0 ? "up" : "down");
        }
    }

    protected override SceneObject Build() => Sized("Mark", new(42), disc.At(Fill), arrow.At(Fill, 8, 8));
}
