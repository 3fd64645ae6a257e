/*
 * Paints the help pages that the tutorial rows of the master data name, each on a canvas of the
 * same size. List collects the distinct names and FoldersOf decides where each page is stored,
 * which may be several event folders. Paint then looks the name up in the table of pages and draws
 * the ground, board and title, followed by the steps or the lane, and last the secretary. Names
 * therefore link three things: the master data, the table and the choice of folder.
 */
using QV.MasterData;
using QV.Rules;

namespace QV.World;

/// <summary>The picture pages of helps. The secretary shows three steps, or the lane of the cheer.</summary>
static class HelpPagePictures
{
    const int Width = 1200;
    const int Height = 600;
    const int Secretary = 30;
    /// <summary>
    /// This page has no steps in the table; Paint compares the name to choose the darker board and
    /// draw the lane.
    /// </summary>
    const string Timing = "tutorial_main_10";
    /// <summary>
    /// The three event page names serve as keys of the table and as results of PageOf, and
    /// FoldersOf tests for them, so a new event page needs a change in all three places.
    /// </summary>
    const string StoryEventPage = "event_tips_01";
    const string DoublesPage = "event_tips_02";
    const string VotePage = "event_tips_03";

    /// <summary>The pages by file name. A step is the name of an icon and its caption.</summary>
    static readonly Dictionary<string, (string Title, string[] Steps)> pages = new()
    {
        [Timing] = ("星が重なったら、エール！", []),
        ["tutorial_main_11"] = ("応援で、試合が変わる", ["music エールを送る", "star ゲージ満タン", "spirit 必殺技！"]),
        ["tutorial_main_12"] = ("環湾リーグ", ["match 試合に勝つ", "flag リーグPt", "trophy 昇格戦"]),
        ["tutorial_main_13"] = ("練習のすすめかた", ["team 五人を選ぶ", "mission メニュー", "heart 連携Lv."]),
        ["tutorial_main_14"] = ("やる気が大事", ["onigiri 差し入れ", "spirit やる気UP", "star 大成功！"]),
        ["tutorial_main_15"] = ("チームのつくりかた", ["team スタメン5人", "glove ゴレイロ1人", "captain キャプテン"]),
        ["tutorial_main_16"] = ("カードの育てかた", ["film カード強化", "cards 限界突破", "star 特訓で覚醒"]),
        ["tutorial_main_17"] = ("スカウト", ["medal メダルや券", "scout 新しい出会い", "deck チームへ"]),
        ["tutorial_main_19"] = ("プレゼント", ["bell 届いたら開く", "calendar 期限を見る", "present 受け取る"]),
        ["tutorial_main_20"] = ("課題とごほうび", ["mission 課題を見る", "check 達成する", "present 受け取る"]),
        ["tutorial_main_21"] = ("カード一覧", ["filter 絞り込み", "sort 並び替え", "cards カードを選ぶ"]),
        ["tutorial_main_22"] = ("特訓ボード", ["bottle アイテム", "unlock パネル解放", "star 覚醒！"]),
        ["tutorial_main_23"] = ("控え室", ["cards カード一覧", "swap 移す・戻す", "onigiri ひと休み"]),
        ["tutorial_main_24"] = ("選手一覧", ["flag 学校を選ぶ", "person 選手を選ぶ", "info プロフィール"]),
        ["tutorial_main_25"] = ("育成ボード", ["practice 練習Pt", "unlock パネル解放", "cards 選手の強化"]),
        ["tutorial_main_26"] = ("ユニフォーム", ["person 選手を選ぶ", "swap 着替える", "match 試合へ"]),
        ["tutorial_main_27"] = ("交換所", ["ticket 半券を集める", "shop 品物を選ぶ", "swap 交換する"]),
        ["tutorial_main_28"] = ("ショップ", ["medal メダル", "shop 品物を選ぶ", "bottle すぐ届く"]),
        ["tutorial_main_29"] = ("フレンド", ["search 検索する", "friends フォロー", "match アシストに"]),
        ["tutorial_main_30"] = ("ギャラリー", ["camera フォト", "film ムービー", "music 楽曲"]),
        ["tutorial_main_31"] = ("選手とのチャット", ["bell 通知が届く", "chat 会話を読む", "heart 選手を知る"]),
        ["tutorial_main_32"] = ("プロフィール", ["edit ひとこと", "heart お気に入り", "cards カードづくり"]),
        ["tutorial_main_33"] = ("称号", ["mission がんばる", "trophy 称号ゲット", "person 名前に飾る"]),
        ["tutorial_main_34"] = ("ストーリー", ["match 練習と試合", "unlock 新しいお話", "present 読んでお礼"]),
        ["tutorial_main_35"] = ("メンバーセット", ["team 五人を選ぶ", "edit 名前で保存", "swap また呼び出す"]),
        ["tutorial_main_36"] = ("コースのつくりかた", ["mission メニュー", "practice 組み合わせる", "star ボーナス！"]),
        ["tutorial_main_37"] = ("やる気を上げよう", ["onigiri 差し入れ", "check お片づけ", "spirit やる気UP"]),
        ["tutorial_main_38"] = ("練習でのびるもの", ["practice 練習Pt", "heart 連携Lv.", "story 新しいお話"]),
        ["tutorial_main_39"] = ("練習の成果", ["trophy ランクアップ", "flag ストーリーPt", "present ごほうび"]),
        [DoublesPage] = ("二人制の試合", ["friends 二人を選ぶ", "flag イベントPt", "trophy 順位と報酬"]),
        [VotePage] = ("応援のしかた", ["ticket 応援アイテム", "heart 応援する", "present お礼"]),
        [StoryEventPage] = ("イベントの楽しみかた", ["practice 練習と試合", "flag イベントPt", "story お話と報酬"]),
    };

