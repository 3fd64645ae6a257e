/*
 * Adapts a running MatchManager to IFinishedMatch, which is how the result scene reads the match
 * below it. Apart from HasReplay, which looks at TemporaryVariable, the members forward to the
 * manager at each access and nothing is cached here.
 */
using QV.CutScene;
using QV.Match;
using QV.Temporary;

namespace QV.MatchResult;

/// <summary>The match that lies below the result scene.</summary>
public sealed class PlayedMatch(MatchManager match) : IFinishedMatch
{
    public async Task<bool> WaitForRequests(MatchResultManager scene)
    {
        var requests = MatchRequestManager.Instance;
        // An error ends the wait as well, even while IsOnRequest is still true; the return value
        // then tells the two endings apart.
        await Wait.Until(() => !requests.IsOnRequest || requests.IsRequestError, scene.Lifetime);
        return !requests.IsRequestError;
    }

    /// <summary>
    /// Without lottery data the score is 0 to 0, which MatchResultState.OutcomeOf turns into Draw:
    /// Sign(0) + 1 = 1.
    /// </summary>
    public (int User, int Rival) Score =>
        match.LotteryManager.LastLotteryResultData is { } last ? (last.UserGoalCount, last.RivalGoalCount) : default;
    public SkipFlags SkipFlags => match.SkipFlags;
    public ResultDeck Deck => match.IsDoubles ? new(match.SelectedEventDoublesDeckDO!) : new(match.SelectedDeckDO!);
    public IReadOnlyList<ICutSceneMember> StartingMembers => match.GetStartingMembers(0);
    public ICutSceneMember? CheerCharacter => match.CheerCharacter;
    public bool IsLotteryDoHighTouch => match.Resources.IsLotteryDoHighTouch;
    public bool IsRushInHighTouch => match.IsRushInHighTouch;
    public bool HasReplay => !TemporaryVariable.Match.IsMatchSkip;
    public CutScenePlayer CutScenePlayer => match.CutScenePlayer;

    public bool IsOnReadyCutNoResetExpression
    {
        get => match.IsOnReadyCutNoResetExpression;
        set => match.IsOnReadyCutNoResetExpression = value;
    }

    public void StopReplay()
    {
        // Set before Stop, so that whatever continues when the player stops already finds the
        // flag.
        match.IsResultReplayStopped = true;
        CutScenePlayer.Stop();
    }

    public Task ShowAppearStarPlayer() => match.ShowAppearStarPlayer();
}
