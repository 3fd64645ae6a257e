using System.Globalization;
using QV.Rules;

namespace QV.World;

/// <summary>
/// The month for which the world is built. The content gives days relative to its start, so that new players always find events that are
/// open.
/// </summary>
public sealed class Month(DateTime day)
{
    const string Travelling = "yyyy-MM-dd H:mm:ss";

    public DateTime Start { get; } = new(day.Year, day.Month, 1);

    /// <summary>The last second of the month's last night. After it, the tables of the next month apply.</summary>
    DateTime End => GameDay.End(Start.AddMonths(1)).AddSeconds(-1);

    /// <summary>A date in the format of the tables, or null when the word is none. "NULL" means no end.</summary>
    public string? Resolve(string word)
    {
        if (word == "NULL")
            return word;
        if (Offset(word) is { } offset)
        {
            var at = Start + offset;
            // Times in the content have no seconds. The last minute of a day counts to its end, so that the next event follows without a
            // gap.
            if (at.AddMinutes(1) == GameDay.End(at))
                at = at.AddSeconds(59);
            return Write(at < End ? at : End);
        }
        return DateTime.TryParseExact(word, Travelling, CultureInfo.InvariantCulture, DateTimeStyles.None, out _) ? word : null;
    }

    public static string Write(DateTime at) => at.ToString(Travelling, CultureInfo.InvariantCulture);

    static TimeSpan? Offset(string word)
    {
        int gap = word.IndexOf("d ", StringComparison.Ordinal);
        return
            gap > 0
            && int.TryParse(word[..gap], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int days)
            && TimeSpan.TryParseExact(word[(gap + 2)..], "hh\\:mm", CultureInfo.InvariantCulture, out var time)
            ? TimeSpan.FromDays(days) + time
            : null;
    }
}
