/*
 * Supplies the fixed values that the practice, news and friend features refer to by name, grouped
 * in nested static classes of one partial class. Nearly all of it is constants, enums and
 * read-only tables without behaviour; the one method caps practice points. The constants are
 * compiled into the code that uses them, so a changed value reaches other assemblies after they
 * are rebuilt. The tables are built at run time instead, when their class is initialised.
 */
namespace QV;

public static partial class QVConstants
{
    public static class Practice
    {
        /// <summary>
        /// Counts from 1 to 3, so an unset value of 0 matches no member.
        /// </summary>
        public enum StartType
        {
            BALL = 1,
            WHISTLE_INDOOR,
            WHISTLE_OUTDOOR,
        }

        public enum PracticeType
        {
            Offense = 1,
            Defense,
            Physical,
            Technique,
            Mental,
            Special,
        }

        /// <summary>
        /// Counts from 0 while PracticeType counts from 1, so a cast between the two gives wrong
        /// results. The number 5 is SpecialPractice here but Mental there; Special, at 6, is the
        /// one member with the same number in both.
        /// </summary>
        public enum FilterType
        {
            Offense,
            Defense,
            Physical,
            Technique,
            Mental,
            SpecialPractice,
            Special,
        }

        /// <summary>The effect of a support item.</summary>
        public enum ItemEffectType
        {
            /// <summary>
            /// The later members count on from this 1, up to PracticePtUp at 8. Inserting a member
            /// in the middle would shift the numbers of those after it.
            /// </summary>
            MotoUpGoleiro = 1,
            MotoUpFixo,
            MotoUpAla,
            MotoUpPivo,
            MotoUp,
            StoryPtUp,
            RankExpUp,
            PracticePtUp,
        }

        /// <summary>The outcome of a menu.</summary>
        public enum ResultType
        {
            /// <summary>
            /// The numbers rise from 0 to 3 with the quality of the outcome, while the ranks in
            /// MOTIVATION_RANK run the other way: rank 1 gives 3 (SuperGreatSuccess) and rank 4
            /// gives 0 (Fail). That table has no entry for other ranks, and its indexer throws for
            /// them.
            /// </summary>
            Fail,
            Success,
            GreatSuccess,
            SuperGreatSuccess,
        }

        public enum MenuLimitedType
        {
            /// <summary>
            /// As the zero value, this is also what an unset field holds.
            /// </summary>
            None,
            InputDateTime,
            DayOfTheWeek,
        }

        /// <summary>The result for each rank of motivation.</summary>
        public static readonly IReadOnlyDictionary<int, ResultType> MOTIVATION_RANK = new Dictionary<int, ResultType>
        {
            [1] = ResultType.SuperGreatSuccess,
            [2] = ResultType.GreatSuccess,
            [3] = ResultType.Success,
            [4] = ResultType.Fail,
        };

        public const string LOCKER_ROOM_SCENE_NAME = "SceneLockerRoom";
        public const int LOCKER_CANVAS_PLANE_DISTANCE = 10;
        public const int MODE_DISABLED = 0;
        public const int MODE_ENABLE = 1;

        /// <summary>How many characters take part in a drill.</summary>
        public const int JOIN_NONE = 0;
        public const int JOIN_SOLO = 1;
        public const int JOIN_PAIR = 2;
        public const int JOIN_TRIO = 3;
        public const int USE_INGAME_DECK_NUMBER = 1;
        public const int MAX_DECK_NUMBER = 6;

        /// <summary>The practice team of a new player.</summary>
        public static readonly IReadOnlyList<int> INIT_DECK_CHARA_IDS = [1, 2, 3, 4, 5];

        /// <summary>The members of the first team who join in, by index.</summary>
        public static readonly IReadOnlyList<int> INIT_DECK_JOIN_CHARA_IDXS = [1, 2, 3];

        public const int MAX_MOTIVATION = 100;
        public const int MAX_PRACTICE_POINT = 99999;
        public const float MAX_GAUGE_VALUE = 0.999f;

        /// <summary>The amount of litter on the field in some menus.</summary>
        public const int CLEAN_ITEM_NUM = 4;
        public const int CLEAN_ITEM_NOT_HAPPEN = 1;
        public const int CLEAN_ITEM_HAPPEN = 2;
        public const string SKIP_SUPPORT_ITEM_TEMPLATE_KEY = "PracticeSkipSupportItem";
        public const string SELECT_MENU_IDS = "PracticeSelectMenuIds";
        public const string MENU_DEFAULT_COUNT_KEY = "practice_menu_default_count";

        /// <summary>
        /// Caps the upper end and leaves everything else alone: 120000 becomes 99999, 500 stays
        /// 500, and a negative number comes back unchanged.
        /// </summary>
        public static int GetMaxPracticePoint(int checkPracticePt) => Math.Min(checkPracticePt, MAX_PRACTICE_POINT);
    }

    /// <summary>The categories that each tab of the news shows.</summary>
    public static class News
    {
        public const string RELATED_NEWS_COMMON_SETTING_KEY = "NEWS_OFFICIAL_URL";
        /// <summary>
        /// The lists overlap, so one category can show on two tabs: 2, 3 and 5 are here and in the
        /// campaign list. Category 8 is left out here and appears in the bug list alone.
        /// </summary>
        public static readonly IReadOnlyList<int> NEW_INFORMATION_CATEGORY = [1, 2, 3, 4, 5, 6, 7, 9];
        public static readonly IReadOnlyList<int> CAMPAIGN_INFORMATION_CATEGORY = [2, 3, 5];
        public static readonly IReadOnlyList<int> BUG_INFORMATION_CATEGORY = [8];
    }

    public static class Friend
    {
        public const string FOLLOW_TITLE = "フォロー";
        public const string FOLLOWR_TITLE = "フォロワー";
        public const string FOLLOW_REMOVE_TITLE = "フォロー解除";
        public const string FOLLOWER_DELETE_TITLE = "フォロワー削除";
        public const string PRIVATE_INFO = "非公開の情報です";
        public const string COPY_ID_DIALOG_TITLE = "IDコピー完了";
        public const string COPY_ID_DIALOG_DISCRIPTION = "IDをコピーしました";
        public const string RECOMMEND_FRIEND_REFRESH_KEY = "Recommend_friend_refresh_key";
    }
}
