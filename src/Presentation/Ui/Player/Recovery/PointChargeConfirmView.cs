namespace QV.UI;

/// <summary>
/// Shows the effect of a recovery item and lets the player choose the number. It is a part of the recovery dialog, and alone in the dialogs
/// of screens that list items.
/// </summary>
public sealed class PointChargeConfirmView : SceneView
{
    readonly ImageLoader icon = Picture("Icon");
    readonly Label description = Label("Description", "", Face.Body, align: TextAlign.Left, fit: TextFit.Shrink);
    readonly Label apMp = Line("ApMp", "", Face.Lead);
    readonly Label points = Line("Points", "", Face.Title, align: TextAlign.Right);
    readonly Label possession = Line("Possession", "", Face.Number, align: TextAlign.Right);
    readonly Label number = Line("Number", "", Face.Title, align: TextAlign.Right);
    readonly Gauge after = Gauge("After", color: Tone.Lemon);
    readonly Gauge before = Gauge("Before", hasBall: false, bed: Color.Clear);
    readonly Slider slider = Slider("Amount", 1, 0, 1, isWhole: true);
    readonly QVButton minus = Stepper("Less", "minus");
    readonly QVButton plus = Stepper("More", "plus");
    RecoveryPlan plan = new(0, 0, 0, 0);
    Func<int, string> describe = static _ => "";
    int owned;
    int price;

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
        var offer = RecoveryPlan.For(target, count, point, pointMax);
        Show(target, count, 1, offer, used => Text("ITEM_RECOVER_APMP", target.Name, used, TypeText));
    }

    /// <summary>Shows the offer for medals, which add one maximum of the stamina for a fixed price.</summary>
    public void SetupMedals(ItemMaster medal, int count, int cost, bool isMp, int point, int pointMax)
    {
        IsMP = isMp;
        var offer = new RecoveryPlan(point, pointMax, pointMax, point < pointMax && count >= cost ? 1 : 0);
        Show(medal, count, cost, offer, _ => Text("SHOP_AP_MP_RECOVERY_CONFIRM_MESSAGE_FORMAT", cost, TypeText));
    }

    void Show(ItemMaster item, int count, int each, RecoveryPlan offer, Func<int, string> words)
    {
        owned = count;
        price = each;
        plan = offer;
        describe = words;
        icon.LoadImage(QVConstants.App.Item.GetItemIconPath(item, false)).Forget();
        slider.Min = 0;
        slider.Max = plan.Most;
        slider.Min = Math.Min(1, plan.Most);
        slider.SetSilently(slider.Min);
        Redraw();
    }

    void Redraw()
    {
        int goal = plan.After(Usage);
        description.Text = plan.Point >= plan.Max ? Text("RECOVERY_IS_FULL", TypeText) : describe(Usage);
        apMp.Text = TypeText;
        number.Text = $"{Usage * price}";
        points.Text = $"{plan.Point} → {goal}<size=60%>/{plan.Max}</size>";
        possession.Text = $"{owned:n0} → {owned - Usage * price:n0}";
        float max = Math.Max(plan.Max, 1);
        before.Value = plan.Point / max;
        after.Value = goal / max;
        minus.IsInteractable = Usage > slider.Min;
        plus.IsInteractable = Usage < slider.Max;
    }
}
