/*
 * Holds one table with a row per scene and derives from it four lookups: scenes with the slide
 * menu, with common music, with a help button and with a title in the back bar. ScenesWith selects
 * rows by flag and Map selects them by a text column, so a scene is added or changed only in its
 * row. Static fields are initialised in the order in which they are written, so the table has to
 * stay above the lookups; below them it would still be null when they are built. They are built
 * once and then only read.
 */
using System.Collections.Frozen;

namespace QV;

public static partial class QVConstants
{
    public static partial class App
    {
        /// <summary>What the system scene and the common start of scenes do for each scene. For unlisted scenes they do nothing.</summary>
        public static class SystemSceneConstants
        {
            /// <summary>
            /// Each member is one bit, so a row can combine them: Menu | Music is 3, and the scene
            /// then appears in both sets. A further flag needs the next free bit, 4, because 3 is
            /// already that combination. None has no bits and stands for a row that is in neither
            /// set but can still have a title or a help script, as EVENT_DOUBLES_BATTLE_CONFIRM has
            /// a title.
            /// </summary>
            [Flags]
            enum With
            {
                None = 0,
                Menu = 1,
                Music = 2,
            }

            /// <summary>
            /// These three short names let the table's rows say Menu | Music without the enum's
            /// name in front. Being constants, they have their values at compile time and do not
            /// depend on the order of the static fields. A new flag needs such a name too if rows
            /// are to use it in the same way.
            /// </summary>
            const With None = With.None;
            const With Menu = With.Menu;
            const With Music = With.Music;

