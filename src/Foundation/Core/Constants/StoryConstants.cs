/*
 * Keeps the fixed numbers, resource paths, text formats and preference keys for stories, 2D
 * characters and cut scenes, grouped by screen. Most are const, so the compiler copies their
 * values into the code that uses them, and another assembly must be built again to see a change.
 * Little is calculated: CalcAnim2dRawImageAnchorY reads two rows of the character table at each
 * call, and GetOffset turns a pattern number into a two-digit suffix. A preference key joins the
 * code that writes a value to the code that reads it, so a changed string no longer finds what was
 * saved under the old one.
 */
namespace QV;

public static partial class QVConstants
{
    /// <summary>The story stage and its message window.</summary>
    public static class ADV
    {
        /// <summary>
        /// Starts at 1, so Casual is 4 and an unset value of 0 matches none of the names.
        /// </summary>
        public enum Anim2dCostumeType
        {
            School = 1,
            Uniform,
            Practice,
            Casual,
        }

        /// <summary>The layers on which 2D characters are drawn.</summary>
        public enum RenderTextureType
        {
            /// <summary>
            /// Counting starts at 0 here, so MAX is 7, the number of layers before it and the right
            /// length for an array with one entry per layer. A new layer belongs before MAX, and
            /// one put between others shifts the numbers of those after it.
            /// </summary>
            Anim2D,
            Speaker,
            FadeIn,
            FadeOut,
            Fade,
            FadeInSpeaker,
            FadeoutSpeaker,
            MAX,
        }

        /// <summary>In seconds.</summary>
        public const float TelopDefaultDuration = 12;
        public const float TelopMaskDuration = 0.25f;
        public const float DefaultAutoInterval = 1;
        public const float AutoModeWaitTime = 5;
        public const float StopMessageVoiceDuration = 0.25f;
        public const float TAP_SCREEN_DELAY_VALUE = 0.5f;
        public const float ADV_DEFAULT_AUTO_LIPSYNC_DURATION = 3;
        public const float ADV_DEFAULT_LIPSYNC_VALUE = 1;
        public const string ContinueTelopText = "To Be Continued";
        public const string EndTelopText = "End";
        public const string TelopWindow = "Templates/ADV/TelopWindow";
        /// <summary>
        /// Takes five arguments, 0 to 4, and puts the title on a second line; string.Format throws
        /// if fewer are passed. The form below takes only three and leaves out part and chapter.
        /// </summary>
        public const string AdvSkipDialogSummaryTitleText = "{0}第{1}部{2}章{3}話\n「{4}」";
        public const string AdvSkipDialogSummaryTitleOtherText = "{0} {1}話\n「{2}」";

        public const int CharacterAnim2DProfileHeight = 170;
        public const int DiffCharacterAnim2DeHeight = 150;
        public const float BENCH_CHARACTER_DEFAULT_POS_X = -1.1f;
        public const float BENCH_CHARACTER_DEFAULT_POS_Y = -2.2f;
        public const string Anim2DCharaControllerDefaultId = "Anim2D";
        /// <summary>
        /// The motion path below contains this same folder name, so both need the same two
        /// arguments in the same order and have to change together. The path ends in a slash, so a
        /// file name can follow directly.
        /// </summary>
        public const string Anim2DFilePath = "anim2d_{0}_{1}";
        public const string Anim2DCharacterMotionPath = "Anim2D/anim2d_{0}_{1}/motion/";
        public const string MOTION_ANIMATION_NAME = "mtn";
        public const string GLASSES_PARAMETER_NAME = "Paramglasses";

        /// <summary>The placeholder for the manager's name in scripts.</summary>
        public const string MassageUserName = "@ユーザー名";

        /// <summary>
        /// The same ids, as text, that SchoolIdPrologueStoryIds gives as numbers for schools 0 and
        /// 6: 1000001 + 0 and 1000001 + 6. PROLOGUE_ID in Other repeats the second as a number, so
        /// a new range must be entered in all of these places.
        /// </summary>
        public const string ProlougeFineId = "1000001";
        public const string ProlougeFineEndId = "1000007";
        public const string PrologueSoundPath = "PrologueAudioData/";

        /// <summary>The ids of the prologue's opening and of the stories that introduce the schools, by school.</summary>
        public static readonly IReadOnlyDictionary<int, int> SchoolIdPrologueStoryIds = Enumerable
            .Range(0, 7)
            .ToDictionary(static school => school, static school => 1000001 + school);

