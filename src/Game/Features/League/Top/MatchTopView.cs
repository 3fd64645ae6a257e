/*
 * Lays out the league's top: the captain on the left, the match tiles, standing and mission line
 * on the right, and a row of buttons at the foot. Build creates the parts and hands five of them
 * to the Performer, which hides them until the presenter runs it. Show then fills everything from
 * the model in one go, while ShowBadges stands apart because the present count can change while
 * the screen is open.
 */
using Performances;
using QV.League;
using QV.Match.Lobby;

namespace QV.MatchTop;

public sealed class MatchTopView : SceneView
{
    public readonly MatchTopTile League = new("LeagueButton", "MATCH_TOP_LEAGUE", "match", Kind.Go, Face.Count);
    public readonly MatchTopTile Event = new("EventButton", "MATCH_TOP_EVENT", "friends", Kind.Plain, Face.Hero);
    public readonly QVButton HistoryButton = Button("History", Text("MATCH_TOP_HISTORY"), "log");
    public readonly QVButton RewardButton = Button("Reward", Text("MATCH_TOP_REWARD"), "trophy");
    public readonly QVButton PresentButton = Button("Present", Text("MATCH_TOP_PRESENT"), "present");
    public readonly QVButton CampaignButton = Button("Campaign", Text("MATCH_TOP_CAMPAIGN"), "star", Kind.On);
    public readonly QVButton TaskButton = Button("Task", Text("MATCH_TOP_MISSION"), "mission");
    public readonly CaptainFigure Captain = new("Captain", 0.98f);
    public readonly CampaignDialog CampaignDialog = new();

    readonly LeagueStandingView standing = new("MATCH_TOP", 216, static points => Text("MATCH_TOP_LEAGUE_POINT_VALUE", points));
    readonly BadgeView presentBadge = Badge("PresentBadge");
    readonly BadgeView missionBadge = Badge("MissionBadge");
    readonly Label missionText = Line("MissionText", "", Face.Small, Tone.Paper);
    /// <summary>
    /// Set by Build and switched by Show, so the view must be built before Show is called.
    /// </summary>
    SceneObject taskArea = null!;

    public MatchTopPerformer Performer { get; private set; } = null!;

    protected override SceneObject Build()
    {
        taskArea = Ground(
            "TaskArea",
            Parts.Glass,
            Color.White,
            missionText.At(Left, 39, 0, 903, 42),
            TaskButton.At(Right, 9, 0, 222, 78),
            missionBadge.At(TopRight, 0, -12)
        );
        // The present badge lies in the foot beside its button, so it enters together with the
        // whole row.
        var foot = Foot(
            HistoryButton.At(Left, 0, 0, 318, 96),
            RewardButton.At(Left, 309, 0, 318, 96),
            PresentButton.At(Left, 618, 0, 324, 96),
            presentBadge.At(TopLeft, 876, 9),
            CampaignButton.At(Left, 933, 0, 330, 96)
        );
        var menu = Group(
            "Menu",
            standing.At(Top, 0, 9, h: 216),
            League.At(Left, 0, -54, 702, 348),
            Event.At(Right, 0, -54, 546, 348),
            taskArea.At(Bottom, 0, 24, h: 96)
        );
        // The order of the list is the order in which the parts come in. The task area and the
        // foot must exist by now, and the presenter can use the Performer only after Build.
        Performer = new() { Parts = [standing.Object, League.Object, Event.Object, taskArea, foot] };
        return Page(
                "MatchTop",
                new MenuHeader(),
                Captain.At(BottomLeft, 0, -658, 560, 1400),
                Front(menu.At(Right, 0, 0, 1200, 756), foot),
                CampaignDialog
            )
            .InStadium()
            .With(Performer);
    }

    public void Show(MatchTopModel model)
    {
        standing.Show(model.Standing);
        // Without the server's answer, as in the tutorial, the season is not known.
        bool isSeasonKnown = model.LeagueStartPeriod != model.LeagueEndPeriod;
        // The heading is written even when the season is unknown, but an empty span makes the tile
        // hide heading and period together, so a time left of zero does not appear then.
        League.ShowPeriod(
            Text("LEAGUE_OPEN_PERIOD_TITLE", WriteTimeLeft(model.TimeLeft)),
            isSeasonKnown ? LeagueDates.Span(model.LeagueStartPeriod, model.LeagueEndPeriod) : ""
        );
        Event.ShowPeriod(
            Text("EVENT_OPEN_PERIOD_TITLE"),
            model.Event == null ? "" : LeagueDates.Span(model.Event.StartAt, model.Event.EndAt)
        );
        // Without an event the tile stays in place, greyed and not tappable. The league tile is
        // not switched here.
        Event.Enable(model.Event != null);
        missionText.Text = model.MissionText();
        // The text is empty when no mission is found. Hiding the area also hides the mission
        // button and its badge, which are its children.
        taskArea.IsActive = missionText.Text != "";
        CampaignButton.Object.IsActive = model.Campaigns.Count > 0;
    }

    public void ShowBadges(int presents, bool hasCompleteMissions)
    {
        presentBadge.Count = presents;
        // Only a yes or no arrives here, so -1 is passed where there is no number to give, and 0
        // when no mission is complete.
        missionBadge.Count = hasCompleteMissions ? -1 : 0;
    }

    /// <summary>
    /// Writes only the largest unit and drops the rest: 1 day 23 hours becomes 1 day, 59 minutes 59
    /// seconds becomes 59 minutes, and less than a minute becomes 0 minutes.
    /// </summary>
    static string WriteTimeLeft(TimeSpan left) =>
        left switch
        {
            { Days: >= 1 } => $"{left.Days}{Text("COMMON_UNIT_DAY")}",
            { Hours: >= 1 } => $"{left.Hours}{Text("COMMON_UNIT_HOUR")}",
            _ => $"{left.Minutes}{Text("COMMON_UNIT_MINUTE")}",
        };
}