            // The last three are not scenes. Their screens read the titles from here.
            static readonly (string Scene, With With, string? BackTitle, string? Help)[] Table =
            [
                (SceneConstants.CARD_ALBUM_LIST, Menu | Music, "カードアルバム", null),
                (SceneConstants.CARD_BOARD, Menu | Music, "特訓ボード", "help_card_board"),
                (SceneConstants.CARD_DECK, Menu | Music, "チーム編成", "help_card_deck"),
                (SceneConstants.CARD_LIST, Menu | Music, "カード一覧", "help_cardList_story"),
                (SceneConstants.WAITING_ROOM, Menu | Music, "控え室", "help_waiting_room"),
                (SceneConstants.CARD_ENHANCE, Menu | Music, "カード強化", "help_cardEnhance_story"),
                (SceneConstants.CHARACTER_BOARD, Menu | Music, "育成ボード", "help_chara_board"),
                (SceneConstants.CHARACTER_LIST, Menu | Music, "選手一覧", "help_character_list"),
                (SceneConstants.CHARACTER_ANIM2DCOSTUME, Menu | Music, "Anim2D衣装チェンジ", null),
                (SceneConstants.CHARACTER_PROFILE, Menu | Music, "選手プロフィール", null),
                (SceneConstants.CHARACTER_TOP, Menu | Music, "選手TOP", null),
                (SceneConstants.CHARACTER_VOICE_LIST, Menu | Music, "ボイス一覧", null),
                (SceneConstants.TECHNIQUE_LIST, Menu | Music, "技一覧", null),
                (SceneConstants.DECK_CARD_LIST, Menu | Music, "カード一覧", null),
                (SceneConstants.EVENT_DOUBLES_BATTLE_CONFIRM, None, "対戦相手確認", null),
                (SceneConstants.EVENT_DOUBLES_BATTLE_SELECT, Menu, "対戦相手選択", null),
                (SceneConstants.EVENT_DOUBLES_CARD_DECK, Menu, "チーム編成", null),
                (SceneConstants.EVENT_DOUBLES_DECK_CARD_LIST, None, "カード一覧", null),
                (SceneConstants.EVENT_DOUBLES_RANKING, Menu, "ランキング", null),
                (SceneConstants.EVENT_DOUBLES_REWARD, Menu | Music, "イベント報酬", null),
                (SceneConstants.EVENT_DOUBLES_TOP, Menu | Music, "イベント", "help_event_doubles_top"),
                (SceneConstants.EVENT_VOTE, Menu, "応援", "help_event_vote_top"),
                (SceneConstants.STORY_EVENT_REWARD, Menu | Music, "イベント報酬", null),
                (SceneConstants.STORY_EVENT_TOP, Menu | Music, "イベント", "help_event_story_top"),
                (SceneConstants.EXCHANGE_CATEGORY, Menu | Music, "交換所", "help_exchange_story"),
                (SceneConstants.EXCHANGE_ITEM_LIST, Menu | Music, "交換所", null),
                (SceneConstants.BEGINNER_MISSION, None, "新人課題", null),
                (SceneConstants.HOME, Menu | Music, null, "help_home"),
                (SceneConstants.MISSION, Menu | Music, "課題", "help_mission"),
                (SceneConstants.PRESENT_BOX, Menu | Music, "プレゼントBOX", "help_present_box"),
                (SceneConstants.LONG_LOADING, Music, null, null),
                (SceneConstants.MATCH_ASSIST_SELECT, Menu | Music, "アシスト選択", null),
                (SceneConstants.MATCH_BATTLE_CONFIRM, None, "対戦相手確認", null),
                (SceneConstants.MATCH_BATTLE_SELECT, Menu | Music, "対戦相手選択", null),
                (SceneConstants.MATCH_HISTORY, Menu | Music, "対戦履歴", null),
                (SceneConstants.MATCH_REWARD, Menu | Music, "試合報酬", "help_match_reward"),
                (SceneConstants.MATCH_TOP, Menu | Music, "試合TOP", "help_match_top"),
                (SceneConstants.FAVORITE_SETTING, Menu | Music, "お気に入り設定", null),
                (SceneConstants.ITEM_LIST, Menu | Music, "アイテム一覧", null),
                (SceneConstants.MANAGER_BUSINESS_CARD, Menu | Music, "プロフィール設定", null),
                (SceneConstants.MANAGER_PROFILE, Menu | Music, "マネージャープロフィール", "help_player_profile"),
                (SceneConstants.MANAGER_RANK_REWARD, Menu | Music, "RANK報酬", null),
                (SceneConstants.OPTION_TOP, Menu | Music, "オプション", null),
                (SceneConstants.PROFILE_LOGIN_BONUS, None, "ログインボーナス確認", null),
                (SceneConstants.USER_TITLE, Menu | Music, "称号", "help_user_title"),
                (SceneConstants.FRIEND_ADD, Menu | Music, "フォロー追加", null),
                (SceneConstants.FRIEND_LIST, Menu | Music, "", null),
                (SceneConstants.FRIEND_PROFILE, Menu | Music, "フレンドプロフィール", null),
                (SceneConstants.FRIEND_TOP, Menu | Music, "フレンド", "help_friend_top"),
                (SceneConstants.GALLERY_MOVIE, Menu | Music, "ムービーギャラリー", null),
                (SceneConstants.GALLERY_MUSIC, Menu, "楽曲", null),
                (SceneConstants.GALLERY_TOP, Menu | Music, "ギャラリー", "help_gallery"),
                (SceneConstants.PLAYER_CARD_DETAILS, Menu | Music, "カード詳細", null),
                (SceneConstants.PLAYER_CARD_DETAILS_OTHER, Menu, "カード詳細", null),
                (SceneConstants.PRACTICE, Menu | Music, "ロッカールーム", "help_practice"),
                (SceneConstants.PRACTICE_CHANGE_COSTUME, None, "着替え", null),
                (SceneConstants.WEB_ACCESS_TEST_SCENE, None, "各種テスト", null),
                (SceneConstants.SCOUT_RESULT, Menu | Music, "スカウト", null),
                (SceneConstants.SCOUT_TOP, Menu | Music, "スカウト", "help_scout"),
                (SceneConstants.SETTINGS, Menu | Music, "設定", null),
                (SceneConstants.SHOP_BUY_ITEM, Menu | Music, "アイテム購入", null),
                (SceneConstants.SHOP_TOP, Menu | Music, "ショップ", "help_shop"),
                (SceneConstants.PHOTO_ALBUM, Menu | Music, "フォトアルバム", null),
                (SceneConstants.STORY, Menu | Music, "ストーリー", "help_story"),
                (SceneConstants.STORY_CARD, Menu | Music, "選手ストーリー", null),
                (SceneConstants.STORY_CARD_SECTION, Menu | Music, "選手ストーリー", null),
                (SceneConstants.STORY_CROSS, Menu | Music, "クロスストーリー", null),
                (SceneConstants.STORY_CROSS_SECOND_CHARA, Menu | Music, "クロスストーリー", null),
                (SceneConstants.STORY_CROSS_SECTION, Menu | Music, "クロスストーリー", null),
                (SceneConstants.STORY_EVENT, Menu | Music, "イベントストーリー", null),
                (SceneConstants.STORY_EVENT_SECTION, Menu | Music, "イベントストーリー", null),
                (SceneConstants.STORY_OTHER, Menu | Music, "その他ストーリー", null),
                (SceneConstants.STORY_OTHER_SECTION, Menu | Music, "その他ストーリー", null),
                (SceneConstants.STORY_PASS_CHAT, Menu | Music, "パスチャット", null),
                (SceneConstants.STORY_PASS_CHAT_SECTION, Menu | Music, "話数選択", null),
                (SceneConstants.STORY_SCHOOL, Menu | Music, "学校ストーリー", null),
                (SceneConstants.STORY_SCHOOL_SECTION, Menu | Music, "学校ストーリー", null),
                (SceneConstants.QVSYSTEM_MANAGER, Menu | Music, null, null),
                (SceneConstants.SCHOOL_SELECT, Music, null, null),
                (SceneConstants.UNIFORM_CHANGE, Menu, "ユニフォームチェンジ", "help_uniform_change"),
                (Profile.DESIGN_EDIT_SCENE_TEXT_KEY, None, "デザイン編集", null),
                (Profile.PROFILE_EDIT_SCENE_TEXT_KEY, None, "プロフィール編集", null),
                ("CardAlbum", None, "カードアルバム", null),
            ];

