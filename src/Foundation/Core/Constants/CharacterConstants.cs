/*
 * Holds fixed values for schools, characters and the profile, favourite and rank reward screens,
 * as nested classes of the partial class QVConstants. Nearly everything is a compile-time
 * constant; only the static lists of Chara are built at run time, no later than the first read of
 * one of them. The label and button lists are tied to their enums by position alone, so an enum
 * value cast to int is the index of its text key.
 */
namespace QV;

public static partial class QVConstants
{
    public static partial class App
    {
        public static class School
        {
            /// <summary>
            /// Numbering starts at 1 and ends with Suzaku = 5, so 0, the value of an unset field,
            /// names no school.
            /// </summary>
            public enum Type
            {
                Nagihama = 1,
                Shirakaba,
                Tekkyo,
                Hoshimi,
                Suzaku,
            }
        }

        /// <summary>
        /// SCHOOL_NAMES is filled with ToDictionary, which throws on a repeated id. In a static
        /// initialiser that makes the other static lists here unusable too, so ids in Schools.All
        /// must be unique.
        /// </summary>
        public static class Chara
        {
            /// <summary>
            /// Runs from Pivo = 1 to Goleiro = 4; subtract 1 before using a value as a list index.
            /// </summary>
            public enum PositionType
            {
                Pivo = 1,
                Ala,
                Fixo,
                Goleiro,
            }

            public enum YearType
            {
                Sophomore = 1,
                Junior,
                Senior,
            }

            /// <summary>
            /// The order must match CHARA_DETAIL_TEXT_KEY, twelve entries each. SchoolYear is 1 and
            /// so picks CHARA_DETAIL_TEXT_AGE; a value inserted in only one of the two shifts every
            /// later label.
            /// </summary>
            public enum ProfileItemType
            {
                VoiceActor,
                SchoolYear,
                UniformNumber,
                Height,
                BodyWeight,
                Birthday,
                Constellation,
                BloodType,
                FavoriteThings,
                HateThings,
                Hobby,
                GoodAtThings,
            }

            /// <summary>
            /// The order must match CHARA_DETAIL_BUTTON_KEY: Tech is 4 and picks
            /// CHARA_DETAIL_BUTTON_TECHNIC.
            /// </summary>
            public enum ProfileButtonType
            {
                Album,
                Cross,
                Uniform,
                Voice,
                Tech,
                Board,
                Anim2d,
            }

            /// <summary>
            /// Don't cast a ProfileButtonType to this. None takes 0 here, and Tech and Anim2d have
            /// no counterpart, so button Voice = 3 would become UniformChange; map the values by
            /// name.
            /// </summary>
            public enum CharacterProfileNextSceneType
            {
                None,
                Album,
                CrossStory,
                UniformChange,
                Voice,
                Board,
            }

            /// <summary>The labels of the profile, by <see cref="ProfileItemType"/>.</summary>
            public static readonly IReadOnlyList<string> CHARA_DETAIL_TEXT_KEY =
            [
                "CHARA_DETAIL_TEXT_CV",
                "CHARA_DETAIL_TEXT_AGE",
                "CHARA_DETAIL_TEXT_NUMBER",
                "CHARA_DETAIL_TEXT_HEIGHT",
                "CHARA_DETAIL_TEXT_WEIGHT",
                "CHARA_DETAIL_TEXT_BIRTHDAY",
                "CHARA_DETAIL_TEXT_SIGN",
                "CHARA_DETAIL_TEXT_BLOOD",
                "CHARA_DETAIL_TEXT_LIKE",
                "CHARA_DETAIL_TEXT_HATE",
                "CHARA_DETAIL_TEXT_HOBBY",
                "CHARA_DETAIL_TEXT_SPECIAL",
            ];

            /// <summary>The buttons of the profile, by <see cref="ProfileButtonType"/>.</summary>
            public static readonly IReadOnlyList<string> CHARA_DETAIL_BUTTON_KEY =
            [
                "CHARA_DETAIL_BUTTON_ALBUM",
                "CHARA_DETAIL_BUTTON_CROSS",
                "CHARA_DETAIL_BUTTON_UNIFORM",
                "CHARA_DETAIL_BUTTON_VOICE",
                "CHARA_DETAIL_BUTTON_TECHNIC",
                "CHARA_DETAIL_BUTTON_BOARD",
                "CHARA_DETAIL_BUTTON_ANIM2D",
            ];

            /// <summary>The name of each school in asset paths.</summary>
            public static readonly IReadOnlyDictionary<int, string> SCHOOL_NAMES = Schools.All.ToDictionary(
                static school => school.Id,
                static school => school.Key
            );
        }

        public static class Profile
        {
            public enum ProfileLayoutType
            {
                Right,
                Top,
                Bottom,
                Left,
            }

            /// <summary>The title key of a part of the profile screen. These parts have their own titles in the back bar.</summary>
            public const string PROFILE_EDIT_SCENE_TEXT_KEY = "ProfileEdit";
            public const string DESIGN_EDIT_SCENE_TEXT_KEY = "DesignEdit";
            public const int PROFILE_POSITION_Y = 10;
            /// <summary>
            /// Both size pairs keep about the same ratio, 960 / 540 = 1.778 and 505 / 284 = 1.778.
            /// Change width and height together, or the picture is distorted.
            /// </summary>
            public const int PROFILE_DEFAULT_SCALE_X = 960;
            public const int PROFILE_DEFAULT_SCALE_Y = 540;
            public const int PROFILE_SCALE_X = 505;
            public const int PROFILE_SCALE_Y = 284;
            public const string PROFILE_NAME_EDIT_KEY = "FIRST_NAME_EDIT";
            public const string PROFILE_MESSAGE_EDIT_KEY = "FIRST_MESSAGE_KEY";
            public const string M_TEXT_KEY_SNS_NONE = "HASHTAG_NORMAL";
            /// <summary>
            /// Needs string.Format to fill {0} before it is a usable key; HASHTAG_NORMAL above has
            /// no placeholder.
            /// </summary>
            public const string M_TEXT_KEY_SNS_CHARA = "HASHTAG_CHARA_{0}";
            public const string M_TEXT_KEY_MESSAGE_EMPTY_TITLE = "M_TEXT_KEY_MESSAGE_EMPTY";
            public const string KEY_SELECT_FAVORITE_CHARA = "SELECT_VOICE";
        }

        public static class FavoriteSetting
        {
            public const float FIRST_POSITION = -551;
            public const int CONTENT_SIZE = 182;
            public const int VIEW_CHARACTER_NUM = 6;
        }

        public static class PlayerRankReward
        {
            /// <summary>
            /// The sizes are related: 136.5 + 81.5 (SPACING) = 218, which equals IMAGE_SIZE.
            /// Nothing enforces this, so check the others when changing one.
            /// </summary>
            public const float CONTENT_SIZE = 136.5f;
            public const float CONTENT_SPACE = 76;
            public const float CONTENT_HEIGHT = 390;
            public const float FIRST_POSITION = -473;
            public const float IMAGE_SIZE = 218;
            public const float SPACING = 81.5f;
            public const int VIEW_CONTENT_NUM = 6;
        }
    }
}
