using System.Diagnostics;
using System.Text.Json;

namespace Client.Tests;

/// <summary>The program as players start it, with a real window, real time, and events of the window system.</summary>
public sealed class WindowTests
{
    static readonly TimeSpan LongestRoad = TimeSpan.FromMinutes(12);
    static readonly TimeSpan LongestStay = TimeSpan.FromMinutes(3);

    [Fact]
    public void A_new_player_clicks_and_types_his_way_through_the_tutorial_and_quits()
    {
        using var window = new RealWindow();
        var watch = Stopwatch.StartNew();
        var stay = Stopwatch.StartNew();
        string before = "";
        bool hasTyped = false;
        bool isQuitting = false;
        // Each turn reacts to the current screen, so a click that came too early or too late is repeated.
        while (window.Look() is { } screen)
        {
            Assert.True(window.Faults == "", window.Faults);
            string seen = JsonSerializer.Serialize(screen);
            Assert.True(watch.Elapsed < LongestRoad && stay.Elapsed < LongestStay, $"The road ends at {seen}");
            // Buttons that are still moving are not clicked, except for the raised hand, which always moves.
            if (seen != before && Find(screen, "HighTouch") == null)
            {
                before = seen;
                stay.Restart();
                continue;
            }
            if (Array.Find(screen.Buttons, static button => button.IsEmptyField) is { } field)
            {
                window.Focus();
                window.Click(field);
                window.Look();
                window.Type("Kaze");
                window.Look();
                window.Press("Return");
                hasTyped = true;
            }
            else if (screen is { TutorialStep: 9999, IsGuided: false } && screen.Scenes.Contains("Home") && Find(screen, "News") != null)
            {
                window.Press("Escape");
                isQuitting = true;
                window.Look();
            }
            else if (WayOn(screen) is { } button)
                window.Click(button);
        }
        int exitCode = window.WaitForExit();
        Assert.True(window.Faults == "", window.Faults);
        Assert.Equal((0, true, true), (exitCode, hasTyped, isQuitting));
    }

    /// <summary>The button that the tutorial's shutter leaves open.</summary>
    static ScreenReport.Target? WayOn(ScreenReport screen)
    {
        // A card that was opened on a slow machine, before its guide had found the button, is left again.
        string[] ways = screen.IsGuided
            ? ["Ok", "Decide", "HighTouch"]
            : [.. FirstRoadTests.Ways, "TapPlane", "Close", "Next", "Message", "TapScreen", "Back"];
        return ways.Select(way => Find(screen, way)).FirstOrDefault(static way => way != null)
            ?? (screen.IsGuided ? Array.Find(screen.Buttons, static button => button.Name != "LeaveGuide") : null);
    }

    static ScreenReport.Target? Find(ScreenReport screen, string way) =>
        Array.Find(screen.Buttons, button => button.Name == way || button.Words.Contains(way));
}
