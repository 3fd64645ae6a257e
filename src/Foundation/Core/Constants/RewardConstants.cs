/*
 * Defines the values and small lookups behind rewards, items, exchange, login bonus, shop, music,
 * voice lines and matches, all nested in the partial class App. Two methods answer yes-or-no
 * questions: one compares a reward type with a fixed set, the other writes an item id as text and
 * tests how it starts, so 15 and 1523 pass while 1015 does not. The voice table is computed from
 * its enum when VoiceSerif is initialised; the other tables are written out by hand. Their
 * indexers throw for a key that is not listed.
 */
namespace QV;

public static partial class QVConstants
{
    public static partial class App
    {
        public static partial class Reward
        {
            /// <summary>True for rewards that are granted at once, without the present box.</summary>
            public static bool IsDirectSendToUserType(RewardType type) =>
                type is RewardType.CharacterVoice or RewardType.PracticeMenu or RewardType.UserTitle;
        }

        public static partial class Item
        {
            /// <summary>
            /// Counts from 0 without a member for "no filter", so an unset value means Card.
            /// </summary>
            public enum ItemFilterType
            {
                Card,
                RecoverItem,
                TrainingBook,
                PracticeSupportItem,
                Knowledge,
                Other,
            }
        }

        public static partial class Exchange
        {
            /// <summary>
            /// A format string: the end date goes in place of {0}, in front of the Japanese word
            /// for "until". It needs string.Format or an equivalent, or the braces show on screen.
            /// </summary>
            public const string EndDateTimeDescription = "{0}まで";
            /// <summary>
            /// Unlike its two neighbours this label has no placeholder, so the number has to be
            /// appended. Passing it through string.Format with a count would drop the count without
            /// an error.
            /// </summary>
            public const string PossessNumDescription = "所持数：";
            /// <summary>
            /// Formatting this with 3 gives "残り：3".
            /// </summary>
            public const string LimitDescription = "残り：{0}";
            /// <summary>
            /// The four-letter text "null", not a null reference, so a comparison with it is a
            /// string comparison and a real null does not match.
            /// </summary>
            public const string IsCheckNullText = "null";
            /// <summary>
            /// The white and navy paths differ in their last word alone. The folder part is
            /// repeated in both strings, so moving the images means changing both.
            /// </summary>
            public const string EventWhiteExchangeItemIconThumbPath = "Image/ItemIconThumb/Event/event_icon_event_point_white";
            public const string EventNavyExchangeItemIconThumbPath = "Image/ItemIconThumb/Event/event_icon_event_point_navy";

            /// <summary>True for items of events, whose ids begin with 15.</summary>
            public static bool IsViewOfEventItem(int itemId) => $"{itemId}".StartsWith("15", StringComparison.Ordinal);
        }

        public static class RewardRoute
        {
            public const int ROUTE_PRACTICE_RESULT_ID = 10501;
        }

        public static class LoginBonus
        {
            /// <summary>
            /// Starts at 1, so 0 is not a valid kind of bonus and an unset value can be told apart
            /// from Normal.
            /// </summary>
            public enum LoginBonusType
            {
                Normal = 1,
                Total,
            }

            /// <summary>The hour at which a new day begins for the login bonus.</summary>
            public const int LOGIN_BONUS_HOURS = 5;

            /// <summary>The hour at which a new day begins for birthdays.</summary>
            public const int BIRTH_DAY_LOGIN_BONUS_HOURS = 0;
        }

        public static partial class Shop
        {
            /// <summary>The label on a line of the shop.</summary>
            public enum BadgeType
            {
                /// <summary>
                /// Zero value, so a line whose badge was not set counts as having none.
                /// </summary>
                None,
                Pickup,
                Limited,
            }

            public const float PRODUCT_IMG_ANCHOR_POS_Y = -5;
            public const float PRODUCT_IMG_BOTTOM_ANCHOR_POS_Y = -5;
            /// <summary>
            /// Minimum and maximum are both 0.5, so the anchors meet in one point at the middle and
            /// the image is not stretched between them. Giving them different values would tie its
            /// size to that of its parent.
            /// </summary>
            public const float PRODUCT_IMG_ANCHOR_MIN = 0.5f;
            public const float PRODUCT_IMG_ANCHOR_MAX = 0.5f;
            public const float PRODUCT_IMG_LOCAL_SCALE = 0.42f;
            public const float PRODUCT_IMG_DIALOG_POS_X = 25;
        }

        public static partial class Music
        {
            /// <summary>
            /// Counts from 0, with None for an unset value, up to Bgm at 6. GalleryMovie.Type has
            /// the same short name but starts at 1, so the numbers of the two do not correspond.
            /// </summary>
            public enum Type
            {
                None,
                Thema,
                SchoolThema,
                SchoolCheering,
                CharacterCheering,
                CommonCheering,
                Bgm,
            }
        }

