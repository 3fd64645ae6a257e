/*
 * Shows any kind of reward in the common icon frame, with a card frame, costume tag or event label
 * where the type calls for it. SetData loads the pictures itself, while SetSpriteData uses sprites
 * that the caller already has. Both record the reward in ResData and call Prepare to clear the
 * previous reward's extras before adding new ones. Loading runs on after these methods return, so
 * Load compares ResData before it falls back to the blank picture.
 */
namespace QV.Common.ResIcon;

/// <summary>A reward of any kind with its amount: item, card, costume, voice, practice menu or title.</summary>
public sealed class RewardResIcon(string name = "RewardIcon") : IconBase(name)
{
    /// <summary>
    /// Also decides whether the tag appears: a type without an entry here gets none.
    /// </summary>
    static readonly Dictionary<RewardType, string> CostumeNames = new()
    {
        [RewardType.Costume3d] = "3D",
        [RewardType.CostumeSd] = "ミニ",
        [RewardType.CostumeAnim2d] = "衣装",
    };

    readonly ImageLoader cardFrame = Kit.Picture("CardFrame");
    readonly TextPlate costume = Tag("Costume", "", Tone.Main);
    bool isShowAmount = true;

    public ResIconData? ResData { get; private set; }

    protected override SceneObject Build()
    {
        var root = base.Build();
        Body.AddChild(cardFrame.At(Top, 0, 12, 96, 96));
        Body.AddChild(costume.At(TopLeft, -6, -9, h: 30));
        return root;
    }

    public void SetData(ResIconData? data)
    {
        ResData = data;
        // Null clears only ResData; the picture and marks of the last reward stay visible.
        if (data == null)
            return;
        Prepare(data, isShop: false);
        Load(data).Forget();
    }

    /// <summary>Shows pictures that the caller has loaded.</summary>
    public void SetSpriteData(ResIconData? data, bool isShop)
    {
        ResData = data;
        // Without a sprite nothing is redrawn, even for the types below that load their own
        // picture.
        if (data?.RewardItemSprite is not { } sprite)
            return;
        Prepare(data, isShop);
        var type = (RewardType)data.RewardType;
        // For these types the given sprite is ignored and the picture is chosen as in SetData.
        if (type is RewardType.CharacterVoice or RewardType.PracticeMenu or RewardType.UserTitle)
        {
            Load(data).Forget();
            return;
        }
        Picture.SetSpriteDirectly(sprite);
        if (type == RewardType.Card)
            ShowCardFrame().SetSpriteDirectly(data.CardFrameSprite);
        else if (type == RewardType.Item)
            ShowItemEvent(data.ResId).Forget();
    }

    /// <summary>Removes what belongs to the reward that was shown before.</summary>
    void Prepare(ResIconData data, bool isShop)
    {
        Object.Name = $"{data.RewardType}_{data.ResId}";
        // An amount of 1 is shown normally but hidden in a shop, where only 2 or more appears.
        // Cards do not show one.
        if (isShowAmount)
            ShowAmount(data.RewardType != (int)RewardType.Card && data.Amount > (isShop ? 1 : 0));
        AmountText.Text = TextManager.Instance.GetText("COMMON_COUNT_MARK") + data.Amount;
        cardFrame.Object.IsActive = false;
        EventLabel.Object.IsActive = false;
        SetSelectFrameActive(false);
        costume.Object.IsActive = CostumeNames.TryGetValue((RewardType)data.RewardType, out var kind);
        costume.Text = kind ?? "";
    }

    ImageLoader ShowCardFrame()
    {
        cardFrame.Object.IsActive = true;
        return cardFrame;
    }

    async Task Load(ResIconData data)
    {
        var master = DatabaseManager.Instance;
        var type = (RewardType)data.RewardType;
        // Stays the path for types without a case, such as voices and practice menus, and for a
        // card with an unknown id.
        string blank = AssetDataLoad.GetItemIconPath(0);
        string path = blank;
        switch (type)
        {
            case RewardType.Item:
                path = QVConstants.App.Item.GetItemIconPath(master.ItemMasterTable.FindById(data.ResId), data.IsImageThumb);
                ShowItemEvent(data.ResId).Forget();
                break;
            case RewardType.Card when master.CardMasterTable.FindById(data.ResId) is { } card:
                path = AssetDataLoad.GetCardSmallImagePath(card.GetResourceName(0));
                ShowCardFrame().LoadImage(AssetDataLoad.GetCardSmallFrameImagePath(card.CardAttribute, card.Rarity)).Forget();
                break;
            case RewardType.Costume3d or RewardType.CostumeSd or RewardType.CostumeAnim2d:
                path = QVConstants.Images.Costume.GetCostumeName(data.ResId, type);
                break;
            case RewardType.UserTitle:
                path = AssetDataLoad.GetUserTitleImagePath(data.ResId, true, UserTitles.NumberOf(data.ResId)) ?? blank;
                break;
        }
        await Picture.LoadImage(path);
        // The icon may have been given another reward during the load, and a late failure must not
        // replace that one's picture. If the blank picture itself failed, it is not tried again.
        if (ResData == data && Picture is { IsDestroyed: false, LoadFail: true } && path != blank)
            await Picture.LoadImage(blank);
    }

    /// <summary>
    /// An unknown item gives event 0, which hides the label.
    /// </summary>
    Task ShowItemEvent(int itemId) => ShowEvent(DatabaseManager.Instance.ItemMasterTable.FindById(itemId)?.EventId ?? 0);

    /// <summary>Shows or hides the amount. If it is hidden, later rewards do not show theirs.</summary>
    public void SetBottomAmountActive(bool active)
    {
        isShowAmount = active;
        if (active)
            ShowAmount(false);
    }

    /// <summary>
    /// Call this after setting the reward, because Prepare writes the standard text again each
    /// time.
    /// </summary>
    public void SetAmountText(string text) => AmountText.Text = text;
}

/// <summary>
/// Looks through the player's own titles. A player record that is not loaded gives 0, just like a
/// title the player lacks, so the image path can be built in both cases.
/// </summary>
static class UserTitles
{
    /// <summary>The number on the player's copy of a title; 0 for none.</summary>
    public static int NumberOf(int titleId) =>
        ProxyBase.Data?.Title.Values.FirstOrDefault(row => row.VO.title_id == titleId)?.VO.number ?? 0;
}
