using Performances;
using QV.Chara;
using QV.CustomMarker;
using QV.CutScene;
using QV.Match.Lottery;
using QV.Timeline;
using static QV.Match.MatchConst;
using Transition = QV.Timeline.CutSceneTransitionController.TransitionType;

namespace QV.Match;

// What the cues and markers of the cuts bring about: transitions, the shot panel, the goal display and the tutorial's stops.
public sealed partial class MatchManager : IUIDirector, IGoleiroCutSceneNotify, ICharacterHeightAdjustNotify, IGoalObjectNotify
{
    const float ShootPanelSeconds = 1.5f;

    /// <summary>The cues that the tutorial has explained.</summary>
    readonly HashSet<DirectorType> explained = [];
    MarkerVoiceData MarkerVoiceData => field ??= new(MatchUi.CharacterWords.ShowWords);
    SideRings SideRings => field ??= new(CutSceneGenerator, [.. UserTeam.StartingMembers, .. RivalTeam.StartingMembers]);

    /// <summary>Ends when the latest goal has been shown and counted.</summary>
    public Task GoalDisplay { get; private set; } = Task.CompletedTask;

    void PrepareCuts()
    {
        CutScenePlayer.PlayingScene = this;
        On(CutScenePlayer.OnReadyCutBind, OnReadyCutBind);
        On(CutScenePlayer.OnMatchVoiceMarker, MarkerVoiceData.OnMatchVoiceMarker);
    }

    void OnReadyCutBind()
    {
        if (IsOnReadyCutNoResetExpression)
            return;
        foreach (var member in CutScenePlayer.CurrentCutMotionController!.CutPlayMemberDic.Values)
            CutSceneGenerator.GetCharaHeadInstance(member)?.ResetExpressionWeight();
    }

    public void OnPlayUiDirector(DirectorType type, string actionArgs)
    {
        if (State is MatchState.MatchCheerDuring or MatchState.MatchResult)
            return;
        switch (type)
        {
            case DirectorType.TransitionSituation:
                TransitionSituation(DisplayResultData.Situation);
                break;
            case DirectorType.TransitionWhiteOut:
                CutScenePlayer.TransitionController.Show(Transition.WhiteOut);
                break;
            case DirectorType.ShootStart
                when State == MatchState.MatchDuring && CutScenePlayer.ResultData is { ActionChara: not null } shot:
                ShootStart(shot).Forget();
                break;
            case DirectorType.ShootResult:
                ShootResult();
                break;
            case DirectorType.ShootEnd:
                ShootComplete();
                break;
            case DirectorType.Goal when State is MatchState.MatchDuring or MatchState.MatchEmotion:
                ShootResult();
                (GoalDisplay = ShowGoal(DisplayResultData, isSpecialSkill: State == MatchState.MatchEmotion)).Forget();
                break;
        }
    }

    public void TransitionSituation(MatchSituation situation) =>
        CutScenePlayer.TransitionController.Show(
            situation switch
            {
                MatchSituation.Dominance => Transition.Advantageous,
                MatchSituation.Inferior => Transition.DisAdvantageous,
                MatchSituation.Antagonist => Transition.Equilibrium_B,
                _ => Transition.WhiteOut,
            }
        );

    // ---- shots and goals

    async Task ShootStart(LotteryResultData shot)
    {
        List<ShootUIPerformer.CharacterStatus> attackers =
        [
            .. Status(shot.ActionChara, shot.ShootPlayerValue, shot.ShootPlayerCheer),
            .. Status(shot.CooperationChara, shot.ShootCooperationValue, shot.ShootCooperationCheer),
        ];
        List<ShootUIPerformer.CharacterStatus> defenders = Status(shot.BlockChara, shot.ShootDefenseValue, 0);
        var (own, other) = shot.IsUserSideAction ? (attackers, defenders) : (defenders, attackers);
        view.Shoot.SetDatas(own, other, shot.IsUserSideAction, shot.IsCooperation);
        view.Shoot.Run();
        if (!IsTutorial || !explained.Add(DirectorType.ShootStart))
            return;
        CutScenePlayer.Pause();
        await Wait.Until(() => view.Shoot.IsCompleteRunSequence, Lifetime);
        await TutorialPause();

        static List<ShootUIPerformer.CharacterStatus> Status(BasePlayerData? member, int value, int cheer) =>
            member == null ? [] : [ShootUIPerformer.CharacterStatus.Of(member, value, cheer)];
    }

