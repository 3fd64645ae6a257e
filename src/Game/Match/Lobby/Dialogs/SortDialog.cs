/*
 * Lets the player pick one sort key from a grid of buttons and hands back the loaded sort with
 * that key put in. Each opening reads the stored sort afresh and marks its key; taps then move the
 * mark through Select, and the selected field carries the choice until OK answers with it. OK only
 * returns the result, so storing it is left to the caller, while a reset saves by itself.
 */
namespace QV.MatchAssisitSelect;

/// <summary>Asks by what the assists are to be sorted.</summary>
public sealed class SortDialog() : FrameDialog(nameof(SortDialog), DialogSize.Medium)
{
    public enum ButtonTypeState
    {
        NONE,
        RANK,
        LOGIN,
        LEVEL,
        RARELY,
        ATRIBUTE,
        OFFENSE,
        DEFENSE,
        PHYSICAL,
        MENTAL,
        BONUS,
    }

    public enum SortOrderState
    {
        NONE,
        ASCENDING,
        DESCENDING,
    }

    static readonly Dictionary<ButtonTypeState, string> Captions = new()
    {
        [ButtonTypeState.RANK] = "SORT_DIALOG_RANK",
        [ButtonTypeState.LOGIN] = "SORT_DIALOG_LOGIN",
        [ButtonTypeState.LEVEL] = "CARD_PARAMETER_LEVEL",
        [ButtonTypeState.RARELY] = "CARD_PARAMETER_RARITY",
        [ButtonTypeState.ATRIBUTE] = "CARD_PARAMETER_ATTRIBUTE",
        [ButtonTypeState.OFFENSE] = "CARD_PARAMETER_OFFENSE",
        [ButtonTypeState.DEFENSE] = "CARD_PARAMETER_DEFENSE",
        [ButtonTypeState.PHYSICAL] = "CARD_PARAMETER_PHYSICAL",
        [ButtonTypeState.MENTAL] = "CARD_PARAMETER_MENTAL",
        [ButtonTypeState.BONUS] = "CARD_SORT_SPECIAL",
    };

    /// <summary>
    /// Built from Captions, so a key without a caption gets no button, and the grid follows the
    /// entries there.
    /// </summary>
    readonly Dictionary<ButtonTypeState, QVButton> keys = Captions.ToDictionary(
        static pair => pair.Key,
        static pair => Button($"Sort{pair.Key}", Text(pair.Value))
    );
    ButtonTypeState selected;

    protected override float? ContentHeight => 300;

    /// <summary>
    /// NONE has no caption and no button, so it is shown as RANK; without this the lookup in
    /// SortNameText would throw.
    /// </summary>
    static ButtonTypeState ButtonOf(ButtonTypeState key) => key == ButtonTypeState.NONE ? ButtonTypeState.RANK : key;

    public static string SortNameText(ButtonTypeState key) => Text(Captions[ButtonOf(key)]);

    protected override IReadOnlyList<INode> Content()
    {
        foreach (var (key, button) in keys)
            OnTap(button, () => Select(key));
        return [Grid(4, new(243, 78), 12, [.. keys.Values]).At(Center, 0, 0, h: 258)];
    }

    /// <summary>The sort with the confirmed key; none when the dialog is closed by the back key. A reset is stored at once.</summary>
    public Task<AssistSort?> Choose(bool hasBonus, CancellationToken token) => AskFor<AssistSort?>(null, () => ShowKeys(hasBonus), token);

    void ShowKeys(bool hasBonus)
    {
        var sort = AssistSort.Load(hasBonus);
        keys[ButtonTypeState.BONUS].Object.IsActive = hasBonus;
        Select(sort.Key);
        // The lambda reads selected when OK is tapped, so it sees later taps and a reset. Only Key
        // is replaced; the rest of the loaded sort is kept.
        Show(Text("COMMON_SORT"), "", [Text("DIALOG_OK"), Text("DIALOG_RESET")], () => Answer(sort with { Key = selected }), ResetToggle);

        void ResetToggle()
        {
            Select(ButtonTypeState.RANK);
            (sort with { Key = selected }).Save();
        }
    }

    void Select(ButtonTypeState chosen)
    {
        selected = chosen;
        // Exactly one button is lit. With NONE chosen that is RANK, although selected itself stays
        // NONE.
        foreach (var (key, button) in keys)
            button.Kind = key == ButtonOf(chosen) ? Kind.On : Kind.Plain;
    }

    /// <summary>The last button resets and leaves the dialog open, so the back key must not tap it.</summary>
    public override void OnClickAndroidBackKey() => Hide();
}
