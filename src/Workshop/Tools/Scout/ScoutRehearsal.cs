using Performances;
using QV.Scout;

namespace QV.Tools;

/// <summary>
/// Repeats the drawing animation of one card with the hints in its arguments: <c>--args 20004003,Rarity4,Rarity3To4</c>. A button jumps to
/// the laser show.
/// </summary>
public sealed class ScoutRehearsal(GachaPerformer performer) : QVSceneBase
{
    sealed record Choice(int CardId = 20004001, Prediction Prediction = Prediction.Rarity4, LaserPerform Lasers = LaserPerform.Rarity3To4)
        : SceneArgs;

    protected override async Task Initialize()
    {
        var choice = ArgsAs<Choice>();
        var cards = await new ScoutEffectModel([new() { reward_id = choice.CardId }]).GetGachaPlayInfos(SceneAssetManager!, Lifetime);
        performer.FixedHints = new(choice.Prediction, choice.Lasers);
        var lasers = Button("Lasers", "光の演出から").At(Edge.TopRight, 270, 30, 330, 72);
        performer.Object.AddChild(lasers);
        OnTap(lasers, performer.PlayMainCheck);
        Run(async token =>
        {
            await PracticeSceneFadeManager.Instance.FadeIn();
            while (!token.IsCancellationRequested)
                await performer.Play(cards, SoundPlayer);
        });
    }
}
