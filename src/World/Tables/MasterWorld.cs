using QV.MasterData;

namespace QV.World;

/// <summary>The sample world's master data: all tables, derived from the content folder for one month.</summary>
public sealed class MasterWorld
{
    /// <summary>The builders in their order: later ones read the rows of earlier ones.</summary>
    static readonly Action<Content, TableSet>[] Builders =
    [
        PlainTables.Build,
        TextTables.Build,
        PeopleTables.Build,
        ItemTables.Build,
        SkillTables.Build,
        CardTables.Build,
        PairTables.Build,
        BoardTables.Build,
        VoiceTables.Build,
        MatchTables.Build,
        ScoutTables.Build,
        ShopTables.Build,
        MissionTables.Build,
        RankTables.Build,
        LeagueTables.Build,
        PracticeTables.Build,
        EventTables.Build,
        StoryTables.Build,
        ChatTables.Build,
        SpeechTables.Build,
    ];

    readonly TableSet tables;
    readonly Dictionary<string, byte[]> files;

    MasterWorld(TableSet tables)
    {
        this.tables = tables;
        files = tables.All.ToDictionary(t => t.Entry.File, t => t.Json());
    }

    /// <summary>Builds and checks all tables. Throws a <see cref="ContentException"/> for a mistake in the content.</summary>
    public static MasterWorld Build(string contentFolder, DateTime month)
    {
        var content = new Content(contentFolder, new Month(month));
        var tables = new TableSet();
        foreach (var build in Builders)
            build(content, tables);
        new Checks(tables).Run();
        return new(tables);
    }

    public IEnumerable<T> Rows<T>()
        where T : class => tables.Rows<T>();

    /// <summary>
    /// The JSON text of each table, by file name such as "m_card". <see cref="MasterFiles.Publish"/> encrypts and packs them for clients.
    /// </summary>
    public IReadOnlyDictionary<string, byte[]> Files => files;

    public MemoryDatabase Database()
    {
        var builder = new DatabaseBuilder();
        foreach (var entry in MasterTables.All)
            entry.Append(builder, files[entry.File]);
        return new(builder.Build());
    }
}
