/*
 * Adds a logo and a plate with the remaining days to the shared bonus screen, and leaves the
 * stamps and the closing tap to the base class.
 */
namespace QV.Home.LoginBonus;

/// <summary>The thirty days of a season ticket.</summary>
public sealed class PremiumLoginBonusPresenter() : LoginBonusPresenterBase(new(30, 10, new(162, 210)))
{
    readonly Label remainDay = Line("RemainDay", "", Face.Count, Tone.Lemon, TextAlign.Center);

    protected override INode[] Content() =>
        [
            Logo().At(TopLeft, 78, 42, 714, 204),
            Caption("Remain", remainDay.At(Fill, 36)).At(TopRight, 66, 132, 480, 126),
            Days.At(Bottom, 0, 84, 1788, 714),
        ];

    public override Task SetShowData(LoginBonusMaster bonus, int currentDay)
    {
        // Written before the base call, so the number is in place while the pictures still load.
        remainDay.Text = Text("MISSION_TERM_UNIT_DAY", Days.GetRemainDay(currentDay));
        return base.SetShowData(bonus, currentDay);
    }
}