    void ShootResult()
    {
        if (CutScenePlayer.ResultData is { } play)
            view.Shoot.SetEvaluation(play.IsGoal ? 1 : 0);
        ShootComplete();
    }

    public void ShootComplete() =>
        Run(async token =>
        {
            await Wait.Seconds(ShootPanelSeconds, token);
            view.Shoot.Complete();
        });

    /// <param name="isSpecialSkill">The goal is the user's, and is counted on the last play before the cheer.</param>
    async Task ShowGoal(LotteryResultData play, bool isSpecialSkill)
    {
        bool isUsers = isSpecialSkill || play.IsUserSideAction;
        var display = view.Goal.Run(isSpecialSkill ? AfterSkillMainPlayer as BasePlayerData : play.ActionChara, isUsers);
        var skills = isSpecialSkill ? view.Goal.SkillRun() : Task.CompletedTask;
        if (!isUsers && CheerBuff == CheerBuffState.None)
            MatchUi.DisadvantagePerformer.SetIsVisible(true, true);
        if (IsTutorial && explained.Add(DirectorType.Goal))
            await ExplainGoal(skills);
        await display.WaitAsync(Lifetime);
        // The next play or a skip may have brought a later score meanwhile.
        if (DisplayResultData != play)
            return;
        Display(play);
        PointOut(isUsers);
        await skills.WaitAsync(Lifetime);
    }

    /// <summary>Stamps a side's goals onto the score board. Once the user's side has caught up, it is out of trouble.</summary>
    public void PointOut(bool isUsers)
    {
        int user = DisplayResultData.DrawUserGoalCount;
        int rival = DisplayResultData.DrawRivalGoalCount;
        MatchUi.RunPointAnimation(isUsers ? user : rival, isUsers);
        if (isUsers && user >= rival)
            MatchUi.DisadvantagePerformer.SetIsVisible(false, true);
    }

    // ---- the tutorial

    async Task ExplainGoal(Task skills)
    {
        CutScenePlayer.Pause();
        await Wait.Until(() => view.Goal.IsPlayingAnimation, Lifetime);
        view.Goal.SetAnimationEnable(false);
        await skills.WaitAsync(Lifetime);
        await TutorialPause();
        view.Goal.SetAnimationEnable(true);
    }

    /// <summary>Holds the cut while the tutorial tells its next step.</summary>
    public async Task TutorialPause()
    {
        CutScenePlayer.Pause();
        await QVSystemScene.GetInstance()!.TellTutorial(Lifetime);
        CutScenePlayer.Resume();
        ApplyTimeScale();
    }

    // ---- markers

    /// <param name="addCharaId">The sheet's name ends with the speaker's id.</param>
    public void OnPlayCharacterVoice(CharaHead head, string cueSheet, string cueName, bool addCharaId)
    {
        if (IsResultState)
            return;
        string sheet = addCharaId ? $"{cueSheet}{head.CharacterId:D4}" : cueSheet;
        SoundPlayer.LoadVoice(sheet);
        SoundPlayer.PlayVoice(sheet, cueName);
    }

    public void OnGoleiroCutSceneEnter() => ForCheeredKeeper(CutScenePlayer.OnGoleiroCutSceneEntered);

    public void OnSlidingSaveCutSceneEnter() => ForCheeredKeeper(CutScenePlayer.OnSlidingSaveCutSceneEnter);

    public void OnSideHandThrowCutSceneEnter() => ForCheeredKeeper(CutScenePlayer.OnSideHandThrowCutSceneEnter);

    public void OnGoleiroCutSceneExit() => CutScenePlayer.ResetBallLocalPosition();

    void ForCheeredKeeper(Action<int> holdBall)
    {
        if (CheerCharacter is { IsGoleiro: true } keeper)
            holdBall(keeper.CharacterId);
    }

    public void AdjustCameraCharacter(string target)
    {
        if (CutScenePlayer.CurrentCutMotionController is not { CutPlayMemberDic: var cast } cut)
            return;
        if ((cast.GetValueOrDefault(target) ?? cast.GetValueOrDefault(QVConstants.CutBind.ACTION_MAIN_STREAM)) is { } member)
            cut.AdjustHeightTo(CutSceneGenerator.GetCharaInstance(member)?.Get<CharaBody>());
    }

    public void SetGoalObject(bool isActive) =>
        CutSceneGenerator.StadiumObject?.Get<StadiumController>()?.OnChangeStadiumObject(GoalObjectMarker.StadiumParts, isActive);
}
