/*
 * Draws the court with the players' icons and the ball, and fills them from a data set, matching
 * icons to entries by their order. MiniMapPresenter fills it before sliding it in, finds players
 * by name for arrows and rings, and fades the whole diagram through one alpha that starts at 0.
 */
using Art.Stories;

namespace QV.ADV;

/// <summary>The diagram of the court, with the ball and ten players.</summary>
public sealed class AdvMinimap : UIComponentBase
{
    readonly Image background = Image("Court", Parts.Whole("minimap court", MinimapArt.Court, room: 0.05f));
    readonly FlatGroup canvasGroup = new() { Alpha = 0 };

    public AdvMinimapBallActor Ball { get; } = new();
    public IReadOnlyList<AdvMinimapCharaActor> MinimapCharaActors { get; } =
    [.. Enumerable.Range(0, QVConstants.Story.MinimapCharaNum).Select(static _ => new AdvMinimapCharaActor())];

    protected override SceneObject Build() =>
        Group("AdvMinimap", [background.At(Fill), .. MinimapCharaActors, Ball]).With(canvasGroup).At(Center, 0, 0, 1200, 680);

    /// <summary>Icons for which the data set has no entry are hidden.</summary>
    public void SetMinimapData(AdvMinimapDataAsset data)
    {
        SetBackgournd(data.Background);
        Ball.SetData(data.BallActorData);
        // Past the end of the list the entry is null: with seven entries, the icons from index 7
        // on are hidden, even if a former set showed them.
        foreach (var (i, actor) in MinimapCharaActors.Index())
            actor.SetData(data.Datas.ElementAtOrDefault(i));
    }

    /// <summary>Without a sprite the former one stays.</summary>
    public void SetBackgournd(Sprite? sprite) => background.Sprite = sprite ?? background.Sprite;

    /// <summary>
    /// Compares the bare name of the data set, not the label, which also holds the number. Of two
    /// equal names the first wins.
    /// </summary>
    public AdvMinimapCharaActor? GetCharaArrowView(string charaName) =>
        MinimapCharaActors.FirstOrDefault(actor => actor.ActorData?.NameText == charaName);

    public void OnKillSafeCharaAnimation()
    {
        foreach (var actor in MinimapCharaActors)
            actor.OnKillSafeAnimation();
    }

    public void SetAlpha(float alpha) => canvasGroup.Alpha = alpha;

    public float GetAlpha() => canvasGroup.Alpha;
}
