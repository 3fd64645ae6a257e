using System.Globalization;

namespace QV.World;

/// <summary>A line of a source file, with its fields by column name.</summary>
public sealed class Line(Sheet sheet, int number, string[] fields)
{
    public int Number => number;
    public string File => sheet.File;

    public ContentException Wrong(string reason) => new(File, number, reason);

    /// <summary>The field in a column. "-" means empty.</summary>
    public string this[string column]
    {
        get
        {
            int at = Array.IndexOf(sheet.Columns, column);
            if (at < 0)
                throw Wrong($"the file has no column '{column}'");
            return fields[at] == "-" ? "" : fields[at];
        }
    }

    /// <summary>A text for players, in which "\n" starts a new line.</summary>
    public string Text(string column) => this[column].Replace("\\n", "\n");

    public int Int(string column) => ToInt(this[column], column);

    public int ToInt(string word, string column) =>
        int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)
            ? value
            : throw Wrong($"'{word}' in {column} is no whole number");

    public string[] Words(string column) => this[column].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public int[] Ints(string column) => [.. Words(column).Select(word => ToInt(word, column))];

    /// <summary>Pairs of a number and a text, such as "100:9000001*1".</summary>
    public (int Left, string Right)[] Pairs(string column, char between = ':') =>
        [.. Words(column).Select(word => Pair(word, column, between))];

    public (int Left, string Right) Pair(string word, string column, char between)
    {
        int at = word.IndexOf(between);
        return at > 0 ? (ToInt(word[..at], column), word[(at + 1)..]) : throw Wrong($"'{word}' in {column} needs a '{between}'");
    }

    /// <summary>Looks a word up, and reports an unknown one as a mistake in this line.</summary>
    public T Find<T>(Dictionary<string, T> words, string word, string column) =>
        words.TryGetValue(word, out var found) ? found : throw Wrong($"'{word}' in {column} is none of {string.Join(", ", words.Keys)}");

    public T Find<T>(Dictionary<string, T> words, string column) => Find(words, this[column], column);

    public Reward[] Rewards(string column) => ToRewards(this[column], column);

    /// <summary>Reads "id*number+id*number".</summary>
    public Reward[] ToRewards(string sum, string column) =>
        [.. sum.Split('+', StringSplitOptions.RemoveEmptyEntries).Select(part => ToReward(part, column))];

    Reward ToReward(string part, string column)
    {
        var (id, num) = Pair(part, column, '*');
        int type = Reward.TypeOf(id);
        return type > 0 ? new(type, id, ToInt(num, column)) : throw Wrong($"{id} in {column} is the id of no kind of reward");
    }

    /// <summary>A date in the format of the tables. "+3d 04:59" counts from the first day of the month.</summary>
    public string Date(string column) => ToDate(this[column], column);

    public string ToDate(string word, string column) =>
        sheet.Month.Resolve(word) ?? throw Wrong($"'{word}' in {column} is no date: write NULL, +3d 04:59 or 2026-04-01 05:00:00");
}
