namespace QV.League;

/// <summary>Asks for another list. It is grey during the refresh interval, but still takes taps.</summary>
public sealed class RefreshButton : SceneView
{
    static readonly Color Grey = new(0.5f, 0.5f, 0.5f);
    readonly QVButtonChangeColor tint;

    public RefreshButton() => tint = new(Button.Body!.Top);

    public QVButton Button { get; } = Kit.Button("Refresh", Text("BATTLE_SELECT_REFRESH"), "refresh");

    public bool IsWaiting
    {
        get;
        set
        {
            field = value;
            tint.SetButtonColor(value ? Grey : Color.White);
        }
    }

    protected override SceneObject Build() => Group("Update", Button.At(Fill)).With(tint);
}
