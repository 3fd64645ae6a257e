/*
 * Gathers the names of scenes as constants, so that code which opens or compares scenes shares one
 * spelling. Each value must equal the scene's real name letter for letter; the compiler cannot
 * check this, and a mismatch shows up at run time. Renaming a scene therefore means changing its
 * string here as well. Being constants, the names can serve as case labels in a switch. The list
 * does not cover every scene name: the locker room's is kept in QVConstants.Practice.
 */
namespace QV;

/// <summary>The names of the game's scenes.</summary>
public static class SceneConstants
{
    // Boot, title and system
    public const string SPLASH = "Splash";
    public const string ENTRY_POINT = "EntryPoint";
    public const string TITLE = "Title";
    /// <summary>
    /// Begins with the whole of TITLE, so a prefix test for "Title" would match this scene too.
    /// </summary>
    public const string TITLE_TEST = "TitleTest";
    public const string OPENING_MOVIE = "OpeningMovie";
    public const string PROLOGUE_LOADING = "PrologueLoading";
    public const string SCHOOL_SELECT = "SchoolSelect";
    /// <summary>
    /// The leading capitals stay together in the constant as in the value, so the name cannot be
    /// worked out by turning underscores into capitals: that would give "QvsystemManager".
    /// </summary>
    public const string QVSYSTEM_MANAGER = "QVSystemManager";
    public const string MAINTENANCE = "Maintenance";
    /// <summary>
    /// A scene of its own beside MAINTENANCE. A check against one of the two strings does not cover
    /// the other.
    /// </summary>
    public const string TEMPORARY_MAINTENANCE = "TemporaryMaintenance";

    // Loading
    public const string LONG_LOADING = "LongLoading";
    /// <summary>
    /// Three loading scenes exist side by side, so code that asks whether a loading scene is open
    /// has to compare with all three.
    /// </summary>
    public const string SHORT_LOADING = "ShortLoading";
    public const string TIPS_LOADING = "TipsLoading";

    // Home and rewards
    public const string HOME = "Home";
    public const string HOME_LOGIN_BONUS = "HomeLoginBonus";
    /// <summary>
    /// Not a variant under the Home prefix: the login bonus is split over two scenes, and this one
    /// shares just its ending with HOME_LOGIN_BONUS.
    /// </summary>
    public const string PROFILE_LOGIN_BONUS = "ProfileLoginBonus";
    public const string MISSION = "Mission";
    public const string BEGINNER_MISSION = "BeginnerMission";
    public const string PRESENT_BOX = "PresentBox";
    public const string NEWS = "News";

    // Cards and decks
    public const string CARD_LIST = "CardList";
    public const string CARD_ALBUM_LIST = "CardAlbumList";
    public const string CARD_DECK = "CardDeck";
    /// <summary>
    /// Easily mixed up with CARD_DECK and CARD_LIST: the same words in another order name three
    /// different scenes.
    /// </summary>
    public const string DECK_CARD_LIST = "DeckCardList";
    public const string WAITING_ROOM = "WaitingRoom";
    public const string CARD_BOARD = "CardBoard";
    public const string CARD_BOARD_TOOL = "CardBoardTool";
    public const string CARD_ENHANCE = "CardEnhance";
    public const string PLAYER_CARD_DETAILS = "PlayerCardDetails";
    /// <summary>
    /// Differs from PLAYER_CARD_DETAILS by its ending, so the two need an exact comparison.
    /// </summary>
    public const string PLAYER_CARD_DETAILS_OTHER = "PlayerCardDetailsOther";

    // Characters
    public const string CHARACTER_TOP = "CharacterTop";
    public const string CHARACTER_LIST = "CharacterList";
    public const string CHARACTER_PROFILE = "CharacterProfile";
    public const string CHARACTER_BOARD = "CharacterBoard";
    public const string CHARACTER_VOICE_LIST = "CharacterVoiceList";
    /// <summary>
    /// No underscore follows the "2D" in the constant, although the value starts a new word there.
    /// ANIM2DTEST_SCENE and ANIM2DSAMPLE_MODEL_VIEWER are written the same way.
    /// </summary>
    public const string CHARACTER_ANIM2DCOSTUME = "CharacterAnim2DCostume";
    public const string TECHNIQUE_LIST = "TechniqueList";
    public const string UNIFORM_CHANGE = "UniformChange";

