using QV.MasterData;

namespace QV.World;

/// <summary>The lines that people say outside stories, with their facial expressions and gestures.</summary>
static class VoiceTables
{
    /// <summary>The facial expressions. 3D heads in matches use the number, drawn figures the name.</summary>
    static readonly (string Name, float Smile, float Happy, float Sad, float Serious, float Special)[] Faces =
    [
        ("normal", 0, 0, 0, 0, 0),
        ("smile", 1, 0, 0, 0, 0),
        ("gentle", .6f, 0, 0, 0, 0),
        ("laugh", .3f, 1, 0, 0, 0),
        ("grin", .6f, .6f, 0, 0, 0),
        ("smirk", .4f, 0, 0, .4f, 0),
        ("cool", .2f, 0, 0, .6f, 0),
        ("determined", 0, 0, 0, 1, 0),
        ("angry", 0, 0, .3f, 1, 0),
        ("sad", 0, 0, 1, 0, 0),
        ("shy", .3f, 0, .4f, 0, 0),
        ("surprised", 0, .4f, 0, 0, 1),
        ("wink", .7f, .2f, 0, 0, 1),
    ];

    /// <summary>The gestures by name. The figures call some of them otherwise.</summary>
    static readonly (string Name, string Drawn)[] Motions =
    [
        .. new[] { "idle", "nod", "sigh", "cheer", "shake", "bow", "start", "think", "laugh", "lean" }.Select(static name => (name, name)),
        ("surprised", "start"),
    ];

    /// <summary>The most lines of a person that the voice list can show.</summary>
    const int MostLines = 200;

    /// <summary>How the player unlocks lines of these kinds.</summary>
    static readonly Dictionary<string, string> Releases = new()
    {
        ["Rankup"] = "マネージャーランクが上がると聞ける",
        ["board"] = "育成ボードを進めると聞ける",
        ["combination"] = "連携Lv.が上がると聞ける",
    };

    /// <summary>The group of lines that a character's growth board unlocks.</summary>
    public static int BoardGroup(int character) => 1000 + character;

    public static void Build(Content content, TableSet tables)
    {
        var cards = tables.Rows<CardMaster>().ToLookup(card => card.CharacterId);
        var again = content["people/voices-also"].ToLookup(line => line["title"]);
        foreach (var person in content["people/voices"].GroupBy(line => line.Int("character")))
        {
            var lines = person.ToArray();
            var said = lines.Select(Case).ToHashSet();
            // The voice list shows a line once, even if it is used on several occasions. Its number stays the same when cards are added.
            int listed = person.Key * 1000;
            int next = listed + MostLines;
            foreach (var line in lines)
            foreach (var (i, texts) in Uses(line, cards[person.Key]).Index())
                tables.Add(line, Voice(i == 0 ? ++listed : ++next, line, line, texts, isListed: i == 0));
            foreach (var line in lines)
            foreach (var use in again[line["title"]].Where(use => !said.Contains(Case(use))))
                tables.Add(line, Voice(++next, line, use, new(use["param_1"], use["param_2"]), isListed: false));
        }
        AddFaces(tables);
    }

    static (string, string, string, string) Case(Line line) => (line["play_type"], line["param_1"], line["param_2"], line["param_3"]);

    /// <summary>The selection parameters of a voice that depend on its use.</summary>
    sealed record Texts(string First, string Second, string Tone = "");

    /// <summary>The uses of a line. "*" stands for each card of the speaker, "1+2" for the pair of these two characters.</summary>
    static IEnumerable<Texts> Uses(Line line, IEnumerable<CardMaster> cards)
    {
        string first = line["param_1"];
        string second = line["param_2"];
        if (first == "*")
            return cards.Select(card => new Texts($"{card.Id}", second));
        if (second == "*")
            return cards.Select(card => new Texts(first, $"{card.Id}"));
        // A line to a partner after a match is used for both tones.
        if (line["play_type"] == "MatchResult" && line["param_3"] == "2")
            return PairTables.Tones.Select(tone => new Texts(first, second, $"{tone}"));
        if (!second.Contains('+'))
            return [new(first, second)];
        var (one, other) = line.Pair(second, "param_2", '+');
        return [new(first, $"{PairTables.Id(one, line.ToInt(other, "param_2"))}")];
    }