            /// <summary>Scenes that show the slide menu and the footer.</summary>
            public static readonly FrozenSet<string> ScenesWithSlideMenu = ScenesWith(Menu);

            /// <summary>The help script of each scene that has one.</summary>
            public static readonly FrozenDictionary<string, string> ScenesWithHelpButton = Map(static row => row.Help);

            /// <summary>The title in the back bar of each scene that shows the bar.</summary>
            public static readonly FrozenDictionary<string, string> ScenesWithBackButton = Map(static row => row.BackTitle);

            /// <summary>Scenes that start the common music.</summary>
            public static readonly FrozenSet<string> ScenesWithCommonBgm = ScenesWith(Music);

            /// <summary>
            /// Keeps the rows whose flags contain the given one, so a scene marked Menu | Music is
            /// found for Menu and for Music, while LONG_LOADING, with Music alone, is found only
            /// for the second. Pass a flag that has a bit: HasFlag is true for None on any value,
            /// so None would return the whole table. A scene listed twice appears once in the set,
            /// without an error.
            /// </summary>
            static FrozenSet<string> ScenesWith(With with) =>
                Table.Where(row => row.With.HasFlag(with)).Select(static row => row.Scene).ToFrozenSet();

            /// <summary>
            /// Pairs each scene with one text column and leaves out the rows where it is null. HOME
            /// has a help script but a null title, so it is in the help map and not in the title
            /// map. An empty string is not null: FRIEND_LIST stays in the title map with an empty
            /// title. The filter has already removed nulls when the value is read again, which is
            /// why the null-forgiving mark holds. Two rows for the same scene with text in this
            /// column would throw for the duplicate key, and the class could then not be
            /// initialised.
            /// </summary>
            static FrozenDictionary<string, string> Map(Func<(string Scene, With, string? BackTitle, string? Help), string?> value) =>
                Table.Where(row => value(row) != null).ToFrozenDictionary(static row => row.Scene, row => value(row)!);
        }
    }
}
