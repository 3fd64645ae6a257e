/*
 * Holds the fixed values of the card, deck, board, scout and technique screens: enums, limits,
 * preference keys, text keys and colours. Several lookup dictionaries are built from private row
 * tables (SortTexts, Lists, Cuts), so a new entry there is one new row. Static fields are
 * initialised from top to bottom, so each table has to stay above the dictionaries made from it.
 * ToDictionary throws on a repeated key, and inside a static initialiser that makes the whole
 * nested class unusable. The enums number their members independently, so equal names in two of
 * them need not have equal values.
 */
namespace QV;

public static partial class QVConstants
{
    public static partial class App
    {
        public static class Card
        {
            public enum CardRarityType
            {
                /// <summary>
                /// Starts at 1 so that the value is the rarity's number; an unset 0 is no member.
                /// </summary>
                One = 1,
                Two,
                Three,
                Four,
            }

            /// <summary>
            /// The numbers follow from the order, ReceiveDay 0 to Bonus 13, and
            /// CardSortTypeAbbreviationDic uses them as keys. A member inserted in the middle
            /// shifts all after it.
            /// </summary>
            public enum CardSortType
            {
                ReceiveDay,
                Name,
                School,
                Level,
                Rarity,
                Position,
                Offence,
                Defence,
                Physical,
                Mental,
                Reliability,
                GrowRate,
                Possess,
                Bonus,
            }

            /// <summary>
            /// Numbered apart from CardSortType: Position is 0 here and 5 there, so a cast between
            /// the two picks the wrong member.
            /// </summary>
            public enum CardFilterType
            {
                Position,
                Rarity,
                School,
                Year,
                Possess,
            }

            /// <summary>
            /// Equals CardRarityType.Four but is not derived from it, so a further rarity means
            /// changing both.
            /// </summary>
            public const int CARD_RARITY_MAX = 4;
            public const int CARD_LIMIT_BREAK_MAX = 5;
            public const int CARD_DETAIL_GROW_RATE_MAX_VALUE = 100;
            public const int CARD_DETAIL_GROW_RATE_MAG = 100;
            public const string CARD_LIMIT_BREAK_TEXT = "MAX";

            /// <summary>Seconds after a tap that opened a card, during which further taps are ignored.</summary>
            public const float CARD_VIEW_THROTTLE_DURATION = 1;

            /// <summary>The order of statuses in lists.</summary>
            public const int STATUS_OFFENSE = 0;
            public const int STATUS_DEFENSE = 1;
            public const int STATUS_PHYSICAL = 2;
            public const int STATUS_MENTAL = 3;
            /// <summary>
            /// The number of statuses, one more than the last index 3, and not an index itself.
            /// </summary>
            public const int STATUS_MAX = 4;

            /// <summary>Shown on a card whose character is already in the deck.</summary>
            public const string DEFAULT_DECK_ON_CARD_TEXT = "同一選手編成不可";

            /// <summary>
            /// One row per sort order: the enum member, its text key and the key of its short
            /// label. A null label keeps the row out of CardSortTypeAbbreviationDic. For example,
            /// Level yields "CARD_SORT_LEVEL" under CardSortType.Level in the first dictionary and
            /// "CARD_PARAMETER_LEVEL_SHORT" under the number 3 in the second, while Name appears
            /// only in the first.
            /// </summary>
            static readonly (CardSortType Type, string Text, string? Short)[] SortTexts =
            [
                (CardSortType.ReceiveDay, "CARD_SORT_GET", null),
                (CardSortType.Name, "CARD_SORT_NAME", null),
                (CardSortType.School, "CARD_SORT_SCHOOL_NAME", null),
                (CardSortType.Level, "CARD_SORT_LEVEL", "CARD_PARAMETER_LEVEL_SHORT"),
                (CardSortType.Rarity, "CARD_SORT_RARITY", null),
                (CardSortType.Position, "CARD_SORT_POSITION", null),
                (CardSortType.Offence, "CARD_SORT_OFFENCE", "CARD_PARAMETER_OFFENSE_SHORT"),
                (CardSortType.Defence, "CARD_SORT_DEFENCE", "CARD_PARAMETER_DEFENSE_SHORT"),
                (CardSortType.Physical, "CARD_SORT_PHYSICAL", "CARD_PARAMETER_PHYSICAL_SHORT"),
                (CardSortType.Mental, "CARD_SORT_MENTAL", "CARD_PARAMETER_MENTAL_SHORT"),
                (CardSortType.Reliability, "CARD_SORT_CONFIDENCE", "CARD_PARAMETER_RELIABILITY"),
                (CardSortType.GrowRate, "CARD_SORT_GROW", "CARD_PARAMETER_GROWTH"),
                (CardSortType.Possess, "CARD_SORT_HAVE_SITUATION", null),
                (CardSortType.Bonus, "CARD_SORT_SPECIAL", null),
            ];

