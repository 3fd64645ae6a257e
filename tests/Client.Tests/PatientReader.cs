using System.Text.RegularExpressions;
using QV.ADV;
using QV.Tutorial;
using QV.UI;
using Tollbeck;

namespace Client.Tests;

/// <summary>A new player who reads every line as fast as a person does, and measures the time.</summary>
sealed partial class PatientReader
{
    const double CharactersPerSecond = 8;
    const double Glance = 0.5;
    const double Tap = 0.3;

    /// <summary>The buttons that he taps before home, apart from stories.</summary>
    static readonly string[] Ways = ["閉じる", "TouchPlane", "同意する", "はじめから", "これでOK", "はい"];
    readonly Journey journey;
    string lastText = "";

    public PatientReader(Journey journey)
    {
        this.journey = journey;
        double before = journey.App.Clock.RealNow;
        journey.App.FrameEnded += () =>
        {
            // The time for loading, and for building the first world, depends on the machine.
            if (journey.App.Jobs.Count == 0 && !journey.IsStarting())
                Seconds += journey.App.Clock.RealNow - before;
            before = journey.App.Clock.RealNow;
        };
    }

    /// <summary>Seconds of the game's clock in which nothing was loading.</summary>
    public double Seconds { get; private set; }

    /// <summary>Reads the whole prologue, with a visit to one school.</summary>
    public void TravelHome()
    {
        while (journey.App.Scenes.Find("Home") is not { IsLoaded: true })
        {
            journey.Frames(0.1);
            if (journey.App.Scenes.FindAll<InputField>().FirstOrDefault(field => field.Text == "" && journey.Has("Name")) != null)
                Write();
            else if (DialogManager.Instance.IsShow)
                Answer();
            else if (journey.Has("StorySkip"))
                PassSchools();
            else if (journey.App.Scenes.Find<AdvSceneView>() is { } story)
                ReadOn(story);
            else
                _ = Array.Find(Ways, journey.TryTap);
        }
    }

    /// <summary>Reads what the guide says, or the page that it shows.</summary>
    /// <param name="seen">Seconds for which it has been there.</param>
    public void ReadGuide(double seen) => Read(WordsOf("Message", "Text") + WordsOf("Page", "Text"), seen);

    void Write()
    {
        const double typing = 6;
        journey.Frames(typing);
        journey.Write("Name", "はまかぜ");
    }

    void Answer()
    {
        Read(string.Concat(Sight.Labels.Where(static label => Has<DialogBase>(label)).Select(static label => label.Text)));
        _ = Array.Find(Ways, journey.TryTap);
    }

    void PassSchools()
    {
        const double look = 8;
        journey.Frames(look);
        // A school that has been visited can no longer be chosen.
        journey.Do(
            journey.App.Scenes.FindAll<TutorialSchoolPanel>().Any(static school => school.Selected)
                ? "tap StorySkip; wait 1"
                : "tap Ok; wait 1; tap 決定; wait ADVScene"
        );
    }

    void ReadOn(AdvSceneView story)
    {
        if (story.Selection.IsInSelection)
        {
            const double choice = 3;
            journey.Frames(choice);
            story.Selection.Object.GetAllBelow<QVButton>().First().Click();
        }
        else if (WordsOf("MessageWindow", "Message") is { Length: > 0 } line)
        {
            Read(line, seen: Tap);
            journey.TryTap("Screen");
        }
    }

    void Read(string text, double seen = 0)
    {
        journey.Frames(text == lastText ? Glance / 2 : Math.Max(Glance + text.Length / CharactersPerSecond - seen, 0));
        lastText = text;
    }

    static bool Has<T>(Label label)
        where T : Component => Sight.Ancestors(label.Object).Any(static node => node.Get<T>() != null);

    static string WordsOf(string outer, string name) =>
        string.Concat(
            Sight
                .Labels.Where(label => label.Object.Name == name && Sight.Ancestors(label.Object).Any(node => node.Name == outer))
                .Select(static label => Markup().Replace(label.Text, ""))
        );

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Markup();
}
