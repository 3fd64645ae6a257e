/*
 * Shows one present in a row that serves both the open presents and the history. Show picks the
 * text of the time line by IsHistory and derives the colour and the clock from the same data, so
 * the text has to be set before the clock is switched.
 */
using System.Globalization;
using QV.Common.ResIcon;

namespace QV.Home.PresentBox;

/// <summary>A present with its deadline and its button or, in the history, with the time of its receipt.</summary>
sealed class PresentBoxCell : Cell<PresentBoxCellData>
{
    readonly RewardResIcon icon = new();
    readonly Label name = Line("Name", "", Face.Lead);
    readonly Label origin = Line("Origin", "", Face.Small, Tone.Muted);
    readonly Label time = Line("Time", "", Face.Small);
    readonly MarkImage clock = Icon("Clock", "clock");
    readonly QVButton get = Button("Get", Text("PRESENT_BOX_GET"));

    public override QVButton MainButton => get;

    protected override SceneObject Build() =>
        Kit.Row(
            "Present",
            Tone.Main,
            icon.At(Left, 66, 0, 102, 126),
            name.At(TopLeft, 192, 15, 450, 42),
            origin.At(TopLeft, 192, 57, 450, 36),
            clock.At(BottomLeft, 192, 21, 27, 27),
            time.At(BottomLeft, 228, 15, 414, 39),
            get.At(Right, 21, 0, 198, 78)
        );

    protected override void Show(PresentBoxCellData row)
    {
        // A row that brings its own sprite uses it; otherwise the icon is set from the reward's
        // data.
        if (row.Icon.RewardItemSprite != null)
            icon.SetSpriteData(row.Icon, isShop: false);
        else
            icon.SetData(row.Icon);
        name.Text = row.RewardName;
        origin.Text = row.GetPresentPath;
        get.Object.IsActive = !row.IsHistory;
        time.Text = row.IsHistory ? ReceivedText(row.GetTime) : RemainText(row.ReceiveRestTime);
        // Less than one whole day left turns red: 23 hours does, 1 day and 2 hours does not. A
        // present without a deadline fails the pattern and keeps the normal colour.
        time.Color = clock.Color = row is { IsHistory: false, ReceiveRestTime.Days: < 1 } ? Tone.Coral : Tone.Ink;
        clock.Object.IsActive = time.Text != "";
    }

    /// <summary>
    /// The localized text is used as the date part of the format, so it must be a valid date
    /// format. Without a time the result is empty, which also hides the clock.
    /// </summary>
    static string ReceivedText(DateTime? at) => at?.ToString($"{Text("COMMON_TIME_FORMAT")} HH:mm", CultureInfo.InvariantCulture) ?? "";

    /// <summary>
    /// Names only the largest unit and drops the rest: 1 day 23 hours gives 1 day, 2 hours 50
    /// minutes gives 2 hours, and 40 seconds gives 0 minutes.
    /// </summary>
    static string RemainText(TimeSpan? rest) =>
        rest switch
        {
            null => "",
            { Days: >= 1 and var days } => Text("PRESENT_BOX_REMAIN", days, Text("COMMON_UNIT_DAY")),
            { Hours: >= 1 and var hours } => Text("PRESENT_BOX_REMAIN", hours, Text("COMMON_UNIT_HOUR")),
            { Minutes: var minutes } => Text("PRESENT_BOX_REMAIN", minutes, Text("COMMON_UNIT_MINUTE")),
        };
}