    // Matches
    public const string MATCH_TOP = "MatchTop";
    public const string MATCH_ASSIST_SELECT = "MatchAssistSelect";
    public const string MATCH_BATTLE_SELECT = "MatchBattleSelect";
    public const string MATCH_BATTLE_CONFIRM = "MatchBattleConfirm";
    public const string MATCH_HISTORY = "MatchHistory";
    public const string MATCH_REWARD = "MatchReward";
    public const string MATCH_RESOURCE = "MatchResource";
    /// <summary>
    /// The shortest name of its group and the start of all the others, from "MatchTop" to
    /// "MatchResultCard". Compare for equality; StartsWith or Contains would take the menus around
    /// a match for the match itself.
    /// </summary>
    public const string MATCH = "Match";
    public const string MATCH_RESULT = "MatchResult";
    public const string MATCH_RESULT_CARD = "MatchResultCard";

    // Two-on-two event, event vote and event story
    public const string EVENT_DOUBLES_TOP = "EventDoublesTop";
    /// <summary>
    /// The event has its own deck, card list, battle select, confirm and reward scenes, parallel to
    /// CARD_DECK, DECK_CARD_LIST and the MATCH names. A change to the flow between the ordinary
    /// scenes does not carry over to these.
    /// </summary>
    public const string EVENT_DOUBLES_CARD_DECK = "EventDoublesCardDeck";
    public const string EVENT_DOUBLES_DECK_CARD_LIST = "EventDoublesDeckCardList";
    public const string EVENT_DOUBLES_BATTLE_SELECT = "EventDoublesBattleSelect";
    public const string EVENT_DOUBLES_BATTLE_CONFIRM = "EventDoublesBattleConfirm";
    public const string EVENT_DOUBLES_RANKING = "EventDoublesRanking";
    public const string EVENT_DOUBLES_REWARD = "EventDoublesReward";
    public const string EVENT_VOTE = "EventVote";
    /// <summary>
    /// This scene and STORY_EVENT_REWARD sit with the events, while STORY_EVENT and
    /// STORY_EVENT_SECTION are listed with the stories. All four strings begin with "StoryEvent".
    /// </summary>
    public const string STORY_EVENT_TOP = "StoryEventTop";
    public const string STORY_EVENT_REWARD = "StoryEventReward";

    // Stories
    public const string ADVSCENE = "ADVScene";
    public const string STORY = "Story";
    public const string STORY_SCHOOL = "StorySchool";
    /// <summary>
    /// School, card, cross, event, other and pass chat stories each come as a pair: a scene under
    /// the plain name and one ending in "Section". A new kind of story that follows this pattern
    /// needs both constants.
    /// </summary>
    public const string STORY_SCHOOL_SECTION = "StorySchoolSection";
    public const string STORY_CARD = "StoryCard";
    public const string STORY_CARD_SECTION = "StoryCardSection";
    public const string STORY_CROSS = "StoryCross";
    /// <summary>
    /// Cross stories have this third scene in addition to the usual pair.
    /// </summary>
    public const string STORY_CROSS_SECOND_CHARA = "StoryCrossSecondChara";
    public const string STORY_CROSS_SECTION = "StoryCrossSection";
    public const string STORY_EVENT = "StoryEvent";
    public const string STORY_EVENT_SECTION = "StoryEventSection";
    public const string STORY_OTHER = "StoryOther";
    public const string STORY_OTHER_SECTION = "StoryOtherSection";
    public const string STORY_PASS_CHAT = "StoryPassChat";
    public const string STORY_PASS_CHAT_SECTION = "StoryPassChatSection";
    /// <summary>
    /// Ends in "Section" like the paired scenes but has no "StoryNext" partner, so the ending alone
    /// does not tell which kind of story a scene belongs to.
    /// </summary>
    public const string STORY_NEXT_SECTION = "StoryNextSection";
    public const string STORY_TUTORIAL_SCENE_STEP = "StoryTutorialSceneStep";
    public const string PHOTO_ALBUM = "PhotoAlbum";
    public const string PASS_CHAT_ADV_CONNECT = "PassChatAdvConnect";

    // Practice
    public const string PRACTICE = "Practice";
    /// <summary>
    /// Shares its first word with PRACTICE, as PRACTICE_MENU_SEQUENCE does, so the bare name
    /// "Practice" must be matched whole.
    /// </summary>
    public const string PRACTICE_CHANGE_COSTUME = "PracticeChangeCostume";
    public const string PRACTICE_MENU_SEQUENCE = "PracticeMenuSequence";

    // Scout
    public const string SCOUT_TOP = "ScoutTop";
    public const string SCOUT_EFFECT = "ScoutEffect";
    public const string SCOUT_RESULT = "ScoutResult";

    // Shop and exchange
    public const string SHOP_TOP = "ShopTop";
    public const string SHOP_BUY_ITEM = "ShopBuyItem";
    /// <summary>
    /// The exchange scenes have their own prefix and are not caught by a test for "Shop", even
    /// though they are listed together.
    /// </summary>
    public const string EXCHANGE_CATEGORY = "ExchangeCategory";
    public const string EXCHANGE_ITEM_LIST = "ExchangeItemList";

