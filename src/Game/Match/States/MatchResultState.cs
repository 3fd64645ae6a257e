/*
 * Mutes the player, adds the result scene and, unless the match was skipped, loops the highlights
 * until Match.IsResultReplayStopped is set. Stage returns its own state and so names no successor.
 */
using QV.CutScene;
using static QV.Match.MatchConst;

namespace QV.Match.State;

/// <summary>Opens the result over the match, and repeats the highlights behind it without sound.</summary>
public sealed class MatchResultState() : MatchStateBehaviour(MatchState.MatchResult)
{
    protected override async Task<MatchState> Stage(CancellationToken token)
    {
        Player.IsSoundPlay = false;
        Player.IsStopPlayMarkerVoice = true;
        await SceneTransitioner.Instance.AddSubScene(SceneConstants.MATCH_RESULT).WaitAsync(token);
        if (!Match.IsMatchSkip)
            await PlayResultHighlightAsync(token);
        return State;
    }

    async Task PlayResultHighlightAsync(CancellationToken token)
    {
        await Match.Cheer.LoadRedrawnHighlights(State).WaitAsync(token);
        // No line is spoken, so none need be loaded.
        Player.IsUseVoiceMaker = false;
        var highlights = Filed((int)Progress.FirstHalf).Concat(Filed((int)Progress.SecondHalf)).ToArray();
        // First half, then second, then from the start again: with three cuts, i runs 0, 1, 2, 0.
        // The length test comes first, so an empty list never reaches the remainder.
        for (int i = 0; highlights.Length > 0 && !Match.IsResultReplayStopped; i = (i + 1) % highlights.Length)
        {
            Player.IsSecondHalf = highlights[i].GetCutSceneData().ResultData!.Progress == Progress.SecondHalf;
            await Play(highlights[i], token, endsEarly: () => Match.IsResultReplayStopped);
        }
    }

    /// <summary>
    /// Left empty so that a pause does not halt the replay.
    /// </summary>
    public override void OnStatePause() { }
}