        public const float ComicIconRtPosX = 175;
        public const string ComicIconParticleDefaultInversionName = "Particle/ADV/manpu_04_feel_sad";
        public const string RubyParamDefaultId = "defaultRubyId";
        /// <summary>
        /// Only the beginning of a tag, up to the equals sign, so it matches whatever ruby text
        /// comes after it.
        /// </summary>
        public const string USE_RUBY_TEXT = "<r=";
        public const string AudioSoundCallbackStopTag = "stop";
        /// <summary>
        /// A format and not yet a key: the argument gives each school a key of its own, such as
        /// SCHOOL_INTRODUCTION_PLAYED_3 for 3.
        /// </summary>
        public const string SCHOOL_INTRODUCTION_PLAYED = "SCHOOL_INTRODUCTION_PLAYED_{0}";
        public const string ADV_AUTO_KEY = "advAutoKey";
        public const string ADV_VOICE_JUDGMENT_VALUE = "ADV_VOICE_JUDGMENT_VALUE";
        /// <summary>
        /// Not interchangeable with the command's word below. That word is also the end of this
        /// name, so a test for "contains MainCamera" would accept both.
        /// </summary>
        public const string ADV_MAIN_CAMERA = "AdvMainCamera";
        public const string CHECK_MAIN_CAMERA_COMMAND = "MainCamera";

        /// <summary>The tint of characters behind the speaker.</summary>
        public static Color GetAnim2DLayerColor() => Color.Parse("#999999FF");
    }

    public static partial class Story
    {
        /// <summary>The preference key for the episode that the story scene has to play.</summary>
        public const string PREV_STORY_ID = "PrevStoryId";
        public const string PREV_STORY_NEXT_ID = "PrevStoryNextId";
        public const string PREV_STORY_ADV_RESOURCES = "PrevStoryAdvResources";
        public const string PREV_STORY_RELEASE_POINT = "PrevStoryReleasePoint";
        public const string PREV_STORY_USER_POINT = "PrevStoryUserPoint";
        public const string PREV_STORY_SUMMARY = "PrevStorySummary";
        public const string PREV_STORY_TITLE = "PrevStoryTitle";
        /// <summary>
        /// The string, not the constant's name, decides where a value is stored: the two ids are
        /// under PrevStoryCaraId_1 and PrevStoryCaraId_2.
        /// </summary>
        public const string PREV_STORY_CHARA_ID_1 = "PrevStoryCaraId_1";
        public const string PREV_STORY_CHARA_ID_2 = "PrevStoryCaraId_2";
        public const string PREV_STORY_MODE = "PrevStoryMode";
        public const string IS_ADV_VOICE_PLAY = "isAdvVoicePlay";

        /// <summary>The preference key for the last choice of a story screen. Each kind of story has more of them.</summary>
        public const string ROUTE_STORY_ALBUM_SCHOOL_ID = "RouteStoryAlbumSchoolId";
        public const string TABSELECT_STORYTOP = "TABSELECT_STORYTOP";

        /// <summary>
        /// Alpha runs from 0 to 1, so this draws an arrow half transparent and the next value draws
        /// it opaque.
        /// </summary>
        public const float ArrowImgHalfAlpha = 0.5f;
        public const float ArrowImgViewAlpha = 1;
        public const int ScrollArrowViewNum = 7;
        public const int FirstPartNumber = 1;
        public const int MinimapCharaNum = 10;
        public const int StoryReleaseItemNum = 1;
        public const int TestEventNum = 2;
        public const string AdvMinimapPath = "Templates/Adv/Minimap/AdvMinimap";
        public const string PlayStoryAnimationTrigger = "StoryAnimation";
        public const string PlayRightArrowButton = "RightArrowButton";
        public const string PlayLeftArrowButton = "LeftArrowButton";
        public const string StoryTopRewardDescription = "STORY_SCHOOL_POINT_REWARD_TITLE";

        /// <summary>The common setting with the cue sheet for school episodes without voices.</summary>
        public const string STORY_SCHOOL_NOT_VOICE = "STORY_SCHOOL_NOT_VOICE";

        public static partial class School
        {
            /// <summary>
            /// Chapter is 0 and therefore also the value of a field of this type that was never
            /// set. The numbers follow from the order, so a new member in front would change what a
            /// stored number means.
            /// </summary>
            public enum ESchoolSceneType
            {
                Chapter,
                Section,
            }

            /// <summary>
            /// The argument is the number of points needed: 300 gives "ストーリーPt :300Ptで解放", unlocked
            /// at 300 story points. ReleaseEventPointText is the counterpart for event points.
            /// </summary>
            public const string SchoolSectionReleaseText = "ストーリーPt :{0}Ptで解放";
            public const string ItemCountFormat = "× {0}";
            public const string ROUTE_STORY_SCHOOL_ID = "RouteStorySchoolId";
            public const string ROUTE_STORY_SCHOOL_TYPE = "RouteStorySchoolType";
            public const string ROUTE_STORY_SCHOOL_PART = "RouteStorySchoolPart";
            public const string ROUTE_STORY_SCHOOL_CHAPTER = "RouteStorySchoolChapter";
        }

