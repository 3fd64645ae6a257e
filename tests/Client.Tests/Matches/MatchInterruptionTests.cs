/*
 * Interrupts a match by pausing the app, taking its focus, opening the menu, skipping or
 * abandoning, and checks that it continues or ends properly. Most tests walk through Course or
 * WithHeader, bring the match to each state with Reach or StartAndReach, interrupt it there and
 * compare the state and the time scale. A scale of 0 means that the match stands. Tests that play
 * on to the end compare the score settled by the server with the simulated one.
 */
using QV;
using QV.DorAzuv;
using QV.Match;
using QV.Proxy;
using static Client.Tests.MatchWatcher;
using static QV.Match.MatchConst;
using static QV.Match.MatchConst.MatchState;

namespace Client.Tests;

/// <summary>After any interruption, a match continues or ends at a usable screen.</summary>
public sealed class MatchInterruptionTests : IDisposable
{
    /// <summary>The states of a match with a full cheer, in their order.</summary>
    internal static readonly MatchState[] Course =
    [
        MatchEnter,
        MatchKickOff,
        MatchDuring,
        MatchCheerSelect,
        MatchCheerDuring,
        MatchSpecialSkill,
        MatchEmotion,
        MatchKickOff,
        MatchDuring,
        MatchEnd,
    ];

    /// <summary>
    /// Kick-off and play come twice in a match, so the flag tells which of the two is meant: false
    /// is before the cheer, true is after it.
    /// </summary>
    static readonly (MatchState State, bool IsAfterCheer)[] WithHeader =
    [
        (MatchKickOff, false),
        (MatchDuring, false),
        (MatchEmotion, true),
        (MatchKickOff, true),
        (MatchDuring, true),
    ];

    readonly Journey game = Journey.Veteran("Home");
    readonly MatchWatcher watcher;