    /// <summary>
    /// Rows without a picture are skipped, and a name used by several rows is taken once, so no
    /// path is repeated for it. An event page gives one picture for each matching event: events 12
    /// and 15 of the doubles kind give Image/Event/12/event_tips_02.png and the same file name
    /// under 15. Without a matching event the page is not listed.
    /// </summary>
    public static IEnumerable<WorldFile> List(WorldContext world) =>
        world
            .Rows<CTutorialImagesMaster>()
            .Select(static row => row.PanelImage)
            .Where(static name => name != "")
            .Distinct()
            .SelectMany(
                name => FoldersOf(name, world),
                static (name, folder) =>
                    WorldFile.Picture($"{folder}/{name}.png", () => Canvas.Paint(Width, Height, 1, (pen, r) => Paint(pen, r, name)))
            );

    /// <summary>The pages that explain an event lie in the folder of each event of their kind.</summary>
    static IEnumerable<string> FoldersOf(string name, WorldContext world) =>
        name is StoryEventPage or DoublesPage or VotePage
            ? world.Rows<EventMaster>().Where(row => PageOf((EventKind)row.EventType) == name).Select(static row => $"Image/Event/{row.Id}")
            : ["Image/Tutorial"];

    /// <summary>
    /// Any kind other than Story and Doubles falls to the vote page, and so would a kind added
    /// later.
    /// </summary>
    static string PageOf(EventKind kind) =>
        kind switch
        {
            EventKind.Story => StoryEventPage,
            EventKind.Doubles => DoublesPage,
            _ => VotePage,
        };

