using QV.UI;

namespace QV.Practice;

/// <summary>Covers and uncovers the screen like every change of scene, and has a veil of its own.</summary>
public sealed class PracticeSceneFadePresenter : BaseUIPanelPresenter
{
    readonly Image fadeBase = Image("FadeBase", null, Tone.Ink.Fade(0));

    public override ELayerType LayerType => ELayerType.View;

    public static bool IsFading => PracticeSceneFadeManager.Instance.IsFading;

    protected override SceneObject Build() => Group("PracticeSceneFade", fadeBase.At(Fill));

    public static Task FadeOut() => PracticeSceneFadeManager.Instance.FadeOut();

    public static Task FadeIn() => PracticeSceneFadeManager.Instance.FadeIn();

    public void UpdateUseRaycastState(bool takesHits) => fadeBase.TakesHits = takesHits;

    public void UpdateFadeAlpha(float alpha) => fadeBase.Alpha = alpha;
}
