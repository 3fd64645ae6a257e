/*
 * Gathers the constants of a match from opponent selection through cheering to the result screen,
 * with one nested class per stage. Most are keys, asset names or numeric codes that other code
 * compares or looks up. Two methods add logic: MatchResource.GetAllAssets turns the template names
 * into full asset paths for preloading, and Cheer.GetCheerBuffRateKey picks a setting's name for a
 * cheer phase. Several sets of codes describe similar things with different numbers, so convert
 * between them by name.
 */
namespace QV;

public static partial class QVConstants
{
    public static class Match
    {
        /// <summary>
        /// None is -1 so that the real grades start at 0: Low = 0, Middle = 1, High = 2. An unset
        /// field therefore reads as Low, not None; assign None explicitly, and check for it before
        /// using the value as an index.
        /// </summary>
        public enum TargetGradeState
        {
            None = -1,
            Low,
            Middle,
            High,
        }

        public enum DirectionType
        {
            Left,
            Right,
        }

        /// <summary>
        /// Inside Match, the bare name Common means this class. The classes of the same name in App
        /// and EventDoubles must be written with their outer class.
        /// </summary>
        public static class Common
        {
            public const int BENCH_CORRECTION_VALUE = 30;
            public const int OPPONENT_TEAM_ID = 1;
            public const int ENEMY_TEAM_ID = 2;
        }

        /// <summary>
        /// WIN is 0, so an unset int looks like a victory. TipsLoading.TipsMatchType orders the
        /// outcomes the other way round, with Lose = 1, Draw = 2 and Win = 3, so a direct cast
        /// would turn DRAW into Lose.
        /// </summary>
        public static class Result
        {
            public const int WIN = 0;
            public const int DRAW = 1;
            public const int LOSE = 2;
        }

        public static class InGame
        {
            public const int SCHOOL_UNIFORM_TYPE = 0;
            /// <summary>
            /// Both kinds of team add up to ten cards: 5 + 5 in a normal match and 2 + 8 in the
            /// event. Code that fills a team has to choose the pair by the kind of match, as the
            /// totals don't reveal a mix-up.
            /// </summary>
            public const int TEAM_MEMBER_MAX = 5;
            public const int TEAM_BENCH_MAX = 5;
            public const int EVENT_TEAM_MEMBER_MAX = 2;
            public const int EVENT_TEAM_BENCH_MAX = 8;
            public const int HIGHLIGHT_MAX = 5;
            public const string STADIUM_BINDING_KEY = "offset_stadium";
            public const string BALL_BINDING_KEY = "offset_ball";
            public const string MATCH_COOPERATION_MIN_VALUE = "match_cooperation_min_value";
        }

        public static class Template
        {
            public const string MOTION_PREFIX = "qv_motion_";
        }

        public static class ChatacterWords
        {
            public const string COOPERATION_HIGH_MAGNIFICATION_KEY = "cooperation_threshold_high_magnification";
            public const string CHARACTER_UNIQUE_WEIGHT_KEY = "character_words_unique_weight";
        }

        /// <summary>How the value of a skill's effect is applied.</summary>
        public static class Skill
        {
            /// <summary>
            /// The codes start at 1, so 0 stands for none of these ways. Whoever applies an effect
            /// must branch on the code first, because the same number means an amount in one case
            /// and a factor in another.
            /// </summary>
            public const int FIXED_VALUE = 1;
            public const int MAGNIFICATION = 2;
            public const int MINUS_FIXED_VALUE = 3;
        }

        /// <summary>The lowest and highest class of the two leagues; class 1 is the highest.</summary>
        public static class LeagueClassRank
        {
            /// <summary>
            /// Ids rise as class numbers fall: class 10 has id 1 and class 1 has id 10, so a larger
            /// id within a league is a better class. The top league uses the same pattern from 101
            /// to 110, which leaves a gap between the leagues and lets a range check tell them
            /// apart.
            /// </summary>
            public const int ID_MIDDLE_CLASS_10 = 1;
            public const int ID_MIDDLE_CLASS_1 = 10;
            public const int ID_TOP_CLASS_10 = 101;
            public const int ID_TOP_CLASS_1 = 110;
        }
    }

