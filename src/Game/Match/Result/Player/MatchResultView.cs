/*
 * Lays out the page after a league match: the league panel on the left under the rank, and a
 * column of school bars on the right that reaches from the top of the rank to the bottom of the
 * points. MatchResultPresenter calls InitializeSchoolUi and the setters, then runs LeagueBar and
 * the bars in SchoolUiList. The two class-up displays lie outside the panels, as performers.
 */
using Performances;
using QV.ADV;
using QV.Common;

namespace QV.MatchResult;

/// <summary>The player's page after a league match.</summary>
public sealed class MatchResultView() : MatchResultViewBase("MatchResultLeague", LeftWidth)
{
    const float LeftWidth = 820;
    /// <summary>
    /// 60 + 820 + 40 = 920, which leaves 1490 - 920 = 570 for the school panel; its rows are 522
    /// wide.
    /// </summary>
    const float SchoolsLeft = Margin + LeftWidth + 40;
    const float SchoolHeight = 88;

    public readonly Gauge LeagueBar = Gauge("LeagueBar", color: Color.Parse("#F5A623"));
    public readonly ClassUpOccursPresenter ClassUpOccursPresenter = new();
    public readonly ClassUpPerformer LeagueClassUp = new();

    readonly LeagueIconDataView leagueIcon = new();
    readonly Label className = Line("ClassName", "", Face.Lead, Tone.Deep);
    readonly Label leaguePoint = Line("LeaguePoint", "", Face.Hero, Color.Parse("#E07B00"), TextAlign.Right);
    readonly Label remain = Line("Remain", "", Face.Body, Tone.Muted, TextAlign.Right);
    readonly SceneObject schools = Down(0);

    /// <summary>
    /// The same objects that are on the page, so running them moves what the player sees. Empty
    /// until InitializeSchoolUi.
    /// </summary>
    public IReadOnlyList<MatchResultSchoolPointBar> SchoolUiList { get; private set; } = [];

    /// <summary>
    /// The league bar is 820 - 298 = 522 wide and ends at 772, 48 from the panel's right edge, in
    /// line with the labels above and below it.
    /// </summary>
    protected override IReadOnlyList<INode> Points() =>
        [
            PassLine(),
            Titled(
                    "League",
                    "MATCH_RESULT_LEAGUE",
                    leagueIcon.At(Left, 45, -15, 168, 168),
                    Line("Title", Text("MATCH_RESULT_OBTAIN_LEAGUE_POINT"), Face.Lead, Tone.Muted).At(TopLeft, 256, 60, 260, 48),
                    leaguePoint.At(TopRight, 48, 36, 250, 72),
                    LeagueBar.At(TopLeft, 250, 120, LeftWidth - 298, 36),
                    className.At(TopLeft, 250, 172, 200, 42),
                    remain.At(TopRight, 48, 174, 320, 39)
                )
                .At(TopLeft, Margin, PointsTop, LeftWidth, PointsHeight),
            Titled("Schools", "MATCH_RESULT_SCHOOL_POINT", schools.At(Fill).Below(54))
                .At(TopLeft, SchoolsLeft, RankTop, Margin + Width - SchoolsLeft, PointsTop + PointsHeight - RankTop),
        ];

    /// <summary>
    /// The base's rank-up display has to stay in the list, or ManagerRankUp would not be part of
    /// the scene.
    /// </summary>
    protected override IReadOnlyList<INode> Performers() => [.. base.Performers(), ClassUpOccursPresenter, LeagueClassUp];

    public void InitializeSchoolUi(IEnumerable<SchoolInfo> infos)
    {
        // Built into a list at once; a lazy query would create new bars at each enumeration, and
        // the presenter would run others than those shown.
        SchoolUiList = [.. infos.Select(static info => new MatchResultSchoolPointBar(info).WithSize(522, SchoolHeight))];
        schools.ReplaceChildren(SchoolUiList);
    }

    public void SetLeaguePoint(int gain) => leaguePoint.Text = ResultTexts.Gain(gain);

    public void SetLeagueIcon(LeagueClassMaster leagueClass)
    {
        leagueIcon.Init(leagueClass.Id);
        className.Text = leagueClass.Name;
    }

    /// <param name="points">Missing to the class-up battle; none in the highest class.</param>
    public void SetRemainLeaguePoint(int? points) =>
        remain.Text = points switch
        {
            null => Text("MATCH_RESULT_TOP_CLASS"),
            0 => Text("MATCH_RESULT_CLASS_UP_READY"),
            _ => Text("MATCH_RESULT_REMAIN_LEAGUE_POINT", points),
        };
}