        public static class Card
        {
            public enum ECardSceneType
            {
                CharacterSelect,
                Section,
            }

            public const string ROUTE_STORY_CARD_SCHOOL_ID = "RouteStoryCardSchoolId";
            public const string ROUTE_STORY_CARD_SCENE_TYPE = "RouteStoryCardSceneType";
            public const string ROUTE_STORY_CARD_CHARACTER_ID = "RouteStoryCardCharacterId";
            public const string ROUTE_STORY_CARD_RARITY = "RouteStoryCardRarity";
            public const string DETAIL_SELECT_CARD_ID = "DetailSelectCardId";
        }

        public static class Cross
        {
            /// <summary>
            /// Has three steps where the other kinds of story have two, because two characters are
            /// chosen before the sections appear. Section is therefore 2 here but 1 in the other
            /// scene type enums, and a number saved for one kind must not be read as another.
            /// </summary>
            public enum ECrossSceneType
            {
                FirstCharacter,
                SecondCharacter,
                Section,
            }

            public const string TABSELECT_STORYCROSS = "TABSELECT_STORYCROSS";
            public const string ROUTE_STORY_CROSS_SCHOOL_ID = "RouteStoryCrossSchoolId";
            public const string ROUTE_STORY_CROSS_SCENE_TYPE = "RouteStoryCrossSceneType";
            public const string ROUTE_STORY_CROSS_FIRST_CHARACTER_ID = "RouteStoryCrossFirstCharacterId";
            public const string ROUTE_STORY_CROSS_SECOND_CHARACTER_ID = "RouteStoryCrossSecondCharacterId";
        }

        public static partial class Event
        {
            public enum EEventSceneType
            {
                Chapter,
                Section,
            }

            public const string ReleaseEventPointText = "イベントPt:{0}Ptで解放";
            public const string ROUTE_STORY_EVENT_SCENE_TYPE = "RouteStoryEventSceneType";
            public const string ROUTE_STORY_EVENT_PART = "RouteStoryEventPart";
            public const string ROUTE_STORY_EVENT_CHAPTER = "RouteStoryEventChapter";
            public const string ROUTE_STORY_EVENT_ID = "RouteStoryEventId";
        }

        public static class Other
        {
            public enum EOtherSceneType
            {
                Chapter,
                Section,
            }

            /// <summary>The last episode of the prologue.</summary>
            public const int PROLOGUE_ID = 1000007;

            /// <summary>The series that contains the prologue.</summary>
            public const int PROLOGUE_OTHER_ID = 1;

            public const string ROUTE_STORY_OTHER_SCENE_TYPE = "RouteStoryOtherSceneType";
            public const string ROUTE_STORY_OTHER_PART = "RouteStoryOtherPart";
            public const string ROUTE_STORY_OTHER_CHAPTER = "RouteStoryOtherChapter";
            public const string ROUTE_STORY_OTHER_ID = "RouteStoryOtherId";
        }

        public static class Filter
        {
            public enum StoryFilterType
            {
                Character,
                School,
            }

            /// <summary>The preference keys of the screens' filters.</summary>
            public static readonly IReadOnlyDictionary<string, string> StoryPassChatFilterTypeKeyDic = new Dictionary<string, string>
            {
                ["StoryPassChat"] = "StoryPassChatFilterKey",
            };
        }

        public static partial class PassChat
        {
            public const int PASSCHAT_DOT_NUM = 10;
            public const int PASSCHAT_SECTION_DOT_NUM = 4;
            public const int RELEASE_DIALOG_ICON_NUM = 7;
            public const string STORY_PASSCHAT_READ_STATUS_KEY = "STORY_PASSCHAT_READ_STATUS_KEY";
        }
    }

    /// <summary>2D characters on menu screens.</summary>
    public static class Anim2D
    {
        /// <summary>The doctor, who has a long name.</summary>
        public const int KUZE = 28;

        /// <summary>The secretary, who guides the player.</summary>
        public const int CHINAMI = 30;

        /// <summary>Further characters who are not players.</summary>
        public static readonly IReadOnlyList<int> GUEST_IDS = [31, 32, 33, 34, 35];