            /// <summary>The key of the text for each sort order.</summary>
            public static readonly IReadOnlyDictionary<CardSortType, string> CardSortTypeTextDic = SortTexts.ToDictionary(
                static row => row.Type,
                static row => row.Text
            );

            /// <summary>The short label on the cards for each sort order; other orders show none.</summary>
            public static readonly IReadOnlyDictionary<int, string> CardSortTypeAbbreviationDic = SortTexts
                .Where(static row => row.Short != null)
                .ToDictionary(static row => (int)row.Type, static row => row.Short!);

            /// <summary>
            /// One row per scene that remembers its sort order and filter. The prefix forms both
            /// keys: "CardDeck" gives "CardDeckSortKey" and "CardDeckFilterKey". Two rows with the
            /// same prefix would share their settings, and a changed prefix no longer finds what
            /// was saved under the old one. A scene without a row is in neither dictionary, so
            /// indexing with it throws.
            /// </summary>
            static readonly (string Scene, string Prefix)[] Lists =
            [
                (SceneConstants.CARD_LIST, "CardList"),
                (SceneConstants.CARD_DECK, "CardDeck"),
                (SceneConstants.DECK_CARD_LIST, "DeckCardList"),
                (SceneConstants.EVENT_DOUBLES_DECK_CARD_LIST, "EventDoublesDeckCardList"),
                (SceneConstants.MANAGER_BUSINESS_CARD, "ManagerBusinessCardList"),
                (SceneConstants.WAITING_ROOM, "WaitingRoom"),
                (SceneConstants.CARD_ALBUM_LIST, "CardAlbum"),
            ];

            /// <summary>The preference key for each scene's sort order.</summary>
            public static readonly IReadOnlyDictionary<string, string> CardSortTypeKeyDic = Lists.ToDictionary(
                static row => row.Scene,
                static row => row.Prefix + "SortKey"
            );

            /// <summary>The preference key for each scene's filter.</summary>
            public static readonly IReadOnlyDictionary<string, string> CardFilterTypeKeyDic = Lists.ToDictionary(
                static row => row.Scene,
                static row => row.Prefix + "FilterKey"
            );
        }

        public static class CardDetail
        {
            /// <summary>
            /// Starts at 1, while CardDetailsOtherArgs defaults its Type to 0, so code that
            /// branches on it also meets a value that is none of these.
            /// </summary>
            public enum CardDetailOtherType
            {
                OtherPlayer = 1,
                Scout,
                Exchange,
            }

            /// <summary>The preference key for the card that the detail screens show.</summary>
            public const string DETAIL_CARD_ID = "DetailCardId";
            /// <summary>
            /// Separate from DETAIL_CARD_ID, so that storing one card does not overwrite the other.
            /// </summary>
            public const string DETAIL_CARD_OTHER_ID = "DetailCardOtherId";
            public const int CARD_DETAIL_SKILL_COUNT = 6;
            public const int POSITION_NUM = 4;
            public const string PIVO_LEVEL_TEXT_COLOR = "#fb1478";
            public const string ALA_LEVEL_TEXT_COLOR = "#ffd200";
            public const string FIXO_LEVEL_TEXT_COLOR = "#006eff";
            public const string GOLEIRO_LEVEL_TEXT_COLOR = "#3ce600";
            public const string NOT_FOUND_SKILL_NAME = "-";
            public const string NOT_FOUND_SKILL_DESCRIPTION = "スキル情報が取得できませんでした";
            public const string CARD_DETAIL_LIMIT_COUNT_DESCRIPTION = "{0}";
        }

        public static class CardEnhance
        {
            public const string CARD_ENHANCE_CARD_ID = "CardEnhanceCardId";
        }

