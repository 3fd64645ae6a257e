/*
 * Replaces a keyword in a label's text with a number of seconds, written as whole units or as a
 * date. Data decides whether the seconds come from Value or from the runtime value under
 * RuntimeValueKey, and Write reads them anew for each replacement. A new Value calls Refresh
 * itself, while a runtime value does so through the subscription that lasts from OnCreated to
 * OnDestroyed.
 */
using System.Globalization;

namespace Tollbeck;

/// <summary>Shows a number of seconds in a label, as a duration or as a time since the start of 1970.</summary>
public sealed class ReplaceTextTime : ReplaceText
{
    public enum FormatType
    {
        TotalSecond,
        TotalMinute,
        TotalHour,
        TotalDay,
        ToString,
    }

    public enum DataType
    {
        IntValue,
        RuntimeValue,
    }

    /// <summary>The difference between the game's time and UTC in hours.</summary>
    const int TimeDifference = 9;
    int value;

    [DisplayName("キーワード")]
    public string Keyword { get; init; } = "time";

    [DisplayName("表示形式")]
    public FormatType Format { get; init; }

    [DisplayName("時刻の書式"), ShowIfProperty(nameof(Format), FormatType.ToString)]
    public string TimeFormat { get; init; } = "yyyy/MM/dd HH:mm:ss";

    [DisplayName("値の種類")]
    public DataType Data { get; init; }

    [DisplayName("ランタイム値"), ShowIfProperty(nameof(Data), DataType.RuntimeValue)]
    public int RuntimeValueKey { get; init; }

    [DisplayName("秒数"), ShowNotIfProperty(nameof(Data), DataType.RuntimeValue)]
    public int Value
    {
        get => value;
        set
        {
            if (this.value == value)
                return;
            this.value = value;
            Refresh();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Data == DataType.RuntimeValue)
            RuntimeValue.AddChanged(RuntimeValueKey, Refresh);
    }

    /// <summary>
    /// Needs no check of Data, because removing a callback that was not added changes nothing.
    /// </summary>
    protected override void OnDestroyed() => RuntimeValue.RemoveChanged(RuntimeValueKey, Refresh);

    protected override string Replace(string text) => text.Replace(GetKeyword(Keyword), Write());

    string Write()
    {
        int seconds = Data == DataType.IntValue ? value : RuntimeValue.Get<int>(RuntimeValueKey);
        // The divisions drop the remainder, so 3599 seconds are 59 minutes and 0 hours. As a date,
        // 0 seconds give 1970/01/01 09:00:00 in the default format, because the hours of
        // TimeDifference are added first.
        return Format switch
        {
            FormatType.TotalSecond => $"{seconds}",
            FormatType.TotalMinute => $"{seconds / 60}",
            FormatType.TotalHour => $"{seconds / 3600}",
            FormatType.TotalDay => $"{seconds / 86400}",
            FormatType.ToString => DateTime
                .UnixEpoch.AddHours(TimeDifference)
                .AddSeconds(seconds)
                .ToString(TimeFormat, CultureInfo.InvariantCulture),
            _ => "",
        };
    }
}