        public static partial class GalleryMusic
        {
            /// <summary>The value for "all" in the character filter.</summary>
            public const int ALL_CHARACTER_ID = 999;
            public const string NEW_BADGE_LIST_IDS = "NewBadgeMusicListIds";
        }

        public static class GalleryMovie
        {
            public enum Type
            {
                Normal = 1,
                Special,
            }
        }

        public static class VoiceSerif
        {
            /// <summary>The situation in which a character speaks.</summary>
            public enum PlayType
            {
                /// <summary>
                /// The member names are data as well as code: playTypeDictionary turns most of them
                /// into the text used for lookup through ToString. Renaming LoginBonus, for
                /// instance, would change its text and miss the matching lines. PlayerTop and the
                /// four others with their own case in the switch keep their text when renamed.
                /// </summary>
                PlayerTop = 0,
                Exchange = 1,
                LoginBonus = 2,
                GalleryTop = 3,
                GalleryMusic = 4,
                FriendTop = 5,
                /// <summary>
                /// The numbering jumps from 5 to 7, so a cast of 6 gives a value without a name or
                /// a dictionary entry. The explicit numbers keep the members after the gap in
                /// place.
                /// </summary>
                CardEnhance = 7,
                Favorite = 8,
                CharacterBoard = 9,
                MatchVersus = 10,
                MatchIntro = 11,
                MatchIntroReply = 12,
                MatchDribbleOffense = 13,
                MatchDribbleDefense = 14,
                MatchShoot = 15,
                MatchSave = 16,
                MatchPassPasser = 17,
                MatchPassReceiver = 18,
                MatchPassDefense = 19,
                MatchInstruction = 20,
                MatchBeforeCheer = 21,
                MatchGoal = 22,
                MatchResult = 23,
                HighTouch = 24,
                CharacterProfile = 25,
                MatchBallReceiver = 26,
                /// <summary>
                /// The highest number in use. A new member needs a number of its own, since
                /// playTypeDictionary is built with the members as keys and a repeated number makes
                /// ToDictionary throw while the class is initialised. It gets its own name as text
                /// unless the switch gains a case for it.
                /// </summary>
                HighTouchRunClose = 27,
            }

            /// <summary>The names of the situations in the table of spoken lines; a few begin with a lower-case letter.</summary>
            public static readonly IReadOnlyDictionary<PlayType, string> playTypeDictionary = Enum.GetValues<PlayType>()
                .ToDictionary(
                    static type => type,
                    static type =>
                        type switch
                        {
                            PlayType.PlayerTop => "playerTop",
                            PlayType.Exchange => "exchange",
                            PlayType.GalleryTop => "galleryTop",
                            PlayType.GalleryMusic => "galleryMusic",
                            PlayType.FriendTop => "friendTop",
                            _ => type.ToString(),
                        }
                );

            /// <summary>The names in voice files for how well a card was trained.</summary>
            public static readonly IReadOnlyDictionary<int, string> cardEnhanceCueName = new Dictionary<int, string>
            {
                [1] = "Success",
                [2] = "GreatSuccess",
                [3] = "SuperSuccess",
            };
        }

        public static class Match
        {
            /// <summary>
            /// The halves count from 1, as do the formation values below, so 0 stands for neither
            /// half.
            /// </summary>
            public const int SKILL_TIME_FIRST_HALF = 1;
            public const int SKILL_TIME_LATTER_HALF = 2;
            /// <summary>
            /// This group starts at 0, unlike the halves and the formation, so 0 is a real
            /// situation here and cannot double as "not set".
            /// </summary>
            public const int SKILL_SITUATION_LOSE = 0;
            public const int SKILL_SITUATION_DRAW = 1;
            public const int SKILL_SITUATION_WIN = 2;
            public const int SKILL_FORMATION_STARTER = 1;
            public const int SKILL_FORMATION_BENCH = 2;

            /// <summary>The settings with the friend points for an assist, by the relation to the assisting player.</summary>
            public static readonly IReadOnlyDictionary<int, string> MATCH_FRIEND_POINT_KEY_DICTIONARY = new Dictionary<int, string>
            {
                [0] = "strange_friend_point",
                [1] = "follow_friend_point",
                [2] = "follower_friend_point",
                [3] = "friend_point",
            };

            /// <summary>
            /// Holds the name under which the threshold is looked up, not the threshold itself.
            /// </summary>
            public const string COOPERATION_CUT_THRESHOLD = "match_cooperation_cut_threshold";
        }

        public static class MatchHistory
        {
            public const int MAX_LENGTH = 100;
            /// <summary>
            /// The icon names speak of high, middle and low rather than of the result, so win, draw
            /// and lose must be mapped through these constants and cannot be put together from the
            /// result's name.
            /// </summary>
            public const string WIN_ICON_PATH = "battle_icon_high";
            public const string DRAW_ICON_PATH = "battle_icon_middle";
            public const string LOSE_ICON_PATH = "battle_icon_low";
        }
    }
}
