namespace QV.Story;

/// <summary>An episode in a menu. If it is locked, it shows the required points and ignores taps.</summary>
public sealed class EpisodeChoice(string title, int releaseStoryPoint, bool isView, Action callback) : SceneView
{
    readonly QVButton button = new();

    protected override SceneObject Build() =>
        Ground(
                "Episode",
                Parts.Panel(21, 0),
                isView ? Tone.Mist : Tone.Ink,
                Line("Title", title, Face.Lead, isView ? Tone.Ink : Tone.Paper).At(Left, 30, 0, 330, 48),
                Line("Points", isView ? "" : $"ストーリーPt :{releaseStoryPoint}Ptで解放", Face.Small, Tone.Lemon).At(Right, 18, 0, 330, 42)
            )
            .With(button);

    protected override void OnCreated()
    {
        button.SetButtonEnable(isView);
        OnTap(button, callback);
    }
}
