/*
 * Lets the player pick a recovery entry and a number, and previews the result without using
 * anything up. Offer fills the list and picks the first usable entry; a tap goes through Tap to
 * Choose, which makes a plan and sets the slider's limits. Slider changes and Choose both end in
 * ShowPlan, which redraws from the plan and the slider. Chosen and Usage hold the outcome for
 * callers.
 */
using R3;

namespace QV.UI;

/// <summary>
/// What gives a stamina back: a list of items and medals, and what the chosen one would do. A switch makes a tap on a row
/// use one at once.
/// </summary>
public sealed class ApMpItemViewDialog() : FrameDialog("ApMpItemViewDialog", DialogSize.Medium, buttons: 3)
{
    readonly SceneObject rows = Group("Rows");
    readonly Label from = Label("From", "", Face.Title, Tone.Muted),
        to = Label("To", "", Face.Hero),
        most = Label("Most", "", Face.Tag, Tone.Muted),
        used = Label("Used", "1", Face.Title),
        stamina = Label("Stamina", "", Face.Lead);
    /// <summary>
    /// Both gauges share one place in the layout. The old level lies over the new one, and its
    /// clear bed lets the gain show beyond it.
    /// </summary>
    readonly Gauge after = Gauge("After", color: Tone.Lemon),
        before = Gauge("Before", hasBall: false, bed: Color.Clear);
    readonly Slider amount = Slider("Amount", 1, 0, 1, isWhole: true);
    readonly QVButton less = Round("Less", "minus"),
        more = Round("More", "plus");
    readonly List<RecoveryRow> shown = [];
    RecoveryPlan? plan;

    /// <summary>A tap uses one at once, without a look at what it does.</summary>
    public Toggle Immediately { get; } = Switch("Immediately");
    public RecoveryEntry? Chosen { get; private set; }
    public int Usage => Chosen is { IsMedal: true } ? 1 : (int)amount.Value;

    /// <summary>Told when a row was tapped while the switch is on.</summary>
    public event Action? UsedAtOnce;

    protected override IReadOnlyList<INode> Content()
    {
        most.Align = used.Align = TextAlign.Right;
        rows.Add(
            new RowLayout
            {
                IsVertical = true,
                Spacing = 15,
                FillsAcross = true,
                FitsContent = true,
                Align = new(0, 0),
                Padding = new(6, 12, 6, 6),
            }
        );
        // The two round buttons move the slider and leave the redraw to this subscription.
        amount.Changes.Subscribe(_ => ShowPlan()).RegisterTo(Lifetime);
        less.Clicked.Add(() => amount.Value--);
        more.Clicked.Add(() => amount.Value++);
        return
        [
            Scroll("List", rows).At(TopLeft, 0, 0, 591, 384),
            Label("AtOnce", "タップですぐに使う", Face.Small, Tone.Muted).At(BottomLeft, 12, 3, 300, 54),
            Immediately.At(BottomLeft, 300, 3),
            Well(
                    "Plan",
                    stamina.At(TopLeft, 33, 18, 300, 48),
                    from.At(TopLeft, 33, 81, 120, 66),
                    Icon("Arrow", "right", Tone.Main).At(TopLeft, 123, 96, 36, 36),
                    to.At(TopLeft, 168, 75, 150, 72),
                    most.At(TopRight, 27, 102, 90, 42),
                    after.At(TopLeft, 30, 162, 348, 30),
                    before.At(TopLeft, 30, 162, 348, 30),
                    Label("Use", "つかう数", Face.Lead).At(TopLeft, 33, 213, 200, 48),
                    used.At(TopRight, 33, 213, 120, 48),
                    less.At(BottomLeft, 21, 24, 60, 60),
                    amount.At(Bottom, 0, 24, 186, 60),
                    more.At(BottomRight, 21, 24, 60, 60)
                )
                .At(TopRight, 0, 0, 411, 384),
        ];
    }

    /// <param name="title">The stamina's name, over what the chosen item does to it.</param>
    public void Offer(string title, IReadOnlyList<RecoveryEntry> entries, int point, int max)
    {
        stamina.Text = title;
        foreach (var old in shown)
            old.Object.Destroy();
        shown.Clear();
        foreach (var entry in entries)
        {
            var row = new RecoveryRow(entry);
            rows.AddChild(row.Open());
            // The handler keeps this call's point and max, so changed figures need a new Offer,
            // which replaces the rows.
            row.Button.Clicked.Add(() => Tap(row, point, max));
            shown.Add(row);
        }
        // This state stands when no entry is usable: nothing is chosen, and the slider has no room
        // to move.
        Chosen = null;
        (plan, amount.Min, amount.Max) = (new(point, max, 0, 0), 0, 0);
        ShowPlan();
        if (shown.Find(static row => row.Entry.IsUsable) is { } first)
            Choose(first, point, max);
    }

    void Tap(RecoveryRow row, int point, int max)
    {
        // Choosing comes first, so that a listener to UsedAtOnce finds the tapped entry in Chosen
        // and a Usage that belongs to it.
        Choose(row, point, max);
        if (Immediately.IsOn)
            UsedAtOnce?.Invoke();
    }

    void Choose(RecoveryRow row, int point, int max)
    {
        Chosen = row.Entry;
        foreach (var other in shown)
            other.SetChosen(other == row);
        // Medals are planned as one use that covers the whole gap to the maximum: 30 of 120 gives
        // 90.
        plan = row.Entry.IsMedal ? new(point, max, max - point, 1) : RecoveryPlan.For(row.Entry.Item, row.Entry.Owned, point, max);
        // A Most of 5 lets the slider run from 1 to 5, a Most of 0 pins it at 0.
        amount.Max = Math.Max(plan.Most, 0);
        amount.Min = Math.Min(1, plan.Most);
        // Set without telling Changes, hence the call to ShowPlan below.
        amount.SetSilently(1);
        ShowPlan();
    }

    void ShowPlan()
    {
        if (plan is not { } p)
            return;
        int count = (int)amount.Value,
            goal = p.After(count);
        (from.Text, to.Text, most.Text, used.Text) = ($"{p.Point}", $"{goal}", $"/{p.Max}", $"{count}");
        // Avoids dividing by zero when the maximum is 0. With 30 of 120 and a goal of 90 the
        // gauges stand at 0.25 and 0.75.
        float max = Math.Max(p.Max, 1);
        (before.Value, after.Value) = (p.Point / max, goal / max);
        (less.IsInteractable, more.IsInteractable) = (count > amount.Min, count < amount.Max);
    }
}
