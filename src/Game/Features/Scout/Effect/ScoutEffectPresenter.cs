/*
 * Plays the staging of a draw between the scout screen and the result screen. Initialize builds
 * the model from the drawn rewards, lets Preload fetch the performer and the play data, and hands
 * the rest to Run: Stage plays the performance, then the scene is replaced by the result screen
 * with the same arguments. A draw without cards, or one whose staging fails to load, skips Stage
 * and goes straight on.
 */
using Performances;
using QV.Common;
using QV.Loading;

namespace QV.Scout;

/// <summary>Stages an executed draw and hands it on to the result screen, also when the staging cannot be loaded.</summary>
public sealed class ScoutEffectPresenter : QVSceneBase
{
    int? frameRateBefore;

    protected override async Task Initialize()
    {
        var args = ArgsAs<ScoutDrawArgs>();
        var model = new ScoutEffectModel(args.Draw?.ResponseDo.result ?? []);
        var staging = model.Cards.Count > 0 ? await Preload(model) : null;
        Run(async token =>
        {
            // Null when there were no cards or Preload gave up; the result screen follows either
            // way.
            if (staging is var (performer, cards))
                await Stage(performer, cards, token);
            await ScoutDraw.Replace(SceneConstants.SCOUT_RESULT, args);
        });
    }

    async Task<(GachaPerformer, List<GachaPlayInfo>)?> Preload(ScoutEffectModel model)
    {
        string path = AssetDataLoad.GetGachaPerformerPath();
        try
        {
            await Object.Add(new LoadedAssetBundleChecker()).PreloadAsset(SceneAssetManager, [.. model.GetScoutImageAssets(), path]);
            var template = await SceneAssetManager!.LoadImmediatelyAsync<Template>(path, Lifetime);
            model.PerformerWeightCount();
            if (template?.Make(Object).Get<GachaPerformer>() is { } performer)
                return (performer, await model.GetGachaPlayInfos(SceneAssetManager, Lifetime));
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            // Cancellation is not caught here, so leaving the scene still ends the load instead of
            // counting as a failed staging.
            App.Current.Log.WarnOnce($"The staging of a draw cannot be loaded: {fault.Message}");
        }
        return null;
    }

    async Task Stage(GachaPerformer performer, List<GachaPlayInfo> cards, CancellationToken token)
    {
        frameRateBefore = ScreenController.SetFps((int)ScreenController.InGameFps);
        await PracticeSceneFadeManager.Instance.FadeIn().WaitAsync(token);
        QVSystemScene.GetInstance()!.RunFirstHelp();
        await performer.Play(cards, SoundPlayer);
    }

    protected override void OnDestroyed()
    {
        // Null unless Stage changed the rate, so a skipped staging restores nothing.
        if (frameRateBefore is { } rate)
            ScreenController.SetFps(rate);
        base.OnDestroyed();
    }
}
