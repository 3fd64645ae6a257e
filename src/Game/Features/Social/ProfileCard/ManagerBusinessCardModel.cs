namespace QV.Options.ManagerBusinessCard;

/// <summary>The saved card. It is read from the player's data, so it changes only when the server has accepted a save.</summary>
public static class ManagerBusinessCardModel
{
    public const int MAX_CARD = 5;

    static UProfileCardDO Saved => ProxyBase.Data!.ProfileCard.Values.First();
    static ManagerBusinessCardProxy Proxy => ManagerBusinessCardProxy.Instance;

    public static ProfileUserInfo ProfileUserInfo => ProfileUserInfo.Of(ProxyBase.User!);
    public static ProfileCardInfo ProfileCardInfo => ProfileCardInfo.Of(Saved);
    public static IReadOnlyList<DesignCardInfo> DesignCardInfoList => Saved.GetDesignCardInfoList;

    /// <summary>The background items that the player owns, in the order of his data.</summary>
    public static IEnumerable<ItemMaster> Backgrounds =>
        ProxyBase
            .Data!.Item.Values.Where(static row => row.VO.num > 0)
            .Select(static row => DatabaseManager.Instance.ItemMasterTable.FindById(row.VO.item_id))
            .OfType<ItemMaster>()
            .Where(static item => item.Type == (int)ItemKind.ProfileBackground);

    public static string ShareText
    {
        get
        {
            int favorite = ProxyBase.User!.FavoriteCharacterId;
            return Text(QVConstants.App.Profile.M_TEXT_KEY_SNS_NONE) + (favorite > 0 ? " " + Text($"HASHTAG_CHARA_{favorite}") : "");
        }
    }

    public static Task<Answer<ResponseBaseVO>> AccessProfileCardProfileEditApi(ProfileCardInfo card, CancellationToken token) =>
        Proxy.AccessProfileCardProfileEdit(card.ToRequest(), token, CallOptions.OwnErrors);

    public static Task<Answer<ResponseBaseVO>> AccessProfileCardCommentEditApi(string comment, CancellationToken token) =>
        Proxy.AccessProfileCardCommentEdit(comment, token, CallOptions.OwnErrors);

    public static Task<Answer<ResponseBaseVO>> AccessProfileCardDesignEditApi(
        EditDesignPanelModel design,
        DesignCardInfo[] slots,
        CancellationToken token
    ) =>
        Proxy.AccessProfileCardDesignEdit(
            new()
            {
                background_id = design.ManagerBackgroundId,
                cards = slots,
                is_show_profile = design.IsShowProfile ? 1 : 0,
            },
            token,
            CallOptions.OwnErrors
        );
}

/// <summary>What the design editor has changed besides the slots, which the card itself holds.</summary>
public sealed record EditDesignPanelModel(int ManagerBackgroundId, bool IsShowProfile)
{
    public static EditDesignPanelModel Of(ProfileCardInfo card) => new(card.ManagerCardBgId, card.IsShowProfile);
}
