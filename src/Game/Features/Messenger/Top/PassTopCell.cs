/*
 * Draws one conversation row and lets the player drop down the member faces that do not fit the
 * first line. SetViewCellData fills in the content and collapses the cell; SetLandscape or
 * SetPortrait must follow, since they set the column count and the size. The expand button then
 * animates only the height, and the list restacks its cells around it. Taps on opening and
 * releasing are left to the list, which subscribes to the two public buttons.
 */
using Art.Interface;

namespace QV.PassChat;

/// <summary>A conversation in the list: title, members, unread count, and for a locked story what releases it.</summary>
public sealed class PassTopCell : UIComponentBase, IScreenDirectionChange
{
    public const float ORIGINAL_SIZE_X_LANDSCAPE = 1120.214f;
    public const float ORIGINAL_SIZE_X_PORTRAIT = 672.1284f;
    const float ORIGINAL_SIZE_Y = 197.85f;
    const float DURATION_MEMBER_LIST_ANIMATION = 0.2f;
    const float Indent = 72;
    const int ROW_AMOUNT_LANDSCAPE = 11;
    const int ROW_AMOUNT_PORTRAIT = 5;

    public readonly QVButton CellButton = Area("Open");
    public readonly QVButton StoryReleaseButton = Button("Release", Text("PASSCHAT_RELEASE_BUTTON"), kind: Kind.Go);
    readonly QVButton showMemberToggle = Round("MoreMembers", "down");
    readonly Image sheet = Image("Sheet", Parts.Panel(24, 1));
    readonly Image end = Image("End", Parts.RowEnd);
    readonly Label labelText = Line("Title", "", new Face(33, FontWeight.ExtraBold));
    readonly Label memberAmountText = Line("MemberAmount", "", Face.Small, Tone.Muted, TextAlign.Right);
    readonly Label dots = Label("Dots", "…", Face.Lead, Tone.Muted);
    readonly Label note = Label("Note", "", Face.Small, Tone.Muted, TextAlign.Left);
    readonly BadgeView batch = Badge("Badge");
    readonly MemberIconGrid members = new(78);
    Tween? motion;
    bool isExpanded;

    public PassTopCellData Row { get; private set; } = new();

    /// <summary>
    /// With 23 members in 11 columns two rows are hidden, each 84 high, so the expanded cell
    /// measures 197.85 + 168 = 365.85.
    /// </summary>
    float CalcShowMemberSizeY => ORIGINAL_SIZE_Y + (isExpanded ? members.HiddenHeight : 0);

    protected override SceneObject Build()
    {
        CellButton.ButtonSeType = QVConstants.App.Se.SystemSeType.ButtonDecision;
        CellButton.CountsEveryClick = false;
        OnTap(showMemberToggle, () => OnShowMemberToggle(!isExpanded));
        var cell = Group(
            "Conversation",
            sheet.At(Fill),
            end.At(TopLeft, 0, 0, 60, ORIGINAL_SIZE_Y),
            CellButton.At(Fill),
            labelText.At(TopLeft, Indent, 12, 420, 48),
            memberAmountText.At(TopRight, 90, 18, 84, 36),
            members.At(Fill),
            dots,
            note,
            batch.At(TopRight, 30, 72, 54, 54),
            showMemberToggle.At(TopRight, 24, 9, 54, 54),
            StoryReleaseButton.At(TopRight, 15, 66, 150, 72)
        );
        // The grid stretches with the cell, so its mask uncovers further rows as the height grows.
        members.Rect.Insets = (Indent, 57, 0, 60);
        return cell.At(TopLeft, 0, 0, ORIGINAL_SIZE_X_LANDSCAPE, ORIGINAL_SIZE_Y);
    }

    public void SetViewCellData(PassTopCellData row)
    {
        Row = row;
        // The cell may have been left expanded by the row it showed before.
        isExpanded = false;
        labelText.Text = row.Label;
        memberAmountText.Text = Text("PASSCHAT_MEMBER_TEXT_COUNT", row.MemberCharaIdList.Count);
        // A story passes 0 as its amount, though its badge still appears only when something is
        // unread.
        batch.SetActive(row.BadgeAmount > 0, row.IsStory ? 0 : row.BadgeAmount);
        sheet.Color = row.BadgeAmount > 0 ? Color.Mix(Tone.Paper, Tone.Lemon, 0.3f) : Tone.Paper;
        // Members of a single school give that school's colour. Two schools, an empty list or a
        // school missing from Look.Schools give the main tone.
        end.Color = row.IsLocked ? Tone.Off : ColorOf(row.MemberCharaIdList);
        members.Show(row.MemberCharaIdList);
        StorySetting(row);
    }