        public static class CardDeck
        {
            public enum AutoFormationType
            {
                All,
                StartingMember,
                BenchMember,
            }

            public const string AUTO_FORMATION_TYPE_KEY = "AUTO_FORMATION_TYPE_KEY";

            /// <summary>
            /// The keys are the values of AutoFormationType written as numbers: StartingMember is 1
            /// and finds "AUTO_FORMATION_STARTING_MEMBER". The compiler does not tie the two
            /// together, so reordering the enum would mix up the texts.
            /// </summary>
            public static readonly IReadOnlyDictionary<int, string> AutoTypeTextDictionary = new Dictionary<int, string>
            {
                [0] = "AUTO_FORMATION_ALL",
                [1] = "AUTO_FORMATION_STARTING_MEMBER",
                [2] = "AUTO_FORMATION_BENCH_MEMBER",
            };

            /// <summary>The colours for a status that would fall, stay or rise, in the order of the comparison dialog.</summary>
            public static readonly IReadOnlyList<string> StatusComparisonColorCode = ["#F53F80", "#002864", "#0061FF"];
        }

        public static class Deck
        {
            public const string DEFAULT_DECK_NAME = "チーム";
            public const int DECK_MAX_NUM = 5;
            public const int DECK_MEMBERS_MAX = 5;
            public const float PHYSICAL_CORRECTION = 0.9f;
            public const float MENTAL_CORRECTION = 0.6f;
            public const float STARTER_CORRECTION = 1;
            public const float BENCH_CORRECTION = 0.3f;
        }

        public static class CardBoard
        {
            public const string ParamGetSkill = "GetSkill";
            public const string ParamSkillLevelUp = "SkillLevelUp";
            public const string ParamAbilityUp = "AbilityUp";
            public const string ParamAwaken = "Awaken";

            /// <summary>
            /// Releasable is 0, so a status that was left unset reads as Releasable and not as
            /// Locked.
            /// </summary>
            public enum PanelStatus
            {
                Releasable,
                Locked,
                Released,
            }

            public enum ConditionType
            {
                None,
                CardLevel,
                CardBreakthrough,
                CardReliability,
            }

            /// <summary>
            /// The members from Start to CostumeGetA2D run from 1 to 7, and the status icons have
            /// explicit tens. A member without a number takes the one before it plus 1: after
            /// CostumeGetA2D it would be 8, after OffenseUp 11.
            /// </summary>
            public enum IconType
            {
                Start = 1,
                SkillGet,
                SkillEnhance,
                SkillEvolution,
                Awakening,
                CostumeGet,
                CostumeGetA2D,
                OffenseUp = 10,
                DefenseUp = 20,
                PhysicalUp = 30,
                MentalUp = 40,
            }

            /// <summary>
            /// The statuses come in another order than the STATUS_ constants of Card: 1 is
            /// StatusPhysical here but STATUS_DEFENSE there. Convert by name, not by number.
            /// </summary>
            public enum EffectType
            {
                StatusPhysical = 1,
                StatusMental,
                StatusOffense,
                StatusDefense,
                Awakening,
                CaptainSkillEnhance,
                NormalSkillEnhance,
                CaptainSkillEvolution,
                NormalSkillEvolution,
                CostumeSd,
                Costume3d,
                CostumeAnim2d,
            }

            /// <summary>
            /// Coarser than EffectType, with a single StatusUp for the four statuses. SkillGet to
            /// CostumeGetA2D have the numbers 2 to 7 as in IconType, but 1 is StatusUp here and
            /// Start there, so a cast between these two does not hold for every value.
            /// </summary>
            public enum EffectViewType
            {
                None,
                StatusUp,
                SkillGet,
                SkillEnhance,
                SkillEvolution,
                Awakening,
                CostumeGet,
                CostumeGetA2D,
            }
        }

        public static class Scout
        {
            /// <summary>
            /// None is the default of ScoutTopArgs and ScoutDrawArgs, so a screen can be opened
            /// without naming a tab.
            /// </summary>
            public enum TabType
            {
                None,
                Fp,
                Normal,
                Limited,
            }

            /// <summary>
            /// Tutorial has the explicit number 99, away from the run of 0 to 4, so the values
            /// cannot serve as indexes into a list of five or six entries.
            /// </summary>
            public enum GashaType
            {
                None,
                Card,
                Resource,
                StepUp,
                Box,
                Tutorial = 99,
            }

