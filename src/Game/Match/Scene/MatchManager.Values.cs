using QV.CutScene;
using QV.Match.Cheer;
using QV.Match.CutScene;
using QV.Match.Lottery;
using QV.Match.Sound;
using QV.Match.Team;
using static QV.Match.MatchConst;

namespace QV.Match;

// What the states of a match share, and what the rhythm game and the result read.
public sealed partial class MatchManager
{
    public enum CheerModeState
    {
        Idle,
        Select,
        Cheer,
        Finish,
    }

    public enum CheerBuffState
    {
        None,
        Low,
        Medium,
        High,
    }

    public const float NormalSpeed = 1;
    public const float HighSpeed = 1.5f;

    /// <summary>Null outside a match.</summary>
    public static MatchManager? Instance =>
        App.Current.Scenes.Find(SceneConstants.MATCH)?.RootObjects is [var root, ..] ? root.Get<MatchManager>() : null;

    public MatchResourceAccesor Resources { get; } =
        MatchResourceAccesor.Instance ?? throw new InvalidOperationException("No match is prepared");
    public CutScenePlayer CutScenePlayer => Resources.CutScenePlayer;
    public CutSceneGeneratorManager CutSceneGenerator => Resources.CutSceneGeneratorManager;
    public MatchLotteryManager LotteryManager => Resources.LotteryManager;
    public CutSceneDataManager CutSceneDataManager => Resources.CutSceneDataManager;
    public TensionData TensionData => Resources.TensionData;
    public UDeckDO? SelectedDeckDO => Resources.SelectedDeckDo;
    public UEventDoublesDeckDO? SelectedEventDoublesDeckDO => Resources.SelectedEventDoublesDeckDo;
    public string OpponentName => Resources.BattleTargetDo?.user_name ?? "";
    public UserTeamBase UserTeam { get; } = MatchTeamManager.Instance.GetUserTeam();
    public IMatchTeam RivalTeam { get; } = MatchTeamManager.Instance.GetRivalTeam();
    public bool IsDoubles => Resources.Context.IsDoubles;
    public bool IsTutorial { get; } = UserProxy.IsTutorial;

    public MatchState State { get; private set; }
    public bool IsResultState => State == MatchState.MatchResult;

    /// <summary>Before or after the cheer, which need not fall at half time.</summary>
    public Progress MatchProgress { get; set; }
    public bool IsFirstHalf => MatchProgress == Progress.FirstHalf;
    public bool IsHalfStartKickOff { get; set; } = true;
    public SkipFlags SkipFlags { get; private set; }

    /// <summary>The speed that the player has chosen.</summary>
    public float CurrentTimeScale { get; private set; } = NormalSpeed;

    /// <summary>The play whose score and clock the HUD shows.</summary>
    public LotteryResultData DisplayResultData { get; set; } = new();
    public CutSceneData? PlayingHighlightData { get; set; }

    // ---- the cheer

    public CheerModeState CheerMode { get; private set; }
    public CheerBuffState CheerBuff { get; private set; }
    public BasePlayerData? CheerCharacter { get; private set; }
    public float BeginCheerRate { get; set; }
    public float CheerResultRate { get; private set; }
    public MusicMaster? SongMusicMaster { get; private set; }
    public List<int> SongCharacters { get; private set; } = [];
    public bool IsCharacterSong => SongMusicMaster?.MusicType == QVConstants.MatchCheerMusic.CHARACTER_SONG_TYPE;
    public MatchDorAzuvSoundLoader DorAzuvSoundLoader => field ??= new();
    public bool IsDorAzuvSoundLoaded { get; private set; }

    /// <summary>The rivals who were beaten in the cuts of the cheer.</summary>
    public IReadOnlyList<int> CheerDuringSelectedCardIds { get; set; } = [];
    public bool IsSpacialSkill { get; set; }

    /// <summary>Who celebrates after the special skill.</summary>
    public ICutSceneMember? AfterSkillMainPlayer { get; set; }

    // ---- for the result

    public bool IsRushInHighTouch { get; set; }
    public bool IsOnReadyCutNoResetExpression { get; set; }

    /// <summary>Ends the replay behind the result, so that the result can play cuts of its own.</summary>
    public bool IsResultReplayStopped { get; set; }

    public List<BasePlayerData> GetStartingMembers(int ignoreCardId) =>
        [.. UserTeam.StartingMembers.Where(member => member.CardId != ignoreCardId)];
}
