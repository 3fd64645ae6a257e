using QV.Common.ResIcon;
using R3;

namespace QV.Practice;

/// <summary>One support item, whose icon follows the pointer. While it is pressed a tooltip tells what it does.</summary>
public sealed class PracticeOprationItemCellView(int slot) : SceneView
{
    const float DispDetailViewRange = 70;
    const float SelectItemScale = 1.3f;

    readonly PracticeOprationTouchEvent tapEvent = new();
    readonly RewardResIcon iconView = new();
    readonly PracticeOprationItemDetailView itemDetailView = new();
    readonly CanvasGroup iconGroup = new() { TakesHits = false };
    readonly Subject<ItemMaster> onSelectItemAction = new();
    readonly Subject<ItemMaster> onUseItemAction = new();
    readonly Subject<ItemMaster> onCancelItemAction = new();
    SceneObject carried = null!;
    int itemCount;
    bool isHeld;

    public ItemMaster? Item { get; private set; }

    /// <summary>The points of the screen at which it is let go with the keyboard.</summary>
    public IEnumerable<Vector2> Goals
    {
        set => tapEvent.Goals = value;
    }

    public Observable<ItemMaster> OnSelectItemAction => onSelectItemAction;
    public Observable<ItemMaster> OnUseItemAction => onUseItemAction;
    public Observable<ItemMaster> OnCancelItemAction => onCancelItemAction;

    protected override SceneObject Build()
    {
        carried = Group("Carried", iconView.At(Fill)).With(iconGroup);
        On(tapEvent.OnTouchDownAction, Press);
        On(tapEvent.OnDragAction, Carry);
        On(tapEvent.OnTouchReleaseAction, () => LetGo(onUseItemAction));
        On(tapEvent.OnDragCancelAction, () => LetGo(onCancelItemAction));
        return Group($"Item{slot}", Well("Empty").At(Fill), itemDetailView, carried).With(new HitArea()).With(tapEvent);
    }

    public void SetViewContents(ItemMaster? item, int count)
    {
        Item = item;
        carried.IsActive = item != null;
        // The keyboard's mark passes over an empty place.
        tapEvent.IsEnabled = item != null;
        itemDetailView.SetViewContents(item);
        if (item != null)
            iconView.SetData(new((int)RewardType.Item, item.Id, Amount: 1));
        SetCount(count);
    }

    public void SetCount(int count)
    {
        itemCount = count;
        iconGroup.Alpha = count > 0 ? 1 : 0.45f;
        iconView.SetAmountText(Text("COMMON_COUNT_MARK") + count);
    }

    void Press()
    {
        if (Item == null)
            return;
        // The carried icon and the tooltip lie over the other cells.
        Object.Place = Object.Parent!.Children.Count - 1;
        carried.Transform.LocalScale = new(SelectItemScale, SelectItemScale, 1);
        itemDetailView.Show(true);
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
            itemDetailView.Show(false);
    }

    /// <summary>Only the first of release and end of drag counts; the second would cut the character's thanks short.</summary>
    void LetGo(Subject<ItemMaster> outcome)
    {
        carried.Rect.AnchoredPosition = Vector2.Zero;
        carried.Transform.LocalScale = Vector3.One;
        itemDetailView.Show(false);
        if (!isHeld)
            return;
        isHeld = false;
        outcome.OnNext(Item!);
    }
}