    /// <summary>
    /// Later calls draw over earlier ones, so the order here is the order of the layers.
    /// </summary>
    static void Paint(Pen pen, SKRect r, string name)
    {
        // A name that the master data uses but the table lacks throws here, when the page is
        // painted, and not while the files are listed.
        var (title, steps) = pages[name];
        pen.Bay(r, Daylight.Morning, 0.72f, 0.9f, title.Length);
        var board = Shape.Box(36, 150, 840, 408);
        // The lane is drawn in shades of Canvas.Paper, so its board needs another colour to make
        // it visible.
        pen.Panel(board, name == Timing ? pen.Theme.Deep : Canvas.Paper);
        pen.Fit(title, 54, 84, 820, Letters.Shout(66, Canvas.Paper).Edged(Canvas.Ink, 8));
        if (name == Timing)
            PaintLane(pen, board);
        // The offsets from the middle are -270, 0 and 270, which centres a row of exactly three
        // steps. The split at spaces yields the icon and the caption; a caption must not contain
        // an ordinary space, because PaintStep uses only the first two pieces.
        foreach (var (i, step) in steps.Index())
            PaintStep(pen, step.Split(' '), board.MidX + (i - 1) * 270, board.MidY - 36, hasNext: i + 1 < steps.Length);
        var secretary = Art.People.Cast.People[Secretary];
        Stage.Stand(pen.Canvas, secretary, Art.People.Clothes.Uniform, new(1012, 350), 0.62f);
    }

    /// <summary>
    /// Draws a disc with its icon, the caption below, and an arrow to the next step if there is
    /// one.
    /// </summary>
    static void PaintStep(Pen pen, string[] step, float x, float y, bool hasNext)
    {
        using var disc = Shape.Circle(x, y, 96);
        pen.Fill(disc, (pen.Theme.Main, pen.Theme.Deep));
        pen.Icon(step[0], x, y, 120, Canvas.Paper, Canvas.Lemon);
        // The caption's 246 stays below the 270 between two steps.
        pen.Fit(step[1], x, y + 156, 246, Letters.Say(39, Canvas.Ink, Engine.FontWeight.Black), 0.5f);
        // The arrow's offset of 135 is half of the 270 between two steps, so it stands midway. The
        // last step has none.
        if (hasNext)
            pen.Icon("right", x + 135, y, 54, Look.Colors.Coral, Look.Colors.Coral);
    }

    /// <summary>Draws the lane: two stars move from both ends of an arc towards the ring in its middle.</summary>
    static void PaintLane(Pen pen, SKRect board)
    {
        float x = board.MidX;
        // The ring's centre, from which all other positions in the lane are measured, apart from
        // the caption's height.
        float y = board.Top + 210;
        // The curve starts and ends 140 above the centre and its control point lies 140 below, so
        // its middle passes exactly through the ring: -140 / 4 + 140 / 2 - 140 / 4 = 0. The
        // invariant format keeps a decimal point in the path where the current culture would write
        // a comma.
        using var lane = Shape.Svg(FormattableString.Invariant($"M{x - 370} {y - 140} Q{x} {y + 140} {x + 370} {y - 140}"));
        pen.Line(lane, Canvas.Paper.Fade(0.2f), 84);
        using var ring = Shape.Circle(x, y, 60);
        pen.Line(ring, Canvas.Lemon, 10);
        pen.Icon("star", x, y, 84, Canvas.Paper.Fade(0.4f), Canvas.Paper.Fade(0.4f));
        // At a distance d from the middle the arc lies 140 * (d / 370)² above the centre: about 59
        // for the stars at 240 and about 18 for the arrows at 135. Changing the arc or a distance
        // means working out these heights again. The left side, -1, points right and the right
        // side points left, both towards the ring.
        foreach (int side in (int[])[-1, 1])
        {
            pen.Icon("star", x + side * 240, y - 59, 96, Canvas.Lemon, Canvas.Lemon);
            pen.Icon(side < 0 ? "right" : "left", x + side * 135, y - 18, 54, Canvas.Paper, Canvas.Paper);
        }
        pen.Fit("クリック、または D F J K キー", x, board.Bottom - 66, 740, Letters.Shout(48, Canvas.Paper), 0.5f);
    }
}
