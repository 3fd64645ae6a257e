namespace QV;

/// <summary>The scenes of the game by name.</summary>
public static class SceneConstants
{
    // Boot, title and system
    public const string SPLASH = "Splash",
        ENTRY_POINT = "EntryPoint",
        TITLE = "Title",
        TITLE_TEST = "TitleTest",
        OPENING_MOVIE = "OpeningMovie",
        PROLOGUE_LOADING = "PrologueLoading",
        SCHOOL_SELECT = "SchoolSelect",
        QVSYSTEM_MANAGER = "QVSystemManager",
        MAINTENANCE = "Maintenance",
        TEMPORARY_MAINTENANCE = "TemporaryMaintenance";

    // Loading
    public const string LONG_LOADING = "LongLoading",
        SHORT_LOADING = "ShortLoading",
        TIPS_LOADING = "TipsLoading";

    // Home and rewards
    public const string HOME = "Home",
        HOME_LOGIN_BONUS = "HomeLoginBonus",
        PROFILE_LOGIN_BONUS = "ProfileLoginBonus",
        MISSION = "Mission",
        BEGINNER_MISSION = "BeginnerMission",
        PRESENT_BOX = "PresentBox",
        NEWS = "News";

    // Cards and decks
    public const string CARD_LIST = "CardList",
        CARD_ALBUM_LIST = "CardAlbumList",
        CARD_DECK = "CardDeck",
        DECK_CARD_LIST = "DeckCardList",
        WAITING_ROOM = "WaitingRoom",
        CARD_BOARD = "CardBoard",
        CARD_BOARD_TOOL = "CardBoardTool",
        CARD_ENHANCE = "CardEnhance",
        PLAYER_CARD_DETAILS = "PlayerCardDetails",
        PLAYER_CARD_DETAILS_OTHER = "PlayerCardDetailsOther";

    // Characters
    public const string CHARACTER_TOP = "CharacterTop",
        CHARACTER_LIST = "CharacterList",
        CHARACTER_PROFILE = "CharacterProfile",
        CHARACTER_BOARD = "CharacterBoard",
        CHARACTER_VOICE_LIST = "CharacterVoiceList",
        CHARACTER_ANIM2DCOSTUME = "CharacterAnim2DCostume",
        TECHNIQUE_LIST = "TechniqueList",
        UNIFORM_CHANGE = "UniformChange";

    // Matches
    public const string MATCH_TOP = "MatchTop",
        MATCH_ASSIST_SELECT = "MatchAssistSelect",
        MATCH_BATTLE_SELECT = "MatchBattleSelect",
        MATCH_BATTLE_CONFIRM = "MatchBattleConfirm",
        MATCH_HISTORY = "MatchHistory",
        MATCH_REWARD = "MatchReward",
        MATCH_RESOURCE = "MatchResource",
        MATCH = "Match",
        MATCH_RESULT = "MatchResult",
        MATCH_RESULT_CARD = "MatchResultCard";

    // Two-on-two event, event vote and event story
    public const string EVENT_DOUBLES_TOP = "EventDoublesTop",
        EVENT_DOUBLES_CARD_DECK = "EventDoublesCardDeck",
        EVENT_DOUBLES_DECK_CARD_LIST = "EventDoublesDeckCardList",
        EVENT_DOUBLES_BATTLE_SELECT = "EventDoublesBattleSelect",
        EVENT_DOUBLES_BATTLE_CONFIRM = "EventDoublesBattleConfirm",
        EVENT_DOUBLES_RANKING = "EventDoublesRanking",
        EVENT_DOUBLES_REWARD = "EventDoublesReward",
        EVENT_VOTE = "EventVote",
        STORY_EVENT_TOP = "StoryEventTop",
        STORY_EVENT_REWARD = "StoryEventReward";

    // Stories
    public const string ADVSCENE = "ADVScene",
        STORY = "Story",
        STORY_SCHOOL = "StorySchool",
        STORY_SCHOOL_SECTION = "StorySchoolSection",
        STORY_CARD = "StoryCard",
        STORY_CARD_SECTION = "StoryCardSection",
        STORY_CROSS = "StoryCross",
        STORY_CROSS_SECOND_CHARA = "StoryCrossSecondChara",
        STORY_CROSS_SECTION = "StoryCrossSection",
        STORY_EVENT = "StoryEvent",
        STORY_EVENT_SECTION = "StoryEventSection",
        STORY_OTHER = "StoryOther",
        STORY_OTHER_SECTION = "StoryOtherSection",
        STORY_PASS_CHAT = "StoryPassChat",
        STORY_PASS_CHAT_SECTION = "StoryPassChatSection",
        STORY_NEXT_SECTION = "StoryNextSection",
        STORY_TUTORIAL_SCENE_STEP = "StoryTutorialSceneStep",
        PHOTO_ALBUM = "PhotoAlbum",
        PASS_CHAT_ADV_CONNECT = "PassChatAdvConnect";

