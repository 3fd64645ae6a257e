/*
 * Shows one cell for each member, plays all their animations together and then waits for a tap.
 * The cells and TeamInfoDataList match by index, which Play relies on when it zips them.
 */
namespace QV.Practice;

/// <summary>What each member of the set has gained, alone and with each partner.</summary>
public sealed class PracticeResultTeamInforDialog(PracticeResultData data) : PracticeResultPanel("TeamResult")
{
    readonly PracticeResultCharaInforCell[] cells = [.. data.TeamInfoDataList.Select(static _ => new PracticeResultCharaInforCell())];

    protected override INode[] Content() =>
        [
            Heading(Text("PRACTICE_RESULT_TEAM")),
            PassMark(data.IsOpenedSubscription).At(TopRight, 72, 90, h: 48),
            Across(21, cells).At(Center, 0, -30, PageWidth, 690),
        ];

    public override async Task Play()
    {
        if (Tutorial.IsTutorial)
            Tutorial.RunPracticeResultTutorial();
        var show = Tween.Sequence();
        foreach (var (cell, member) in cells.Zip(data.TeamInfoDataList))
        {
            cell.SetViewCellData(member);
            show.Insert(0, cell.PlayAnimation(member));
        }
        await Hurried(show);
        // The tutorial moves on twice: when the figures stand, and when the player has tapped to
        // leave.
        Tutorial.NextTutorialStep();
        await WaitForTap();
        Tutorial.NextTutorialStep();
    }
}
