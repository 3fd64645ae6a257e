using QV.Common.ResIcon;
using R3;

namespace QV.Practice;

/// <summary>One support item, whose icon follows the pointer. While it is pressed a tooltip tells what it does.</summary>
public sealed class PracticeOprationItemCellView(int slot) : SceneView
{
    const float DispDetailViewRange = 70,
        SelectItemScale = 1.3f,
        DetailX = 60,
        DetailSlide = 80,
        ANIM_TIME = 0.5f;

    readonly PracticeOprationTouchEvent tapEvent = new();
    readonly RewardResIcon iconView = new();
    readonly Label itemTitle = Line("Name", "", Face.Lead, Tone.Deep),
        itemDescription = Label("Description", "", Face.Small, align: TextAlign.TopLeft, fit: TextFit.Shrink);
    readonly CanvasGroup iconGroup = new() { TakesHits = false },
        detailGroup = new() { Alpha = 0, TakesHits = false };
    readonly Subject<ItemMaster> onSelectItemAction = new(),
        onUseItemAction = new(),
        onCancelItemAction = new();
    SceneObject carried = null!,
        itemDetailView = null!;
    Tween? playAnim;
    int itemCount;
    bool isHeld,
        isDetailShown;

    public ItemMaster? Item { get; private set; }

    public Observable<ItemMaster> OnSelectItemAction => onSelectItemAction;
    public Observable<ItemMaster> OnUseItemAction => onUseItemAction;
    public Observable<ItemMaster> OnCancelItemAction => onCancelItemAction;

    protected override SceneObject Build()
    {
        carried = Group("Carried", iconView.At(Fill)).With(iconGroup);
        itemDetailView = Panel("Detail", itemTitle.At(TopLeft, 24, 15, 432, 45), itemDescription.At(TopLeft, 24, 63, 432, 78))
            .At(Left, DetailX, 0, 480, 156)
            .With(detailGroup);
        itemDetailView.Transform.LocalScale = new(0, 0, 1);
        On(tapEvent.OnTouchDownAction, Press);
        On(tapEvent.OnDragAction, Carry);
        On(tapEvent.OnTouchReleaseAction, () => LetGo(onUseItemAction));
        On(tapEvent.OnDragCancelAction, () => LetGo(onCancelItemAction));
        return Group($"Item{slot}", Well("Empty").At(Fill), itemDetailView, carried).With(new HitArea()).With(tapEvent);
    }

    public void SetViewContents(ItemMaster? item, int count)
    {
        (Item, carried.IsActive) = (item, item != null);
        (itemTitle.Text, itemDescription.Text) = (item?.Name ?? "", item?.Description ?? "");
        if (item != null)
            iconView.SetData(new((int)RewardType.Item, item.Id, Amount: 1));
        SetCount(count);
    }

    public void SetCount(int count)
    {
        (itemCount, iconGroup.Alpha) = (count, count > 0 ? 1 : 0.45f);
        iconView.SetAmountText(Text("COMMON_COUNT_MARK") + count);
    }

    void Press()
    {
        if (Item == null)
            return;
        // The carried icon and the tooltip lie over the other cells.
        Object.Place = Object.Parent!.Children.Count - 1;
        carried.Transform.LocalScale = new(SelectItemScale, SelectItemScale, 1);
        ShowDetail(true);
        isHeld = itemCount > 0;
        if (isHeld)
            onSelectItemAction.OnNext(Item);
    }

    void Carry(Vector2 point)
    {
        if (!isHeld)
            return;
        carried.Rect.AnchoredPosition = Screen.ToLocal(point, Object) - Rect.Area.Center;
        if (carried.Rect.AnchoredPosition.Length() > DispDetailViewRange)
            ShowDetail(false);
    }

    /// <summary>Only the first of release and end of drag counts; the second would cut the character's thanks short.</summary>
    void LetGo(Subject<ItemMaster> outcome)
    {
        (carried.Rect.AnchoredPosition, carried.Transform.LocalScale) = (Vector2.Zero, Vector3.One);
        ShowDetail(false);
        if (!isHeld)
            return;
        isHeld = false;
        outcome.OnNext(Item!);
    }

    void ShowDetail(bool isShown)
    {
        if (isShown == isDetailShown)
            return;
        isDetailShown = isShown;
        float to = isShown ? 1 : 0;
        playAnim?.Kill();
        playAnim = Tween
            .Sequence()
            .Append(itemDetailView.ScaleTo(to, ANIM_TIME, Ease.OutCubic))
            .Join(itemDetailView.MoveXTo(DetailX + to * DetailSlide, ANIM_TIME, Ease.OutCubic))
            .Join(detailGroup.FadeTo(to, ANIM_TIME, Ease.Linear))
            .Start();
    }
}