    /// <summary>
    /// The paths are relative and get their full form from AssetDataLoad.GetMatchTemplatePath.
    /// GetAllAssets lists each constant by hand, so a new path must be added there too, or it is
    /// left out of the download before a match. The list doesn't depend on the kind of match: the
    /// two-on-two result is always included. Each call builds a new array.
    /// </summary>
    public static class MatchResource
    {
        public const string BeforeMatchViewPath = "BeforeMatch/BeforeMatchView";
        public const string MatchTimerPerformerPath = "MatchTimerPerformer/MatchTimerPerformer";
        public const string ShootUiPerformerPath = "ShootUIPerformer/ShootUIPerformer";
        public const string GoalPerformerPath = "GoalPerformer/GoalPerformer";
        public const string CheerSelectPerformerPath = "CheerSelectPerformer/CheerSelectPerformer";
        public const string CheerResultPerformerPath = "CheerResultPerformer/CheerResultPerformer";
        public const string TensionParticlePerformerLeftPath = "Tension/TensionParticlePerformer_Left";
        public const string TensionParticlePerformerRightPath = "Tension/TensionParticlePerformer_Right";
        public const string MatchJudgePerformerPath = "MatchJudgePerformer/MatchJudgePerformer";
        public const string MatchResultCardControllerPath = "MatchResultCardController/MatchResultCardController";
        public const string MatchResultControllerPath = "MatchResultController/MatchResultController";
        public const string MatchResult2on2ControllerPath = "MatchResult2on2Controller/MatchResult2on2Controller";
        public const string AppearStarPlayerPerformerPath = "AppearStarPlayerPerformer/AppearStarPlayerPerformer";

        /// <summary>The assets that the loading screen downloads before a match.</summary>
        public static string[] GetAllAssets() =>
            [
                .. new[]
                {
                    BeforeMatchViewPath,
                    MatchTimerPerformerPath,
                    ShootUiPerformerPath,
                    GoalPerformerPath,
                    CheerSelectPerformerPath,
                    CheerResultPerformerPath,
                    TensionParticlePerformerLeftPath,
                    TensionParticlePerformerRightPath,
                    MatchJudgePerformerPath,
                    MatchResultCardControllerPath,
                    MatchResultControllerPath,
                    MatchResult2on2ControllerPath,
                    AppearStarPlayerPerformerPath,
                }.Select(AssetDataLoad.GetMatchTemplatePath),
            ];
    }

    public static class MatchResult
    {
        public const string CHEER_RESULT_HIGHTOUCH_THRESHOLD = "cheer_result_hightouch_threshold";
        public const string RESULT_HIGHTOUCH_RUSH_PROBABILITY = "result_hightouch_rush_probability";
        public const string MATCH_RESULT_SE_CUE_SHEET = "Se_UI_MatchResult";
        public const string RELIABILITY_GAUGE_CUE_NAME = "Se_UI_MatchResult_ReliabilityGuage";
        public const string INCREASE_GAUGE_CUE_NAME = "Se_UI_MatchResult_Gauge_Increase";
        public const string CUT_IN_CUE_NAME = "Se_UI_MatchResult_Cutin_Result";

        public static class HighTouch
        {
            /// <summary>
            /// Starts at 1, so 0 is no kind of victory. Each kind has its own voice cue sheet
            /// below; a new kind needs one as well.
            /// </summary>
            public static class WinType
            {
                public const int NORMAL = 1;
                public const int OVERWHELMING = 2;
                public const int COMPLETE = 3;
            }

