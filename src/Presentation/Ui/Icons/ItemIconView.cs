/*
 * Draws an item's picture, its number and its "rare" and event marks on top of the frame from
 * IconBase. The overloads that take an id or a player's item end in the one that takes an
 * ItemMaster, which stores the item, updates the number, starts loading the picture and sets the
 * event mark. The overloads for a path or sprite change the picture alone, so the item, number and
 * marks stay from before.
 */
namespace QV.Common.ItemIcon;

/// <summary>An item with the number that the player has or gets.</summary>
public sealed class ItemIconView(string name = "ItemIcon") : IconBase(name)
{
    readonly TextPlate rare = Tag("Rare", "RARE", Tone.Deep);
    readonly TextPlate eventMark = Tag("Event", "イベント", Tone.Event);

    /// <summary>Null when the id is unknown.</summary>
    public ItemMaster? ItemMaster { get; private set; }
    public bool IsEventIcon => ItemMaster is { EventId: > 0 };

    protected override SceneObject Build()
    {
        // The base method creates Body, so it must run before the marks are added.
        var root = base.Build();
        Body.AddChild(rare.At(TopRight, -6, 84, h: 30));
        Body.AddChild(eventMark.At(TopLeft, -6, -9, h: 30));
        // The event mark follows the item from here on, but the rare mark appears only when a
        // caller asks for it.
        rare.Object.IsActive = eventMark.Object.IsActive = false;
        return root;
    }

    public void InitializeView(int itemId, int? num = null, bool isImageThumb = false) =>
        InitializeView(DatabaseManager.Instance.ItemMasterTable.FindById(itemId), num, isImageThumb);

    /// <param name="num">Null leaves the number as it is.</param>
    public void InitializeView(ItemMaster? itemMaster, int? num = null, bool isImageThumb = false)
    {
        ItemMaster = itemMaster;
        if (num is { } count)
            UpdateItemNum(count);
        // The load is not awaited, so the number and mark can change before the picture does.
        Picture.LoadImage(QVConstants.App.Item.GetItemIconPath(itemMaster, isImageThumb)).Forget();
        UpdateEventIconView();
    }

    /// <summary>
    /// Without the held number, null is passed, which leaves a number that is already showing in
    /// place instead of hiding it.
    /// </summary>
    public void InitializeView(UItemDO item, bool isShowHoldNum) => InitializeView(item.VO.item_id, isShowHoldNum ? item.VO.num : null);

    public void InitializeView(string iconPath) => Picture.LoadImage(iconPath).Forget();

    public void InitializeView(Sprite sprite) => UpdateItemImage(sprite);

    /// <summary>Shows another item and keeps the number.</summary>
    public void UpdateItemImage(int itemId) => InitializeView(itemId);

    public void UpdateItemImage(Sprite sprite) => Picture.SetSpriteDirectly(sprite);

    public void SetRareIconActive(bool isActive) => rare.Object.IsActive = isActive;

    /// <summary>
    /// Lasts until the next item is set, because that works the mark out again.
    /// </summary>
    public void SetEventIconActive(bool isActive) => eventMark.Object.IsActive = isActive;

    /// <summary>Shows the mark of an event's item, even after the event.</summary>
    public void UpdateEventIconView() => SetEventIconActive(IsEventIcon);

    public void UpdateItemNum(int num)
    {
        // Showing the number also switches the frame to the shape that has room for it.
        ShowTextView(true);
        AmountText.Text = $"× {num}";
    }

    public void ShowTextView(bool isShown) => ShowAmount(isShown);

    /// <summary>Shows an empty place in a list of items.</summary>
    public void SetGrayOutItemIconImage()
    {
        // Hiding the number also gives the square frame. ItemMaster is not cleared, so IsEventIcon
        // still answers for the last item.
        ShowTextView(false);
        SetSelectFrameActive(false);
        SetRareIconActive(false);
        SetEventIconActive(false);
        Picture.SetSpriteDirectly(null);
    }

    public void SetIconButtonActive(bool isActive) => Button.SetButtonEnable(isActive);

    public void SetIconButtonAnimActive(bool isActive) => Button.SetAnimationEnable(isActive);
}
