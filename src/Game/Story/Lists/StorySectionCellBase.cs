/*
 * Shows one episode in either its open or its locked look. Build lays out the parts for both
 * looks, and Show fills them and switches them by the row's flags. Show sets each switch in both
 * directions, so nothing of an earlier row stays visible when the cell gets another one.
 */
using QV.Common.ResIcon;

namespace QV.Story;

/// <summary>An episode's row: number, title and first reward, or the lock with its condition. It is named "Story" and the episode's id.</summary>
public class StorySectionCellBase : StoryUIBase<StorySectionCellBaseData>, IFirstChoice
{
    bool IFirstChoice.IsFirstChoice => Row is { IsNew: true, IsLock: false };

    public static readonly Vector2 Size = new(1170, 132);

    readonly Label number = Line("Number", "", Face.Title, Tone.Deep, TextAlign.Center);
    readonly Label title = Line("Title", "", new Face(33, FontWeight.ExtraBold));
    readonly Label lockTitle = Line("LockTitle", "", Face.Lead, Tone.Paper);
    readonly Label lockPoint = Label("Condition", "", Face.Body, Tone.Lemon, TextAlign.Left, TextFit.Shrink);
    readonly MarkImage chat = Icon("Chat", "chat");
    readonly RewardResIcon reward = new();
    readonly TextPlate stamp = Tag("Stamp", "", Tone.Coral);
    SceneObject lockBackground = null!;

    /// <summary>What stands before the title, in the left 216 units. It stays visible while the row is locked.</summary>
    protected virtual INode? Lead() => null;

    protected override SceneObject Build()
    {
        var lead = Lead();
        // The sheet comes after title and chat in the row but before number and lead, so it covers
        // the former and leaves the latter visible.
        lockBackground = LockSheet(24, lockTitle.At(Left, 297, 33, 690, 42), lockPoint.At(Left, 297, -24, 690, 72));
        lockBackground.AddChild(Icon("Mark", "lock", Tone.Paper, Tone.Lemon).At(Left, 216, 0, 60, 60));
        // A lead takes the number's place. Show changes only the number's text and colour, so this
        // choice holds for later rows.
        number.Object.IsActive = lead == null;
        return Kit.Row(
                "Story",
                Tone.Main,
                title.At(Left, 216, 0, 690, 54),
                chat.At(Right, 174, 0, 60, 60),
                lockBackground,
                number.At(Left, 72, 0, 120, 60),
                lead ?? Group("Lead"),
                Inert(reward.At(Right, 30, 0, 102, 102)),
                stamp.At(TopRight, 12, 9, 132, 33),
                NewBadge.At(TopLeft, 12, -3)
            )
            .With(MainButton);
    }

    protected override void Show(StorySectionCellBaseData row)
    {
        Object.Name = $"Story{row.StoryId}";
        number.Text = row.Section == 0 ? Text("STORY_SECTION_PROLOGUE") : Text("STORY_SECTION_NUMBER", row.Section);
        number.Color = row.IsLock ? Tone.Paper : Tone.Deep;
        title.Text = row.Title;
        lockTitle.Text = row.Title;
        lockPoint.Text = row.ReleaseText;
        title.Object.IsActive = !row.IsLock;
        // The button is left enabled under the lock, because a tap on a locked row tells the
        // release reason.
        lockBackground.IsActive = row.IsLock;
        chat.Object.IsActive = row.IsPassChat && !row.IsLock;
        SetNewBadgeImg(row.IsNew && !row.IsLock);
        SetItemIconView(row);
    }

    void SetItemIconView(StorySectionCellBaseData row)
    {
        // Only the group's first reward counts; a group without rewards gives no icon.
        var icon = StoryMaster.GetRewardList(row.RewardGroupId) is [var first, ..]
            ? StoryMaster.GetStoryRewardResIconData(first.RewardId, first.RewardType, first.RewardNum)
            : null;
        reward.Object.IsActive = icon != null;
        // A new row has no stamp. Once it is no longer new, a reward stamps it as received;
        // without one, HasReadStamp decides whether it is stamped as read.
        stamp.Object.IsActive = !row.IsNew && (icon != null || row.HasReadStamp);
        stamp.Text = Text(icon != null ? "STORY_REWARD_RECEIVED" : "STORY_READ_STAMP");
        // The old icon data may stay, since the reward is already hidden.
        if (icon == null)
            return;
        reward.SetData(icon);
        reward.SetAmountText(string.Format(QVConstants.Story.School.ItemCountFormat, icon.Amount));
    }
}
