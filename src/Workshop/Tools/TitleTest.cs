/*
 * Runs the title picture alone, with buttons to replay its opening and to toggle the tap prompt.
 * TitleTestView only lays out the parts; TitleTest waits for the asset manager, loads the people
 * sprite, then initializes and begins the performer. The fade-in comes last, so the scene is
 * uncovered only once the picture is set up.
 */
using QV.AssetBundle;
using QV.Title;

namespace QV.Tools;

/// <summary>Only the title's picture: its opening animation, its voice and the prompt for a tap.</summary>
public sealed class TitleTestView : SceneView
{
    public readonly TitleKeyVisualPerformer KeyVisual = new();
    public readonly QVButton Begin = Button("Begin", "Begin");
    public readonly QVButton TapStart = Button("TapStart", "SetTapStartObject");

    protected override SceneObject Build() =>
        Group(
            "TitleTest",
            KeyVisual.At(Fill),
            Across(24, Begin.WithSize(240, 84), TapStart.WithSize(420, 84))
                .At(TopRight, 48, 24, 684, 84)
                .With(new Canvas { Order = CanvasOrder.Bars })
        );
}

public sealed class TitleTest(TitleTestView view) : QVSceneBase
{
    protected override async Task Initialize()
    {
        await AssetManager.Instance.WaitForInitialize();
        var visual = view.KeyVisual;
        visual.People = await SceneAssetManager!.LoadImmediatelyAsync<Sprite>(AssetDataLoad.GetTitlePeopleImagePath(), Lifetime);
        // Without a signed-in user the id passed is 0.
        visual.Initialize(Environments.AppVersion, ProxyBase.User?.Id ?? 0, SoundPlayer);
        visual.Begin();
        bool isShown = true;
        OnTap(view.Begin, visual.Begin);
        // The flag flips before it is passed, so the first tap sends false and the second true.
        OnTap(view.TapStart, () => visual.SetTapStartObject(isShown = !isShown));
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
    }
}
