using R3;

namespace QV.CardEnhance;

/// <summary>The bounds and the value of the gauge, in total experience of the card.</summary>
public sealed record ExpSliderInfo(int From, int To, long Value);

/// <summary>A card and its total statuses before an enhancement.</summary>
public sealed record EnhanceCardStatus(UCardDO UCardDoValue, Statuses Before);

public interface ICardEnhanceModel
{
    int CardId { get; }
    int GetMaxItemHaveNum(int itemId);
}

/// <summary>What a selection of experience items does to one card. The streams tell what the screen shows of it.</summary>
public sealed class CardEnhanceModel(int cardId, IMasterTables tables, UserGetDO data) : ICardEnhanceModel
{
    public const string DefaultParameterColor = "#002864";
    public const string AfterSameParameterColor = "#002864";
    public const string LevelUpEnhanceLvTextColor = "#0061FF";

    const int NoticeRarity = 3;

    readonly Subject<int> enhanceLv = new();
    readonly Subject<long> nextDiffLvPt = new();
    readonly Subject<long> earnExperiencePt = new();
    readonly Subject<ExpSliderInfo> expInfoSubject = new();
    readonly Subject<bool> viewArrorImageSubject = new();

    public Observable<int> EnhanceLv => enhanceLv;
    public Observable<long> NextDiffLvPt => nextDiffLvPt;
    public Observable<long> EarnExperiencePt => earnExperiencePt;
    public Observable<ExpSliderInfo> OnExpInfo => expInfoSubject;

    /// <summary>True when the level changes: the gauge then leaves out the experience that the card had before.</summary>
    public Observable<bool> OnViewArrowImage => viewArrorImageSubject;

    public int CardId => cardId;
    public CardMaster? CardMaster => tables.CardMasterTable.FindById(cardId);
    public UCardDO? Card => data.CardOf(cardId);
    public EnhanceCardStatus? BeforeCardStatus { get; set; }

    /// <summary>The last calculation stopped at the experience cap.</summary>
    public bool IsMaxEnhance { get; private set; }

    /// <summary>How well the last enhancement went, from 1 to 3.</summary>
    public int EnhanceResultState { get; set; }
    public int BeforeCardExp { get; private set; }
    public ExpSliderInfo? OnResultExpSliderInfo { get; private set; }

    public int MaxLevel => Card is { } card && CardMaster is { } row ? tables.HighestCardLevel(row.Rarity, card.LimitBreakCount) : 0;
    public bool IsMaxRankCard => Card?.CardLevel == MaxLevel;

    /// <summary>A rare card has reached the last level that it can ever have; its player then writes a message.</summary>
    public bool IsFullyGrown =>
        CardMaster is { Rarity: >= NoticeRarity } row
        && Card is { LimitBreakCount: >= QVConstants.App.Card.CARD_LIMIT_BREAK_MAX } card
        && tables.HighestCardLevel(row.Rarity, QVConstants.App.Card.CARD_LIMIT_BREAK_MAX) is > 0 and var top
        && card.CardLevel >= top;

    CardLevelMaster? TopLevel => tables.CardLevelMasterTable.FindById(MaxLevel);

    static int CapOf(CardLevelMaster topLevel) => topLevel.LevelExpFrom - 1;

    public static Statuses TotalsOf(UCardDO card) =>
        new(card.TotalStatusOffense, card.TotalStatusDefense, card.TotalStatusPhysical, card.TotalStatusMental);

    public ItemMaster? ExperienceItem(int itemId) =>
        tables.ItemMasterTable.FindById(itemId) is { Type: (int)ItemKind.TrainingBook } item ? item : null;

    /// <summary>The owned count of every experience item, also of those that the player lacks.</summary>
    public OrderedDictionary<int, int> GetUserItemDictionary() =>
        new(
            tables
                .ItemMasterTable.Rows.Where(static item => item.Type == (int)ItemKind.TrainingBook)
                .OrderBy(static item => item.Id)
                .Select(item => KeyValuePair.Create(item.Id, GetMaxItemHaveNum(item.Id)))
        );

    public int GetMaxItemHaveNum(int itemId) => data.ItemCount(itemId);

