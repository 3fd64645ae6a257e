/*
 * Shows one way to draw a scout as a button with its count, price, step and balloon. Build puts
 * the parts together once, and InitializeRotButton fills them from a condition and the server's
 * state for it. It has to run before taps are of use, because OnClickRotButton hands out the
 * condition stored there.
 */
using R3;
using static QV.QVConstants.App.Scout;

namespace QV.Scout;

/// <summary>One way to draw a scout: how many cards, and for what.</summary>
public sealed class ScoutRotButton(string name) : SceneView, IFirstChoice
{
    public static readonly Vector2 Natural = new(252, 138);

    readonly QVButton button = Button(name);
    readonly Label count = Line("Count", "", Face.Number, align: TextAlign.Center);
    readonly Label cost = Line("Cost", "", Face.Number, Tone.Paper, TextAlign.Right);
    readonly ImageLoader icon = Picture("CostIcon");
    readonly TextPlate balloon = Tag("Balloon", "", Tone.Coral);
    readonly TextPlate step = Tag("Step", "", Tone.Deep);
    readonly TextPlate dayRollEnd = Tag("DayRollEnd", Text("SCOUT_ROT_BUTTON_DAY_ROLL_END"), Tone.Ink);
    GashaConditionMaster? rotInfo;

    public bool IsFirstChoice { get; set; }

    /// <summary>It is on offer, and not used up.</summary>
    public bool CanDraw => Object.IsActive && button.IsInteractable;

    /// <summary>
    /// The condition is read at the moment of the tap, so a subscription made earlier still gets
    /// the one set last.
    /// </summary>
    public Observable<GashaConditionMaster> OnClickRotButton => button.Taps.Select(_ => rotInfo!);

    protected override SceneObject Build()
    {
        button.Body!.Top.Object.AddChild(
            Group(
                "Words",
                count.At(Top, 9, 12, 204, 54),
                Image("Plate", Parts.Glass).At(Bottom, -9, 21, 180, 45),
                icon.At(BottomLeft, 39, 18, 51, 51),
                cost.At(BottomRight, 66, 21, 96, 45)
            )
        );
        return Sized(
            $"Rot{name}",
            Natural,
            button.At(Fill),
            balloon.At(Top, 15, -33, h: 42),
            step.At(Left, -126, 0, h: 48),
            dayRollEnd.At(Center, 0, -24, h: 48)
        );
    }

    public void InitializeRotButton(GashaConditionMaster info, ScoutConditionResultResponseVO condition)
    {
        rotInfo = info;
        // A condition marked as paid costs 0 here, and so shows the free text below instead of a
        // number.
        var price = ScoutUtility.CreateConsumeItemInfo(info, condition.is_paid);
        bool isYellow = (ButtonType)info.ButtonType == ButtonType.Yellow;
        // Being used up for the day blocks the tap, shows the end plate and turns the count navy,
        // so the three change together.
        bool isUsedUp = ScoutRules.IsUsedUpToday(info, condition.day_roll_count);
        button.Kind = isYellow ? Kind.Go : Kind.Danger;
        button.IsInteractable = !isUsedUp;
        dayRollEnd.Object.IsActive = isUsedUp;
        count.Text = $"<size=45>{info.ExecCount}</size><size=25>{Text("SCOUT_ROT_BUTTON_ROT")}</size>";
        count.Color = isYellow || isUsedUp ? QVConstants.Colors.SCOUT_NAVY : Tone.Paper;
        cost.Text = price.ConsumeItemNum == 0 ? Text("SCOUT_ROT_BUTTON_FREE") : price.ConsumeItemNum.ToStringThousandSeparator();
        icon.LoadImage(price.IconPath).Forget();
        // Step 0 means no step: the tag is hidden, though its text is still set. The balloon does
        // the same with an empty description.
        step.Object.IsActive = info.GashaStepNum > 0;
        step.Text = $"{Text("SCOUT_ROT_BUTTON_STEP")}{info.GashaStepNum}";
        balloon.Object.IsActive = info.BalloonDescription != "";
        balloon.Text = info.BalloonDescription;
        balloon.Color = (BalloonType)info.BalloonType == BalloonType.Red ? Tone.Coral : Tone.Ink;
    }
}
