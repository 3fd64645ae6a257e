namespace QV.Common.ItemIcon;

/// <summary>An item with the number that the player owns, or gets.</summary>
public sealed class ItemIconView(string name = "ItemIcon") : IconBase(name)
{
    /// <summary>None when the id is unknown.</summary>
    public ItemMaster? ItemMaster { get; private set; }
    public bool IsEventIcon => ItemMaster is { EventId: > 0 };

    public void InitializeView(int itemId, int? num = null, bool isImageThumb = false) =>
        InitializeView(DatabaseManager.Instance.ItemMasterTable.FindById(itemId), num, isImageThumb);

    /// <param name="num">Left out, the count stays as it is.</param>
    public void InitializeView(ItemMaster? itemMaster, int? num = null, bool isImageThumb = false)
    {
        ItemMaster = itemMaster;
        if (num is { } count)
            UpdateItemNum(count);
        Picture.LoadImage(QVConstants.App.Item.GetItemIconPath(itemMaster, isImageThumb)).Forget();
        ShowEvent(itemMaster?.EventId ?? 0).Forget();
    }

    public void InitializeView(UItemDO item, bool isShowHoldNum) => InitializeView(item.VO.item_id, isShowHoldNum ? item.VO.num : null);

    public void UpdateItemNum(int num)
    {
        ShowTextView(true);
        AmountText.Text = $"×{num}";
    }

    public void ShowTextView(bool isShown) => ShowAmount(isShown);

    /// <summary>An empty place in a list of items.</summary>
    public void SetGrayOutItemIconImage()
    {
        ShowTextView(false);
        SetSelectFrameActive(false);
        EventLabel.Object.IsActive = false;
        Picture.SetSpriteDirectly(null);
    }

    public void SetIconButtonActive(bool isActive) => Button.SetButtonEnable(isActive);

    public void SetIconButtonAnimActive(bool isActive) => Button.SetAnimationEnable(isActive);
}