    /// <param name="use">The line itself, or another occasion on which it is used.</param>
    static CharacterVoiceMaster Voice(int id, Line line, Line use, Texts texts, bool isListed)
    {
        int character = line.Int("character");
        string cue = use["cue"] is { Length: > 0 } own ? own.Replace("{0:D4}", $"{character:D4}") : line["cue"];
        string sheet = cue.Split('/')[0];
        string label = use == line ? "" : use["label"];
        string playType = use["play_type"];
        return new()
        {
            Id = id,
            GroupId = texts.First == "board" ? BoardGroup(character) : character,
            CharacterId = character,
            PlayType = playType,
            GeneralParam_1 = texts.First,
            GeneralParam_2 = texts.Second,
            GeneralParam_3 = use["param_3"],
            GeneralParam_4 = texts.Tone,
            PlayFacial =
                playType.StartsWith("Match", StringComparison.Ordinal) || playType.StartsWith("HighTouch", StringComparison.Ordinal)
                    ? $"{Face(line)}"
                    : line["face"],
            PlayMotion = line["motion"],
            VoiceName = line["title"],
            VoiceWords = line.Text("line"),
            ReleaseDescription = Releases.GetValueOrDefault(playType) ?? Releases.GetValueOrDefault(texts.First) ?? "",
            FileName = sheet,
            CueName = cue.Contains('/') ? cue[(sheet.Length + 1)..] : sheet,
            CueSelecta = label.Length > 0 ? "pattern" : "",
            CueSelectaName = label,
            IsShow = isListed ? 1 : 0,
            OpenAt = "NULL",
            CloseAt = "NULL",
        };
    }

    static int Face(Line line)
    {
        int at = Array.FindIndex(Faces, face => face.Name == line["face"]);
        return at >= 0 ? at + 1 : throw line.Wrong($"there is no face '{line["face"]}'");
    }

    static void AddFaces(TableSet tables)
    {
        for (int i = 0; i < Faces.Length; i++)
        {
            var face = Faces[i];
            // The expression appears at once, stays while the line is spoken, and then fades.
            foreach (var (step, delay, share) in new[] { (1, 0, 1f), (2, 180, 0f) })
                tables.Add(
                    null,
                    new CCharacterFaceExpressionMaster
                    {
                        Id = (i + 1) * 10 + step,
                        FaceExpressionGroupId = i + 1,
                        FaceExpressionDescription = face.Name,
                        BlendDelay = delay,
                        BlendDuration = 20,
                        // A head ignores rows whose weights are all 0, so the neutral expression keeps a trace of a smile.
                        BlendSmile = Math.Max(face.Smile * share, 0.01f),
                        BlendHappy = face.Happy * share,
                        BlendSad = face.Sad * share,
                        BlendSeriously = face.Serious * share,
                        BlendSpecial = face.Special * share,
                        NextFaceExpressionId = step == 1 ? $"{(i + 1) * 10 + 2}" : "",
                    }
                );
        }
        foreach (var person in tables.Rows<CharacterMaster>().ToArray())
        {
            for (int i = 0; i < Faces.Length; i++)
                tables.Add(
                    null,
                    new CAnim2dCharacterFaceMaster
                    {
                        // The first person's numbers are those of the 3D expressions, which the lines of a match give.
                        Id = (person.Id - 1) * 100 + i + 1,
                        CharacterId = person.Id,
                        Name = Faces[i].Name,
                        Description = Faces[i].Name,
                    }
                );
            for (int i = 0; i < Motions.Length; i++)
                tables.Add(
                    null,
                    new CAnim2dCharacterMotionMaster
                    {
                        Id = person.Id * 100 + i + 1,
                        CharacterId = person.Id,
                        Name = Motions[i].Name,
                        Description = Motions[i].Name,
                        AnimationPath = $"mtn_{Motions[i].Drawn}",
                    }
                );
        }
    }
}
