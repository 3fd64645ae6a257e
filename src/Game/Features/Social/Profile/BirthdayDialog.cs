/*
 * Lets the player enter a birthday as two numbers and answers with a month and a day that fit
 * together. AskDate empties the inputs and opens the dialog. Each input is checked when its
 * editing ends: a possible number goes into settingMonth or settingDay, and anything else empties
 * the input. Confirm answers with these two fields, but only when both inputs hold text.
 */
namespace QV.Social;

/// <summary>Asks for a month and a day. An input that holds no possible number is emptied when the player leaves it.</summary>
public sealed class BirthdayDialog() : FrameDialog(nameof(BirthdayDialog), DialogSize.Medium)
{
    const int MaxMonth = 12;

    // A leap year has every day that there is.
    const int Year = 2000;

    readonly InputField monthInput = Input("Month", "", 2);
    readonly InputField dayInput = Input("Day", "", 2);
    readonly Label caution = Label("Caution", "", Face.Talk, align: TextAlign.Center);
    /// <summary>
    /// The last accepted month and day. They outlast a visit while the inputs are emptied, so they
    /// count only when HasDate is true.
    /// </summary>
    int settingMonth = 1;
    int settingDay = 1;

    protected override float? ContentHeight => 264;

    protected override IReadOnlyList<INode> Content() =>
        [
            caution.At(Top, 0, 6, 990, 108),
            monthInput.At(Top, -186, 138, 180, 90),
            Line("MonthTitle", Text("BIRTHDAY_DIALOG_SELECT_MONTH"), Face.Title).At(Top, -42, 138, 72, 90),
            dayInput.At(Top, 114, 138, 180, 90),
            Line("DayTitle", Text("BIRTHDAY_DIALOG_SELECT_DAY"), Face.Title).At(Top, 258, 138, 72, 90),
        ];

    protected override void OnCreated()
    {
        foreach (var input in (InputField[])[monthInput, dayInput])
        {
            Face.Title.Dress(input.Label);
            input.Label.Align = TextAlign.Center;
            input.Validator = SocialKit.OnlyDigits;
        }
        monthInput.KeepsFocus = true;
        On(monthInput.Ends, OnEndMonthEdit);
        On(dayInput.Ends, OnEndDayEdit);
        On(monthInput.Submits, dayInput.Focus);
        On(dayInput.Submits, Confirm);
    }

    /// <summary>Null when the player cancels.</summary>
    public Task<(int Month, int Day)?> AskDate(CancellationToken token) =>
        AskFor<(int Month, int Day)?>(
            null,
            () =>
            {
                monthInput.Text = dayInput.Text = "";
                ShowCaution(isError: false);
                string[] answers = [Text("BIRTHDAY_DIALOG_YES_BUTTON"), Text("BIRTHDAY_DIALOG_NO_BUTTON")];
                // The handlers stand in the order of the answers: the first button confirms, the
                // second closes without a date.
                Show(Text("BIRTHDAY_DIALOG_TITLE"), "", answers, Confirm, Hide);
                monthInput.Focus();
            },
            token
        );

    void ShowCaution(bool isError) =>
        (caution.Text, caution.Color) = isError
            ? (Text("BIRTHDAY_DIALOG_DESCRIPTION_ERROR"), QVConstants.Colors.ID_SEARCH_ERROR_COLOR)
            : (Text("BIRTHDAY_DIALOG_DESCRIPTION"), QVConstants.Colors.SCOUT_NAVY);

    /// <summary>
    /// Text is enough as a test, because the handlers below empty an input that holds no possible
    /// number.
    /// </summary>
    bool HasDate => monthInput.Text != "" && dayInput.Text != "";

    void OnEndMonthEdit(string text)
    {
        // Empty text fails to parse and ends here too, with settingMonth unchanged.
        if (!int.TryParse(text, out int month) || month is < 1 or > MaxMonth)
        {
            monthInput.Text = "";
            return;
        }
        settingMonth = month;
        // A later month can make the day too large: with day 31, month 2 gives Min(31, 29) = 29,
        // and the input is rewritten to 29.
        settingDay = Math.Min(settingDay, DateTime.DaysInMonth(Year, month));
        // The input shows the day that will be sent.
        if (dayInput.Text != "")
            dayInput.Text = $"{settingDay}";
        if (HasDate)
            ShowCaution(isError: false);
    }

    void OnEndDayEdit(string text)
    {
        // Before a month is entered, every day is possible, whatever month the last visit has left.
        int month = monthInput.Text == "" ? MaxMonth : settingMonth;
        // Month 12 stands in for a missing month and allows 1 to 31. With month 4 entered, 31 is
        // more than 30 and the input is emptied.
        if (int.TryParse(text, out int day) && day >= 1 && day <= DateTime.DaysInMonth(Year, month))
            settingDay = day;
        else
            dayInput.Text = "";
        if (HasDate)
            ShowCaution(isError: false);
    }

    void Confirm()
    {
        // Leaving both inputs ends their editing, so the last typed number is checked before
        // HasDate is read.
        monthInput.Blur();
        dayInput.Blur();
        if (HasDate)
        {
            Answer((settingMonth, settingDay));
            return;
        }
        // Shows the error and leads to the first input that is still empty, the month before the
        // day.
        ShowCaution(isError: true);
        (monthInput.Text == "" ? monthInput : dayInput).Focus();
    }
}