    // Practice
    public const string PRACTICE = "Practice",
        PRACTICE_CHANGE_COSTUME = "PracticeChangeCostume",
        PRACTICE_MENU_SEQUENCE = "PracticeMenuSequence";

    // Scout
    public const string SCOUT_TOP = "ScoutTop",
        SCOUT_EFFECT = "ScoutEffect",
        SCOUT_RESULT = "ScoutResult";

    // Shop and exchange
    public const string SHOP_TOP = "ShopTop",
        SHOP_BUY_ITEM = "ShopBuyItem",
        EXCHANGE_CATEGORY = "ExchangeCategory",
        EXCHANGE_ITEM_LIST = "ExchangeItemList";

    // Profile, options and friends
    public const string OPTION_TOP = "OptionTop",
        SETTINGS = "Settings",
        ITEM_LIST = "ItemList",
        FAVORITE_SETTING = "FavoriteSetting",
        MANAGER_PROFILE = "ManagerProfile",
        MANAGER_BUSINESS_CARD = "ManagerBusinessCard",
        MANAGER_RANK_REWARD = "ManagerRankReward",
        USER_TITLE = "UserTitle",
        FRIEND_TOP = "FriendTop",
        FRIEND_LIST = "FriendList",
        FRIEND_ADD = "FriendAdd",
        FRIEND_PROFILE = "FriendProfile";

    // Galleries
    public const string GALLERY_TOP = "GalleryTop",
        GALLERY_MOVIE = "GalleryMovie",
        GALLERY_MUSIC = "GalleryMusic";

    // Developer and test scenes
    public const string AUDIO_TEST_SCENE = "AudioTestScene",
        TIMELINE_TEST_SCENE = "TimelineTestScene",
        ADVEDITOR_SCENE = "ADVEditorScene",
        ADV_MINIMAP_EDITOR = "AdvMinimapEditor",
        ADVTEST_SCENE = "ADVTestScene",
        ANIM2DTEST_SCENE = "Anim2DTestScene",
        ANIM2DSAMPLE_MODEL_VIEWER = "Anim2DSampleModelViewer",
        PASS_CHAT_STORY_EDITOR_SCENE = "PassChatStoryEditorScene",
        PASS_CHAT_ADV_CONNECT_SAMPLE = "PassChatAdvConnectSample",
        PREVIEW_EFFECT = "PreviewEffect",
        TEMPLATE_LARGE = "TemplateLarge",
        TEMPLATE_MEDIUM = "TemplateMedium",
        TEMPLATE_SMALL = "TemplateSmall",
        CUT_SCENE_BUILDER = "CutSceneBuilder",
        DEBUG_SOUND_PLAYER = "DebugSoundPlayer",
        MATCH_DEBUG_MENU = "MatchDebugMenu",
        CUT_SCENE_PLAY_TEST_SCENE = "CutScenePlayTestScene",
        IN_GAME_MODEL_VIEWER = "InGameModelViewer",
        DOR_AZUV_CONNECT_SCENE = "DorAzuvConnectScene",
        DOR_AZUV_HCACHECK_SCENE = "DorAzuvHCACheckScene",
        DOR_AZUV_SING_MIX_TOOL_SCENE = "DorAzuvSingMixToolScene",
        DOR_AZUV_TEST_SCENE = "DorAzuvTestScene",
        BANNER_TEST_SCENE = "BannerTestScene",
        DIALOG_TEST_SCENE = "DialogTestScene",
        GENERATE_SERVER_VO_SCENE = "GenerateServerVoScene",
        INPUT_TEST_SCENE = "InputTestScene",
        LAYOUT_TRANSFORM_TEST = "LayoutTransformTest",
        LOCAL_PREFS_TEST_SCENE = "LocalPrefsTestScene",
        SCROLL_VIEW_TEST_SCENE = "ScrollViewTestScene",
        TAB_TEST_SCENE = "TabTestScene",
        TRANSITION_TEST_SCENE = "TransitionTestScene",
        WEB_ACCESS_TEST_SCENE = "WebAccessTestScene",
        SOUND_TEST = "soundTest";
}
