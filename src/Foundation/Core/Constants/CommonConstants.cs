using QV.Contracts;

namespace QV;

/// <summary>
/// The constants of the game, grouped by screen or topic. Keys of texts and settings are not listed here; they are written where they are
/// used.
/// </summary>
public static partial class QVConstants
{
    public static partial class App
    {
        public static partial class Common
        {
            public const string UUID_KEY = "UUID";

            /// <summary>The guide who speaks in common dialogs.</summary>
            public const int A2D_ORLIN_CHARA_ID = 30;
            public const int A2D_ORLIN_COSTUME_ID = 1;

            /// <summary>The price for filling a stamina if the settings lack it.</summary>
            public const int DEFAULT_RECOVERY_CONSUME_MEDAL_NUM = 20;

            public const long KB = 1024;
            public const long MB = KB * KB;

            /// <summary>The size in bytes from which the player has to confirm a download.</summary>
            public const long DOWNLOAD_CONFIRM_SIZE = MB;

            /// <summary>The text for a time that was never set.</summary>
            public const string UNIX_EPOCH_TEXT = "1970-01-01 09:00:00";

            public const int TEST_DUMMY_ITEM = 4300001;

            /// <summary>Keeps the screen saver off while the player only watches.</summary>
            public static void SetSleepTimeoutNeverSleep() => ScreenSaver.Instance.Allow(false);

            public static void SetSleepTimeoutSystemSetting() => ScreenSaver.Instance.Allow(true);

            public static float GetDownloadSizeMB(long bytes) => (float)Math.Round((double)bytes / MB, 2, MidpointRounding.AwayFromZero);
        }

        public static class User
        {
            /// <summary>The rank at which players are asked for a review.</summary>
            public const int SHOW_REVIEW_USER_RANK = 5;
        }

        public static class Se
        {
            public enum SystemSeType
            {
                None,
                ButtonDecision,
                PasswordChat,
                Silent,
                ScreenTransition,
            }

            public static readonly IReadOnlyDictionary<SystemSeType, string> SeCueSeetDictionary = new Dictionary<SystemSeType, string>
            {
                [SystemSeType.ButtonDecision] = "Se_System_Button_Decision",
                [SystemSeType.PasswordChat] = "Se_System_PasswordChat",
                [SystemSeType.Silent] = "Se_System_Silent",
                [SystemSeType.ScreenTransition] = "Se_System_ScreenTransition",
            };
        }

        /// <summary>The names of the dialogs that every screen may open.</summary>
        public static class CommonDialog
        {
            public const string DIALOG = "CommonDialogIncluded";
            public const string DIALOG_M = "CommonDialogIncluded_M";
            public const string DIALOG_SECOND = "CommonDialogIncluded_2nd";
        }

        /// <summary>The preference keys for the filters of character lists.</summary>
        public static class FilterDialog
        {
            public const string HOME_CHARACTER_DATA_FILTER_KEY = "character_filter_data_save_key";
            public const string GALLERY_MUSIC_CHARACTER_DATA_FILTER_KEY = "gallery_music_character_filter_data_save_key";
        }

        public static class Setting
        {
            public const string BGM_VOLUME_KEY = "BgmVolume";
            public const string SE_VOLUME_KEY = "SeVolume";
            public const string VOICE_VOLUME_KEY = "VoiceVolume";
            public const float DEFAULT_VOLUME = 0.5f;

            /// <summary>The real volume of each kind of sound at a full slider.</summary>
            public const float BGM_CORRECTION_VALUE = 0.25f;
            public const float SE_CORRECTION_VALUE = 0.5f;
            public const float VOICE_CORRECTION_VALUE = 0.5f;
        }

        /// <summary>The texts for a full disk. They are needed before any table of texts is loaded.</summary>
        public static class File
        {
            public const int HR_ERROR_HANDLE_DISK_FULL = -2147024857;
            public const int HR_ERROR_DISK_FULL = -2147024784;

            public static bool IsStorageFull(Exception fault) => SafeFile.IsStorageFull(fault);

            /// <summary>The error code for a read-only disk on Linux and macOS.</summary>
            const int ReadOnlyStorage = 30;

            public static bool IsNotWritable(Exception fault) =>
                fault is UnauthorizedAccessException or IOException { HResult: ReadOnlyStorage };

            public const string CONFIRM = "確認";
            public const string CAPACITY_SHORTAGE = "本体の空き容量が不足しています。\n不要なデータを削除してください。";
        }

        public static class Tutorial
        {
            public const int PRACTICE_TUTORIAL_COURSE_ID = PracticeRules.TutorialCourse;
            public const int PRACTICE_TUTORIAL_MENU_ID_1 = 901;
            public const int PRACTICE_TUTORIAL_MENU_ID_2 = 902;

            /// <summary>The prefix of the preference keys that remember which scenes have shown their help.</summary>
            public const string TUTORIAL_FIRST_OPEN_KEY = "TUTORIAL_FIRST_OPEN_";
        }

        /// <summary>The voice that says the game's name on the title screen.</summary>
        public static class TitleCall
        {
            public const string PREFS_KEY_TITLE_CALL = "title_call_character_id";
            public const string VOICE_FORMAT = "Voice_CompanyLogo_Chara{0:D4}";
            public const int DEFAULT_CHARACTER_ID = 1;

            public static string CreateVoiceId(int characterId) => $"Voice_CompanyLogo_Chara{characterId:D4}";
        }

        public static class AssetBundle
        {
            public const string DownloadContentTemplatePath = "Templates/Title/AdditionalDownload";

            /// <summary>The assets that the start of the program and the title screen need.</summary>
            public static readonly IReadOnlyList<string> InitialLoadAssets =
            [
                "Project_QV",
                "Se_System",
                "Bgm_TitleTop.acb",
                "Bgm_TitleTop.awb",
            ];

            /// <summary>Assets that are not part of the full download.</summary>
            public static readonly IReadOnlyList<string> IgnoreDounloadAssets =
            [
                .. Schools.All.Select(static school => school.Code + "01"),
                "PR01",
            ];

            /// <summary>The groups of assets that loading screens download in advance.</summary>
            public enum EPreloadCategory
            {
                Tutorial,
                Prologue,
                Tips,
                Title,
                Match,
                Practice,
                Anim2D,
                Adv,
                Card,
                CardS,
                CardM,
                CardL,
                CardFrame,
                Scout,
                Still,
                StillA,
                StillB,
                Icon,
                ItemIconThumb,
                Image,
                CardBoard,
                Character,
                CharacterList,
                CharacterBoard,
                Story,
                BusinessCard,
                LoginBonus,
                Skeleton,
                Option,
                Gallery,
                GalleryMovie,
                GalleryPhoto,
                PassChat,
                Event,
                EventLogo,
                EventBackground,
                Common,
                Banner,
                GalleryMusic,
                Model,
                MAX,
            }
        }

        public static class Skill
        {
            public enum SkillType
            {
                CAPTAIN,
                NORMAL,
                SPECIAL,
            }

            public const string lvTextTmp = "<size=18>Lv.</size><size=22>{0}</size>";
        }

        public static class LogGallery
        {
            public enum GalleryType
            {
                Music = 2,
                StoryPhoto,
                CardAlbumBigCard,
                CardDetailBigCard,
            }
        }
    }
}