            public enum ButtonType
            {
                Red,
                Yellow,
            }

            public enum ConsumeType
            {
                None,
                Paid,
                Free,
                Fp,
                Ticket,
                Item,
            }

            /// <summary>
            /// Red is 2 here but 0 in ButtonType, so the two colours cannot be exchanged by number.
            /// </summary>
            public enum BalloonType
            {
                None,
                Navy,
                Red,
            }

            public enum AnimationType
            {
                DiffTabType,
                SameTabType,
            }

            /// <summary>The number of draws in a set.</summary>
            public const int SET_NUM = 10;

            /// <summary>The number of results in a row.</summary>
            public const int RESULT_HORIZONTAL_NUM = 5;

            public const int RARE_LOTTERY_WEIGHT = 10;
            public const int MAX_ITEM_WIDE_FRAME_NUM = 2;

            /// <summary>The delay in seconds if the setting SCOUT_RESULT_WAIT_ITEM_DIALOG_TIME is missing.</summary>
            public const float DEFAULT_RESULT_WAIT_ITEM_DIALOG_TIME = 2;
            public const float SCOUT_UI_DELAY_DURATION = 0.5f;
            public const string SCOUT_RESULT_ITEM_DIALOG_ACTIVE_KEY = "SCOUT_RESULT_ITEM_DIALOG_ACTIVE";
        }

        public static class TechniqueList
        {
            /// <summary>
            /// These numbers differ from the cut numbers in Cuts: 3 is Shoot here, but cut 3 is
            /// Save. Go through the table instead of casting.
            /// </summary>
            public enum CutSceneImageType
            {
                None,
                Dribble,
                Pass,
                Shoot,
                Save,
            }

            /// <summary>The prefix of the names of technique icons.</summary>
            public const string CUT_TYPE_COMMON = "battle_icon_";

            /// <summary>
            /// Joins each cut number with its image type, icon and text key. The four dictionaries
            /// below take their keys from the first or second column, so both must be free of
            /// duplicates. Cut 0 is present with null values, so looking it up succeeds and yields
            /// null, whereas a number without a row, such as 1, makes the indexer throw.
            /// </summary>
            static readonly (int Cut, CutSceneImageType Image, string? Icon, string? Text)[] Cuts =
            [
                (0, CutSceneImageType.None, null, null),
                (6, CutSceneImageType.Shoot, "shoot", "TECHNIQUE_LIST_SHOOT"),
                (5, CutSceneImageType.Dribble, "dribble", "TECHNIQUE_LIST_DRIBBLE"),
                (4, CutSceneImageType.Pass, "pass", "TECHNIQUE_LIST_PASS"),
                (3, CutSceneImageType.Save, "save", "TECHNIQUE_LIST_SAVE"),
            ];

            /// <summary>The icon for each kind of cut.</summary>
            public static readonly IReadOnlyDictionary<int, string?> CutTypeIconName = Cuts.ToDictionary(
                static row => row.Cut,
                static row => row.Icon
            );
            /// <summary>
            /// Despite the name, the values are text keys: cut 4 gives "TECHNIQUE_LIST_PASS".
            /// </summary>
            public static readonly IReadOnlyDictionary<int, string?> CutTypeJapaneseName = Cuts.ToDictionary(
                static row => row.Cut,
                static row => row.Text
            );

            /// <summary>
            /// Takes the image type where CutTypeIconName takes the cut number: Shoot and 6 both
            /// give "shoot". The names are stored without CUT_TYPE_COMMON; joined with it, this one
            /// becomes "battle_icon_shoot".
            /// </summary>
            public static readonly IReadOnlyDictionary<CutSceneImageType, string?> CutTypeIconNameSimple = Cuts.ToDictionary(
                static row => row.Image,
                static row => row.Icon
            );
            /// <summary>
            /// Holds the same text keys by image type; None gives null, so callers have to allow
            /// for a missing text.
            /// </summary>
            public static readonly IReadOnlyDictionary<CutSceneImageType, string?> CutTypeJapaneseNameSimple = Cuts.ToDictionary(
                static row => row.Image,
                static row => row.Text
            );
        }
    }
}