    void StorySetting(PassTopCellData row)
    {
        // The release button and the open button exclude each other, so a locked story cannot be
        // opened. The release button shows even when release is not yet possible, but then takes
        // no taps.
        StoryReleaseButton.Object.IsActive = row.IsLocked;
        StoryReleaseButton.IsInteractable = row.IsStoryCanRelease;
        CellButton.Object.IsActive = !row.IsLocked;
        (note.Fit, note.Wraps) = row.IsLocked ? (TextFit.Shrink, true) : (TextFit.Ellipsis, false);
        // The order of the cases matters: the lock outranks the story text, and the null case must
        // precede the last one, which reads LastMessage. Ruby tags and line breaks are removed
        // because this preview stands on one line.
        note.Text = row switch
        {
            { IsLocked: true } => row.StoryReleaseCondition ?? "",
            { IsStory: true } => Text("PASSCHAT_READ_STORY"),
            { LastMessage: null } => Text("PASSCHAT_NOT_LIST"),
            { LastMessage.PicturePath: not null } => Text("PASSCHAT_SENT_STAMP"),
            _ => ADV.TextRubyUtility.RemoveRubyTag(row.LastMessage.Message).Replace('\n', ' '),
        };
    }

    /// <summary>The colour of the members' school, or the player's when they come from several.</summary>
    static Color ColorOf(IReadOnlyList<int> ids) =>
        ids.Select(static id => DatabaseManager.Instance.CharacterMasterTable.FindById(id)?.SchoolId ?? 0).Distinct().ToArray() is [var id]
        && Look.Schools.FirstOrDefault(school => school.Id == id) is { } school
            ? school.Main.ToColor()
            : Tone.Main;

    public void SetLandscape() => SetLayout(ROW_AMOUNT_LANDSCAPE, ORIGINAL_SIZE_X_LANDSCAPE);

    public void SetPortrait() => SetLayout(ROW_AMOUNT_PORTRAIT, ORIGINAL_SIZE_X_PORTRAIT);

    /// <summary>
    /// Columns has to be set before the size, because the hidden height depends on it. An expanded
    /// cell stays expanded when the window turns: 11 members need no second row in landscape but
    /// two more rows upright.
    /// </summary>
    void SetLayout(int columns, float width)
    {
        // A running tween would otherwise overwrite the new size with its old target.
        motion?.Kill();
        members.Columns = columns;
        Rect.Size = new(width, CalcShowMemberSizeY);
        labelText.Rect.Width = width - Indent - 180;
        note.At(BottomLeft, Indent, 3, width - Indent - 24, 54);
        // Places the dots right after the last column: 72 + 11 × 84 = 996 in landscape, 72 + 5 ×
        // 84 = 492 upright.
        dots.At(TopLeft, Indent + columns * members.Pitch, 78, 36, 42);
        CheckMemberAmountOverRow();
    }

    /// <summary>
    /// The state changes before the tween is made, since its target height is computed from
    /// isExpanded.
    /// </summary>
    void OnShowMemberToggle(bool isOn)
    {
        isExpanded = isOn;
        CheckMemberAmountOverRow();
        motion?.Kill();
        motion = this.SizeTo(new(Rect.Width, CalcShowMemberSizeY), DURATION_MEMBER_LIST_ANIMATION).Start();
    }

    /// <summary>
    /// Runs after each change of columns or expansion, as both decide what shows. Twelve members
    /// fill more than a row of 11, so the toggle appears, and the dots join it only while
    /// collapsed.
    /// </summary>
    void CheckMemberAmountOverRow()
    {
        showMemberToggle.Object.IsActive = members.IsOverRow;
        dots.Object.IsActive = members.IsOverRow && !isExpanded;
        showMemberToggle.Body!.Icon.Mark = Parts.Icon(isExpanded ? "up" : "down");
    }
}
