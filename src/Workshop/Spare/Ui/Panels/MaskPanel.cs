/*
 * Opening and hiding share one tween, so a new fade replaces the running one and continues from
 * the current alpha.
 */
namespace QV.UI;

/// <summary>Darkens everything below it and blocks touches there.</summary>
public sealed class MaskPanel : SceneView
{
    const float Darkness = 0.6f;
    const float Seconds = 1;
    readonly Image mask = Image("mask", null, Color.Black.Fade(0));
    Tween? motion;

    protected override SceneObject Build()
    {
        mask.TakesHits = true;
        var root = mask.At(Fill).Object;
        root.IsActive = false;
        return root;
    }

    public void OpenMaskAnimation()
    {
        mask.Object.IsActive = true;
        Fade(Darkness);
    }

    /// <summary>
    /// The object stays active until the fade ends, so touches are still blocked meanwhile.
    /// </summary>
    public void HideMaskAnimation() => Fade(0).OnComplete(() => mask.Object.IsActive = false);

    public void TweenKill()
    {
        motion?.Kill();
        mask.Alpha = 0;
        mask.Object.IsActive = false;
    }

    Tween Fade(float to)
    {
        // Otherwise two tweens would write the alpha at once.
        motion?.Kill();
        return motion = Tweens.To(() => mask.Alpha, alpha => mask.Alpha = alpha, to, Seconds).RealTime().Start();
    }
}
