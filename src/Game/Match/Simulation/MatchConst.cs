using static QV.Match.MatchConst;

namespace QV.Match;

/// <summary>The fixed values of a match. Courts count from 1 at the user's goal to 5 at the rival's, for both teams.</summary>
public static class MatchConst
{
    public const string DORAZUV_CONNECT_SCENE_NAME = SceneConstants.DOR_AZUV_CONNECT_SCENE;
    public const string MATCH_BATTLE_MODE_NUM = "MATCH_BATTLE_MODE_NUM";
    public const string SPECIAL_SKILL_VOICE_PREFIX = "Voice_DecidingSkill_Chara";

    /// <summary>Minutes on the match clock for one counted play.</summary>
    public const int MATCH_TIME_UNIT = 2;

    /// <summary>Minutes on the match clock for one half.</summary>
    public const int HALF_CUT_TIME_MAX = 20;

    /// <summary>Halves of a league match.</summary>
    public const int MATCH_HALF_MAX = 2;

    /// <summary>Counted plays of a half.</summary>
    public const int HALF_CUT_SCENE_MAX = 10;

    public const int START_COURT_IDX = 1;
    public const int MAX_COURT_NUM = 5;
    public const int INITIAL_COURT_IDX = 3;
    public const float CHEER_POINT_INITIAL_MAGNIFICATION = 0.8f;
    public const float LOTTERY_KICK_OFF_BASE_VALUE = 50;
    public const float LOTTERY_KICK_OFF_REVISE_VALUE = 25;
    public const float LOTTERY_WEIGHT_MAX = 100;
    public const int EMOTE_INDIVIDUAL_START = 5000;
    public const int EMOTE_TEAM_ID = 5101;
    public const int OTO_GAME_PERFECT_ONCE_SCORE = 2;
    public const int OTO_GAME_GOOD_ONCE_SCORE = 1;
    public const int OTO_GAME_MISS_ONCE_SCORE = -1;

    /// <summary>The upper bound of each <see cref="TensionLevel"/>, as a share of the gauge's maximum.</summary>
    public static readonly IReadOnlyList<float> CHEER_LEVEL_MAX_PERCENT = [0.3f, 0.5f, 0.8f, 1, 1.2f];
    public static readonly IReadOnlyList<int> EMOTE_COOPERATION = [5201, 5203, 5204, 5207];
    public static readonly IReadOnlyDictionary<string, Vector3> BallCatchBallOffsetByBodySize = ForAllSizes(new(-0.013f, 0.046f, -0.007f));
    public static readonly IReadOnlyDictionary<string, Vector3> SideThrowBallOffsetByBodySize = ForAllSizes(new(0.0843f, 0.015f, -0.021f));
    public static readonly IReadOnlyDictionary<string, Vector3> SlidingBallOffsetByBodySize = SideThrowBallOffsetByBodySize;

    static Dictionary<string, Vector3> ForAllSizes(Vector3 offset) =>
        new[] { "1A", "2A", "3A", "4A" }.ToDictionary(static size => size, _ => offset);

    public enum MatchState
    {
        MatchEnter,
        MatchKickOff,
        MatchDuring,
        MatchHalfEnd,
        MatchEnd,
        MatchCheerDuring,
        MatchSpecialSkill,
        MatchEmotion,
        MatchCheerSelect,
        MatchResult,
    }

    public enum EmotePerformance
    {
        Individual,
        Team,
        Cooperation,
    }

    public enum Progress
    {
        FirstHalf,
        SecondHalf,
        None,
    }

    public enum PassDirection
    {
        Front,
        Back,
    }

    /// <summary>A card's attribute as the lottery tables read it. Other screens call 1 Pivo and 2 Ala.</summary>
    public enum CardPositionType
    {
        None,
        Ala,
        Pivo,
        Fixo,
        Goleiro,
    }

    public enum MatchFormation
    {
        None = 0,
        Bench = 1,
        Field = 2,
        Goleiro = 4,
    }

    public enum TensionLevel
    {
        Bad,
        NotGood,
        Normal,
        High,
        Max,
    }

    public enum SpecialSkillCategory
    {
        None = 0,
        Shoot = 6,
    }

    public enum RoleType
    {
        None,
        Main,
        MainAssist,
        Block,
        BlockAssist,
    }

    public enum CooperationLevel
    {
        None,
        Low,
        Middle,
        High,
    }

    public enum LotteryPeriodType
    {
        First,
        Second,
        Third,
    }

    public enum CutSceneCategoryType
    {
        Dribble,
        Pass,
        Shoot,
        Save,
    }

    public enum HighlightUseType
    {
        LeagueOnly = 1,
        EventDoublesOnly,
        All,
    }
}

/// <summary>Every special skill is a shot.</summary>
public static class MatchConstUtils
{
    public static SpecialSkillCategory ToSpecialSkill(int cutType) => SpecialSkillCategory.Shoot;

    public static SpecialSkillCategory ToSignatureEnum(int category) => SpecialSkillCategory.Shoot;
}
