using System.Globalization;

namespace Scenario.Scripts;

/// <summary>Reads scripts in the older table format. Only their messages are used.</summary>
public sealed class CsvParser : IScriptParser
{
    public sealed class Data
    {
        public int id;
        public int scene_id;
        public int sequence_no;
        public string command_name = "";
        public string arg_0 = "";
        public string arg_1 = "";
        public string arg_2 = "";
        public string arg_3 = "";
        public string arg_4 = "";
        public string arg_5 = "";
        public string arg_6 = "";
        public string arg_7 = "";
        public string arg_8 = "";
        public string arg_9 = "";
    }

    public List<CommandData> Parse(string text) =>
        [
            .. Parse<Data>(text)
                .Where(row => row.command_name is "TextSetMessage" or "TextSetMessage_WaitTap")
                .Select(row => new CommandData("text", row.command_name, new Dictionary<string, string> { ["content"] = row.arg_9 })),
        ];

    /// <summary>Row 0 contains the names of the fields, row 1 is ignored, and every further row is a record.</summary>
    public static List<T> Parse<T>(string text)
        where T : class, new()
    {
        var rows = CSVReader.ParseCSV(text);
        return [.. rows.Skip(2).Select(row => Read<T>(rows[0], row))];
    }

    static T Read<T>(List<string> header, List<string> row)
        where T : class, new()
    {
        var record = new T();
        foreach (var (name, cell) in header.Zip(row))
        {
            if (cell.Length == 0 || typeof(T).GetField(name) is not { } field)
                continue;
            try
            {
                field.SetValue(record, Convert.ChangeType(cell, field.FieldType, CultureInfo.InvariantCulture));
            }
            catch (Exception error) when (error is FormatException or OverflowException or InvalidCastException)
            {
                // A cell that does not convert leaves the field at its default.
            }
        }
        return record;
    }
}
