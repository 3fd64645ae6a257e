/*
 * Shows a login bonus as a row of day cells, with the current day highlighted and the earlier ones
 * dimmed. Play is the way in: it looks the bonus up in the master tables, picks the days to show,
 * fills the row and the texts, and then waits in Ask. Content only arranges the fields, and Play
 * replaces what they show, so the same dialog can serve one bonus after another.
 */
using QV.Common.ResIcon;

namespace QV.Home;

/// <summary>What today's visit brought: the days of a login bonus, with today's in the light.</summary>
public sealed class LoginBonusDialog() : FrameDialog("LoginBonusDialog", DialogSize.Medium, buttons: 1)
{
    /// <summary>Days shown at once.</summary>
    const int Week = 7;
    /// <summary>
    /// The longest name that stays on one row, in characters; InTwoRows breaks longer ones.
    /// </summary>
    const int RowLetters = 6;
    const float CellWidth = 138;
    readonly SceneObject days = Group("Days");
    readonly Label message = Label("Message", "", Face.Talk),
        note = Label("Note", "", Face.Note, Tone.Muted);

    protected override IReadOnlyList<INode> Content()
    {
        message.Align = note.Align = TextAlign.Center;
        days.Add(new RowLayout { Spacing = 9, Align = new(0.5f, 0.5f) });
        return [message.At(Top, 0, 6, 1000, 54), days.At(Center, 0, 0, 1056, 294), note.At(Bottom, 0, 0, 1000, 66)];
    }

    /// <summary>Ends when the player has seen it; at once for a bonus that the tables do not know.</summary>
    public async Task Play(ULoginBonusVO bonus, CancellationToken token)
    {
        var tables = DatabaseManager.Instance;
        if (tables.LoginBonusMasterTable.FindById(bonus.login_bonus_id) is not { } row)
            return;
        var all = tables.LoginBonusDayMasterTable.FindByLoginBonusId(row.Id).OrderBy(static day => day.Day).ToArray();
        // Keeps today in the middle where it can. With days 1 to 10 and today the 6th, today is 5
        // and first is 5 - 3 = 2, which shows days 3 to 9. On the 10th, 9 - 3 = 6 is cut to 10 - 7
        // = 3, which shows days 4 to 10. With seven days or fewer, or a current day that is not in
        // the table (index -1), first is 0.
        int today = Array.FindIndex(all, day => day.Day == bonus.current_day),
            first = Math.Clamp(today - Week / 2, 0, Math.Max(all.Length - Week, 0));
        // Removes the cells of the last Play. The children are copied first, since destroying one
        // may change the list being walked.
        foreach (var old in days.Children.ToArray())
            old.Destroy();
        foreach (var day in all.Skip(first).Take(Week))
            days.AddChild(Cell(day, bonus.current_day));
        message.Text = TextManager.Instance.GetFormatText("LOGIN_BONUS_UNIT_DAY", bonus.current_day);
        note.Text = Text("LOGIN_BONUS_CAUTION");
        await Ask(row.Title, "", [Text("DIALOG_CLOSE")], token);
    }

    static SceneObject Cell(LoginBonusDayMaster day, int today)
    {
        var number = Label("Day", $"{day.Day}", Face.Title, day.Day == today ? Tone.Ink : Tone.Muted);
        number.Align = TextAlign.Center;
        var name = Label("Name", "", new(21, FontWeight.Bold));
        (name.Align, name.Fit) = (TextAlign.Center, TextFit.Shrink);
        var icon = new RewardResIcon();
        var cell = Sized(
            "Cell",
            new(CellWidth, 288),
            Image("Ground", Parts.Panel(21, 0), day.Day == today ? Tone.Lemon : Tone.Mist).At(Fill),
            number.At(Top, 0, 9, 120, 54),
            icon.At(Top, 0, 63, 120, 150),
            name.At(Bottom, 0, 6, CellWidth - 6, 66)
        );
        // The group dims ground, number, icon and name together.
        cell.Add(new CanvasGroup { Alpha = day.Day < today ? 0.55f : 1 });
        // Only the first reward of the group is shown. With none, the icon gets no data and the
        // name stays blank.
        if (DatabaseManager.Instance.LoginBonusDayRewardMasterTable.FindByGroupId(day.RewardGroupId) is [var gift, ..])
        {
            icon.SetData(new(gift.RewardType, gift.RewardId, gift.RewardNum));
            name.Text = InTwoRows(DatabaseManager.Instance.RewardName(gift.RewardType, gift.RewardId) ?? "");
        }
        return cell;
    }

    /// <summary>Breaks a name that is too long for a cell before its bracket, after its の, or in the middle.</summary>
    static string InTwoRows(string name)
    {
        if (name.Length <= RowLetters)
            return name;
        // A bracket at index 5 puts five letters on the first row. Without one, a の at index 3
        // gives a break at 4, and a missing の gives 0, so a name of nine letters breaks at (9 + 1)
        // / 2 = 5. A bracket at index 0 is passed over, because the first row would be empty.
        int at = name.IndexOf('（') is > 0 and var bracket ? bracket : name.IndexOf('の') + 1;
        return name.Insert(at > 0 ? at : (name.Length + 1) / 2, "\n");
    }
}