        /// <summary>The kinds of costumes in the developers' viewer.</summary>
        public enum DebugCostumeType
        {
            /// <summary>
            /// Counts on from 100, so the digits in UnSettledName104 to UnSettledName107 equal
            /// their values. A member inserted before them would break that. Birthday sets its own
            /// number, which leaves 108 to 499 free.
            /// </summary>
            Festival = 100,
            Vacation,
            AmusementPack,
            NewYear,
            UnSettledName104,
            UnSettledName105,
            UnSettledName106,
            UnSettledName107,
            Birthday = 500,
        }

        public const string FACE_NOMARL = "normal";
        public const string FACE_IDLE = "idle";
        public const string PLAY_ANIMATION_SURPRISED = "surprised";
        public const string PARAM_HAT = "Paramhat";
        public const string OUTGAME_LIVE_LIPSYNC_VALUE_KEY = "OUTGAME_LIVE_LIPSYNC_VALUE_KEY";
        public const float OUTGAME_TAP_DELAY_DURATION = 1;
        public const float OUTGAME_LIPSYNC_VALUE = 5;
    }

    /// <summary>
    /// Moves taller characters down and shorter ones up. With a reference height of 170, a
    /// character of 180 and an anchor of 20, the result is (170 - 180) * 5 + 20 = -30; a character
    /// of 160 gets 70. The reference character keeps the anchor, as the difference is 0. If either
    /// id is missing from the character table, the anchor also comes back unchanged, so an unknown
    /// character is still placed.
    /// </summary>
    public static class Anim2dHeight
    {
        /// <summary>The character for whom the positions on the screens are defined.</summary>
        public const int BASE_ANIM2D_CHARA_ID = 1;
        /// <summary>
        /// Turns a difference in height into a distance on the screen. A larger value spreads tall
        /// and short characters further apart.
        /// </summary>
        const float UnitsPerCentimetre = 5;

        /// <summary>The position at which a character's eyes are at the right height for his size.</summary>
        /// <param name="anchor">The position of the reference character.</param>
        public static float CalcAnim2dRawImageAnchorY(float anchor, int charaId) =>
            Master.CharacterMasterTable.FindById(BASE_ANIM2D_CHARA_ID) is { } reference
            && Master.CharacterMasterTable.FindById(charaId) is { } character
                ? (reference.Height - character.Height) * UnitsPerCentimetre + anchor
                : anchor;
    }

    /// <summary>The names of the places for characters in cut scenes.</summary>
    public static class CutBind
    {
        /// <summary>
        /// The short names are also the beginnings of longer ones: offset_chara0 starts
        /// offset_chara01 too. They have to be compared as whole names, since a search by prefix
        /// would find several places.
        /// </summary>
        public const string ACTION_ASSIST_CHARA_OFFSET = "offset_chara0";
        public const string BLOCK_ASSIST_CHARA_OFFSET = "offset_chara1";
        public const string MAIN_GOLEIRO_OFFSET = "offset_chara21";
        public const string BLOCK_GOLEIRO_OFFSET = "offset_chara31";
        public const string ACTION_MAIN_STREAM = "offset_chara01";
        public const string BLOCK_MAIN_STREAM = "offset_chara11";
        public const int MAIN_INDEX = 1;
    }

    /// <summary>
    /// Builds names of places from a prefix and digits, where the first digit is the side, 0 for
    /// attack and 1 for defence, and the second is the player. GetOffset returns those two digits:
    /// 3 to 7 give "01" to "05" by subtracting 2, and 8 to 12 give "11" to "15" by subtracting 7.
    /// Pattern 2 gives "02", the same as 4. Numbers outside 2 to 12, such as 0, 1 or 13, fall back
    /// to "01".
    /// </summary>
    public static class CutPlayer
    {
        /// <summary>
        /// Written after MAIN_CHARA_OFFSET this gives offset_chara01, the same name as
        /// ACTION_MAIN_STREAM; SUB_INDEX gives offset_chara02.
        /// </summary>
        public const int MAIN_INDEX = 1;
        public const int SUB_INDEX = 2;
        public const string MAIN_CHARA_OFFSET = "offset_chara0";
        public const string BLOCK_CHARA_OFFSET = "offset_chara1";
        /// <summary>
        /// Has no side digit, unlike the two prefixes above, so it fits the two digits from
        /// GetOffset: "15" makes offset_chara15. Putting them after MAIN_CHARA_OFFSET would give
        /// one digit too many.
        /// </summary>
        public const string CHARA_OFFSET = "offset_chara";

        /// <summary>The place of the speaker in a cut: the second player of the attack, one of its five, or one of the defence's five.</summary>
        public static string GetOffset(int pattern) =>
            pattern switch
            {
                2 => "02",
                >= 3 and <= 7 => $"0{pattern - 2}",
                >= 8 and <= 12 => $"1{pattern - 7}",
                _ => "01",
            };
    }
}
