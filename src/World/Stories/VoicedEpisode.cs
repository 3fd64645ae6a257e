/*
 * Gives the scripts of school episodes their voice commands and collects the cues that these
 * commands play. All loads the people and readings once, then reads and voices one script at a
 * time as the caller enumerates. Voice goes through the lines with Spoken and MannerOf, and writes
 * the same cue name into the script and the sheet, so the two must change together.
 */
using System.Text.RegularExpressions;
using QV.MasterData;

namespace QV.World;

/// <summary>A school episode with voices: its script with a voice command before each spoken line, and the sheet of those cues.</summary>
sealed partial record VoicedEpisode(StoryScript Script, SoundSheet Sheet)
{
    public static IEnumerable<VoicedEpisode> All(WorldContext world)
    {
        var people = world.Lines("people/people").ToDictionary(HouseMacros.KeyOf, static person => person.Int("id"));
        // A lookup accepts repeated lines, of which Voice takes the first reading, and gives an
        // empty sequence for an unknown line.
        var readings = world.Lines("stories/readings").ToLookup(static row => row["line"], static row => row["reading"]);
        return world
            .Rows<StorySchoolMaster>()
            .Where(static story => story.CueSheet != StoryTables.NoVoice)
            .Select(story => Voice(StoryScript.Read(world, $"Manuscripts/School/{story.AdvResource}"), story, people, readings));
    }

    static VoicedEpisode Voice(
        StoryScript script,
        StorySchoolMaster story,
        Dictionary<string, int> people,
        ILookup<string, string> readings
    )
    {
        // The game knows these archives by name. It leaves them out of the full download, and deletes them when it quits.
        string sheet = story.CueSheet;
        string archive = $"{sheet}_{Schools.All.Single(school => school.Id == story.SchoolId).Code}01";
        List<string> cues = [];
        string[] lines = script.Text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            // A line that does not match leaves the groups empty, so the search for the speaker
            // below skips it.
            var match = Spoken.Match(lines[i]);
            string speaker = match.Groups["speaker"].Value;
            string face = match.Groups["face"].Value;
            var words = match.Groups["words"];
            if (!people.TryGetValue(speaker, out int person))
                continue;
            string reading =
                readings[words.Value].FirstOrDefault() ?? throw script.Wrong(i + 1, "the line has no reading in stories/readings.tsv");
            // An empty reading keeps a line silent, whereas a missing row is an error.
            if (reading == "")
                continue;
            // The number counts cues, not lines, so skipped lines leave no gap: after two voiced
            // lines comes 003.
            string cue = $"{sheet}_{cues.Count + 1:D3}";
            cues.Add($"cue {cue} say {person} {MannerOf(face, words.Value)} {reading}");
            // The index was measured on the unchanged line, so the command lands after the tags
            // and right before the words.
            lines[i] = lines[i]
                .Insert(words.Index, $"[Voice {(face == "off" ? "" : $"id={speaker} value=1 ")}cueName={cue} isWait=NoWait]");
        }
        return new(
            script with
            {
                Text = string.Join('\n', lines),
            },
            new(archive, sheet, $"sheet {sheet} Voice\n{string.Join('\n', cues)}\n")
        );
    }

    /// <summary>
    /// The order of the arms matters: "surprised" with a full-width ！ shouts and without one is
    /// bright, but "angry" without one falls through to plain.
    /// </summary>
    static string MannerOf(string face, string words) =>
        face switch
        {
            "angry" or "determined" or "surprised" or "cut" when words.Contains('！') => "shout",
            "smile" or "laugh" or "grin" or "wink" or "surprised" => "bright",
            "sad" or "shy" or "gentle" => "soft",
            _ => "plain",
        };

    /// <summary>
    /// The words stop before a carriage return, so readings match with either line ending, and no
    /// tag may follow them.
    /// </summary>
    [GeneratedRegex(@"^\[(?<speaker>[a-z]+) ?(?<face>[a-z]*)[^\]]*\](\[[^\]]*\])*(?<words>[^\[\r]+)\r?$")]
    private static partial Regex Spoken { get; }
}
