/*
 * Checks Japanese wording against two tables: one pairs a scene with its expected title, the other
 * pairs a source file's name with a text expected inside that file. RowsOf cuts both into pairs,
 * and the single test joins the rows that disagree into one sequence that must be empty. Titles
 * are compared with the ScenesWithBackButton dictionary that was compiled in, while messages are
 * searched for as source text below src, so the test needs the checkout as well as the built
 * client.
 */
using static QV.QVConstants.App.SystemSceneConstants;

namespace Client.Tests;

/// <summary>The titles and messages that are fixed in the client, each beside the scene or source file that shows it.</summary>
public sealed class FixedTextTests
{
    /// <summary>
    /// The scene's name ends at the first space of a line. The check runs from this table to the
    /// dictionary, so a scene listed only in the dictionary goes unnoticed here.
    /// </summary>
    const string Titles = """
        CardAlbumList カードアルバム
        CardBoard 特訓ボード
        CardDeck チーム編成
        CardList カード一覧
        WaitingRoom 控え室
        CardEnhance カード強化
        CharacterBoard 育成ボード
        CharacterList 選手一覧
        CharacterAnim2DCostume Anim2D衣装チェンジ
        CharacterProfile 選手プロフィール
        CharacterTop 選手TOP
        CharacterVoiceList ボイス一覧
        TechniqueList 技一覧
        DeckCardList カード一覧
        EventDoublesBattleConfirm 対戦相手確認
        EventDoublesBattleSelect 対戦相手選択
        EventDoublesCardDeck チーム編成
        EventDoublesDeckCardList カード一覧
        EventDoublesRanking ランキング
        EventDoublesReward イベント報酬
        EventDoublesTop イベント
        EventVote 応援
        StoryEventReward イベント報酬
        StoryEventTop イベント
        ExchangeCategory 交換所
        ExchangeItemList 交換所
        BeginnerMission 新人課題
        Mission 課題
        PresentBox プレゼントBOX
        MatchAssistSelect アシスト選択
        MatchBattleConfirm 対戦相手確認
        MatchBattleSelect 対戦相手選択
        MatchHistory 対戦履歴
        MatchReward 試合報酬
        MatchTop 試合TOP
        FavoriteSetting お気に入り設定
        ItemList アイテム一覧
        ManagerBusinessCard プロフィール設定
        ManagerProfile マネージャープロフィール
        ManagerRankReward RANK報酬
        OptionTop オプション
        ProfileLoginBonus ログインボーナス確認
        UserTitle 称号
        FriendAdd フォロー追加
        FriendProfile フレンドプロフィール
        FriendTop フレンド
        GalleryMovie ムービーギャラリー
        GalleryMusic 楽曲
        GalleryTop ギャラリー
        PlayerCardDetails カード詳細
        PlayerCardDetailsOther カード詳細
        Practice ロッカールーム
        PracticeChangeCostume 着替え
        WebAccessTestScene 各種テスト
        ScoutResult スカウト
        ScoutTop スカウト
        Settings 設定
        ShopBuyItem アイテム購入
        ShopTop ショップ
        PhotoAlbum フォトアルバム
        Story ストーリー
        StoryCard 選手ストーリー
        StoryCardSection 選手ストーリー
        StoryCross クロスストーリー
        StoryCrossSecondChara クロスストーリー
        StoryCrossSection クロスストーリー
        StoryEvent イベントストーリー
        StoryEventSection イベントストーリー
        StoryOther その他ストーリー
        StoryOtherSection その他ストーリー
        StoryPassChat パスチャット
        StoryPassChatSection 話数選択
        StorySchool 学校ストーリー
        StorySchoolSection 学校ストーリー
        UniformChange ユニフォームチェンジ
        DesignEdit デザイン編集
        ProfileEdit プロフィール編集
        CardAlbum カードアルバム
        """;

    /// <summary>
    /// In a raw string \n and \t are a backslash and a letter, just as they stand in the searched
    /// source; a real line break would start a new row instead. The first word is the file's name
    /// without its last extension, so ProxyBase.Dialogs means ProxyBase.Dialogs.cs.
    /// </summary>
    const string Messages = """
        ProxyBase.Dialogs サーバーと通信ができませんでした。\n通信状態のよい環境で、もう一度通信を行って下さい。
        ProxyBase.Dialogs \nタイトルに戻ります。
        ProxyBase.Dialogs 通信エラー
        ProxyBase.Dialogs サーバーエラー
        ProxyBase.Dialogs データ更新
        ProxyBase.Dialogs タイトルへ戻る
        AppAssetManager ネットワークエラー
        CommonConstants 本体の空き容量が不足しています。\n不要なデータを削除してください。
        CardConstants 同一選手編成不可
        DeckCardListModel メインデッキのキャプテンカードを外す事はできません
        DeckCardListModel メインデッキのカードを全て外す事はできません
        LockPanelDialog 隣接するパネルが全て解放済み
        ReleaseConfirmDialog 消費ポイント
        StoryAlbumPresenter ユーザーのストーリーフォトデータが存在しない\t
        StoryAlbumPresenter ストーリーマスタが存在しない
        MyLocalNotification APが回復しました
        MyLocalNotification MPが回復しました
        CardBoardPanelData Lvが不足しています
        CardBoardPanelData 信頼度が不足しています
        CardBoardPanelData 限界突破数が不足しています
        """;

    [Fact]
    public void Scenes_and_messages_keep_their_words()
    {
        // A lookup accepts files of the same name in different folders, where a dictionary would
        // throw, and one of them containing the text is enough. For an unknown name it gives an
        // empty sequence, so that row is reported as wrong.
        var sources = Directory
            .EnumerateFiles(Path.Combine(Checkout.Root, "src"), "*.cs", SearchOption.AllDirectories)
            .ToLookup(static file => Path.GetFileNameWithoutExtension(file));
        // A scene missing from the dictionary yields null, which differs from the row's text and
        // so counts as wrong too.
        var wrong = RowsOf(Titles)
            .Where(static row => ScenesWithBackButton.GetValueOrDefault(row.Place) != row.Text)
            .Concat(RowsOf(Messages).Where(row => !sources[row.Place].Any(file => File.ReadAllText(file).Contains(row.Text))));
        Assert.Empty(wrong);
    }

    /// <summary>
    /// "CardBoard 特訓ボード" becomes ("CardBoard", "特訓ボード"). The limit of 2 leaves later spaces in the
    /// text. Each line needs at least one space, or row[1] throws.
    /// </summary>
    static IEnumerable<(string Place, string Text)> RowsOf(string table) =>
        table.Split('\n').Select(static line => line.Split(' ', 2)).Select(static row => (row[0], row[1]));
}
