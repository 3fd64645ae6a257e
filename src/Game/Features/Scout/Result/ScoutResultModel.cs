/*
 * Derives from the executed draw what the result screen shows and allows: its cards, its cost, its
 * items, the limit break of each copy, and whether to offer another draw or a store review. Items
 * flattens rewards and bonus data into one list through ItemsOf. The rest reads the draw and the
 * player's current state, without changing either.
 */
using static QV.QVConstants.App.Scout;

namespace QV.Scout;

/// <summary>What the result screen makes of a draw.</summary>
public sealed class ScoutResultModel(ScoutExecApiData apiData)
{
    const int STAR_FOUR = 4;
    const int ReviewRank = 5;

    static DatabaseManager Tables => DatabaseManager.Instance;

    public ScoutExecApiData ApiData => apiData;
    public IReadOnlyList<ScoutExecResultResponseVO> Rewards => apiData.ResponseDo.result;
    /// <summary>
    /// Computed once, when the model is made, so CanDrawAgain judges by this object and a new draw
    /// needs a new model.
    /// </summary>
    public ScoutConsumeItemInfo Cost { get; } = ScoutUtility.CreateConsumeItemInfo(apiData.RotInfo);
    /// <summary>
    /// Evaluated anew at each use. Repeated cards stay in, and ids missing from the card table drop
    /// out.
    /// </summary>
    public IEnumerable<CardMaster> Cards =>
        Rewards.Where(IsCard).Select(static reward => Tables.CardMasterTable.FindById(reward.reward_id)).OfType<CardMaster>();
    GashaType Type => (GashaType)apiData.ScoutInfo.MasterInfo.GashaType;

    public bool CanDrawAgain =>
        !apiData.IsRedraw && !UserProxy.IsTutorial && Cost.IsAffordable && Type != GashaType.StepUp && apiData.ResponseDo.is_again == 1;

    /// <summary>
    /// Asks for a player of rank 5 or more whose PromoteReview is not above 0, and a card of
    /// exactly rarity 4. With no user the pattern fails and the answer is false.
    /// </summary>
    public bool IsCheckShowStoreReviewDialog =>
        Shell.MyStoreReview.Instance.IsShowReview
        && ProxyBase.User is { Rank: >= ReviewRank, PromoteReview: <= 0 }
        && Type != GashaType.Tutorial
        && Cards.Any(static card => card.Rarity == STAR_FOUR);

    public static bool IsCard(ScoutExecResultResponseVO reward) => reward.reward_type == (int)RewardType.Card;

    /// <summary>For each reward the limit break that it brings its card to; 0 for a new card. It counts on past the last step.</summary>
    public static int[] CountLimitBreaks(IEnumerable<ScoutExecResultResponseVO> rewards, IReadOnlyDictionary<int, int> heldBefore)
    {
        // A copy, because the counting below writes to it. A card not held starts from -1, so its
        // first copy gets 0. With card 7 held at 2, the rewards 7, 7, 9, 9 give 3, 4, 0, 1; the
        // order of the rewards therefore matters.
        var counts = heldBefore.ToDictionary();
        return
        [
            .. rewards.Select(reward => IsCard(reward) ? counts[reward.reward_id] = counts.GetValueOrDefault(reward.reward_id, -1) + 1 : 0),
        ];
    }

    /// <summary>Every item that the draw gave: drawn, made of a spare card, or added as a bonus.</summary>
    public IReadOnlyList<(ItemMaster Item, int Count)> Items() =>
        [
            .. from gift in Rewards
                .SelectMany(ItemsOf)
                .Concat((apiData.ResponseDo.bonus_data ?? []).Select(static bonus => (Id: bonus.reward_id, Count: bonus.reward_num)))
            let item = Tables.ItemMasterTable.FindById(gift.Id)
            where item is { Type: not (int)ItemKind.Stamp }
            select (item, gift.Count),
        ];

    static IEnumerable<(int Id, int Count)> ItemsOf(ScoutExecResultResponseVO reward)
    {
        // A reward is either an item itself or a card, which can yield a converted item and then
        // its bonuses; other types yield nothing.
        if (reward.reward_type == (int)RewardType.Item)
            yield return (reward.reward_id, reward.reward_num);
        if (!IsCard(reward))
            yield break;
        if (reward.convert_item_num > 0)
            yield return (reward.convert_item_id, reward.convert_item_num);
        foreach (var bonus in reward.bonus)
            yield return (bonus.bonus_item_id, bonus.bonus_item_num);
    }
}