    public MatchInterruptionTests()
    {
        watcher = new(game);
        game.See("Home");
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_minimised_match_stands_in_every_state_until_a_tap()
    {
        // The app is paused before the match exists, so the hold must also take effect on a match
        // that loads in the meantime. It then stands at the versus screen until the click.
        game.App.SetPaused(true);
        watcher.Start(1);
        PassTime(seconds: 35);
        game.App.SetPaused(false);
        game.Frames(0.5);
        Assert.Equal((true, 0), (Match.View.Versus.IsShown, Time.Scale));
        watcher.Click();
        foreach (var state in Course)
        {
            Reach(state);
            // The speed is read before the pause, because the tap has to bring back this very
            // value and not simply 1.
            float speed = Time.Scale;
            game.App.SetPaused(true);
            PassTime(seconds: 35);
            game.App.SetPaused(false);
            game.Frames(0.5);
            Assert.Equal((state, 0), (Match.State, Time.Scale));
            watcher.Click();
            game.Frames(0.1);
            Assert.Equal((state, speed), (Match.State, Time.Scale));
        }
        Assert.Equal(Simulated, watcher.Finish());
    }

    /// <summary>
    /// The notice can go in three ways: by a tap, by opening the menu and by starting the cheer.
    /// Each is tried after a fresh Hold, and each must clear both the pause and the text.
    /// </summary>
    [Fact]
    public void The_notice_of_a_held_match_goes_as_soon_as_the_match_does_not_wait_for_a_tap()
    {
        watcher.Start(1);
        Reach(MatchDuring);
        // He taps while the notice still comes in.
        Hold(0.05);
        watcher.Click();
        AssertNoNotice();
        Hold(0.5);
        game.Do("key Escape");
        AssertNoNotice();
        game.Do("key Enter");
        game.Until("the open match", static () => !Match.Menu.IsOpen);
        Reach(MatchCheerSelect);
        game.Do("wait 2.4; tap Member0");
        Hold(0.5);
        game.Do("tap CheerStart");
        AssertNoNotice();

        // Pauses the app for half a second and wakes it, then gives the notice the stated time. It
        // also proves that the notice is there, without which AssertNoNotice would show nothing.
        void Hold(double seconds)
        {
            game.App.SetPaused(true);
            game.Frames(0.5);
            game.App.SetPaused(false);
            game.Frames(seconds);
            Assert.Equal((true, true), (Match.IsPaused, game.Shows("試合が再開します")));
        }

        void AssertNoNotice()
        {
            game.Frames(0.5);
            Assert.Equal((false, false), (Match.IsPaused, game.Shows("試合が再開します")));
        }
    }

    [Fact]
    public void Without_the_focus_a_match_goes_on_but_its_song_stands_until_a_key()
    {
        watcher.Start(1);
        foreach (var state in Course)
        {
            Reach(state);
            if (state != MatchCheerDuring)
            {
                // The focus is not given back here, so the match runs on without it through the
                // following states, up to the cheer.
                game.App.HasFocus = false;
                continue;
            }
            PassTime(seconds: 35);
            Assert.Equal((state, 0), (Match.State, Time.Scale));
            // The return of the focus alone does not start the song again. The scale stays 0 until
            // the key is pressed.
            game.App.HasFocus = true;
            game.Frames(0.5);
            Assert.Equal((state, 0), (Match.State, Time.Scale));
            game.Do("key J");
            game.Frames(0.1);
            Assert.Equal((state, 1), (Match.State, Time.Scale));
            // He leaves again while the last notes are heard, which end all the same.
            var song = game.App.Scenes.Find<DorAzuvManager>()!;
            // The gauge is set by hand, since the song is ended below through its callback instead
            // of being played out.
            Match.BeginCheerRate = 1.2f;
            song.DorAzuvPlayer.SetStartScore(Match);
            game.App.HasFocus = false;
            game.Frames(0.1);
            song.OnPlayEnd!();
            game.Frames(0.1);
            game.App.HasFocus = true;
            game.Frames(0.5);
            game.Do("key J");
        }
        Assert.Equal(Simulated, watcher.Finish());
    }

    [Fact]
    public void The_menu_holds_the_match_wherever_it_opens_and_the_back_key_is_harmless_elsewhere()
    {
        watcher.Start(2);
        foreach (var state in Course)
        {
            Reach(state);
            float speed = Time.Scale;
            game.Do("key Escape; wait 1.1");
            // The state stands on both sides only so that a failed comparison names the state in
            // which it happened. Other checks in these loops do the same.
            Assert.Equal(
                (state, state is MatchKickOff or MatchDuring or MatchCheerSelect or MatchEmotion),
                (state, Match.View.Pause.IsShow)
            );
            if (!Match.View.Pause.IsShow)
                continue;
            var menu = Match.View.Pause;
            string score = menu.Object.Tree().First(static part => part.Name == "Score").Get<Label>()!.Text;
            // The last row of the history holds the current score. With no goal yet there is no
            // row, and the menu has to show 0 - 0.
            Assert.Equal((state, menu.History is [.., var last] ? $"{last.User.Score} - {last.Rival.Score}" : "0 - 0"), (state, score));
            // Button1 turns the abandon down, while Button0 would confirm it, as the abandon test
            // does. The match must still stand after this and the long wait.
            game.Do("tap MatchCancel; tap Button1; tap FullScreen");
            PassTime(seconds: 35);
            // The buttons of the cheer stay in sight there.
            watcher.Click(1055, 680);
            game.Frames(0.5);
            Assert.Equal((state, 0, false), (Match.State, Time.Scale, Match.View.Skip.IsShow));
            // Closing the menu restores the speed from before it opened, which was read above for
            // this purpose.
            game.Do("tap Button0; wait 0.3");
            Assert.Equal(speed, Time.Scale);
        }
        Assert.Equal(Simulated, watcher.Finish());
    }

    [Fact]
    public void The_skip_works_in_every_state_that_offers_it()
    {
        foreach (var (state, isAfterCheer) in WithHeader)
        {
            StartAndReach(state, isAfterCheer);
            game.Do("tap Skip; tap Button0");
            var goal = Match.View.Goal;
            // The skip may come in the middle of a scene, so nothing of a shot, a goal or the
            // timer may stay on the screen.
            Assert.False(Match.View.Shoot.IsShown || goal.IsShown || goal.IsSkillListShown || Match.MatchUi.TimerPerformer.IsShown);
            // A skip leads only to the end of its own half: to the cheer from the first, to the
            // match's end from the second.
            watcher.PlayTo(isAfterCheer ? MatchEnd : MatchCheerSelect);
            Assert.Equal(isAfterCheer, Match.SkipFlags.HasFlag(SkipFlags.SecondHalf));
            // The rest of the match is not under test, so the watcher skips it. StartAndReach sets
            // this back for the next pass.
            watcher.SkipsPlays = true;
            Assert.Equal((state, watcher.Finish()), (state, Simulated));
        }
    }

    [Fact]
    public void The_abandon_works_in_every_state_that_offers_it()
    {
        // The choice of the cheer is added here, because it offers the menu but not the skip.
        foreach (var (state, isAfterCheer) in WithHeader.Append((MatchCheerSelect, false)))
        {
            StartAndReach(state, isAfterCheer);
            game.Do("key Escape; tap MatchCancel; tap Button0");
            game.See(SceneConstants.MATCH_TOP);
            game.Settle();
            watcher.AssertThatNothingIsLeft();
            Assert.Equal(ProcessMode.Nothing, watcher.OnServer().ProcessMode);
        }
    }

    [Fact]
    public void A_second_Enter_on_the_chosen_member_starts_the_cheer()
    {
        StartAndReach(MatchCheerSelect, isAfterCheer: false);
        game.Frames(2.4);
        game.Do("key Right; key Enter; wait 0.5");
        // The first Enter only chooses the member, so the mode is still Select after half a
        // second.
        Assert.Equal(MatchManager.CheerModeState.Select, Match.CheerMode);
        game.Do("key Enter");
        game.Until("the cheer", static () => Match.CheerMode == MatchManager.CheerModeState.Cheer);
    }

    /// <summary>
    /// Starts a new match for each case. The first half is skipped only if the wanted state lies at
    /// or after the cheer.
    /// </summary>
    void StartAndReach(MatchState state, bool isAfterCheer)
    {
        watcher.Start(3, isWeak: false);
        watcher.SkipsPlays = true;
        // Stopping at the cheer first is what tells the second kick-off from the first, as PlayTo
        // ends at the first state that matches.
        if (isAfterCheer || state == MatchCheerSelect)
            watcher.PlayTo(MatchCheerSelect);
        // Skipping must be off before Reach, or the watcher would skip the play on the way to the
        // wanted state.
        watcher.SkipsPlays = false;
        Reach(state);
    }

    /// <summary>
    /// Plays on to the next time the match is in this state, or stays if it is there already, then
    /// lets half a second pass so that the state is under way. The cheer's panel opens later than
    /// its state begins, so that is awaited too.
    /// </summary>
    void Reach(MatchState state)
    {
        watcher.PlayTo(state);
        if (state == MatchCheerSelect)
            game.Until("the panel", static () => Match.CheerMode == MatchManager.CheerModeState.Select);
        game.Frames(0.5);
    }

    /// <summary>
    /// Passes the time in frames of a quarter of a second: 35 seconds are 140 frames. Nothing here
    /// acts for the player, so a match that stands has to stay where it is.
    /// </summary>
    void PassTime(double seconds)
    {
        for (int i = 0; i < seconds * 4; i++)
            game.App.Frame(0.25);
    }
}
