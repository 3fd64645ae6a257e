/*
 * Previews what using some number of one recovery item does to a stamina. Setup builds a
 * RecoveryPlan and takes the slider's range from it; from then on the slider holds the chosen
 * number, which Usage reads. The stepper buttons only move the slider, whose Changes hook runs
 * Redraw to derive the figures from the plan and Usage.
 */
namespace QV.UI;

/// <summary>Shows the effect of a recovery item and lets the player choose the number.</summary>
public sealed class PointChargeConfirmView : SceneView
{
    readonly ImageLoader icon = Picture("Icon");
    readonly Label description = Label("Description", "", Face.Body, align: TextAlign.Left, fit: TextFit.Shrink);
    readonly Label apMp = Line("ApMp", "", Face.Lead);
    readonly Label points = Line("Points", "", Face.Title, align: TextAlign.Right);
    readonly Label possession = Line("Possession", "", Face.Number, align: TextAlign.Right);
    readonly Label number = Line("Number", "", Face.Title, align: TextAlign.Right);
    readonly Gauge after = Gauge("After", color: Tone.Lemon);
    /// <summary>
    /// The clear bed lets the After gauge at the same place show through, so the gain appears as
    /// the lemon stretch beyond the current points.
    /// </summary>
    readonly Gauge before = Gauge("Before", hasBall: false, bed: Color.Clear);
    readonly Slider slider = Slider("Amount", 1, 0, 1, isWhole: true);
    readonly QVButton minus = Stepper("Less", "minus");
    readonly QVButton plus = Stepper("More", "plus");
    RecoveryPlan plan = new(0, 0, 0, 0);
    string itemName = "";
    int owned;

    public bool IsMP { get; private set; }
    public string TypeText => IsMP ? "MP" : "AP";

    /// <summary>The chosen number; 0 when the stamina cannot be restored further.</summary>
    public int Usage => (int)slider.Value;

    protected override SceneObject Build()
    {
        On(slider.Changes, Redraw);
        OnTap(minus, () => slider.Value--);
        OnTap(plus, () => slider.Value++);
        var well = Well(
            "Plan",
            icon.At(TopLeft, 30, 33, 108, 108),
            description.At(TopRight, 24, 21, 384, 132),
            apMp.At(TopLeft, 33, 183, 120, 54),
            points.At(TopRight, 33, 180, 360, 60),
            after.At(Top, 0, 255, 504, 30),
            before.At(Top, 0, 255, 504, 30),
            Line("Owned", "所持数", Face.Lead).At(TopLeft, 33, 315, 210, 54),
            possession.At(TopRight, 33, 315, 290, 54),
            Line("Use", "使う数", Face.Lead).At(TopLeft, 33, 387, 210, 54),
            number.At(TopRight, 33, 387, 200, 54),
            minus.At(BottomLeft, 27, 33, 66, 66),
            slider.At(Bottom, 0, 36, 312, 60),
            plus.At(BottomRight, 27, 33, 66, 66)
        );
        return Sized("PointChargeConfirmView", new(570, 567), well.At(Fill));
    }

    /// <param name="count">The number that the player has.</param>
    public void Setup(ItemMaster target, int count, int point, int pointMax)
    {
        IsMP = target.Type == (int)ItemKind.MpRecovery;
        itemName = target.Name;
        owned = count;
        // With 30 of 100 points and 50 per item, an AP plan rounds up to 2 items and may overshoot
        // to 130, while an MP plan rounds down to 1. The owned count caps both.
        plan = RecoveryPlan.For(target, count, point, pointMax);
        icon.LoadImage(QVConstants.App.Item.GetItemIconPath(target, false)).Forget();
        // Lowering Min first keeps it from exceeding Max when an earlier Setup left it at 1 and
        // Most is now 0. The range ends as 1 to Most, or 0 to 0.
        slider.Min = 0;
        slider.Max = plan.Most;
        slider.Min = Math.Min(1, plan.Most);
        // Set silently, so Redraw is called explicitly below.
        slider.SetSilently(slider.Min);
        Redraw();
    }

    void Redraw()
    {
        int goal = plan.After(Usage);
        description.Text =
            plan.Point >= plan.Max ? Text("RECOVERY_IS_FULL", TypeText) : Text("ITEM_RECOVER_APMP", itemName, Usage, TypeText);
        apMp.Text = TypeText;
        number.Text = $"{Usage}";
        points.Text = $"{plan.Point} → {goal}<size=60%>/{plan.Max}</size>";
        possession.Text = $"{owned:n0} → {owned - Usage:n0}";
        // A float of at least 1 avoids both integer division and division by zero.
        float max = Math.Max(plan.Max, 1);
        before.Value = plan.Point / max;
        after.Value = goal / max;
        minus.IsInteractable = Usage > slider.Min;
        plus.IsInteractable = Usage < slider.Max;
    }
}
