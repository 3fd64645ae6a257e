using System.Globalization;

namespace QV.League;

static class LeagueDates
{
    /// <summary>A date in the format of the text table; empty when it cannot be read.</summary>
    public static string Write(string? date) =>
        Period.Read(date)?.ToString(Text(QVConstants.MatchTop.MATCH_TOP_YEAR_MONTH_DAY_FORMAT), CultureInfo.InvariantCulture) ?? "";

    public static string Span(string? start, string? end) => $"{Write(start)}{Text("MATCH_TOP_TILDE")}{Write(end)}";
}
