/*
 * Opens a match with both teams facing each other across a dividing line. Initialize sorts the
 * active skills by card and sets up the two team panels, Begin plays the entry, and End the exit.
 * Two events inside the entry clip start the sparks and the counting of the teams' totals. The
 * panels load and count independently, so the view reports itself finished only when both have
 * finished.
 */
using QV.Match.Skill;
using QV.Match.Team;
using QV.Sound;
using QV.Temporary;
using static QV.Match.HudKit;
using MatchType = QV.Api.MatchType;

namespace QV.Match;

/// <summary>The versus view that opens a match.</summary>
public sealed class BeforeMatchView() : ClipPerformer("BeforeMatchView", MatchLayers.Versus)
{
    /// <summary>
    /// The teams rush in until .5, and VS strikes at .68 together with the flash and Clash, so
    /// these three have to move as one. CountUp waits until .9, when the teams have settled and VS
    /// has reached its full size.
    /// </summary>
    static readonly KeyClip Opening = new(
        """
        . alpha 0 1
        Ground alpha 0 0 | .3 1
        User x 0 -1500 | .1 -1500 | .5 30 OutCubic | .62 0 InOutSine
        Rival x 0 1500 | .1 1500 | .5 -30 OutCubic | .62 0 InOutSine
        Floor y 0 -700 | .35 0 OutCubic
        Divide scaleX .45 0 | .7 1 OutCubic
        VS scale .45 4 | .68 .9 InCubic | .85 1 OutBack
        VS alpha .45 0 | .6 1
        Beams scale .66 0 | 1 1 OutCubic
        Flash alpha 0 0 | .67 0 | .68 .7 | 1 0
        event .68 Clash
        event .9 CountUp
        """
    );
    /// <summary>
    /// The view stays opaque until .15 and is gone at .38, just after the teams have left at .35,
    /// so their exit can be seen.
    /// </summary>
    static readonly KeyClip Closing = new(
        """
        User x 0 0 | .35 -1500 InCubic
        Rival x 0 0 | .35 1500 InCubic
        Floor y 0 0 | .35 -700 InCubic
        VS scale 0 1 | .35 2.4 InCubic
        Flash alpha 0 0
        . alpha 0 1 | .15 1 | .38 0
        """
    );

    readonly MatchTeamInfo userTeamInfo = new(isUserSide: true);
    readonly MatchTeamInfo rivalTeamInfo = new(isUserSide: false);
    readonly CanvasParticles sparks = Stars(30, 2200, 110);

    protected override Phase[] Phases => [new("Start", Opening), new("End", Closing, Hidden)];

    public bool IsTeamInfoAnimationFinished => userTeamInfo.AnimationFinished && rivalTeamInfo.AnimationFinished;

    /// <summary>
    /// Beams, VS and sparks share the same shift of 180 so that they spread from one centre; the
    /// flash comes last and covers the rest.
    /// </summary>
    protected override SceneObject Stage() =>
        Group(
            "Versus",
            Group("Ground", Shade.Along(Left, SideLook.Of(true).Deep, 1000), Shade.Along(Right, SideLook.Of(false).Deep, 1000)),
            Ribbon("Divide", Tone.Lemon, 12).Turned(79),
            Rays.Around("Beams", Tone.Lemon.Fade(0.9f), 560).Shifted(0, 180),
            Group("Floor", Ribbon("Boards", Tone.Ink.Fade(0.9f), 800, -556)),
            userTeamInfo.At(Center, -474, 0, 900, 1080),
            rivalTeamInfo.At(Center, 474, 0, 900, 1080),
            Headline("VS", "VS", 228, Color.White, Tone.Lemon).Shifted(0, 180),
            sparks.Shifted(0, 180),
            Image("Flash").At(Fill)
        );

    /// <summary>Ends when all pictures are there.</summary>
    public Task Initialize(
        string userName,
        string rivalName,
        IMatchTeam userTeam,
        IMatchTeam rivalTeam,
        IReadOnlyList<SkillActivation> activeSkillList,
        ISoundPlayer? soundPlayer
    )
    {
        // Read at the time of the call, so the match type has to be set before Initialize.
        var type = TemporaryVariable.Match.MatchType;
        Initialize(soundPlayer);
        // Both sides are set up at the same time. The rival's lookup is also given the user's
        // team, since that is where SkillsByCard looks for the host of an assist.
        return Task.WhenAll(
            userTeamInfo.SetupTeamInfo(userName, userTeam, SkillsByCard(activeSkillList, isUserSide: true, userTeam, type)),
            rivalTeamInfo.SetupTeamInfo(rivalName, rivalTeam, SkillsByCard(activeSkillList, isUserSide: false, userTeam, type))
        );
    }

    /// <summary>One side's skills by the card under which they are shown: their owner's, and for an assist that of the user's leader.</summary>
    public static ILookup<int, SkillActivation> SkillsByCard(
        IEnumerable<SkillActivation> skills,
        bool isUserSide,
        IMatchTeam userTeam,
        MatchType matchType
    )
    {
        // An assist card has no place in the line-up, so its skill needs a member to appear under:
        // the first starter in doubles, the leader in a league match. In other match types host is
        // null and the skill stays under its own card.
        var host = matchType switch
        {
            MatchType.EVENT_DOUBLES => userTeam.StartingMembers[0],
            MatchType.LEAGUE => userTeam.Leader(),
            _ => null,
        };
        // The filter reads as (owner is the user's) == isUserSide, so for the rival's side false
        // == false keeps a rival's skill. A lookup allows several skills on one card and gives an
        // empty sequence for a card without any.
        return skills
            .Where(skill => skill.CardSkill.BasePlayerData.TeamId == BasePlayerData.UserTeamId == isUserSide)
            .ToLookup(skill => (skill.CardSkill.IsAssist && host != null ? host : skill.CardSkill.BasePlayerData).CardId);
    }

    public void Initialize_2on2()
    {
        userTeamInfo.Initialize_2on2();
        rivalTeamInfo.Initialize_2on2();
    }

    public Task Begin()
    {
        SoundPlayer.PlayMatchSe("Se_UI_Match_PlayerDetails");
        return Play("Start");
    }

    /// <summary>A second call joins the closing that is under way.</summary>
    public Task End() => Anim.IsPlaying("End") ? Wait.While(() => IsShown, Lifetime) : Close("End");

    public void SetPauseSkillAnimationInTutorial(bool pause) =>
        userTeamInfo.IsTutorialAnimationPause = rivalTeamInfo.IsTutorialAnimationPause = pause;

    /// <summary>
    /// Any event other than Clash starts the counting, so a further event in the clips needs a
    /// branch of its own.
    /// </summary>
    protected override void OnClipEvent(string name)
    {
        if (name == "Clash")
            sparks.Play();
        else
            OnTotalParamCountUpStart();
    }

    /// <summary>
    /// Not awaited, so the counting runs on beside the clip and may outlast the task returned by
    /// Begin.
    /// </summary>
    void OnTotalParamCountUpStart()
    {
        userTeamInfo.TotalParamCountUp().Forget();
        rivalTeamInfo.TotalParamCountUp().Forget();
    }
}
