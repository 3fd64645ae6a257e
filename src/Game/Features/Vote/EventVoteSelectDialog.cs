/*
 * Lets the player put together a set of vote items and returns it. Choose clears the last choice,
 * rebuilds the pages and waits for a button, while the item cells report their taps to SelectAdd
 * and SelectSub. The counts live only in consumeItems, and the cells show what these methods
 * return. Paging slides one long row of cells behind a masked window, with viewPageIndex as the
 * page on show.
 */
using QV.Common.ResIcon;
using R3;
using ConsumeItem = QV.Proxy.EventVoteExecRequestVO.ConsumeItem;

namespace QV.EventVote;

/// <summary>Lets the player choose vote items on pages of four, and shows the next personal reward.</summary>
public sealed class EventVoteSelectDialog() : FrameDialog(nameof(EventVoteSelectDialog), DialogSize.Large)
{
    const int CHUNK_ITEM_SIZE = 4;
    const float CellWidth = 300;
    const float CellHeight = 342;
    const float Spacing = 15;
    /// <summary>
    /// Four cells with their gaps: 4 × (300 + 15) = 1260. The window is one gap narrower, 1245, so
    /// the fifth cell at 1260 starts just outside it.
    /// </summary>
    const float PageStep = CHUNK_ITEM_SIZE * (CellWidth + Spacing);
    const float SlideSeconds = 0.2f;
    readonly Label message = Label("Message", "", Face.Lead, align: TextAlign.Center, fit: TextFit.Shrink);
    readonly Label votePoint = Line("VotePoint", "", Face.Number, Tone.Deep, TextAlign.Center);
    readonly SceneObject pages = Group("Pages");
    readonly SceneObject nextReward = Group("NextReward");
    readonly QVButton left = Stepper("PrevPage", "left");
    readonly QVButton right = Stepper("NextPage", "right");
    readonly EventVoteItemListCell reward = new();
    readonly TextPlate complete = Tag("Complete", Text("EVENT_VOTE_VOTE_DIALOG_REWARD_COMPLETE"), Tone.Good);
    /// <summary>
    /// Joins the taps on the next reward and on all item cells, so that listeners stay connected
    /// when the cells are replaced.
    /// </summary>
    readonly Subject<ResIconData> iconTaps = new();

    /// <summary>In the order in which they were first chosen; none has a count of 0.</summary>
    readonly List<ConsumeItem> consumeItems = [];
    /// <summary>
    /// Counts from 0. Its bounds are kept by the arrows, which UpdateArrows disables at either end.
    /// </summary>
    int viewPageIndex;
    int pageCount;
    Tween? slide;

    public Observable<ResIconData> IconTaps => iconTaps;
    public bool IsEmpty => consumeItems.Count == 0;

    protected override IReadOnlyList<INode> Content()
    {
        OnTap(left, () => TransitePage(-1));
        OnTap(right, () => TransitePage(1));
        // Row is read at the tap, not here, because the reward changes with each opening.
        OnTap(reward.IconTaps, _ => SelectIcon(reward.Row.Icon));
        nextReward.ReplaceChildren([
            Band("Title", Text("EVENT_VOTE_VOTE_DIALOG_NEXT_REWARD")).At(TopLeft, 0, 0, 228, 51),
            votePoint.At(BottomLeft, 0, 0, 270, 51),
            reward.At(Right, 0, 0, 960, 105),
            complete.At(TopRight, 12, -21),
        ]);
        return
        [
            message.At(Top, h: 102),
            Group("Window", pages).With(new RectMask()).At(Top, 0, 120, PageStep - Spacing, CellHeight),
            left.At(TopLeft, 6, 249, 84, 84),
            right.At(TopRight, 6, 249, 84, 84),
            nextReward.At(Bottom, 0, 42, PageStep - Spacing, 105),
        ];
    }

