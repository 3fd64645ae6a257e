/*
 * Copies four sheets of the content into their master tables, one row for each line, and passes
 * the line along as the source for messages. It only adds to the given TableSet, and the ids that
 * it counts continue from the rows already there.
 */
using QV.MasterData;

namespace QV.World;

/// <summary>The texts of the game, and the settings of the game and its league.</summary>
static class TextTables
{
    public static void Build(Content content, TableSet tables)
    {
        // Next is evaluated before Add runs, so the first row of an empty table gets 1. A line
        // without a text shows "-".
        foreach (var line in content["texts"])
            tables.Add(
                line,
                new CTextMaster
                {
                    Id = tables.Next<CTextMaster>(),
                    TextKey = line["key"],
                    TextValue = Shown(line),
                }
            );
        foreach (var line in content["settings"])
            tables.Add(
                line,
                new CommonSettingMaster
                {
                    Id = tables.Next<CommonSettingMaster>(),
                    SettingKey = line["key"],
                    SettingValue = line["value"],
                }
            );
        // These values have to be whole numbers, while those of the common settings stay text.
        foreach (var line in content["league/settings"])
            tables.Add(
                line,
                new LeagueSettingMaster
                {
                    Id = tables.Next<LeagueSettingMaster>(),
                    SettingKey = line["key"],
                    SettingValue = line.Int("value"),
                }
            );
        // Tips bring their own ids from the content instead of being counted.
        foreach (var line in content["progress/tips"])
            tables.Add(
                line,
                new TipsMaster
                {
                    Id = line.Int("id"),
                    Title = line.Text("title"),
                    Description = line.Text("text"),
                    Condition = line["when"],
                    Order = line.Int("order"),
                }
            );
    }

    /// <summary>In texts, "-" does not mean empty.</summary>
    static string Shown(Line line) => line["text"] is { Length: > 0 } ? line.Text("text") : "-";
}