    public bool IsMaskAddBtn(int itemId, int selectedNum) => IsMaxEnhance || selectedNum >= GetMaxItemHaveNum(itemId) || IsMaxRankCard;

    public void ResetMaxEnhance() => IsMaxEnhance = false;

    public OrderedDictionary<int, int>? GetRecommendItemList() => CalItemEnhancePt(GetUserItemDictionary());

    /// <summary>Publishes what the selection gives, and returns the part of it that is needed to reach the cap.</summary>
    /// <returns>Null when the player does not own the card.</returns>
    public OrderedDictionary<int, int>? CalItemEnhancePt(IEnumerable<KeyValuePair<int, int>> selectItems)
    {
        IsMaxEnhance = false;
        if (Card is not { } card || TopLevel is not { } top)
            return null;
        // A lucky result can reach the cap from any selection, and then needs this value too.
        BeforeCardExp = card.CardExp;
        var needed = new OrderedDictionary<int, int>();
        long total = card.CardExp;
        foreach (var (itemId, count) in selectItems)
        {
            if (ExperienceItem(itemId)?.EffectValue is not { } each)
                continue;
            if (total + (long)count * each >= CapOf(top))
            {
                int fewest = Math.Clamp(count, 0, 1);
                while (fewest < count && (float)(total + (long)each * fewest) < CapOf(top))
                    fewest++;
                needed[itemId] = fewest;
                PublishCap(top);
                IsMaxEnhance = true;
                return needed;
            }
            total += (long)count * each;
            needed[itemId] = count;
        }
        CalCardEnhanceInfo(total - card.CardExp, card, top);
        return needed;
    }

    void CalCardEnhanceInfo(long totalExp, UCardDO card, CardLevelMaster top)
    {
        long exp = card.CardExp + totalExp;
        if (tables.CardLevel(exp) is { } level && level.Id <= top.Id)
            Publish(
                level.Id,
                level.LevelExpTo - exp + 1,
                totalExp,
                new(level.LevelExpFrom, level.LevelExpTo, exp),
                card.CardLevel != level.Id
            );
    }

    /// <summary>The selected experience, scaled by how well the enhancement went.</summary>
    public long SetEnhanceResultEarnPt(long earnPt)
    {
        long earned = tables.EnhancedExperience(earnPt, EnhanceResultState);
        earnExperiencePt.OnNext(earned);
        return earned;
    }

    /// <summary>Publishes the state after the server's answer, which the card holds already.</summary>
    public void OnResultCardEnhanceParameter(long resultExp)
    {
        if (Card is not { } card || TopLevel is not { } top)
            return;
        if (card.CardExp >= CapOf(top))
            OnResultExpSliderInfo = PublishCap(top);
        else if (tables.CardLevel(card.CardExp) is { } level)
            OnResultExpSliderInfo = Publish(
                level.Id,
                level.LevelExpTo - card.CardExp + 1,
                resultExp,
                new(level.LevelExpFrom, level.LevelExpTo, card.CardExp),
                changesLevel: true
            );
    }

    public void OnLevelUpCardParameter()
    {
        if (Card is { } card)
            enhanceLv.OnNext(card.CardLevel);
    }

    ExpSliderInfo PublishCap(CardLevelMaster top) =>
        Publish(top.Id, 0, CapOf(top) - BeforeCardExp, new(0, CapOf(top), CapOf(top)), changesLevel: true);

    ExpSliderInfo Publish(int level, long toNextLevel, long earned, ExpSliderInfo gauge, bool changesLevel)
    {
        enhanceLv.OnNext(level);
        nextDiffLvPt.OnNext(toNextLevel);
        earnExperiencePt.OnNext(earned);
        expInfoSubject.OnNext(gauge);
        viewArrorImageSubject.OnNext(changesLevel);
        return gauge;
    }

    public string GetLargeCardPath() => CardMaster?.GetCardNameStillA(Card) ?? "";

    public UCharacterDO? GetCharacterMaster() => data.CharacterOf(CardMaster?.CharacterId ?? 0);

    public static CharacterVoiceMaster? GetVoiceMaster(int characterId) => new CardEnhanceVoiceDataReader(characterId).GetValue();
}
