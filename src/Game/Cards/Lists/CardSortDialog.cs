/*
 * Holds one working setting, current, which the toggles, the order button and the stored
 * preferences all read or change. Content must have built the toggles before LoadSortType runs,
 * because InitializeToggles looks up the one for Bonus by its key. LoadSortType must in turn run
 * before anything is saved, since it sets the key under which the values are stored. Applying
 * saves the setting, sends it to the subscribers of OnSortAsObservable and hides the dialog.
 */
using R3;
using static QV.QVConstants.App.Card;

namespace QV.CardList;

/// <summary>Chooses how a card list is sorted and keeps the choice in the preferences. It remembers a choice that was not confirmed.</summary>
/// <param name="enableOrganizing">Offers the switch that puts deck members last.</param>
/// <param name="hasPossess">The list holds cards that the player does not own.</param>
public sealed class CardSortDialog(bool enableOrganizing = false, bool hasPossess = false)
    : FrameDialog(nameof(CardSortDialog), DialogSize.Medium, buttons: 3)
{
    readonly Subject<CardSort> sorts = new();
    readonly Dictionary<CardSortType, Toggle> toggles = [];
    readonly Toggle organize = Switch("Organize", on: Text("CARD_SORT_ORGANIZE_BUTTON_ON"), off: Text("CARD_SORT_ORGANIZE_BUTTON_OFF"));
    /// <summary>
    /// The argument matters: new() without one would give a record struct with zeroed fields, and
    /// so a descending sort.
    /// </summary>
    CardSort current = new(CardSortType.ReceiveDay);
    string key = "";

    public bool EnableOrganizing => enableOrganizing;
    public string TitleKey { get; set; } = "COMMON_SORT";
    public string PrefsAscendingKey => key + "IsAscending";
    public string PrefsOrganizingKey => key + "IsOrganizing";

    static LocalPrefs Prefs => LocalPrefs.Instance;
    /// <summary>
    /// Asked anew at each use, so the Bonus toggle follows events that begin or end while the
    /// dialog exists.
    /// </summary>
    static bool HasEvent => QVConstants.Event.GetInSessionEvents().Count > 0;

    public Observable<CardSort> OnSortAsObservable() => sorts;

    protected override IReadOnlyList<INode> Content()
    {
        // Possess gets a toggle only where unowned cards are listed. Bonus gets one even without
        // an event, and InitializeToggles then hides it.
        foreach (var (type, text) in CardSortTypeTextDic.Where(pair => hasPossess || pair.Key != CardSortType.Possess))
        {
            toggles[type] = Choice($"Sort{type}", Text(text));
            // A tap on the toggle that is already chosen would switch it off; SetCurrentSortType
            // sets all toggles from current again, so it stays on.
            On(toggles[type].Changes, () => SetCurrentSortType(type));
        }
        On(organize.Changes, isOn => current = current with { IsOrganizing = isOn });
        foreach (var toggle in toggles.Values.Append(organize))
            On(toggle.Taps, UiHooks.Click);
        var organizing = Well(
            "Organizing",
            Line("Title", Text("CARD_SORT_ORGANIZE_TITLE"), Face.Lead, Tone.Deep).At(TopLeft, 30, 12, 720, 42),
            Line("Note", Text("CARD_SORT_ORGANIZE_DESCRIPTION"), Face.Small, Tone.Muted).At(BottomLeft, 30, 12, 780, 36),
            organize.At(Right, 30)
        );
        organizing.IsActive = enableOrganizing;
        return
        [
            Grid(4, new(243, 72), 12, [.. toggles.Values]).At(enableOrganizing ? Top : Center, 0, 6, h: 324),
            organizing.At(Bottom, 0, 18, h: 102),
        ];
    }

    /// <summary>Reads the setting of a screen; the first time it stores the default.</summary>
    public CardSort LoadSortType(string key)
    {
        // This comes first because the keys for direction and organizing are built from it: "A"
        // gives "AIsAscending" and "AIsOrganizing".
        this.key = key;
        // Save writes this key after the others, so its presence means that the direction has been
        // stored as well.
        if (Prefs.IsExist(key))
        {
            var type = (CardSortType)Prefs.Get<int>(key);
            // Without a running event a stored Bonus is replaced in current only. The preferences
            // keep it until the next Save, so loading during a later event can bring it back.
            current = new(
                type == CardSortType.Bonus && !HasEvent ? CardSortType.ReceiveDay : type,
                Prefs.Get<bool>(PrefsAscendingKey),
                enableOrganizing && Prefs.Get<bool>(PrefsOrganizingKey)
            );
        }
        else
        {
            current = new(CardSortType.ReceiveDay);
            Save();
        }
        InitializeToggles();
        return current;
    }

    public Task Choose(CancellationToken token) =>
        AskFor(
            false,
            () =>
            {
                InitializeToggles();
                ShowChoices(Text(TitleKey), OnClickApplyBtn, OnClickResetBtn);
            },
            token
        );

    public void SetCurrentSortType(CardSortType type)
    {
        current = current with { Type = type };
        InitializeToggles();
    }

    public void InitializeToggles()
    {
        // The toggles are set silently because a reported change would lead back through
        // SetCurrentSortType into this method.
        foreach (var (type, toggle) in toggles)
            toggle.SetSilently(type == current.Type);
        toggles[CardSortType.Bonus].Object.IsActive = HasEvent;
        organize.SetSilently(current.IsOrganizing);
    }

    public void OnClickApplyBtn()
    {
        Save();
        sorts.OnNext(current);
        Hide();
    }

    public void OnClickResetBtn()
    {
        // The direction survives a reset but organizing falls back to off: Level, descending,
        // organizing becomes ReceiveDay, descending, not organizing. Nothing is stored or sent
        // until the player applies it.
        current = new(CardSortType.ReceiveDay, current.IsAscending);
        InitializeToggles();
    }

    /// <summary>Sorts at once and stores only the direction.</summary>
    public void ChangeIsAscending()
    {
        // The whole of current is sent, including a type that was tapped but not applied, while
        // the stored type stays as it was last saved.
        current = current with { IsAscending = !current.IsAscending };
        sorts.OnNext(current);
        Prefs.Set(PrefsAscendingKey, current.IsAscending);
    }

    void Save()
    {
        Prefs.Set(PrefsAscendingKey, current.IsAscending, autoSave: false);
        if (enableOrganizing)
            Prefs.Set(PrefsOrganizingKey, current.IsOrganizing, autoSave: false);
        // This Set must stay last: the ones before it turn autoSave off and rely on this one,
        // which leaves it at its default.
        Prefs.Set(key, (int)current.Type);
    }
}
