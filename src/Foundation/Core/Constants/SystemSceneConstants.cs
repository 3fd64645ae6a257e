using System.Collections.Frozen;

namespace QV;

public static partial class QVConstants
{
    public static partial class App
    {
        /// <summary>What the system scene and the common start of a scene do for each scene. Scenes that are not named get nothing.</summary>
        public static class SystemSceneConstants
        {
            [Flags]
            enum With
            {
                None = 0,
                Menu = 1,
                Music = 2,
            }

            const With None = With.None;
            const With Menu = With.Menu;
            const With Music = With.Music;

            // The last three are no scenes of their own: their screens look the titles up.
            static readonly (string Scene, With With, string? BackTitle, string? Help)[] Table =
            [
                ("CardAlbumList", Menu | Music, "カードアルバム", null),
                ("CardBoard", Menu | Music, "特訓ボード", "help_card_board"),
                ("CardDeck", Menu | Music, "チーム編成", "help_card_deck"),
                ("CardList", Menu | Music, "カード一覧", "help_cardList_story"),
                ("WaitingRoom", Menu | Music, "控え室", "help_waiting_room"),
                ("CardEnhance", Menu | Music, "カード強化", "help_cardEnhance_story"),
                ("CharacterBoard", Menu | Music, "育成ボード", "help_chara_board"),
                ("CharacterList", Menu | Music, "選手一覧", "help_character_list"),
                ("CharacterAnim2DCostume", Menu | Music, "ホーム衣装", null),
                ("CharacterProfile", Menu | Music, "選手プロフィール", null),
                ("CharacterTop", Menu | Music, "選手", null),
                ("CharacterVoiceList", Menu | Music, "ボイス一覧", null),
                ("TechniqueList", Menu | Music, "技一覧", null),
                ("DeckCardList", Menu | Music, "カード一覧", null),
                ("EventDoublesBattleConfirm", None, "対戦相手確認", null),
                ("EventDoublesBattleSelect", Menu, "対戦相手選択", null),
                ("EventDoublesCardDeck", Menu, "チーム編成", null),
                ("EventDoublesDeckCardList", None, "カード一覧", null),
                ("EventDoublesRanking", Menu, "ランキング", null),
                ("EventDoublesReward", Menu | Music, "イベント報酬", null),
                ("EventDoublesTop", Menu | Music, "イベント", "help_event_doubles_top"),
                ("EventVote", Menu, "応援", "help_event_vote_top"),
                ("StoryEventReward", Menu | Music, "イベント報酬", null),
                ("StoryEventTop", Menu | Music, "イベント", "help_event_story_top"),
                ("ExchangeCategory", Menu | Music, "交換所", "help_exchange_story"),
                ("ExchangeItemList", Menu | Music, "交換所", null),
                ("BeginnerMission", None, "新人課題", null),
                ("Home", Menu | Music, null, "help_home"),
                ("Mission", Menu | Music, "課題", "help_mission"),
                ("PresentBox", Menu | Music, "プレゼントBOX", "help_present_box"),
                ("LongLoading", Music, null, null),
                ("MatchAssistSelect", Menu | Music, "アシスト選択", null),
                ("MatchBattleConfirm", None, "対戦相手確認", null),
                ("MatchBattleSelect", Menu | Music, "対戦相手選択", null),
                ("MatchHistory", Menu | Music, "対戦履歴", null),
                ("MatchReward", Menu | Music, "試合報酬", "help_match_reward"),
                ("MatchTop", Menu | Music, "試合", "help_match_top"),
                ("FavoriteSetting", Menu | Music, "お気に入り設定", null),
                ("ItemList", Menu | Music, "アイテム一覧", null),
                ("ManagerBusinessCard", Menu | Music, "プロフィール設定", null),
                ("ManagerProfile", Menu | Music, "プロフィール", "help_player_profile"),
                ("ManagerRankReward", Menu | Music, "RANK報酬", null),
                ("OptionTop", Menu | Music, "オプション", null),
                ("ProfileLoginBonus", None, "ログインボーナス確認", null),
                ("UserTitle", Menu | Music, "称号", "help_user_title"),
                ("FriendAdd", Menu | Music, "フォロー追加", null),
                ("FriendList", Menu | Music, "", null),
                ("FriendProfile", Menu | Music, "フレンドプロフィール", null),
                ("FriendTop", Menu | Music, "フレンド", "help_friend_top"),
                ("GalleryMovie", Menu | Music, "ムービーギャラリー", null),
                ("GalleryMusic", Menu, "楽曲", null),
                ("GalleryTop", Menu | Music, "ギャラリー", "help_gallery"),
                ("PlayerCardDetails", Menu | Music, "カード詳細", null),
                ("PlayerCardDetailsOther", Menu, "カード詳細", null),
                ("Practice", Menu | Music, "ロッカールーム", "help_practice"),
                ("PracticeChangeCostume", None, "着替え", null),
                ("WebAccessTestScene", None, "各種テスト", null),
                ("ScoutResult", Menu | Music, "スカウト", null),
                ("ScoutTop", Menu | Music, "スカウト", "help_scout"),
                ("Settings", Menu | Music, "設定", null),
                ("ShopBuyItem", Menu | Music, "アイテム購入", null),
                ("ShopTop", Menu | Music, "ショップ", "help_shop"),
                ("PhotoAlbum", Menu | Music, "フォトアルバム", null),
                ("Story", Menu | Music, "ストーリー", "help_story"),
                ("StoryCard", Menu | Music, "選手ストーリー", null),
                ("StoryCardSection", Menu | Music, "選手ストーリー", null),
                ("StoryCross", Menu | Music, "クロスストーリー", null),
                ("StoryCrossSecondChara", Menu | Music, "クロスストーリー", null),
                ("StoryCrossSection", Menu | Music, "クロスストーリー", null),
                ("StoryEvent", Menu | Music, "イベントストーリー", null),
                ("StoryEventSection", Menu | Music, "イベントストーリー", null),
                ("StoryOther", Menu | Music, "その他ストーリー", null),
                ("StoryOtherSection", Menu | Music, "その他ストーリー", null),
                ("StoryPassChat", Menu | Music, "チャット", null),
                ("StoryPassChatSection", Menu | Music, "チャット", null),
                ("StorySchool", Menu | Music, "学校ストーリー", null),
                ("StorySchoolSection", Menu | Music, "学校ストーリー", null),
                ("QVSystemManager", Menu | Music, null, null),
                ("SchoolSelect", Music, null, null),
                ("UniformChange", Menu, "ユニフォーム", "help_uniform_change"),
                ("DesignEdit", None, "デザイン編集", null),
                ("ProfileEdit", None, "プロフィール編集", null),
                ("CardAlbum", None, "カードアルバム", null),
            ];

            /// <summary>Scenes that show the slide menu and the footer.</summary>
            public static readonly FrozenSet<string> ScenesWithSlideMenu = Those(Menu);

            /// <summary>The help script of each scene that has one.</summary>
            public static readonly FrozenDictionary<string, string> ScenesWithHelpButton = Map(static row => row.Help);

            /// <summary>The title in the back bar of each scene that shows the bar.</summary>
            public static readonly FrozenDictionary<string, string> ScenesWithBackButton = Map(static row => row.BackTitle);

            /// <summary>Scenes that start the common music.</summary>
            public static readonly FrozenSet<string> ScenesWithCommonBgm = Those(Music);

            static FrozenSet<string> Those(With with) =>
                Table.Where(row => row.With.HasFlag(with)).Select(static row => row.Scene).ToFrozenSet();

            static FrozenDictionary<string, string> Map(Func<(string Scene, With, string? BackTitle, string? Help), string?> value) =>
                Table.Where(row => value(row) != null).ToFrozenDictionary(static row => row.Scene, row => value(row)!);
        }
    }
}
