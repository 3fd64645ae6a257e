/*
 * Plays the high touch of a whole group on a rehearsed match. Initialize prepares the match, loads
 * the sound, opens the models in the scene and holds the lottery, all before Play starts. Play
 * then goes through the cuts in order and ends with one touch for each character shown.
 */
using QV.MatchResult;
using QV.MatchResultHighTouch;
using static QV.QVConstants.MatchResult.HighTouch;

namespace QV.Tools;

/// <summary>Plays the high touch of a group, which no result screen uses.</summary>
public sealed class GroupHighTouchTest(HighTouchView view) : QVSceneBase
{
    protected override async Task Initialize()
    {
        var match = new ResultRehearsal(ResultSample.GroupHighTouch);
        await match.SetUp(this);
        await SoundPlayer.LoadSe(HIGH_TOUCH_SE_NAME);
        var group = new HighTouchModelController(match);
        Object.Scene!.Add(group.Open());
        group.LotteryHighTouch();
        Run(_ => Play(group));
    }

    async Task Play(HighTouchModelController group)
    {
        await group.PlayRunUpCut();
        group.ShowHighTouchCharacter();
        await group.MoveCameraToMainCharacter();
        group.PlayHighTouchAnimation();
        // The touches follow one another: each run is awaited before its sound and its finish, and
        // 0.4 seconds pass before the next index. The camera is passed as a function, so it is
        // read when it is needed.
        for (int i = 0; i < group.ShownCount; i++)
        {
            await view.PerformerRun(() => group.WorldCamera, await group.SetHighTouchPerformer(i), size: 0.5f, staysUp: false);
            SoundPlayer.PlaySe(HIGH_TOUCH_SE_NAME, HIGH_TOUCH_SE_NAME);
            group.SetHighTouchFinish(i);
            await Wait.Seconds(0.4, Lifetime);
        }
    }
}
