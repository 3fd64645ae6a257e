/*
 * Keeps one filter group's selection as a list of numbers and mirrors it in a row of toggles led
 * by "all". Toggle changes, Reset and values loaded by CardFilterDialog all end in Initialize,
 * which cleans the list and then redraws each toggle from it. An empty list stands for "all".
 */
using Art.Interface;
using static QV.QVConstants.App.Card;

namespace QV.CardList;

/// <summary>One group of the filter dialog. Selecting every value, or none, is the same as "all".</summary>
public sealed class CardFilter(CardFilterType type) : UIComponentBase
{
    readonly Toggle all = Choice($"{type}All", Text("CARD_FILTER_ALL"));
    readonly Toggle[] toggles = [.. LabelsOf(type).Select((text, i) => Choice($"{type}{i + 1}", text))];
    List<int> values = [];

    public CardFilterType CardFilterType => type;

    /// <summary>In the order in which they were selected.</summary>
    public IReadOnlyList<int> Values => values;

    /// <summary>
    /// The position of a label, counted from 1, is the value that CardFilterDialog saves.
    /// Reordering labels would therefore change what saved choices mean: for Year, value 1 is the
    /// label made with 3, and for Rarity it is the last entry of Look.Rarities.
    /// </summary>
    static IEnumerable<string> LabelsOf(CardFilterType type) =>
        type switch
        {
            CardFilterType.Position => CardFilterSetting.Positions.Select(static id => Look.Positions[id - 1].Name),
            CardFilterType.Rarity => Look.Rarities.Reverse().Select(static rarity => rarity.Code),
            CardFilterType.School => DatabaseManager
                .Instance.SchoolMasterTable.Rows.Take(Schools.All.Count)
                .Select(static school => school.Name),
            CardFilterType.Year =>
            [
                Text("CARD_FILTER_YEAR_FORMAT", 3),
                Text("CARD_FILTER_YEAR_FORMAT", 2),
                Text("CARD_FILTER_YEAR_FORMAT", 1),
            ],
            _ => [Text("CARD_FILTER_OWNED"), Text("CARD_FILTER_NOT_OWNED")],
        };

    protected override SceneObject Build()
    {
        // Also covers a tap that switches "all" off: Reset turns it on again, so the row is never
        // left without a lit toggle.
        On(all.Changes, Reset);
        foreach (var (i, toggle) in toggles.Index())
            On(toggle.Changes, isOn => Initialize(isOn ? values.Append(i + 1) : values.Except([i + 1])));
        foreach (var toggle in toggles.Prepend(all))
            On(toggle.Taps, UiHooks.Click);
        // Clears the selection, so values that are to be shown must be set after Build has run.
        Reset();
        return Sized(
            $"{type}Filter",
            new(1464, 78),
            Line("Heading", Text($"CARD_FILTER_{type}".ToUpperInvariant()), Face.Lead, Tone.Deep).At(Left, 0, 0, 168, 48),
            Across(3, [.. toggles.Prepend(all).Select(static toggle => toggle.WithSize(212, 78))]).Aligned(0).At(Right, w: 1290)
        );
    }

    /// <summary>Values without a toggle are dropped.</summary>
    public void Initialize(IEnumerable<int> filterValues)
    {
        // The query may still read the old list, so a new list is built from it in full before the
        // field changes. With four toggles, 7, 2, 2, 0, 3 becomes 2, 3.
        values = [.. filterValues.Where(value => value >= 1 && value <= toggles.Length).Distinct()];
        // Selecting the last missing toggle empties the list, so "all" lights up and the single
        // toggles go out.
        if (values.Count == toggles.Length)
            values = [];
        // Set silently, because a change signal from here would lead back into Reset or
        // Initialize.
        all.SetSilently(values.Count == 0);
        foreach (var (i, toggle) in toggles.Index())
            toggle.SetSilently(values.Contains(i + 1));
    }

    public void Reset() => Initialize([]);
}
