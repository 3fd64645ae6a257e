/*
 * Shows vote items or rewards in a list, with a point text above and a comment below. The base
 * class owns the layout and passes on icon taps; the two dialogs derived from it prepare the texts
 * and rows. Each first fills the list through SetListData and then opens itself with Ask, so the
 * content is in place when the dialog appears.
 */
using QV.Common.ResIcon;
using R3;

namespace QV.EventVote;

/// <summary>A list of items between the player's vote total and a comment.</summary>
public abstract class EventVoteListDialog(string name, int buttons) : FrameDialog(name, DialogSize.Medium, buttons)
{
    readonly ListView<EventVoteItemListCellData> items = List("Items", static () => new EventVoteItemListCell(), new(960, 105), spacing: 9);
    readonly Label point = Line("Point", "", Face.Title, Tone.Deep, TextAlign.Center);
    readonly Label comment = Line("Comment", "", Face.Body, align: TextAlign.Center);

    /// <summary>
    /// A cell only signals that it was tapped. Each supplies the row of that cell, from which the
    /// icon's data is taken.
    /// </summary>
    public Observable<ResIconData> IconTaps =>
        items.Each<EventVoteItemListCell>(static cell => cell.IconTaps).Select(static row => row.Icon);

    protected override IReadOnlyList<INode> Content() =>
        [point.At(Top, h: 60), items.At(Fill).Below(63, 57), comment.At(Bottom, 0, 9, h: 45)];

    protected void SetListData(string pointText, string commentText, IEnumerable<EventVoteItemListCellData> rows)
    {
        point.Text = pointText;
        comment.Text = commentText;
        items.Show(rows);
    }
}

/// <summary>The chosen items, and the player's total before and after the vote.</summary>
public sealed class EventVoteConfirmDialog() : EventVoteListDialog(nameof(EventVoteConfirmDialog), buttons: 2)
{
    /// <summary>
    /// The total after the vote is computed here, before the server is asked: count times effect
    /// value, summed over the items. With 100 points, three items worth 10 and one worth 50, the
    /// text gets 100 and 180.
    /// </summary>
    public async Task<bool> Confirm(int prevPoint, EventVoteExecRequestVO.ConsumeItem[] chosen, CancellationToken token)
    {
        SetListData(
            Text("EVENT_VOTE_VOTE_CONFIRM_DIALOG_POINT", prevPoint, prevPoint + EventVoteModel.GetVotePoint(chosen)),
            Text("EVENT_VOTE_VOTE_CONFIRM_DIALOG_MESSAGE"),
            chosen.Select(static item => EventVoteItemListCellData.Of(RewardType.Item, item.item_id, item.num))
        );
        string[] labels = [Text("EVENT_VOTE_VOTE_CONFIRM_DIALOG_YES"), Text("EVENT_VOTE_VOTE_CONFIRM_DIALOG_NO")];
        // Ask gives the index of the button, so only the first label, yes, confirms. Any other
        // result counts as no.
        return await Ask(Text("EVENT_VOTE_VOTE_CONFIRM_DIALOG_TITLE"), "", labels, token) == 0;
    }
}

/// <summary>Every reward of the player's total, tier by tier, with those that are reached marked.</summary>
public sealed class EventVotePersonalAchivementListDialog() : EventVoteListDialog(nameof(EventVotePersonalAchivementListDialog), buttons: 1)
{
    public Task Tell(int point, IReadOnlyList<PersonalRewardItems> tiers, CancellationToken token)
    {
        // Flattens the tiers to one row per reward and replaces the item's own description with
        // the threshold of its tier. With 500 points and tiers at 300, 500 and 1000, the rows of
        // the first two are marked, since reaching the threshold exactly is enough.
        EventVoteItemListCellData[] rows =
        [
            .. from tier in tiers
            from reward in tier.RewardItems
            select reward with
            {
                Description = Text("EVENT_VOTE_PERSONAL_ACHIVEMENT_DIALOG_ITEM_DESCRIPTION", tier.Point),
                IsReceived = point >= tier.Point,
            },
        ];
        // The comment for completion needs every row to be received; an empty list counts as
        // complete too.
        SetListData(
            Text("EVENT_VOTE_PERSONAL_ACHIVEMENT_DIALOG_POINT", point),
            Text(
                rows.All(static row => row.IsReceived)
                    ? "EVENT_VOTE_PERSONAL_ACHIVEMENT_DIALOG_COMMENT_COMPLETE"
                    : "EVENT_VOTE_PERSONAL_ACHIVEMENT_DIALOG_COMMENT"
            ),
            rows
        );
        return Ask(Text("EVENT_VOTE_PERSONAL_ACHIVEMENT_DIALOG_TITLE"), "", [Text("EVENT_VOTE_PERSONAL_ACHIVEMENT_DIALOG_CLOSE")], token);
    }
}
