/*
 * Presents an event bonus of up to seven days in one row, with its logo, message and term above.
 * SetShowData writes the texts before handing the bonus to the base class, which also does the
 * playing.
 */
using System.Globalization;

namespace QV.Home.LoginBonus;

public sealed class EventLoginBonusPresenter() : LoginBonusPresenterBase(new(7, 7, new(216, 264)))
{
    readonly Label termText = Line("Term", "", Face.Small, Tone.Lemon, TextAlign.Center);
    readonly Label hitText = Label("Message", "", Face.Talk, Tone.Paper, TextAlign.Center, TextFit.Shrink);

    protected override INode[] Content() =>
        [
            Logo().At(TopLeft, 138, 162, 840, 240),
            Caption("Texts", hitText.At(Top, 0, 21, 660, 108), termText.At(Bottom, 0, 18, 660, 39)).At(TopRight, 138, 186, 780, 198),
            Days.At(Center, 0, -132, 1644, 324),
        ];

    public override Task SetShowData(LoginBonusMaster bonus, int currentDay)
    {
        // An unreadable date becomes empty, and the invariant culture keeps the device's language
        // out of the format.
        static string Date(string at) => Period.Read(at)?.ToString(Text("COMMON_DAY_TIME_FORMAT"), CultureInfo.InvariantCulture) ?? "";
        termText.Text = Text("LOGIN_BONUS_LIMIT_TIME", Date(bonus.StartAt), Date(bonus.EndAt));
        hitText.Text = MessageOf(bonus);
        return base.SetShowData(bonus, currentDay);
    }
}
