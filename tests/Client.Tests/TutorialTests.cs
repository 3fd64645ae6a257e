/*
 * Plays the whole first road, from the splash to the news at home. PatientReader travels to home
 * and then reads the guide before each of the pupil's taps, adding up the time, while
 * TutorialPupil collects the lines it meets. These are compared with the lines in the scripts.
 */
using QV.Proxy;
using QV.Tutorial;

namespace Client.Tests;

public sealed class TutorialTests
{
    /// <summary>
    /// In seconds, as reader.Seconds is: 900, or a quarter of an hour.
    /// </summary>
    const double LongestRoad = 15 * 60;
    static readonly int[] Steps = [1000, 1100, 2000, 3000, 4000, 5000, 6000];

    [Fact]
    public void A_new_player_is_led_from_an_empty_folder_to_the_end_and_reads_every_line_in_its_order()
    {
        using var journey = new Journey("Splash");
        List<string> log = [];
        journey.App.Log.Written += (_, line) => log.Add(line);
        var songs = new HashSet<Playback>();
        journey.App.FrameEnded += () =>
        {
            // A song that plays on stays one entry in the set, while a second start adds another
            // and fails the check below.
            if (journey.App.Scenes.Find(QV.SceneConstants.OPENING_MOVIE) != null)
                songs.UnionWith(journey.App.Audio.Playing.Where(static song => song.CueSheet == "Bgm_TitleTop"));
        };
        var reader = new PatientReader(journey);
        reader.TravelHome();
        // The opening's song does not begin again for the last second before home.
        Assert.Single(songs);
        var pupil = new TutorialPupil(journey) { BeforeTap = () => reader.ReadGuide(seen: TutorialPupil.ReadingSeconds) };
        pupil.PlayToEnd();
        Assert.True(reader.Seconds < LongestRoad, $"The first road takes {reader.Seconds / 60:0.0} minutes");

        // The expected lines come from the scripts themselves, so a changed script needs no change
        // here. Messages without a key are left out, and only the first key of the others is
        // looked up.
        var lines = Steps
            .SelectMany(static step => TutorialScript.Load(TutorialManager.ScriptOf(step))!.source)
            .Where(static command => command is { command: "Message", message_key.Length: > 0 })
            .Select(static command => QV.TextManager.Instance.GetText(command.message_key[0]));
        Assert.Equal(lines, pupil.Lines);
        pupil.HasEverythingOnce();

        // Home goes on with the login bonuses, its own help and the news.
        journey.Until("the news", () => journey.Has("NotToday") || (journey.TryReadOn() && journey.Has("NotToday")));
        Assert.Single(log, $"Attribution: tutorial_end app_user_id={ProxyBase.User!.Id}");
    }
}
