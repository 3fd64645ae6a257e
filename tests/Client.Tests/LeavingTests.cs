/*
 * Takes one session to every scene that has a back button and leaves by Escape, presses its way
 * out, and compares what is visible and held at home with a picture taken before the first visit.
 * Each visit clears the scene's help flags, opens it, hands over to Leave, returns home and takes
 * the difference of two Shown lists. The delay and the kind of press come from a seeded random
 * source, so a seed repeats the same choices. Differences are gathered and asserted once at the
 * end, so a single run reports all of them.
 */
using QV;
using QV.Shell;
using QV.Tutorial;
using QV.UI;
using QV.Utility;
using Tollbeck;
using static QV.QVConstants.App.SystemSceneConstants;

namespace Client.Tests;

/// <summary>
/// Leaves each menu screen in the first frame in which that is possible, or some frames later, and checks that nothing of it is left.
/// LEAVES=7,5 uses another seed and five rounds.
/// </summary>
public sealed class LeavingTests
{
    /// <summary>
    /// Exclusive bound of the random delay: Next(60) gives 0 to 59 frames, just under a second at
    /// the 1/60 s step used in Leave.
    /// </summary>
    const int MostFrames = 60;

    static QVSystemScene Shell => QVSystemScene.GetInstance()!;

    [Fact]
    public void Nothing_stays_of_a_screen_that_was_left_at_the_worst_moment()
    {
        // The first number seeds the dice and the second counts the rounds, so a value needs both.
        int[] plan = [.. (Environment.GetEnvironmentVariable("LEAVES") ?? "1,1").Split(',').Select(int.Parse)];
        var dice = new Random(plan[0]);
        using var journey = Journey.Veteran(SceneConstants.HOME);
        journey.See(SceneConstants.HOME);
        journey.Settle();
        // Copied into an array at once, because Shown is lazy and would otherwise describe a later
        // moment.
        string[] usual = [.. Shown()];
        var faults = new List<string>();
        ShellHooks.Instance.ShowsFirstHelp = true;
        // Home's own first help is marked as seen, or it could start on a return to home now that
        // first helps are switched on.
        LocalPrefs.Instance.Set(QVConstants.App.Tutorial.TUTORIAL_FIRST_OPEN_KEY + SceneConstants.HOME, true);
        for (int round = 0; round < plan[1]; round++)
            foreach (var row in Scenes.Rows.Where(static row => ScenesWithBackButton.ContainsKey(row.Name) && row.WayOut == "key Escape"))
            {
                // Without its flags the screen's first help is due again, in every round and not
                // just the first.
                foreach (string key in HelpsSeen(row.Name))
                    LocalPrefs.Instance.Remove(key);
                // The first factor is 0 or 1, so about half of the visits are left at once; 1 * 37
                // waits 37 frames. Both draws are made in either case, which keeps the sequence of
                // a seed in step.
                int after = dice.Next(2) * dice.Next(MostFrames);
                bool isTapped = dice.Next(2) == 0;
                Navigation.Go(row.Name, row.SampleArgs?.Invoke()).Forget();
                journey.Until($"the scene '{row.Name}'", () => journey.App.Scenes.Find(row.Name) != null);
                bool hadHelp = Leave(journey, journey.App.Scenes.Find(row.Name)!, after, isTapped);
                // The way out of a screen need not end at home, where the comparison is made.
                if (Shell.Current != SceneConstants.HOME)
                    Navigation.Go(SceneConstants.HOME).Forget();
                journey.Until("home", () => Shell.Current == SceneConstants.HOME && journey.IsSettled);
                // A notice of news may pass by.
                journey.Frames(5);
                // Compares both ways: something new is listed by name, something missing as "no
                // ...". A changed state line shows up twice, once with its new text and once as
                // the missing old one.
                string stayed = string.Join(", ", Shown().Except(usual).Concat(usual.Except(Shown()).Select(static name => $"no {name}")));
                // A help that was recorded as seen although Leave never met it counts as a fault
                // too, since the visit then did not test leaving during a help.
                if (HasWords(row.Name) && HelpsSeen(row.Name).Length > 0 && !hadHelp)
                    stayed += "its first help was never seen";
                if (stayed != "")
                    faults.Add($"{row.Name} ({(isTapped ? "tapped" : "Escape")} after {after} frames): {stayed}");
            }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    /// <summary>Most screens do not speak by themselves.</summary>
    static bool HasWords(string scene) =>
        ScenesWithHelpButton.TryGetValue(scene, out string? script)
        && TutorialScript
            .Load(script)!
            .source.SkipWhile(static line => line.label != TutorialScript.FirstVisit)
            .Any(static line => line.command == "TapWait");

    /// <summary>
    /// Matches by prefix, so keys with a suffix after the scene's name are found too. The result is
    /// an array, which lets the caller remove keys while going through it.
    /// </summary>
    static string[] HelpsSeen(string scene) =>
        [
            .. LocalPrefs.Instance.Keys.Where(key =>
                key.StartsWith(QVConstants.App.Tutorial.TUTORIAL_FIRST_OPEN_KEY + scene, StringComparison.Ordinal)
            ),
        ];

    /// <summary>Presses in every frame until the screen goes. A help that has begun is read.</summary>
    /// <returns>Whether there was a help.</returns>
    static bool Leave(Journey journey, Scene scene, int after, bool isTapped)
    {
        bool hadHelp = false;
        // With no delay, pressing begins while the fade is still running; otherwise the fade must
        // be over before the frames are counted.
        journey.Until($"the way out of '{scene}'", () => PracticeSceneFadeManager.Instance.IsFading == (after == 0));
        for (int i = 0; i < after && scene.IsLoaded; i++)
            journey.Frames(1 / 60.0);
        // The condition does the pressing itself: each call sends one press and returns false,
        // until the scene is unloaded.
        journey.Until(
            $"the end of '{scene}'",
            () =>
            {
                if (!scene.IsLoaded)
                    return true;
                // A tap needs a free back button and is sent even during a fade. Where a dialog is
                // open or the button is not found, a tapping visit falls back on Escape, which is
                // sent only outside a fade.
                if (isTapped && !DialogManager.Instance.IsShow && TapTargets.Find("CommonBackButton/Back") is { } at)
                {
                    journey.Send(InputKind.PointerDown, at);
                    journey.Send(InputKind.PointerUp, at);
                }
                else if (!PracticeSceneFadeManager.Instance.IsFading)
                    journey.App.Input.Send(new(InputKind.KeyDown) { Key = Key.Escape });
                if (Shell.IsTutorialRunning)
                {
                    // Stays true once set, because the help may be over long before the scene is
                    // gone.
                    hadHelp = true;
                    journey.TryReadOn();
                }
                return false;
            }
        );
        return hadHelp;
    }

    /// <summary>Everything that is visible above or beside home, can be tapped there, or is still held.</summary>
    static IEnumerable<string> Shown()
    {
        var home = App.Current.Scenes.Find(SceneConstants.HOME);
        foreach (
            var graphic in App.Current.Scenes.FindAll<Graphic>().Where(graphic => graphic.Object.Scene != home && Sight.Shows(graphic))
        )
            yield return $"{graphic.Object.Parent?.Parent?.Name}/{graphic.Object.Parent?.Name}/{graphic.Object.Name}";
        foreach (var button in TapTargets.Buttons)
            yield return $"button {button.Name}";
        // One line holds all the loose state, so a change in any value makes the whole line
        // differ. Scene names are sorted, as their loading order does not matter.
        yield return $"dialog {DialogManager.Instance.IsShow}, help {Shell.TutorialManager.IsLoaded}, scale {Time.Scale}, "
            + $"celebrations {UiHooks.Current.Celebrations}, held {UiHooks.Current.IsMissionNoticeHeld}, menu {Shell.IsSlideMenuClick}, "
            + $"scenes {string.Join(' ', App.Current.Scenes.Loaded.Select(static scene => scene.Name).Order())}";
    }
}
