/*
 * Keeps the sort key and direction of the assist list, moves them to and from the local
 * preferences and sorts with them. A record is never changed in place: Reversed returns another
 * one, and a choice outlasts it only through Save. Apply is lazy and sorts when its result is
 * enumerated.
 */
using static QV.MatchAssisitSelect.SortDialog;

namespace QV.MatchAssisitSelect;

/// <summary>The order of the assists, as it is kept in the preferences. Equal ones keep the server's order in both directions.</summary>
public sealed record AssistSort(ButtonTypeState Key, SortOrderState Order)
{
    /// <summary>
    /// The enums are stored as their numbers, so renumbering them would change what a saved choice
    /// means.
    /// </summary>
    const string KeyPref = "SORT_BUTTON_NUM";
    const string OrderPref = "SORT_ORDER";

    /// <summary>
    /// Any other value, even an undefined number from the preferences, sorts ascending.
    /// </summary>
    public bool IsDescending => Order == SortOrderState.DESCENDING;

    /// <summary>Without an event that gives a bonus, that key falls back to the rank.</summary>
    public static AssistSort Load(bool hasBonus)
    {
        var key = (ButtonTypeState)LocalPrefs.Instance.Get<int>(KeyPref);
        bool isUsable = Enum.IsDefined(key) && (hasBonus || key != ButtonTypeState.BONUS);
        return new(isUsable ? key : ButtonTypeState.RANK, (SortOrderState)LocalPrefs.Instance.Get<int>(OrderPref));
    }

    public void Save()
    {
        // Only this call turns autoSave off, so the one for the order has to stay the last.
        LocalPrefs.Instance.Set(KeyPref, (int)Key, autoSave: false);
        LocalPrefs.Instance.Set(OrderPref, (int)Order);
    }

    public AssistSort Reversed() => this with { Order = IsDescending ? SortOrderState.ASCENDING : SortOrderState.DESCENDING };

    /// <param name="bonusOf">What a card's event skill gives.</param>
    public IEnumerable<AssistResponseVO> Apply(IEnumerable<AssistResponseVO> assists, Func<LeagueCardInfoVO, int> bonusOf)
    {
        // The login time is compared as text, character by character. Cards without a master count
        // as 0 and come first when ascending. Equal bonuses are ordered by card id: (20, 5) comes
        // before (20, 7), and after it when descending. RANK takes the default branch.
        return Key switch
        {
            ButtonTypeState.LOGIN => By(static assist => assist.last_login_at, StringComparer.Ordinal),
            ButtonTypeState.LEVEL => ByCard(static card => card.card_level),
            ButtonTypeState.RARELY => ByCard(static card => MasterOf(card)?.Rarity ?? 0),
            ButtonTypeState.ATRIBUTE => ByCard(static card => MasterOf(card)?.CardAttribute ?? 0),
            ButtonTypeState.OFFENSE => ByCard(static card => card.status_offense),
            ButtonTypeState.DEFENSE => ByCard(static card => card.status_defense),
            ButtonTypeState.PHYSICAL => ByCard(static card => card.status_physical),
            ButtonTypeState.MENTAL => ByCard(static card => card.status_mental),
            ButtonTypeState.BONUS => ByCard(card => (bonusOf(card), card.card_id)),
            _ => By(static assist => assist.user_rank),
        };

        // Both LINQ sorts are stable. Reversing an ascending list instead would also turn round
        // the equal ones.
        IEnumerable<AssistResponseVO> By<T>(Func<AssistResponseVO, T> key, IComparer<T>? comparer = null) =>
            IsDescending ? assists.OrderByDescending(key, comparer) : assists.OrderBy(key, comparer);

        IEnumerable<AssistResponseVO> ByCard<T>(Func<LeagueCardInfoVO, T> key) => By(assist => key(assist.captain_card_info));
    }

    static CardMaster? MasterOf(LeagueCardInfoVO card) => DatabaseManager.Instance.CardMasterTable.FindById(card.card_id);
}
