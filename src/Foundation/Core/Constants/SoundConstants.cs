/*
 * Names the cue sheets and cues for sound effects (Se) and short tunes (Me), grouped by the
 * feature that plays them. A sound is found by its sheet together with its cue, so the constants
 * of a group belong together and a cue should be used with the sheet of its own group. The strings
 * must match the names in the sound data exactly, which the compiler cannot check.
 */
namespace QV;

public static partial class QVConstants
{
    /// <summary>Cue sheets of sound effects, and the cues in them.</summary>
    public static class Se
    {
        public static class System
        {
            /// <summary>
            /// Given without a file extension or folder, so code that opens the file has to supply
            /// them.
            /// </summary>
            public const string ACF_FILE_NAME = "Project_QV";
            public const string CUESHEET = "Se_System";
        }

        public static class SpecialSkillCueInfo
        {
            public const string SKILL_COMMON_CUESHEET = "Se_DecidingSkill_Common";
            public const string SPECIAL_SKILL_CUESHEET = "Se_DecidingSkill_Chara";
            /// <summary>
            /// This cue name is general and does not repeat the name of its sheet, unlike the cues
            /// of a match. It identifies a sound only in combination with a sheet.
            /// </summary>
            public const string SPECIAL_SKILL_CUENAME = "DecidingSkill";
        }

        public static class Practice
        {
            /// <summary>
            /// This group lists cues but no sheet constant, in contrast to the match, story and
            /// scout groups.
            /// </summary>
            public const string BALL_HIT_HARD = "Se_Practice_Ball_Hit_Hard";
            public const string BALL_HIT_LIGHT = "Se_Practice_Ball_Hit_Light";
            public const string BALL_HIT_NORMAL = "Se_Practice_Ball_Hit_Normal";
            public const string BALL_BOUNCE_NORMAL = "Se_Practice_Ball_Bounce_Normal";
            public const string BALL_GOAL = "Se_Practice_Ball_Goal";
            public const string FOOT_STEP_INDOOR = "Se_Practice_FootStep_Indoor";
        }

        public static class Match
        {
            public const string SE_UI_MATCH_CUESHEET = "Se_UI_Match";
            public const string SE_UI_MATCH_CUTIN_DECIDINGSKILL = "Se_UI_Match_CutIn_DecidingSkill";
            public const string SE_UI_MATCH_LINE = "Se_UI_Match_Line";
            public const string SE_UI_MATCH_TENSION_ENDSUPPORT = "Se_UI_Match_Tension_EndSupport";
            /// <summary>
            /// Also the beginning of the two names below, which add "_Select" and "_Confirm". The
            /// three are separate cues, so look them up by the full name.
            /// </summary>
            public const string SE_UI_MATCH_SUPPORT_PLAYER_SELECTION = "Se_UI_Match_SupportPlayerSelection";
            public const string SE_UI_MATCH_SUPPORT_PLAYER_SELECTION_SELECT = "Se_UI_Match_SupportPlayerSelection_Select";
            public const string SE_UI_MATCH_SUPPORT_PLAYER_SELECTION_CONFIRM = "Se_UI_Match_SupportPlayerSelection_Confirm";
        }

        public static class Story
        {
            public const string SE_UI_ADV_CUESHEET = "Se_UI_Adv";
            public const string SE_UI_ADV_TITLE_PRODUCTION = "Se_UI_Adv_TitleProduction";
        }

        public static class CardEnhance
        {
            /// <summary>
            /// The strings say "VoluntaryPractice" where the class says CardEnhance. Search for
            /// both words when tracing these sounds, and do not look for them under Practice.
            /// </summary>
            public const string SE_UI_VOLUNTARY_PRACTICE_CUESHEET = "Se_UI_VoluntaryPractice";
            public const string SE_UI_VOLUNTARY_PRACTICE_CARD_LEVEL_UP = "Se_UI_VoluntaryPractice_CardLevelUp";
        }

        public static class Gasha
        {
            /// <summary>
            /// The constant has "UI" in its name, but the value is plain "Se_Gasha", without the
            /// "UI" found in the match and story sheets.
            /// </summary>
            public const string SE_UI_GASHA_SHEET = "Se_Gasha";
            public const string SE_GASHA_CHEERS_BEFORE_TAP = "Se_Gasha_Cheers_BeforeTap";
            public const string SE_GASHA_CHEERS_AFTER_TAP = "Se_Gasha_Cheers_AfterTap";
            public const string SE_GASHA_FOOTSTEP_SIDE_VIEW = "Se_Gasha_FootStep_SideView";
            public const string SE_GASHA_FOOTSTEP_FRONT_VIEW = "Se_Gasha_FootStep_FrontView";
            /// <summary>
            /// The hyphen and the small "kun" are part of the cue name. They cannot be derived from
            /// the constant, so copy the string as it stands.
            /// </summary>
            public const string SE_GASHA_POMBO_KUN_BOUNCE = "Se_Gasha_Pombo-kun_Bounce";
            public const string SE_GASHA_POMBO_KUN_RUN = "Se_Gasha_Pombo-kun_Run";
            public const string SE_GASHA_CHARA_APPEARANCE = "Se_Gasha_CharaAppearance";
            public const string SE_GASHA_CHARA_COMMENT = "Se_Gasha_CharaComment";
            public const string SE_GASHA_CHARA_NAME_INSERT = "Se_Gasha_CharaNameInsert";
            public const string SE_GASHA_STAR_PARTICLE = "Se_Gasha_StarParticle";
            /// <summary>
            /// A cue of its own beside the general star particle sound; the caller has to choose
            /// between the two.
            /// </summary>
            public const string SE_GASHA_STAR_PARTICLE_RARE4 = "Se_Gasha_StarParticle_Rare4";
            public const string SE_GASHA_RESULTTRANSITION = "Se_Gasha_ResultTransition";
        }
    }

    /// <summary>Short tunes. Sheet and cue have the same name.</summary>
    public static class Me
    {
        public static class Practice
        {
            /// <summary>
            /// One constant serves as both sheet and cue here, so pass it for both. Renaming just
            /// one of them in the sound data would break this.
            /// </summary>
            public const string ME_PRACTICE_DANCE = "Me_Practice_Dance";
            public const string ME_PRACTICE_KARAOKE = "Me_Practice_Karaoke";
            /// <summary>
            /// Mixes underscores between the parts with hyphens inside the last one, and both must
            /// be kept.
            /// </summary>
            public const string ME_PRACTICE_WHAC_A_MOLE = "Me_Practice_Whac-A-Mole";
        }
    }
}
