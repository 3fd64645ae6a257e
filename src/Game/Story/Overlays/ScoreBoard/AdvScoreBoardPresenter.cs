/*
 * Turns the model's requests into changes of the board and returns tasks that end with its
 * animations. Opening fills both sides and then slides the board in, closing slides it out, and a
 * score change touches the sides one by one. Preload has to finish before the board opens, because
 * the sides take their sprites only from the model's dictionary.
 */
using R3;

namespace QV.ADV;

/// <summary>Opens and closes the score board, and raises its scores.</summary>
public sealed class AdvScoreBoardPresenter : SceneView
{
    public AdvScoreBoardPresenter()
    {
        // The dictionary is still empty here. The board keeps this same instance, which Preload
        // clears and refills, so the model must not replace it.
        AdvScoreBoardModel = new(this);
        ScoreBoard = new(AdvScoreBoardModel.ScoreBoardPathDictionary);
    }

    public AdvScoreBoardModel AdvScoreBoardModel { get; }
    public AdvScoreBoard ScoreBoard { get; }

    protected override SceneObject Build() => Group("ScoreBoardRoot", ScoreBoard.At(Center, 0, 120, 1560, 300));

    public Task Preload() => AdvScoreBoardModel.Preload(Lifetime);

    public Task OnUpdateOpenScoreBoard((int Left, int Right) schoolIds, (int Left, int Right) score)
    {
        // Both sides are filled before the slide starts, so that no former school or score comes
        // into view.
        SetSchool(ScoreBoard.LeftSide, schoolIds.Left, score.Left);
        SetSchool(ScoreBoard.RightSide, schoolIds.Right, score.Right);
        return Switch(ScoreBoard.OnFinishShowAnimation, ScoreBoard.Show, toVisible: true);
    }

    public Task OnUpdateCloseScoreBoard() => Switch(ScoreBoard.OnFinishHideAnimation, ScoreBoard.Hide, toVisible: false);

    /// <summary>Only a side whose score differs from its former one is set and animated.</summary>
    public Task OnUpdateAnimationScoreBoard((int Left, int Right) beforeScore, (int Left, int Right) score) =>
        Task.WhenAll(
            Change(ScoreBoard.LeftSide, beforeScore.Left, score.Left),
            Change(ScoreBoard.RightSide, beforeScore.Right, score.Right)
        );

    static Task Change(AdvScoreBoardSide side, int before, int after)
    {
        if (before == after)
            return Task.CompletedTask;
        side.SetScore(AdvScoreBoardModel.GetConvertDigitScorePath(after));
        return side.PlayScoreCountUpMotion();
    }

    static void SetSchool(AdvScoreBoardSide side, int school, int score)
    {
        side.SetSchoolData(
            AdvScoreBoardModel.GetPathSchoolTitle(school),
            AssetDataLoad.GetAdvSchoolIconPath(school),
            AssetDataLoad.GetAdvSchoolBackgroundImagePath(school)
        );
        side.SetScore(AdvScoreBoardModel.GetConvertDigitScorePath(score));
    }

    /// <summary>Also ends when a command that runs beside this one turns the board round, because no signal comes then.</summary>
    async Task Switch(Observable<Unit> finished, Action start, bool toVisible)
    {
        bool isFinished = false;
        // The subscription comes before start, because Show and Hide signal at once when the flag
        // already has the wanted value.
        using var listening = finished.Subscribe(_ => isFinished = true);
        start();
        // An opening waits with toVisible true; if a close sets the flag to false meanwhile,
        // IsShown differs from it and the wait ends.
        if (!isFinished)
            await Wait.Until(() => isFinished || ScoreBoard.IsShown != toVisible, Lifetime);
    }
}
