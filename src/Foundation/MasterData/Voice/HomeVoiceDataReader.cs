namespace QV.MasterData;

/// <summary>
/// Chooses the lines of characters on the home screen. Lines that suit the day come first, each once and in random order; then all other
/// suitable lines are equally likely.
/// </summary>
public sealed class HomeVoiceDataReader() : VoiceDataReader("Home", 0)
{
    const int DefaultPriority = 50;
    static readonly Dictionary<string, int> CategoryPriority = new()
    {
        ["day"] = 90,
        ["month"] = 90,
        ["timezone"] = 90,
        ["term"] = 90,
        ["birthday"] = 90,
        ["event"] = 80,
        ["present"] = 60,
        ["news"] = 60,
        ["wait"] = 0,
    };
    static readonly (int Hour, string Name)[] TimeZones = [(18, "night"), (15, "evening"), (11, "noon"), (5, "morning"), (0, "midnight")];

    sealed record PriorityVoice(CharacterVoiceMaster Voice, string Category)
    {
        public int Priority = CategoryPriority.GetValueOrDefault(Category, DefaultPriority);
    }

    readonly Dictionary<int, PriorityVoice[]> registered = [];

    /// <summary>True if there are presents to collect.</summary>
    public bool IsPresent { get; set; }

    /// <summary>True if there is unread news.</summary>
    public bool IsNews { get; set; }

    /// <summary>The name of the part of the day in the tables of lines and backgrounds.</summary>
    public static string TimeZoneOf(DateTime time) => Array.Find(TimeZones, zone => time.Hour >= zone.Hour).Name;

    PriorityVoice[] LinesOf(int character)
    {
        if (!registered.TryGetValue(character, out var lines))
            registered[character] = lines = [
                .. FindByharacterIdPlayType(character, PlayType)
                    .Select(static line => new PriorityVoice(line, line.GeneralParam_1.ToLowerInvariant())),
            ];
        return lines;
    }

    /// <summary>Registers a character. If it was registered before, its remaining lines are kept.</summary>
    public override void Update(int characterId) => LinesOf(characterId);

    public IEnumerable<CharacterVoiceMaster> GetVoiceMasterList(int character) => LinesOf(character).Select(static line => line.Voice);

    public override CharacterVoiceMaster? GetValue() => null;

    /// <param name="others">The characters on the home cards: some lines are about them.</param>
    public CharacterVoiceMaster? GetValue(int character, DateTime now, IReadOnlyList<int> others)
    {
        var fitting = LinesOf(character).Where(line => Fits(line, now, others)).ToLookup(static line => line.Priority);
        var line = fitting.MaxBy(static lines => lines.Key)?.ToArray().RandomElementAt();
        line?.Priority = 0;
        return line?.Voice;
    }

    /// <summary>The line for a touch.</summary>
    public CharacterVoiceMaster? GetRandomAnim2DVoiceMaster(int character) => OneOf(character, "anim2d");

    /// <summary>The line after a while without any action.</summary>
    public CharacterVoiceMaster? GetRandomWaitVoiceMaster(int character) => OneOf(character, "wait");

    CharacterVoiceMaster? OneOf(int character, string category) =>
        LinesOf(character).Where(line => line.Category == category).ToArray().RandomElementAt()?.Voice;

    bool Fits(PriorityVoice line, DateTime now, IReadOnlyList<int> others)
    {
        string first = line.Voice.GeneralParam_2;
        string second = line.Voice.GeneralParam_3;
        return line.Category switch
        {
            "day" => Number(first) == now.Month && Number(second) == now.Day,
            "month" => Number(first) == now.Month,
            "term" => DayOf(first) is { } from && DayOf(second) is { } to && IsBetween(now.Month * 100 + now.Day, from, to),
            "timezone" => first == TimeZoneOf(now),
            "birthday" => DayOf(ProxyBase.User?.ProfBirthday) == now.Month * 100 + now.Day,
            "event" => QVConstants.Event.GetInSessionEvents().Count > 0,
            "present" => IsPresent,
            "news" => IsNews,
            "combination" => IsPairOnShow(Number(first), Number(second), others),
            "board" or "anim2d" or "wait" => false,
            _ => true,
        };
    }

    static bool IsPairOnShow(int? pair, int? level, IReadOnlyList<int> others) =>
        pair is { } id
        && DatabaseManager.Instance.CharacterCombinationMasterTable.FindById(id) is { } row
        && (others.Contains(row.CharacterId_1) || others.Contains(row.CharacterId_2))
        && StoryMaster.GetCombinationPoint(id) is > 0 and var reached
        && reached >= level;

    /// <summary>Converts "7/20" to 720.</summary>
    static int? DayOf(string? text) => text?.Split('/') is [var month, var day] ? Number(month) * 100 + Number(day) : null;

    /// <summary>True if the day is in the period, which may include the turn of the year.</summary>
    static bool IsBetween(int day, int from, int to) => from <= to ? from <= day && day <= to : day >= from || day <= to;
}
