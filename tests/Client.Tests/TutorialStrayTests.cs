/*
 * Misbehaves on purpose during the tutorial and checks that the road stays the same. The long test
 * plays with an impatient pupil, watches scenes and open buttons at the end of each frame, and
 * scans the screen with Strays before taps. The short one sends a click right behind the input
 * that moves the guide on. Both let TutorialPupil do the proper taps.
 */
using System.Numerics;
using QV;
using QV.Proxy;

namespace Client.Tests;

public sealed class TutorialStrayTests
{
    [Fact]
    public void Stray_taps_escape_and_double_clicks_never_leave_the_road()
    {
        using var journey = TutorialPupil.AfterPrologue();
        List<string> scenes = [];
        List<string> uncovered = [];
        // Looking at each frame's end also catches a button that lies open for a single frame.
        // Findings are only gathered here and asserted after the play.
        journey.App.FrameEnded += () =>
        {
            // At home the guide leaves one button open, and its own close mark.
            if (TutorialPupil.IsGuided && TutorialPupil.Scene == "Home" && TapTargets.Buttons.Count() > 2)
                uncovered.Add($"{TutorialPupil.Step}: {string.Join(' ', TapTargets.Buttons.Select(static button => button.Name))}");
            // The empty name between scenes is passed over and a repeat of the last one is not
            // added, so the list holds one entry for each stay, and a return to Home counts again.
            if (TutorialPupil.Scene != "" && TutorialPupil.Scene != scenes.LastOrDefault())
                scenes.Add(TutorialPupil.Scene);
        };
        var pupil = new TutorialPupil(journey) { IsImpatient = true };
        pupil.BeforeTap = () =>
        {
            // The high touch is pointed at without a dark cover.
            if (TutorialPupil.IsGuided && !journey.Has("HighTouch"))
                Assert.Empty(Strays());
        };
        pupil.PlayUntil(() => journey.Has("Redraw"));
        // The two Escapes must close only the questions of Redraw and Decide. If either chose
        // something, the last Redraw could not lead to a second draw.
        journey.Do("tap Redraw; wait 1; key Escape; wait 1; tap Decide; wait 1; key Escape; wait 1; tap Redraw; tap Button0");
        journey.Until("the second draw", static () => TutorialPupil.Scene == "ScoutEffect");
        // Escape closes home's own help, which follows.
        pupil.PlayUntil(static () => TutorialPupil.Scene == "Home" && TutorialPupil.Step == (int)TutorialStep.Finished);

        Assert.Empty(uncovered);
        // ScoutEffect and ScoutResult stand here twice because of the redraw above.
        Assert.Equal(
            "Home PresentBox Home MatchTop MatchAssistSelect MatchBattleSelect MatchBattleConfirm TipsLoading MatchResource TipsLoading MatchTop "
                + "Home ScoutTop ScoutEffect ScoutResult ScoutEffect ScoutResult ScoutTop Home",
            string.Join(' ', scenes)
        );
        pupil.HasEverythingOnce();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_hasty_click_beside_the_guide_does_not_get_through(bool afterEnter)
    {
        using var journey = TutorialPupil.AfterPrologue();
        journey.Until("the first line", () => journey.Has("TapPlane") && TutorialPupil.IsGuided);
        journey.Frames(3);
        // The place is measured before any input, while home still stands as the guide first shows
        // it.
        var beside = Sight.BoxOf(journey.App.Scenes.FindObject("CardSetting")!).Center;
        if (afterEnter)
        {
            // The guide hears the key at the end of a frame, and the click comes with the next one.
            journey.App.Input.Send(new(InputKind.KeyDown) { Key = Key.Enter });
            journey.Frames(1e-6);
            journey.App.Input.Send(new(InputKind.KeyUp) { Key = Key.Enter });
        }
        else
        {
            // A slow frame takes in both clicks.
            Click(Sight.Window.Center);
        }
        Click(beside);
        // Getting to the present box is the proof: had the click reached CardSetting, the pupil
        // would be off the road.
        new TutorialPupil(journey).PlayUntil(static () => TutorialPupil.Scene == "PresentBox");

        void Click(Vector2 at)
        {
            foreach (var kind in (InputKind[])[InputKind.PointerMove, InputKind.PointerDown, InputKind.PointerUp])
                journey.App.Input.Send(new(kind) { Pointer = Input.Mouse, Position = at });
        }
    }

    /// <summary>Every button that some pixel reaches, but for the shutter's own, those that the script points at, and answers.</summary>
    static IEnumerable<string> Strays()
    {
        // Every eighth pixel each way is tried, so a gap narrower than that can slip between two
        // points.
        const int spacing = 8;
        var target = QVSystemScene.GetInstance()!.TutorialManager.CurrentTarget;
        // Each point yields the path of the object found there. One excused node anywhere on the
        // path drops the point, so a label inside Redraw counts as Redraw. Otherwise the first
        // node that takes taps gives its name, and points without one give null, which OfType
        // removes.
        return (
            from x in Enumerable.Range(0, Screen.Width / spacing)
            from y in Enumerable.Range(0, Screen.Height / spacing)
            let path = Sight.Ancestors(Screen.ObjectAt(new Vector2(x, y) * spacing)).ToArray()
            where
                !path.Any(node =>
                    node == target
                    || node.Name is "TouchShutter" or "Blocker" or "Results" or "Redraw" or "Decide" or "Button0" or "Button1"
                )
            select path.FirstOrDefault(TapTargets.TakesTaps)?.Name
        )
            .OfType<string>()
            .Distinct();
    }
}
