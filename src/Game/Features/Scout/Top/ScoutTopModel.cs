/*
 * Joins the server's offers with their master rows and groups them by tab. The grouping happens
 * once, in the constructor, so a new answer from the server needs a new model. After that the
 * presenter asks for the tabs that have scouts and selects one of them, and the model remembers
 * the selection. ImagePreload collects the picture paths for the scouts of the listed tabs.
 */
using static QV.QVConstants.App.Scout;

namespace QV.Scout;

/// <summary>The scouts on offer, by tab.</summary>
public sealed class ScoutTopModel(IEnumerable<ScoutListResultResponseVO> offers)
{
    /// <summary>
    /// This sets the order of the tabs on screen. A scout of a type not listed here gets no tab and
    /// is left out of HasFirstScout and the preload.
    /// </summary>
    static readonly TabType[] TabOrder = [TabType.Limited, TabType.Normal, TabType.Fp];

    /// <summary>
    /// Offers without a master row are dropped. A lookup answers an unknown tab with an empty
    /// sequence, so scouts[tab] needs no check beforehand.
    /// </summary>
    readonly ILookup<TabType, ScoutObject> scouts = (
        from offer in offers
        let master = Tables.GashaMasterTable.FindById(offer.gasha_id)
        where master != null
        select new ScoutObject(offer, master)
    ).ToLookup(static scout => (TabType)scout.MasterInfo.TabType);

    static DatabaseManager Tables => DatabaseManager.Instance;

    public TabType TabType { get; private set; }

    /// <summary>The tutorial's scout can still be drawn.</summary>
    public bool HasFirstScout =>
        TabOrder.SelectMany(tab => scouts[tab]).Any(static scout => scout.MasterInfo.GashaType == (int)GashaType.Tutorial);

    public List<TabType> GetActiveTabList() => [.. TabOrder.Where(scouts.Contains)];

    /// <summary>The scouts of a tab; none when it is selected already.</summary>
    public IReadOnlyList<ScoutObject>? SelectScoutCategory(TabType category)
    {
        if (category == TabType)
            return null;
        TabType = category;
        return [.. scouts[category]];
    }

    /// <summary>
    /// One purchasable way to pay among the scout's conditions is enough to require the rates.
    /// </summary>
    public static bool IsNeedRatioList(GashaMaster scout) =>
        Tables.ScoutConditions(scout).Any(static row => ScoutUtility.IsPurchasable((ConsumeType)row.ConsumeType));

    /// <summary>The pictures of the screen and of its dialogs.</summary>
    public IEnumerable<string> ImagePreload()
    {
        var all = TabOrder.SelectMany(tab => scouts[tab]).ToList();
        // Featured cards are needed for their skill icons as well as their pictures; cards from
        // the draw history, below, for their pictures alone. Union keeps a card found in both from
        // being listed twice.
        var featured = Cards(all.SelectMany(static scout => IdList.Read(scout.MasterInfo.DescriptionCardIds)));
        var drawn = Cards(ProxyBase.Data!.GashaCardHistory.Values.Select(static row => row.CardId));
        return
        [
            .. all.Select(static scout => AssetDataLoad.GetGachaBannerImagePath(scout.MasterInfo.Id)),
            .. all.Select(static scout => AssetDataLoad.GetGachaBgImagePath(scout.MasterInfo.Id)),
            .. all.Select(static scout => AssetDataLoad.GetGachaLogoImagePath(scout.MasterInfo.Id)),
            .. featured
                .SelectMany(static card => new[] { card.NormalSkillId_3, card.CaptainSkillId_3 })
                .Select(Tables.CardSkillMasterTable.FindById)
                .OfType<CardSkillMaster>()
                .Select(static skill => AssetDataLoad.GetSkillIconPath(skill.IconType)),
            .. all.SelectMany(static scout => scout.ConditionMasterInfo)
                .Select(static row => ScoutUtility.CreateConsumeItemInfo(row).IconPath),
            .. featured.Union(drawn).Select(static card => card.GetNotAwakeCardNameLargeSmall()),
        ];
    }

    /// <summary>
    /// Repeated ids are looked up once, and OfType drops the ids that have no card.
    /// </summary>
    static List<CardMaster> Cards(IEnumerable<int> ids) => [.. ids.Distinct().Select(Tables.CardMasterTable.FindById).OfType<CardMaster>()];
}
