/*
 * Offers one toggle for each formation type and keeps one of them on. Choose loads the saved type,
 * asks, and saves the choice only after a yes.
 */
using static QV.QVConstants.App.CardDeck;

namespace QV.CardDeck;

/// <summary>Asks which part of a deck is to be formed automatically, and remembers the answer for the next time.</summary>
public sealed class AutoDeckDialog() : FrameDialog(nameof(AutoDeckDialog))
{
    /// <summary>
    /// The position in this array is used as the enum value in Content and Select, so the
    /// dictionary must yield the types in the order of their values, from 0 and without gaps.
    /// </summary>
    readonly Toggle[] toggles =
    [
        .. AutoTypeTextDictionary.Select(static type => Choice($"Auto{(AutoFormationType)type.Key}", Text(type.Value))),
    ];
    AutoFormationType current;

    protected override IReadOnlyList<INode> Content()
    {
        foreach (var (i, toggle) in toggles.Index())
        {
            On(toggle.Changes, () => Select((AutoFormationType)i));
            On(toggle.Taps, UiHooks.Click);
        }
        return
        [
            Label("Question", Text("AUTO_FORMATION_DIALOG_DESCRIPTION"), Face.Body, align: TextAlign.Center).At(Top, 0, 0, 660, 84),
            Across(6, [.. toggles.Select(static toggle => toggle.WithSize(222, 78))]).At(Bottom, 0, 15, h: 78),
        ];
    }

    void Select(AutoFormationType type)
    {
        // A saved number that names no type falls back to All.
        current = Enum.IsDefined(type) ? type : AutoFormationType.All;
        // Set silently, because a toggle's Changes leads back to this method. Tapping the toggle
        // that is already on switches it on again.
        foreach (var (i, toggle) in toggles.Index())
            toggle.SetSilently(i == (int)current);
    }

    /// <summary>Null when the player cancels.</summary>
    public async Task<AutoFormationType?> Choose(CancellationToken token)
    {
        var prefs = LocalPrefs.Instance;
        // Without a saved answer the present value is stored first, so that the read below finds
        // the key.
        if (!prefs.IsExist(AUTO_FORMATION_TYPE_KEY))
            prefs.Set(AUTO_FORMATION_TYPE_KEY, (int)current);
        Select((AutoFormationType)prefs.Get<int>(AUTO_FORMATION_TYPE_KEY));
        // After a cancel the field keeps the unsaved choice, but the next call overwrites it with
        // the saved one.
        if (await Ask(Text("AUTO_FORMATION_DIALOG_TITLE"), "", [Text("DIALOG_YES"), Text("DIALOG_NO")], token) != 0)
            return null;
        prefs.Set(AUTO_FORMATION_TYPE_KEY, (int)current);
        return current;
    }
}
