/*
 * Plays a match for the tests by watching its state and acting as the player would. Start loads a
 * match and AwaitMatch waits until it is initialised. PlayTo and PlayUntil then alternate between
 * looking, acting and drawing a long frame until their condition holds, while States records the
 * course. Finish goes on to the result and reads the settled score from the server. Cheer and
 * SkipsPlays decide what Act does, and may be changed between two calls.
 */
using QV;
using QV.Match;
using QV.Proxy;
using QV.Tools;
using QV.UI;
using static QV.Match.MatchConst;

namespace Client.Tests;

/// <summary>The player's reaction to the offered cheer.</summary>
public enum Cheer
{
    Full,
    Half,
    Skip,
    TimeOut,
}

/// <summary>Plays matches in long frames. The gauge of the rhythm game is set to the result that the test needs.</summary>
sealed class MatchWatcher(Journey game)
{
    const double LongFrame = 0.25;
    /// <summary>
    /// Tried in this order, and the first that can be tapped ends the attempt.
    /// </summary>
    static readonly string[] ResultButtons = ["Next", "Close", "Message", "HighTouch", "Button0"];

    /// <summary>
    /// Full unless a test sets it, being the first value of the enum.
    /// </summary>
    public Cheer Cheer { get; set; }

    /// <summary>Skips from the kick-off to the cheer, and from the highlights after it to the end.</summary>
    public bool SkipsPlays { get; set; }
    /// <summary>
    /// Holds each change of state that was seen since the last AwaitMatch. A state that stays is
    /// entered once, and one that returns later is entered again.
    /// </summary>
    public List<MatchState> States { get; } = [];
    public static MatchManager Match => MatchManager.Instance!;
    /// <summary>
    /// Comes from the last draw, so its value can change when a cheer draws the match anew.
    /// </summary>
    public static (int, int) Simulated =>
        (Match.LotteryManager.LastLotteryResultData!.UserGoalCount, Match.LotteryManager.LastLotteryResultData.RivalGoalCount);

    public static (int, int) OnHud => (Goals("UserScore"), Goals("RivalScore"));

