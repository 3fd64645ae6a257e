/*
 * Shows the daily bonus with a speaking character and the count of all login days. SetTotalDayData
 * must come before SetShowData, which hands the stored total to the counter. StartShow then plays
 * the voice, the stamps and the counter in turn and waits for a tap. TotalDayLoginBonus is a
 * separate step that reads the same total.
 */
using QV.Sound;

namespace QV.Home.LoginBonus;

/// <summary>The bonus of every day, brought by the character of the month, with the count of all login days.</summary>
public sealed class NormalLoginBonusPresenter(ISoundPlayer sound) : LoginBonusPresenterBase(new(10, 5, new(198, 234)))
{
    const int DefaultCostumeType = 1;
    readonly TextPlate titleText = Band("Title");
    readonly TotalDayLoginBonusView totalDayLoginBonusView = new();
    readonly LoginBonusSpeaker speaker = new(sound, HomeLoginBonusView.FigureOrder) { EntranceDelay = 1 };
    /// <summary>
    /// Stands for zero days until SetTotalDayData replaces it.
    /// </summary>
    TotalDayData total = new(0);

    protected override bool HasLogo => false;

    protected override INode[] Scenery() => [Group("Column", speaker.At(BottomLeft, 30, 0, 690, 990)).At(Center, w: 1920)];

    protected override INode[] Content() =>
        [
            Days.At(TopRight, 60, 156, 1098, 540),
            titleText.At(TopRight, 420, 54, h: 84),
            totalDayLoginBonusView.At(TopRight, 60, 714, 1098, 186),
            Caption("Caution", Label("Text", Text("LOGIN_BONUS_CAUTION"), Face.Small, Tone.Paper, TextAlign.Center).At(Fill))
                .At(TopRight, 60, 918, 540, 84),
            speaker.Speech.At(BottomLeft, 54, 96, 672, 204),
        ];

    public void SetTotalDayData(TotalDayData data) => total = data;

    public override Task SetShowData(LoginBonusMaster bonus, int currentDay)
    {
        titleText.Text = bonus.Title;
        // The counter starts one day behind so that it has something to count up to: a total of 12
        // shows 11 first. The lower bound keeps a total of 0 from showing -1.
        totalDayLoginBonusView.SetData(total, Math.Max(total.Day - 1, 0));
        var today = ServerClock.Instance.Last;
        return Task.WhenAll(
            base.SetShowData(bonus, currentDay),
            speaker.Show(QVConstants.LoginBonus.GetLoginBonusMonthCharacterId(today.Day, today.Month), DefaultCostumeType)
        );
    }

    public override async Task StartShow(int currentDay)
    {
        speaker.PlayVoice();
        bool isSkipped = await PlayOrSkip(Days.SetCellListStamp(currentDay));
        var countUp = totalDayLoginBonusView.PlayCountUpAnimation();
        // A skip during the stamps also carries the counter to its end, so one skip covers both
        // animations.
        if (isSkipped)
            countUp.Complete();
        await PlayOrSkip(countUp);
        await WaitForTap();
    }

    /// <summary>Shows what the count of all days has earned today, if anything.</summary>
    public async Task TotalDayLoginBonus()
    {
        // Without an earned reward this ends at once and asks for no further tap.
        if (total.Earned == null)
            return;
        await Dialogs.Open(new TotalDayLoginBonusGetItemDialog(), dialog => dialog.Tell(total, Lifetime));
        await WaitForTap();
    }
}