            /// <summary>The lead from which a victory is a complete one.</summary>
            public const int COMPLETE_GOAL_DIFF = 5;
            public const string WIN_NORMAL_VOICE_CUE_SHEET = "Voice_MatchResult_HighTouch_NormalVictory_Chara";
            public const string WIN_OVERWHELMING_VOICE_CUE_SHEET = "Voice_MatchResult_HighTouch_OverwhelmingVictory_Chara";
            public const string WIN_COMPLETE_VOICE_CUE_SHEET = "Voice_MatchResult_HighTouch_CompleteVictory_Chara";
            public const string HIGH_TOUCH_BEFORE_CUE_NAME = "Before";
            public const string HIGH_TOUCH_AFTER_CUE_NAME = "After";
            public const string WIN_COMPLETE_SELECTOR = "voice_matchResult_highTouch_completeVictory";
            public const string HIGH_TOUCH_SE_NAME = "Se_HighTouch";
            /// <summary>
            /// A list can't be const, so this is a static readonly field, and the interface type
            /// offers callers no way to change it.
            /// </summary>
            public static readonly IReadOnlyList<string> WIN_COMPLETE_LABEL = ["a", "b"];
        }
    }

    public static class MatchBattleSelect
    {
        public const string MATCH_BATTLE_USER_OBJECT_NAME = "MatchUserInfo";
        public const string MATCH_BATTLE_SELECT_REFRESH_KEY = "MatchBattleSelectRefresh";
        public const string REFRESH_BATTLE_TARGETS_INTERBAL = "refresh_battle_targets_interval";
    }

    public static class MatchAssistSelect
    {
        public const string ASSIST_USER_OBJECT_NAME = "AssistUser";
        public const string ASSIST_SELECT_REFRESH_KEY = "AssistSelectRefreshKey";
    }

    public static class MatchTop
    {
        /// <summary>
        /// The value is the key of a format, not a format itself. Look it up first; passed straight
        /// to a date's ToString it would not give the wanted layout.
        /// </summary>
        public const string MATCH_TOP_YEAR_MONTH_DAY_FORMAT = "COMMON_TIME_FORMAT";
    }

    public static class TipsLoading
    {
        /// <summary>
        /// Before is 0 and covers the time when there is no outcome yet, which is why these values
        /// don't line up with Match.Result.
        /// </summary>
        public enum TipsMatchType
        {
            Before,
            Lose,
            Draw,
            Win,
        }

        public const float TO_MATCH_TOP_PROGRESS_TIME = 5;
    }

    public static class Cheer
    {
        public const string CHEER_SELECT_TIME_LIMIT = "cheer_select_time_limit";
        public const string CHEER_BUFF_LOW = "cheer_buff_low";
        public const string CHEER_BUFF_MIDDLE = "cheer_buff_middle";
        public const string CHEER_BUFF_HIGH = "cheer_buff_high";
        /// <summary>
        /// The phases are the only inputs for which GetCheerBuffRateKey finds a name: 2 gives
        /// cheer_buff_middle, while 0 or 4 gives an empty text. Callers must handle that empty text
        /// before they look up the setting. A further phase needs both a constant and an arm in the
        /// switch.
        /// </summary>
        public const int CHEER_GAUGE_PHASE1 = 1;
        public const int CHEER_GAUGE_PHASE2 = 2;
        public const int CHEER_GAUGE_PHASE3 = 3;

        /// <summary>The name of the setting with a cheer's bonus in this phase, or an empty text.</summary>
        public static string GetCheerBuffRateKey(int state) =>
            state switch
            {
                CHEER_GAUGE_PHASE1 => CHEER_BUFF_LOW,
                CHEER_GAUGE_PHASE2 => CHEER_BUFF_MIDDLE,
                CHEER_GAUGE_PHASE3 => CHEER_BUFF_HIGH,
                _ => "",
            };
    }

    public static class MatchCheerMusic
    {
        /// <summary>
        /// Taken from the enum by a cast, so the number follows any renumbering there. It is an int
        /// so that it can be compared with numeric type codes without a cast at each use.
        /// </summary>
        public const int CHARACTER_SONG_TYPE = (int)App.Music.Type.CharacterCheering;
        public const string COMMON_INST_SUFFIX = "_Inst";
        public const string CHARA_SONG_SUFFIX = "_Chara";
    }
}