    static int Goals(string side) =>
        int.Parse(Part(Part(Match.MatchUi.Object, side), "Goals").Get<Label>()!.Text, System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>
    /// Inactive parts are included, so the score can be read while the HUD is hidden.
    /// </summary>
    static SceneObject Part(SceneObject whole, string name) => whole.Tree(includeInactive: true).First(part => part.Name == name);

    public void Start(int seed, SampleMatch kind = SampleMatch.League, bool isWeak = true)
    {
        // Sets the same amount before each start, whatever earlier matches in the test have used
        // up.
        game.OnServer(static visit => visit.User.mp = 5);
        game.Await(Navigation.Go(SceneConstants.TIPS_LOADING, new SampleMatchArgs(kind, seed, isWeak)));
        AwaitMatch();
    }

    public void AwaitMatch()
    {
        // Emptied first, so that the record belongs to the new match alone.
        States.Clear();
        game.Until(
            "the match",
            () =>
            {
                // Agrees to any dialog on the way, such as the question about a download.
                _ = Tollbeck.DialogManager.Instance.IsShow && game.TryTap("Button0");
                return MatchManager.Instance is { IsInitialized: true };
            }
        );
    }

    /// <summary>
    /// Ends at once if the match is already in this state. To reach the second kick-off or play,
    /// stop at a state between them first.
    /// </summary>
    public void PlayTo(MatchState state) => PlayUntil($"{state}", () => Match.State == state);

    /// <summary>
    /// Looks before acting, after acting and after the frame, so that a short state is less easily
    /// missed. The condition can therefore run three times in a step.
    /// </summary>
    public void PlayUntil(string what, Func<bool> isReached) =>
        game.Until(
            what,
            () =>
            {
                if (Look())
                    return true;
                Act();
                // No long frame is drawn while jobs are pending, nor when the action alone has
                // reached the goal.
                if (!Look() && game.App.Jobs.Count == 0)
                    game.App.Frame(LongFrame);
                return Look();

                bool Look()
                {
                    if (MatchManager.Instance is { } match && (States.Count == 0 || States[^1] != match.State))
                        States.Add(match.State);
                    return isReached();
                }
            }
        );

    void Act()
    {
        if (MatchManager.Instance is not { } match)
            return;
        // The match's end waits for a click, so this comes before the choices that depend on the
        // test.
        if (match.State == MatchState.MatchEnd)
            Click();
        else if (SkipsPlays && match.State == (match.IsFirstHalf ? MatchState.MatchKickOff : MatchState.MatchDuring))
            match.SkipMatch();
        else if (match.CheerMode == MatchManager.CheerModeState.Cheer)
        {
            // Set again at each step of the song, so the gauge stays at the wanted result: 1.2 for
            // a full cheer and 0.5 for any other.
            match.BeginCheerRate = Cheer == Cheer.Full ? 1.2f : 0.5f;
            game.App.Scenes.Find<QV.DorAzuv.DorAzuvManager>()?.DorAzuvPlayer.SetStartScore(match);
        }
        else if (match.CheerMode != MatchManager.CheerModeState.Select || Cheer == Cheer.TimeOut)
            return;
        else if (Cheer == Cheer.Skip)
            game.Do("tap CheerSkip; tap Button0; wait 0.4");
        else
        {
            // The panel gets 2.4 seconds before a member is tapped, as in the tests that choose
            // one themselves.
            game.Frames(2.4);
            game.Do("tap Member0; tap CheerStart");
        }
    }

    /// <summary>Clicks at a place. Without one, it clicks where there is nothing, in the lower left corner.</summary>
    public void Click(float x = 4, float y = 4)
    {
        // Press and release each get a frame of their own, so that the game sees them one after
        // the other.
        foreach (var kind in (InputKind[])[InputKind.PointerDown, InputKind.PointerUp])
        {
            game.App.Input.Send(new(kind) { Pointer = Input.Mouse, Position = new(x, y) });
            game.App.Frame(0.01);
        }
    }

    /// <summary>
    /// At most one button is tapped in a step. After a tap the condition is asked again only in the
    /// next step, and without one it is asked a second time at once.
    /// </summary>
    public void TapThroughResult(string what, Func<bool> isReached) =>
        game.Until(what, () => isReached() || (!ResultButtons.Any(game.TryTap) && isReached()));

    /// <summary>Passes the result and the loading screen after it.</summary>
    public void LeaveResultFor(string scene)
    {
        TapThroughResult(scene, () => game.App.Scenes.Find(SceneConstants.TIPS_LOADING) != null);
        game.See(scene);
        // The resources of the match must be gone once its result has been left.
        Assert.Null(MatchResourceAccesor.Instance);
    }

    public void AssertThatNothingIsLeft()
    {
        Assert.Equal(1, Time.Scale);
        // The two are the system scene and the screen that is now open.
        Assert.Equal(2, game.App.Scenes.Loaded.Count);
    }

    public LeagueResumeCheckDO OnServer() => game.Await(LeagueResumeCheckProxy.Instance.LeagueResumeCheck(default)).Demand();

    /// <summary>Plays to the result, and returns the score that the server has settled.</summary>
    public (int, int) Finish()
    {
        // The result is reached first, because the server settles the match only on the way there.
        PlayTo(MatchState.MatchResult);
        game.See(SceneConstants.MATCH_RESULT);
        Assert.Equal(ProcessMode.ResultSettled, OnServer().ProcessMode);
        if (Match.IsDoubles)
        {
            // A doubles match is kept in the history of its event and a league match in the
            // general one, so each is read from its own place.
            int id = Match.Resources.Context.DoublesEventId;
            var pair = game.Await(EventHistoryProxy.Instance.EventHistory(id, default)).Demand()[0];
            return (pair.user_score, pair.target_score);
        }
        var league = game.Await(MatchHistoryProxy.Instance.MatchHistory(1, 1, default)).Demand().battle_history_list[0];
        return (league.user_score, league.target_score);
    }
}
