/*
 * Simulates league matches from the player's main deck against a sample opponent and lists their
 * plays as text, one column for each half. The view only holds buttons and labels; the scene owns
 * the context, the two teams, the match and the seed. Play replaces the teams and the match, and
 * Tell prints the result. The other buttons act on whatever match is current: Redraw changes its
 * plays and prints them again, while the rest write a single result to the lower box.
 */
using QV.Api;
using QV.EventDoublesCutScene;
using QV.Match;
using QV.Match.Lottery;
using QV.Match.Team;
using MatchType = QV.Api.MatchType;

namespace QV.Tools;

/// <summary>Shows the plays for a seed, and the draws and members that no match uses.</summary>
public sealed class SimulationTestView : SceneView
{
    public readonly QVButton Next = Button("Next", "次の種", kind: Kind.Go);
    public readonly QVButton Redraw = Button("Redraw", "応援のあとを引きなおす");
    public readonly QVButton Pass = Button("Pass", "応援つきのパス");
    public readonly QVButton Dribble = Button("Dribble", "応援つきのドリブル");
    public readonly QVButton KickIn = Button("KickIn", "応援つきのキックイン");
    public readonly QVButton Keeper = Button("Keeper", "ボールを相手のキーパーへ");
    public readonly QVButton Pair = Button("Pair", "二人どうしの配役");
    public readonly Label FirstHalf = Label("FirstHalf", "", Face.Small, align: TextAlign.TopLeft);
    public readonly Label SecondHalf = Label("SecondHalf", "", Face.Small, align: TextAlign.TopLeft);
    public readonly Label Told = Label("Told", "", Face.Lead, align: TextAlign.TopLeft);

    /// <summary>
    /// The seven buttons take 7 * 90 + 6 * 18 = 738 of the 740 in height, so an eighth does not
    /// fit. On the right, 580 + 24 + 136 gives the same 740.
    /// </summary>
    protected override SceneObject Build() =>
        ToolKit.ToolPage(
            "SimulationTest",
            "同じ種なら、いつも同じ試合になる",
            Down(
                    18,
                    Next.WithSize(480, 90),
                    Redraw.WithSize(480, 90),
                    Pass.WithSize(480, 90),
                    Dribble.WithSize(480, 90),
                    KickIn.WithSize(480, 90),
                    Keeper.WithSize(480, 90),
                    Pair.WithSize(480, 90)
                )
                .At(TopLeft, 0, 0, 480, 740),
            Well("Plays", FirstHalf.At(TopLeft, 30, 24, 570, 540), SecondHalf.At(TopRight, 30, 24, 570, 540)).At(TopRight, 0, 0, 1230, 580),
            Well("Single", Told.At(Fill, 30, 24)).At(TopRight, 0, 604, 1230, 136)
        );
}

public sealed class SimulationTest(SimulationTestView view) : QVSceneBase
{
    /// <summary>The rate of a good cheer, which can still fail.</summary>
    const float CheerRate = 0.6f;

    /// <summary>
    /// One context serves every match of this scene, while the teams are made anew for each seed.
    /// </summary>
    readonly MatchContext context = new(DatabaseManager.Instance, MatchType.LEAGUE);
    MatchUserTeam user = new();
    MatchEnemyTeam rival = new();
    MatchSimulation? match;
    int seed = -1;

