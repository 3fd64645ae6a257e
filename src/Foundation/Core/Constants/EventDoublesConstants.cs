/*
 * Holds the numbers, keys and icon positions of the two-on-two event, nested by screen or topic.
 * Apart from the icon positions, which are run-time values because a Vector2 can't be const, all
 * of it is fixed at compile time. The enums have explicit gaps in their numbering, so their values
 * must not be treated as continuous indexes.
 */
namespace QV;

public static partial class QVConstants
{
    /// <summary>The two-on-two event.</summary>
    public static partial class EventDoubles
    {
        /// <summary>The strength of a computer team.</summary>
        public enum ENpcType
        {
            Normal = 1,
            Hard,
            Extra,
            /// <summary>
            /// The star variants are the plain ones plus 10: Hard = 2 becomes StarHard = 12.
            /// Inserting a value in one group breaks this offset.
            /// </summary>
            Star = 10,
            StarNormal,
            StarHard,
            StarExtra,
        }

        public const string EVENT_DOUBLES_BATTLE_SELECT_REFRESH_KEY = "EventDoublesBattleSelectRefresh";

        public static class CardDeck
        {
            /// <summary>
            /// Two members and eight on the bench make ten cards. Match.InGame repeats both numbers
            /// for event teams, and nothing links the copies, so change them together.
            /// </summary>
            public const int TEAM_MEMBER_MAX = 2;
            public const int TEAM_BENCH_MAX = 8;
            public const int EVENT_DOUBLES_DECK_MAX = 2;

            /// <summary>The preference key for the chosen deck.</summary>
            public const string EVENT_DOUBLES_MAIN_DECK = "event_doubles_main_deck";

            public enum EventSkillIconType
            {
                OFFENSE = 1,
                DEFENSE,
                PHYSICAL,
                MENTAL,
                POINT = 10,
            }

            /// <summary>
            /// Numbered differently from EventSkillIconType, so convert by name, not by cast:
            /// PHYSICAL is 1 here, but 1 is OFFENSE there, and POINT is 9 here but 10 there.
            /// </summary>
            public enum EventSkillEffectType
            {
                PHYSICAL = 1,
                MENTAL,
                OFFENSE,
                DEFENSE,
                POINT = 9,
            }
        }

        public static class Match
        {
            public const int MATCH_HALF_MAX = 1;
            public const int HALF_CUT_SCENE_MAX = 10;
            /// <summary>
            /// Derived, so it follows the other two: 1 half * 10 scenes = 10.
            /// </summary>
            public const int MATCH_CUT_SCENE_MAX = MATCH_HALF_MAX * HALF_CUT_SCENE_MAX;
        }

        public static class Ranking
        {
            public const int RANKING_LIST_COUNT = 100;
        }

        public static class Top
        {
            public const string EVENT_DOUBLES_TOP_TUTORIAL_END = "TUTORIAL_EVENT_DOUBLES_TOP_09";
            public const string TEXT_KEY_VOTE_DIALOG_REWARD_COMPLETE = "EVENT_DOUBLES_TOP_REWARD_COMPLETE";
            public const float EVENT_DOUBLES_START_PERFORMER_DURATION = 1;
        }

        public static partial class Common
        {
            /// <summary>The position of the event's mark on a card, for each kind of card view.</summary>
            public static readonly Vector2 DOUBLES_CARD_LIST_ICON_POS = new(67, -37);
            public static readonly Vector2 DOUBLES_CARD_SMALL_ICON_POS = new(-2.5f, -33);
            public static readonly Vector2 DOUBLES_CARD_ASSIST_ICON_POS = new(5, -37);
            public static readonly Vector2 DOUBLES_CARD_SUB_ASSIST_ICON_POS = new(2.5f, -32);
            public static readonly Vector2 DOUBLES_CARD_OTHER_PLAYER_ICON_POS = new(0, -33);
            public const float DOUBLES_STORY_EVENT_ICON_SIZE = 25;
            public const float DOUBLES_STORY_EVENT_ICON_SMALL_SIZE = 20;
        }
    }
}