    // Profile, options and friends
    public const string OPTION_TOP = "OptionTop";
    public const string SETTINGS = "Settings";
    public const string ITEM_LIST = "ItemList";
    public const string FAVORITE_SETTING = "FavoriteSetting";
    public const string MANAGER_PROFILE = "ManagerProfile";
    public const string MANAGER_BUSINESS_CARD = "ManagerBusinessCard";
    public const string MANAGER_RANK_REWARD = "ManagerRankReward";
    public const string USER_TITLE = "UserTitle";
    public const string FRIEND_TOP = "FriendTop";
    public const string FRIEND_LIST = "FriendList";
    public const string FRIEND_ADD = "FriendAdd";
    /// <summary>
    /// Two profile scenes exist, this one and MANAGER_PROFILE; their strings have just the ending
    /// in common.
    /// </summary>
    public const string FRIEND_PROFILE = "FriendProfile";

    // Galleries
    public const string GALLERY_TOP = "GalleryTop";
    public const string GALLERY_MOVIE = "GalleryMovie";
    public const string GALLERY_MUSIC = "GalleryMusic";

    // Developer and test scenes
    public const string AUDIO_TEST_SCENE = "AudioTestScene";
    /// <summary>
    /// The names in this group follow no common ending: some finish in "TestScene", some in "Test"
    /// and others, such as "CutSceneBuilder", in neither. To keep these scenes out of a build or a
    /// menu, list them by constant instead of filtering on the text.
    /// </summary>
    public const string TIMELINE_TEST_SCENE = "TimelineTestScene";
    public const string ADVEDITOR_SCENE = "ADVEditorScene";
    public const string ADV_MINIMAP_EDITOR = "AdvMinimapEditor";
    public const string ADVTEST_SCENE = "ADVTestScene";
    public const string ANIM2DTEST_SCENE = "Anim2DTestScene";
    public const string ANIM2DSAMPLE_MODEL_VIEWER = "Anim2DSampleModelViewer";
    public const string PASS_CHAT_STORY_EDITOR_SCENE = "PassChatStoryEditorScene";
    /// <summary>
    /// Extends the string of PASS_CHAT_ADV_CONNECT with "Sample", so the two are separate scenes.
    /// </summary>
    public const string PASS_CHAT_ADV_CONNECT_SAMPLE = "PassChatAdvConnectSample";
    public const string PREVIEW_EFFECT = "PreviewEffect";
    public const string TEMPLATE_LARGE = "TemplateLarge";
    public const string TEMPLATE_MEDIUM = "TemplateMedium";
    public const string TEMPLATE_SMALL = "TemplateSmall";
    public const string CUT_SCENE_BUILDER = "CutSceneBuilder";
    public const string DEBUG_SOUND_PLAYER = "DebugSoundPlayer";
    public const string MATCH_DEBUG_MENU = "MatchDebugMenu";
    public const string CUT_SCENE_PLAY_TEST_SCENE = "CutScenePlayTestScene";
    public const string IN_GAME_MODEL_VIEWER = "InGameModelViewer";
    public const string DOR_AZUV_CONNECT_SCENE = "DorAzuvConnectScene";
    /// <summary>
    /// "HCA" keeps its capitals in the value, unlike the words around it.
    /// </summary>
    public const string DOR_AZUV_HCACHECK_SCENE = "DorAzuvHCACheckScene";
    public const string DOR_AZUV_SING_MIX_TOOL_SCENE = "DorAzuvSingMixToolScene";
    public const string DOR_AZUV_TEST_SCENE = "DorAzuvTestScene";
    public const string BANNER_TEST_SCENE = "BannerTestScene";
    public const string DIALOG_TEST_SCENE = "DialogTestScene";
    public const string GENERATE_SERVER_VO_SCENE = "GenerateServerVoScene";
    public const string INPUT_TEST_SCENE = "InputTestScene";
    public const string LAYOUT_TRANSFORM_TEST = "LayoutTransformTest";
    public const string LOCAL_PREFS_TEST_SCENE = "LocalPrefsTestScene";
    public const string SCROLL_VIEW_TEST_SCENE = "ScrollViewTestScene";
    public const string TAB_TEST_SCENE = "TabTestScene";
    public const string TRANSITION_TEST_SCENE = "TransitionTestScene";
    public const string WEB_ACCESS_TEST_SCENE = "WebAccessTestScene";
    /// <summary>
    /// The one value here that begins with a small letter. Correcting its case for the sake of
    /// uniformity would break the match with a scene of this name.
    /// </summary>
    public const string SOUND_TEST = "soundTest";
}