    protected override async Task Initialize()
    {
        // Opponent and assist are requested once, so that only the seed changes from one match to
        // the next.
        var target = await LeagueSamples.Opponent(Lifetime);
        var assist = await LeagueSamples.Assist(Lifetime);
        void Play()
        {
            user = new();
            rival = new();
            // The context outlives the match, so a cheer must not carry over into the new one.
            context.Cheer = null;
            user.Initialize(context, ProxyBase.Data!, DeckUtility.GetDeckInfo(ProxyBase.User!.MainDeckNumber)!);
            user.SetAssistCardInfo(assist.captain_card_info);
            // The rival takes the user's team as an argument, so that team is initialized first.
            rival.Initialize(context, target, user, isClassUpBattle: false);
            // Only this step is stored. The further step on the next line is passed to the match
            // as its second seed and leaves the field alone.
            seed = MatchSimulation.NextSeed(seed);
            match = new(context, user, rival, seed, MatchSimulation.NextSeed(seed));
            match.Play();
            match.CutSceneDataManager.CollectRawHalfHighlight(match.Plays);
            Tell();
        }
        // The first match is played before the buttons are connected, since their handlers rely on
        // a match being there.
        Play();
        OnTap(view.Next, Play);
        OnTap(
            view.Redraw,
            () =>
            {
                // Redraws with the first starter as the cheered character, then prints both halves
                // again, because the plays may differ.
                match!.Redraw(new(true, user.StartingMembers[0].CharacterId, 1), isActivateSpecialSkill: true);
                Tell();
            }
        );
        OnTap(view.Pass, () => Cheered(TechniqueCutType.PASS));
        OnTap(view.Dribble, () => Cheered(TechniqueCutType.DRIBBLE));
        OnTap(view.KickIn, () => Cheered(TechniqueCutType.KICKIN));
        OnTap(
            view.Keeper,
            () =>
            {
                // Moves the ball within the current match itself, so the change stays until
                // something else moves it.
                match!.LotteryManager.ForceSwitchHavingBallOpponent(MatchConst.MatchFormation.Goleiro);
                view.Told.Text = $"ボールは{NameOf(rival.HavingBallPlayer)}";
            }
        );
        OnTap(
            view.Pair,
            () =>
            {
                // Fills the cast from the first starter of each team. The text shows at most two
                // names a side, and a missing member appears as an empty name.
                var cast = new EventDoublesCutSceneData()
                    .FillActionMember(user, user.StartingMembers[0])
                    .FillBlockMember(rival, rival.StartingMembers[0]);
                view.Told.Text =
                    $"{string.Join('、', cast.ActionMembers.Take(2).Select(NameOf))}\n対 {string.Join('、', cast.BlockMembers.Take(2).Select(NameOf))}";
            }
        );
        await PracticeSceneFadeManager.Instance.FadeIn();
    }

    /// <summary>
    /// A missing member is looked up as id 0, and an id without a row gives an empty string.
    /// </summary>
    static string NameOf(CutScene.ICutSceneMember? member) =>
        DatabaseManager.Instance.CharacterMasterTable.FindById(member?.CharacterId ?? 0)?.FullName ?? "";

    void Tell()
    {
        // A user's pass in minute 12 from court 3 to 4 at one goal to nil starts with "12分 自 PASS"
        // and ends with "3>4 1:0".
        static string Line(LotteryResultData play) =>
            $"{play.TimeLimit}分 {(play.IsUserSide ? "自" : "敵")} {play.TechniqueCutType} {play.CutSceneResultType} {play.PrevCourtIndex}>{play.CourtIndex} {play.UserGoalCount}:{play.RivalGoalCount}";
        string Half(MatchConst.Progress half) =>
            string.Join('\n', match!.LotteryManager.GetHalfResultData(half).CountedPlays().Select(Line));
        view.FirstHalf.Text = $"種 {seed}、前半\n{Half(MatchConst.Progress.FirstHalf)}";
        view.SecondHalf.Text = $"後半\n{Half(MatchConst.Progress.SecondHalf)}";
    }

    /// <summary>Simulates a play in which the first starter has the ball and the second one is cheered.</summary>
    void Cheered(TechniqueCutType type)
    {
        // The ball is placed first, because the lottery reads its holder from the team.
        match!.LotteryManager.ForceSwitchHavingBallPlayer(user.StartingMembers[0].CardId);
        var lottery = new LotteryFactory(context).GetLottery<LotteryParamCheer>(type, isCheer: true)!;
        // Draws one play outside the match's own list, so the two columns stay as they are and
        // only the lower box changes.
        var play = lottery.Lottery(new(MatchConst.INITIAL_COURT_IDX, user, rival, user.StartingMembers[1].CardId, CheerRate));
        view.Told.Text =
            $"{play.TechniqueCutType} {play.CutSceneResultType}\nボールは{NameOf(play.HavingBallUserTeam.GetCharacterData(play.HavingBallCharaId))}";
    }
}
