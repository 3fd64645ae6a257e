/*
 * Adds the event's heading, with a balloon and a countdown for star opponents, to the shared
 * selection page, and supplies that page with the event's decks and opponent cells. The presenter
 * switches the star parts through SetStarActive and feeds SetRemainTimeText with the seconds left.
 */
using QV.MatchBattleConfirm;
using QV.MatchBattleSelect;
using static QV.QVConstants.EventDoubles.CardDeck;

namespace QV.EventDoublesBattleSelect;

public sealed class EventDoublesBattleSelectView()
    : MatchBattleSelectViewBase(
        [.. Enumerable.Range(1, EVENT_DOUBLES_DECK_MAX).Select(static number => new TeamInfo(number, TEAM_MEMBER_MAX, TEAM_BENCH_MAX))],
        static () => new EventDoublesMatchUserInfo()
    )
{
    readonly Image appearStarImage = Image("Balloon", AssetDataLoad.GetEventDoublesBalloonStarplayerImagePath());
    readonly TextPlate remainTimeText = Tag("RemainTime", "", Tone.Coral);
    /// <summary>
    /// No real minute count is -1, so the first call writes the text even at 0 minutes.
    /// </summary>
    int shownMinutes = -1;

    protected override SceneObject Build() =>
        SelectPage(
            "EventDoublesBattleSelect",
            Group(
                "Heading",
                Image("Logo", AssetDataLoad.GetEventDoublesLogoEventBattleImagePath()).At(Left, 0, 0, 540, 135),
                appearStarImage.At(TopRight, 0, 9, 300, 96),
                remainTimeText.At(BottomRight, 54, 12, h: 51)
            )
        );

    public override void SetTeamInfo(AssistResponseVO? assist)
    {
        // Pages count from 0 and decks from 1. A deck that does not exist gives its page null in
        // place of a team.
        foreach (var (i, page) in TeamInfoList.Index())
            page.SetTeamInfo(DeckUtility.GetEventDoublesDeckInfo(i + 1) is { } deck ? new DisplayDeckInfo(deck) : null, assist);
    }

    /// <summary>Opens the details of an offered opponent.</summary>
    public static Task SetDialogMethod(LeagueTargetVO data, QVConstants.EventDoubles.ENpcType npcType, CancellationToken token) =>
        Dialogs.Open(new EventDoublesMatchUserDialog(), dialog => dialog.Tell(data, npcType, Text("MATCH_SELECT_RIVAL_DIALOG_NO"), token));

    public void SetStarActive(bool isActive) => appearStarImage.Object.IsActive = remainTimeText.Object.IsActive = isActive;

    public void SetRemainTimeText(int remainSeconds)
    {
        // Minutes are rounded down: 125 seconds show 2, and the last minute shows 0. The
        // assignment inside the text keeps shownMinutes in step, so calls within the same minute
        // change nothing.
        if (remainSeconds / 60 != shownMinutes)
            remainTimeText.Text = $"残り {shownMinutes = remainSeconds / 60}分";
    }
}
