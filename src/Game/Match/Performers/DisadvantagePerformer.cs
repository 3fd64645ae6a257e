/*
 * Fades dark shades in and out along the left, right and bottom edges. At rest, the overlay is
 * either inactive with alpha 0 or active with alpha 1, and the running fade is kept so that a new
 * request can replace it.
 */
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>Darkens the edges of the screen while the user's side is in trouble.</summary>
public sealed class DisadvantagePerformer : SceneView
{
    readonly CanvasGroup effectGroup = new();
    Tween? sequence;

    protected override SceneObject Build()
    {
        var gloom = Color.Mix(Dusk, Tone.Ink, 0.35f).Fade(0.75f);
        var overlay = Group("Gloom", Shade.Along(Left, gloom, 240), Shade.Along(Right, gloom, 240), Shade.Along(Bottom, gloom, 150));
        overlay.IsActive = false;
        return Group("Disadvantage", overlay.With(effectGroup).With(new Canvas { Order = MatchLayers.Disadvantage, TakesHits = false }));
    }

    public void Initialize() => SetIsVisible(false, false);

    public void SetIsVisible(bool isVisible, bool isUseAnimation)
    {
        // A fade left running would go on changing the alpha and set the active state of the older
        // request when it completes.
        sequence?.Kill();
        var overlay = effectGroup.Object;
        if (!isUseAnimation || (!isVisible && !overlay.IsActive))
        {
            effectGroup.Alpha = isVisible ? 1 : 0;
            overlay.IsActive = isVisible;
            return;
        }
        // Only an inactive overlay starts from 0; one caught in the middle of a fade goes on from
        // its present alpha.
        if (!overlay.IsActive)
        {
            effectGroup.Alpha = 0;
            overlay.IsActive = true;
        }
        sequence = effectGroup.FadeTo(isVisible ? 1 : 0, 1).OnComplete(() => overlay.IsActive = isVisible).Start();
    }
}
