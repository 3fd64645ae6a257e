using QV.CutScene;
using QV.Match.Lottery;
using QV.Sound;
using static QV.CutScene.CutScenePlayer;
using static QV.Match.MatchConst;

namespace QV.Match.State;

/// <summary>A full cheer: the cut-in, the cheered player's technique, and the shot that it leads to.</summary>
public sealed class MatchSpecialSkillState() : MatchStateBehaviour(MatchState.MatchSpecialSkill)
{
    /// <summary>The kind of a technique that is a shot itself.</summary>
    public const int ShotType = 3;

    /// <summary>The kind of a goalkeeper's technique.</summary>
    public const int KeeperType = 4;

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
        var play = Match.GetBeforeCheerLastLotteryResultData();
        // The rows of earlier goals are made before the skill's goal is counted on the last play.
        Match.View.Pause.SetCharacterIcons(Match.UserTeam.StartingMembers, Match.RivalTeam.StartingMembers);
        Match.View.Pause.CreateHalfScoreHistory(Match.GetPlayedGoalResultData(Progress.FirstHalf), true, 0);
        Player.Pause();
        Match.SoundPlayer.LoadSe(CommonSheet).Forget();
        var master = Tables.TechniqueSpecialMasterTable.FindByCharacterId(Cheered.CharacterId).ToArray().RandomElementAt(Dice);
        Match.ReLotteryCutData();
        Match.RequestCheerApi();
        var cast = CastFor(Cheered, Match.CheerDuringSelectedCardIds);
        bool isOwnCut = master != null && (master.CutType != KeeperType || Cheered.IsGoleiro);
        var shot = isOwnCut && master!.CutType != ShotType ? CastFor(GetMainCharacter(master, cast)) : null;
        var scorer = shot == null ? Cheered : shot.ActionMembers[master is { FinalBallHolderType: 1, CutType: KeeperType } ? 1 : 0];
        Match.View.Pause.CreateSpecialSkillHistory(
            play.UserGoalCount,
            play.RivalGoalCount,
            Cheered.CharacterId,
            scorer.CharacterId,
            master?.Name
        );
        if (master == null)
            return MatchState.MatchDuring;

        await Hud.StartSpecialSkillTriggerAnimation(Cheered, Player.TransitionController).WaitAsync(token);
        RIVudadAroduvo.Instance!.ReSetVolume();
        await Wipe(MatchSituation.Dominance, token);
        Hud.HideSkillTriggerView();
        MatchDataManager.Instance!.SetPlayCutSceneData(cast);
        bool isWatched = isOwnCut ? await PlaySkill(master, cast, token) : await PlayInPlaceOfKeeper(cast, token);
        if (shot != null)
        {
            if (Tables.CHighlightMasterTable.FindById(master.AfterHighlightId) is not { } highlight)
                return MatchState.MatchDuring;
            MatchDataManager.Instance.SetPlayCutSceneData(shot);
            if (isWatched)
                await Play(shootCut = SourceOf(new CutSceneInfo(highlight), shot), token, endsEarly: IsSkipped);
        }
        Match.AfterSkillMainPlayer = scorer;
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

    /// <summary>Who has the ball at the technique's end: its n-th attacker, or any field player.</summary>
    ICutSceneMember? GetMainCharacter(TechniqueSpecialMaster master, CutSceneData cast) =>
        cast.ActionMembers.ElementAtOrDefault(master.FinalBallHolderType - 1) is { } holder && (holder == Cheered || !holder.IsGoleiro)
            ? holder
            : ((Team.IMatchTeam)Match.UserTeam).FieldPlayers.RandomElementAt(Dice);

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
