using Performances;
using QV.Chara;
using QV.CustomMarker;
using QV.CutScene;
using QV.Match.Lottery;
using QV.Timeline;
using static QV.Match.MatchConst;
using static QV.Match.MatchManager;
using Transition = QV.Timeline.CutSceneTransitionController.TransitionType;

namespace QV.Match;

/// <summary>
/// What the cues and markers of the cuts bring about in a match: transitions, the shot panel, the goal display and the tutorial's
/// stops. They find it on the object of the playing scene.
/// </summary>
public sealed class MatchCues(MatchManager match)
    : Component,
        IUIDirector,
        IGoleiroCutSceneNotify,
        ICharacterHeightAdjustNotify,
        IGoalObjectNotify
{
    const float ShootPanelSeconds = 1.5f;

    /// <summary>The cues that the tutorial has explained.</summary>
    readonly HashSet<DirectorType> explained = [];
    LotteryResultData? latestShot;

    MarkerVoiceData MarkerVoiceData => field ??= new(ShowWords);
    SideRings SideRings => field ??= new(match.CutSceneGenerator, [.. match.UserTeam.StartingMembers, .. match.RivalTeam.StartingMembers]);

    /// <summary>Ends when the latest goal has been shown and counted.</summary>
    public Task GoalDisplay { get; private set; } = Task.CompletedTask;

    protected override void OnCreated()
    {
        match.CutScenePlayer.PlayingScene = match;
        On(match.CutScenePlayer.OnReadyCutBind, OnReadyCutBind);
        On(match.CutScenePlayer.OnMatchVoiceMarker, MarkerVoiceData.OnMatchVoiceMarker);
    }

    /// <summary>
    /// Sets for the state that begins whether speakers change their expression, whether their words are shown, and whether
    /// players have rings.
    /// </summary>
    public void OnStateChanged(MatchState state)
    {
        MarkerVoiceData.IsUseFacial = state != MatchState.MatchResult;
        MarkerVoiceData.IsShowWords = state != MatchState.MatchCheerDuring;
        SideRings.Show(state is MatchState.MatchKickOff or MatchState.MatchDuring);
    }

    void OnReadyCutBind()
    {
        if (match.IsOnReadyCutNoResetExpression)
            return;
        foreach (var member in match.CutScenePlayer.CurrentCutMotionController!.CutPlayMemberDic.Values)
            match.CutSceneGenerator.GetCharaHeadInstance(member)?.ResetExpressionWeight();
    }

    public void OnPlayUiDirector(DirectorType type, string actionArgs)
    {
        if (match.State is MatchState.MatchCheerDuring or MatchState.MatchResult)
            return;
        switch (type)
        {
            case DirectorType.TransitionSituation:
                TransitionSituation(match.DisplayResultData.Situation);
                break;
            case DirectorType.TransitionWhiteOut:
                match.CutScenePlayer.TransitionController.Show(Transition.WhiteOut);
                break;
            case DirectorType.ShootStart
                when match.State == MatchState.MatchDuring && match.CutScenePlayer.ResultData is { ActionChara: not null } shot:
                ShootStart(shot).Forget();
                break;
            case DirectorType.ShootResult:
                ShootResult();
                break;
            case DirectorType.ShootEnd:
                ShootComplete();
                break;
            case DirectorType.Goal when match.State is MatchState.MatchDuring or MatchState.MatchEmotion:
                ShootResult();
                (GoalDisplay = ShowGoal(match.DisplayResultData, isSpecialSkill: match.State == MatchState.MatchEmotion)).Forget();
                break;
        }
    }

    public void TransitionSituation(MatchSituation situation) =>
        match.CutScenePlayer.TransitionController.Show(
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
        latestShot = shot;
        match.View.Shoot.SetDatas(own, other, shot.IsUserSideAction, shot.IsCooperation);
        match.View.Shoot.Run();
        if (!match.IsTutorial || !explained.Add(DirectorType.ShootStart))
            return;
        match.CutScenePlayer.Pause();
        await Wait.Until(() => match.View.Shoot.IsCompleteRunSequence, Lifetime);
        await match.TutorialPause();

        static List<ShootUIPerformer.CharacterStatus> Status(BasePlayerData? member, int value, int cheer) =>
            member == null ? [] : [ShootUIPerformer.CharacterStatus.Of(member, value, cheer)];
    }

    void ShootResult()
    {
        if (match.CutScenePlayer.ResultData is { } play)
            match.View.Shoot.SetEvaluation(play.IsGoal ? 1 : 0);
        ShootComplete();
    }

    /// <summary>Closes the shot's panel a little later, unless the next shot has it by then.</summary>
    public void ShootComplete()
    {
        var shot = latestShot;
        Run(async token =>
        {
            await Wait.Seconds(ShootPanelSeconds, token);
            if (shot == latestShot)
                match.View.Shoot.Complete();
        });
    }

    /// <param name="isSpecialSkill">The goal is the user's, and is counted on the last play before the cheer.</param>
    async Task ShowGoal(LotteryResultData play, bool isSpecialSkill)
    {
        bool isUsers = isSpecialSkill || play.IsUserSideAction;
        var display = match.View.Goal.Run(isSpecialSkill ? match.AfterSkillMainPlayer as BasePlayerData : play.ActionChara, isUsers);
        var skills = isSpecialSkill ? match.View.Goal.SkillRun() : Task.CompletedTask;
        if (match.View.Goal.IsSkillListShown)
            match.MatchUi.CharacterWords.CloseWords();
        if (!isUsers && match.CheerBuff == CheerBuffState.None)
            match.MatchUi.DisadvantagePerformer.SetIsVisible(true, true);
        if (match.IsTutorial && explained.Add(DirectorType.Goal))
            await ExplainGoal(play, skills);
        await display.WaitAsync(Lifetime);
        // The next play or a skip may have brought a later score meanwhile.
        if (match.DisplayResultData != play)
            return;
        match.Display(play);
        // The next play waits for the new score: its transition would cover the stamp, and the joy that is seen only after the shout.
        await Task.WhenAll(PointOut(isUsers), skills).WaitAsync(Lifetime);
    }

    /// <summary>Stamps a side's goals onto the score board. Once the user's side has caught up, it is out of trouble.</summary>
    public Task PointOut(bool isUsers)
    {
        int user = match.DisplayResultData.DrawUserGoalCount;
        int rival = match.DisplayResultData.DrawRivalGoalCount;
        if (isUsers && user >= rival)
            match.MatchUi.DisadvantagePerformer.SetIsVisible(false, true);
        return match.MatchUi.RunPointAnimation(isUsers ? user : rival, isUsers);
    }

    // ---- the tutorial

    async Task ExplainGoal(LotteryResultData play, Task skills)
    {
        match.CutScenePlayer.Pause();
        await Wait.Until(() => match.View.Goal.IsPlayingAnimation, Lifetime);
        match.View.Goal.SetAnimationEnable(false);
        await skills.WaitAsync(Lifetime);
        // The match stands while the guide speaks, so the score must be true before.
        match.Display(play);
        await match.TutorialPause();
        match.View.Goal.SetAnimationEnable(true);
    }

    // ---- markers

    /// <summary>Between the shout of a goal and the skills below it there is no room for spoken words.</summary>
    void ShowWords(string words, ICutSceneMember? speaker)
    {
        if (!match.View.Goal.IsSkillListShown)
            match.MatchUi.CharacterWords.ShowWords(words, speaker);
    }

    /// <param name="addCharaId">The sheet's name ends with the speaker's id.</param>
    public void OnPlayCharacterVoice(CharaHead head, string cueSheet, string cueName, bool addCharaId)
    {
        if (match.IsResultState)
            return;
        string sheet = addCharaId ? $"{cueSheet}{head.CharacterId:D4}" : cueSheet;
        match.SoundPlayer.LoadVoice(sheet);
        match.SoundPlayer.PlayVoice(sheet, cueName);
    }

    public void OnGoleiroCutSceneEnter() => ForCheeredKeeper(match.CutScenePlayer.OnGoleiroCutSceneEntered);

    public void OnSlidingSaveCutSceneEnter() => ForCheeredKeeper(match.CutScenePlayer.OnSlidingSaveCutSceneEnter);

    public void OnSideHandThrowCutSceneEnter() => ForCheeredKeeper(match.CutScenePlayer.OnSideHandThrowCutSceneEnter);

    public void OnGoleiroCutSceneExit() => match.CutScenePlayer.ResetBallLocalPosition();

    void ForCheeredKeeper(Action<int> holdBall)
    {
        if (match.CheerCharacter is { IsGoleiro: true } keeper)
            holdBall(keeper.CharacterId);
    }

    public void AdjustCameraCharacter(string target)
    {
        if (match.CutScenePlayer.CurrentCutMotionController is not { CutPlayMemberDic: var cast } cut)
            return;
        if ((cast.GetValueOrDefault(target) ?? cast.GetValueOrDefault(QVConstants.CutBind.ACTION_MAIN_STREAM)) is { } member)
            cut.AdjustHeightTo(match.CutSceneGenerator.GetCharaInstance(member)?.Get<CharaBody>());
    }

    public void SetGoalObject(bool isActive) =>
        match.CutSceneGenerator.StadiumObject?.Get<StadiumController>()?.OnChangeStadiumObject(GoalObjectMarker.StadiumParts, isActive);
}