    /// <returns>Empty when the player cancels, or has chosen nothing.</returns>
    public async Task<ConsumeItem[]> Choose(EventVoteModel model, int targetId, CancellationToken token)
    {
        // The dialog is used again for later votes, and the new cells start at 0, so the old
        // choice must go first. The caller receives a copy of the list, which the next clearing
        // does not empty.
        consumeItems.Clear();
        message.Text = Text("EVENT_VOTE_VOTE_DIALOG_MESSAGE", model.GetTargetName(targetId)).TrimEnd();
        ShowNextReward(model.TotalVotePoint, model.GetVoteNextRewardItem());
        SetListData(model.GetVoteItems());
        string[] labels = [Text("EVENT_VOTE_VOTE_DIALOG_YES"), Text("EVENT_VOTE_VOTE_DIALOG_NO")];
        return await Ask(Text("EVENT_VOTE_VOTE_DIALOG_TITLE"), "", labels, token) == 0 ? [.. consumeItems] : [];
    }

    /// <summary>
    /// Without a tier the whole band is hidden. The tag for completion appears when even the given
    /// tier is reached, which happens once the last one is passed.
    /// </summary>
    void ShowNextReward(int point, PersonalRewardItems? tier)
    {
        nextReward.IsActive = tier != null;
        if (tier == null)
            return;
        votePoint.Text = $"{point.ToStringThousandSeparator()}Pt/{tier.Point.ToStringThousandSeparator()}Pt";
        complete.Object.IsActive = point >= tier.Point;
        reward.Object.IsActive = tier.RewardItems.Count > 0;
        // Only the first reward of the tier has room here; a tier without rewards hides the cell.
        if (tier.RewardItems is [var first, ..])
            reward.SetViewCellData(0, new ListView<EventVoteItemListCellData>.Entry(first));
    }

    void SetListData(IReadOnlyList<ItemMaster> items)
    {
        // A slide still running would pull the new pages away from the start position set below.
        slide?.Kill();
        viewPageIndex = 0;
        // Rounds up: 4 items give (4 + 3) / 4 = 1 page, 5 give 2, and none give 0.
        pageCount = (items.Count + CHUNK_ITEM_SIZE - 1) / CHUNK_ITEM_SIZE;
        pages.Rect.AnchoredPosition = Vector2.Zero;
        pages.ReplaceChildren(
            items.Select((item, i) => new EventVoteSelectItemCell(this, item).At(Left, i * (CellWidth + Spacing), 0, CellWidth, CellHeight))
        );
        left.Object.IsActive = right.Object.IsActive = pageCount > 1;
        UpdateArrows();
    }

    /// <summary>
    /// Does not check the range itself but relies on the disabled arrows. A tap during a slide is
    /// dropped. Going from page 0 to 1 moves the row to x = -1260.
    /// </summary>
    void TransitePage(int direction)
    {
        if (slide is { IsPlaying: true })
            return;
        viewPageIndex += direction;
        slide = pages.MoveTo(new Vector2(-PageStep * viewPageIndex, 0), SlideSeconds, Ease.Linear).Start();
        UpdateArrows();
    }

    void UpdateArrows()
    {
        left.IsInteractable = viewPageIndex > 0;
        // With two pages, only the right arrow works on page 0 and only the left on page 1.
        right.IsInteractable = viewPageIndex + 1 < pageCount;
    }

    /// <returns>The item's new count.</returns>
    public int SelectAdd(int itemId)
    {
        // A new entry starts at 0 and is raised to 1 below. There is no upper limit here; the cell
        // stops at the number owned by disabling its button.
        if (consumeItems.Find(item => item.item_id == itemId) is not { } entry)
            consumeItems.Add(entry = new() { item_id = itemId });
        return ++entry.num;
    }

    /// <returns>The item's new count.</returns>
    public int SelectSub(int itemId)
    {
        if (consumeItems.Find(item => item.item_id == itemId) is not { } entry)
            return 0;
        // An entry at 0 is removed, so that IsEmpty is right and no item with a count of 0 is
        // sent.
        if (--entry.num == 0)
            consumeItems.Remove(entry);
        return entry.num;
    }

    public void SelectIcon(ResIconData data) => iconTaps.OnNext(data);
}
