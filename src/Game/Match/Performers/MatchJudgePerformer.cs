/*
 * Shows the final score between the two team names and lets a verdict land above it. SetTeams and
 * Init fill in names and points, and one of RunWin, RunLose and RunDraw then sets the verdict and
 * plays its clip. The caller picks the outcome; it is not worked out from the points. The last
 * pose is held until End plays the closing clip or Hide takes the display away.
 */
using Performances;
using QV.Match.Team;
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>The final score with its verdict. It lies low, so that the closing cut shows above it.</summary>
public sealed class MatchJudgePerformer() : ClipPerformer("MatchJudgePerformer", MatchLayers.Judge)
{
    /// <summary>Just above the score, below the faces of short players.</summary>
    const float VerdictY = 144;

    /// <summary>
    /// The opening that all three outcomes share, put in front of their own lines. The empty line
    /// at the end is needed: it gives the text a final line break, without which the first Verdict
    /// line would run on from the Hint line.
    /// </summary>
    const string Board = """
        . alpha 0 1
        Sheet scaleY .5 0 | .75 1 OutCubic
        User x .6 -2000 | .95 0 OutCubic
        Rival x .6 2000 | .95 0 OutCubic
        Hyphen alpha .9 0 | 1 1
        Hint alpha 2.1 0 | 2.5 1

        """;

    /// <summary>
    /// The verdict shrinks from four times its size and hits at 1.3, together with the flash and
    /// the confetti event. The key at 1.29 keeps the flash dark until then. Lines that only set a
    /// value at 0 are needed too, because the three outcomes move the same label and would
    /// otherwise inherit each other's pose.
    /// </summary>
    static readonly KeyClip Won = new(
        Board
            + """
            Verdict scale 1.05 4 | 1.3 1 InCubic | 1.42 1.15 OutQuad | 1.62 1 InOutSine
            Verdict alpha 1.05 0 | 1.18 1
            Verdict y 0 0
            Verdict turn 0 4
            Flash alpha 0 0 | 1.29 0 | 1.3 .7 | 1.65 0
            event 1.3 Burst
            """
    );
    /// <summary>
    /// The verdict drops from 300 above its place, bounces to rest at 1.8 and then tips over by 4
    /// degrees. There is no event, so no confetti falls.
    /// </summary>
    static readonly KeyClip Lost = new(
        Board
            + """
            Verdict scale 0 .85
            Verdict alpha 1 0 | 1.4 1
            Verdict y 1 300 | 1.8 0 OutBounce
            Verdict turn 1.8 0 | 2.2 -4 OutBounce
            Flash alpha 0 0
            """
    );
    static readonly KeyClip Drawn = new(
        Board
            + """
            Verdict scale 1.05 .3 | 1.45 .85 OutBack
            Verdict alpha 1.05 0 | 1.2 1
            Verdict y 0 0
            Verdict turn 0 0
            Flash alpha 0 0
            """
    );
    static readonly KeyClip Closing = new(
        """
        User x 0 0 | .3 -2000 InCubic
        Rival x 0 0 | .3 2000 InCubic
        . alpha 0 1 | .3 0
        """
    );

    readonly Label verdict = Headline("Verdict", "", 176, Color.White);
    readonly Label userPointText = Label("Points", "0", Leaning(120), align: TextAlign.Center);
    readonly Label rivalPointText = Label("Points", "0", Leaning(120), align: TextAlign.Center);
    readonly Label userName = Written("Name", Face.Title, Tone.Paper, TextAlign.Center);
    readonly Label rivalName = Written("Name", Face.Title, Tone.Paper, TextAlign.Center);
    readonly CanvasParticles confetti = Confetti.Burst();

    protected override string CueSheet => QVConstants.MatchResult.MATCH_RESULT_SE_CUE_SHEET;
    /// <summary>
    /// Only End leads to Hidden. The three outcomes name no following state and so stay on screen.
    /// </summary>
    protected override Phase[] Phases => [new("RunWin", Won), new("RunLose", Lost), new("RunDraw", Drawn), new("End", Closing, Hidden)];

    protected override SceneObject Stage() =>
        Group(
            "Judge",
            Group(
                    "Foot",
                    Ribbon("Sheet", Tone.Ink.Fade(0.8f), 288, -54),
                    Side("User", isUserSide: true, userName, userPointText),
                    Side("Rival", isUserSide: false, rivalName, rivalPointText),
                    Headline("Hyphen", Text("MATCH_SCORE_HYPHEN"), 99).Shifted(0, -12),
                    verdict.Shifted(0, VerdictY),
                    Label("Hint", Text("MATCH_JUDGE_TAP"), Face.Body, Tone.Paper, TextAlign.Center).At(Center, 0, -123, 900, 48),
                    confetti.Shifted(0, 240)
                )
                .At(Bottom, 0, 60, 1920, 252),
            Image("Flash").At(Fill)
        );

    static SceneObject Side(string name, bool isUserSide, Label team, Label points)
    {
        // Mirrors the layout: the user's plate and box lie at -480 and -144, the rival's at 480
        // and 144.
        int outwards = isUserSide ? -1 : 1;
        return Group(
            name,
            Ground("Team", SideLook.Of(isUserSide).Plate, Color.White, team.At(Fill, 60)).At(Center, outwards * 480, -18, 540, 108),
            Ground("Box", Parts.Plate, Tone.Paper, points.At(Fill, -30, -30)).At(Center, outwards * 144, -18, 192, 138)
        );
    }

    public void SetTeams(IMatchTeam user, IMatchTeam rival)
    {
        userName.ShowName(user.DeckName);
        rivalName.ShowName(rival.DeckName);
    }

    /// <summary>
    /// The runs do not touch the points, so this has to be called before them or the old score, at
    /// first 0, is shown.
    /// </summary>
    public void Init(int userPoint, int rivalPoint)
    {
        userPointText.Text = $"{userPoint}";
        rivalPointText.Text = $"{rivalPoint}";
    }

    public Task RunWin() => Run("RunWin", "MATCH_USER_WIN", Gold);

    public Task RunLose() => Run("RunLose", "MATCH_USER_LOSE", Color.Parse("#7C8FC9"));

    public Task RunDraw() => Run("RunDraw", "MATCH_USER_DRAW", Color.Parse("#7FE0C8"));

    /// <summary>
    /// Completes at once if nothing is shown. Otherwise the task ends at nine tenths of the clip,
    /// .27 of .3, and the display hides itself shortly after.
    /// </summary>
    public Task End() => Close("End", NearlyDone);

    Task Run(string state, string textKey, Color color)
    {
        SoundPlayer?.PlaySe(CueSheet, "Se_UI_MatchResult_CutIn_ReliabilityResult");
        verdict.Text = Text(textKey);
        verdict.LowerColor = color;
        // All three clips end with the hint's last key at 2.5, so the task ends at 2.25, while the
        // hint is still fading in.
        return Play(state, NearlyDone);
    }

    /// <summary>
    /// Reached only from the winning clip, the one clip here with an event, so the name needs no
    /// check.
    /// </summary>
    protected override void OnClipEvent(string name) => confetti.Play();
}
