using QV.CutScene;
using QV.Match.Lottery;
using QV.Sound;
using static QV.CutScene.CutScenePlayer;
using static QV.Match.MatchConst;
using static QV.QVConstants.App.TechniqueList;

namespace QV.Match.State;

/// <summary>A full cheer: the cut-in, the cheered player's technique, and the shot that it leads to.</summary>
public sealed class MatchSpecialSkillState() : MatchStateBehaviour(MatchState.MatchSpecialSkill)
{
    /// <summary>The kind of a technique that is a shot itself.</summary>
    public const int ShotType = (int)CutSceneImageType.Shoot;

    /// <summary>The kind of a goalkeeper's technique, which no field player can use.</summary>
    public const int KeeperType = (int)CutSceneImageType.Save;

    /// <summary>Shown when a field player has a goalkeeper's technique.</summary>
    const int GOLEIRO_FIELD_HIGHLIGHT_CUT_GROUP_ID = 93001;
    const float NameSeconds = 3;
    const string CommonSheet = QVConstants.Se.SpecialSkillCueInfo.SKILL_COMMON_CUESHEET;
    ICutSceneDataSource? skillCut;
    ICutSceneDataSource? shootCut;

    BasePlayerData Cheered => Match.CheerCharacter!;

    protected override async Task<MatchState> Stage(CancellationToken token)
    {
        Hud.SetActiveCheerBuffEffect(false);
        Player.Pause();
        Match.SoundPlayer.LoadSe(CommonSheet).Forget();
        // The rows of earlier goals are made before the skill's goal is counted on the last play.
        var last = Match.GetBeforeCheerLastLotteryResultData();
        ListEarlierGoals();
        var plan = Decide();
        Match.RequestCheerApi();
        ListGoal(last, plan);
        return plan.Technique == null ? MatchState.MatchDuring : await Show(plan, plan.Technique, token);
    }

    // ---- what happens

    /// <param name="Technique">Null when the cheered character has none.</param>
    /// <param name="IsOwnCut">False for a field player with a goalkeeper's technique.</param>
    /// <param name="Shot">The shot that the technique leads to; null when it is a shot itself.</param>
    sealed record Plan(TechniqueSpecialMaster? Technique, bool IsOwnCut, CutSceneData Cast, CutSceneData? Shot, ICutSceneMember Scorer);

    /// <summary>Makes all draws of this state, and lets the rest of the match be drawn anew. The order of the draws is behaviour.</summary>
    Plan Decide()
    {
        var technique = Tables.TechniqueSpecialMasterTable.FindByCharacterId(Cheered.CharacterId).ToArray().RandomElementAt(Dice);
        Match.ReLotteryCutData();
        var cast = CastFor(Cheered, Match.CheerDuringSelectedCardIds);
        bool isOwnCut = technique != null && (technique.CutType != KeeperType || Cheered.IsGoleiro);
        if (!isOwnCut || technique!.CutType == ShotType)
            return new(technique, isOwnCut, cast, null, Cheered);
        var shot = CastFor(GetMainCharacter(technique, cast));
        int scorer = technique is { FinalBallHolderType: 1, CutType: KeeperType } ? 1 : 0;
        return new(technique, isOwnCut, cast, shot, shot.ActionMembers[scorer]);
    }

    /// <summary>Who has the ball at the technique's end: its n-th attacker, or any field player.</summary>
    ICutSceneMember? GetMainCharacter(TechniqueSpecialMaster master, CutSceneData cast) =>
        cast.ActionMembers.ElementAtOrDefault(master.FinalBallHolderType - 1) is { } holder && (holder == Cheered || !holder.IsGoleiro)
            ? holder
            : ((Team.IMatchTeam)Match.UserTeam).FieldPlayers.RandomElementAt(Dice);

    // ---- the menu's history

    void ListEarlierGoals()
    {
        Match.View.Pause.SetCharacterIcons(Match.UserTeam.StartingMembers, Match.RivalTeam.StartingMembers);
        Match.View.Pause.CreateHalfScoreHistory(Match.GetPlayedGoalResultData(Progress.FirstHalf), true, 0);
    }

    void ListGoal(LotteryResultData play, Plan plan) =>
        Match.View.Pause.CreateSpecialSkillHistory(
            play.UserGoalCount,
            play.RivalGoalCount,
            Cheered.CharacterId,
            plan.Scorer.CharacterId,
            plan.Technique?.Name
        );

    // ---- how it is shown

    async Task<MatchState> Show(Plan plan, TechniqueSpecialMaster technique, CancellationToken token)
    {
        await Hud.StartSpecialSkillTriggerAnimation(Cheered, Player.TransitionController).WaitAsync(token);
        RIVudadAroduvo.Instance!.ReSetVolume();
        await Wipe(MatchSituation.Dominance, token);
        Hud.HideSkillTriggerView();
        MatchDataManager.Instance!.SetPlayCutSceneData(plan.Cast);
        bool isWatched = plan.IsOwnCut ? await PlaySkill(technique, plan.Cast, token) : await PlayInPlaceOfKeeper(plan.Cast, token);
        if (plan.Shot is { } shot)
        {
            if (Tables.CHighlightMasterTable.FindById(technique.AfterHighlightId) is not { } highlight)
                return MatchState.MatchDuring;
            MatchDataManager.Instance.SetPlayCutSceneData(shot);
            if (isWatched)
                await Play(shootCut = SourceOf(new CutSceneInfo(highlight), shot), token, endsEarly: IsSkipped);
        }
        Match.AfterSkillMainPlayer = plan.Scorer;
        return MatchState.MatchEmotion;
    }

    bool IsSkipped() => !Match.IsTutorial && IsTapped;

    /// <returns>False when a tap has skipped it.</returns>
    async Task<bool> PlaySkill(TechniqueSpecialMaster master, CutSceneData cast, CancellationToken token)
    {
        bool isWatched = await Play(
            skillCut = SourceOf(new SkillCutSceneInfo(master.ResourceName), cast),
            token,
            () => Player.ShowSpecialSkillNameTextAsync(master.Name, NameSeconds).Forget(),
            IsSkipped,
            isAdjustHeightCamera: false
        );
        HideName();
        return isWatched;
    }

    Task<bool> PlayInPlaceOfKeeper(CutSceneData cast, CancellationToken token) =>
        Play(skillCut = SourceOf(new CutSceneInfo(GOLEIRO_FIELD_HIGHLIGHT_CUT_GROUP_ID), cast), token);

    void HideName()
    {
        Player.CancellSpecialSkillNameText();
        Player.HideSpecialSkillNameText();
    }

    protected override void CleanUp()
    {
        HideName();
        Match.CutSceneGenerator.StadiumObject?.Get<StadiumController>()?.InitializeActiveStadium();
        Match.SoundPlayer.Unload(CommonSheet);
        Match.SoundPlayer.Unload($"{QVConstants.Se.SpecialSkillCueInfo.SPECIAL_SKILL_CUESHEET}{Cheered.CharacterId:D4}");
        Cache.Release([skillCut, shootCut]);
    }
}
