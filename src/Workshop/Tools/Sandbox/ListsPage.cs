/*
 * Shows a long news list beside a speech panel and a sample confirmation dialog. Build gives the
 * list 10,000 light NewsRow objects, while the list makes its NewsCell views through the factory
 * passed to it. A cell has no row of its own: the list calls SetViewCellData to fill it with
 * whichever row it has to show. Speech and Centred just build static content.
 */
using Art.Interface;

namespace QV.Tools;

/// <summary>Scroll views, tabs, and a list of ten thousand rows with nine cells.</summary>
sealed class ListsPage : SceneView
{
    static readonly (string Kind, string Text)[] News =
    [
        ("リーグ", "第3節の会場は朱雀館体育館です"),
        ("スカウト", "「夕凪の五人」はじまりました"),
        ("イベント", "2on2 波止場カップの組み合わせ"),
        ("お店", "陸のおにぎり、まとめ買いがお得"),
        ("お知らせ", "かもまるの定期点検（ブラッシング）"),
    ];

    /// <summary>
    /// The factory opens the cell at once, so its parts are built before data arrives. A row takes
    /// 102 + 15 = 117 in height, and the size given here has to suit the layout in NewsCell.
    /// </summary>
    readonly InfinityScrollView list = List(
        "List",
        static () => new NewsCell().Open(),
        new(750, 102),
        spacing: new(0, 15),
        padding: new(9, 12, 9, 12)
    );

    protected override SceneObject Build()
    {
        // The five news texts repeat: row 7 takes entry 7 % 5 = 2. The row number stays unique and
        // drives the colour, the printed number and the new mark.
        list.SetData(
            [.. Enumerable.Range(0, 10000).Select(static i => new NewsRow(i, News[i % News.Length].Kind, News[i % News.Length].Text))],
            true
        );
        return Group(
            "Lists",
            Panel("News", Band("Name", "リスト 10,000行").At(TopLeft, -18, -27, h: 60), list.At(TopLeft, 36, 54, 828, 756))
                .At(TopLeft, 60, 174, 900, 846),
            Speech().At(TopLeft, 1008, 186, 852, 234),
            Frame(
                    "Question",
                    DialogSize.Small,
                    Band("Title", "確認"),
                    Round("Close", "close", Kind.Glass),
                    Centred("タイトルへ戻りますか?\n読みかけの話は、しおりをはさみます。").At(Center, 0, 45, 700, 160),
                    Button("No", "いいえ").At(Bottom, -165, 48, 300, 96),
                    Button("Yes", "はい", kind: Kind.Danger).At(Bottom, 165, 48, 300, 96)
                )
                .At(TopLeft, 1044, 504)
        );
    }

    static Label Centred(string text)
    {
        var label = Label("Text", text, Face.Talk);
        label.Align = TextAlign.Center;
        label.LineSpacing = 9;
        return label;
    }

    static SceneObject Speech()
    {
        var words = Label("Words", "マネージャー、おはようございます!\n朝の海、今日はいい風ですよ。", Face.Talk);
        words.LineSpacing = 12;
        return Panel(
            "Speech",
            Band("Name", "汐見 湊").At(TopLeft, -18, -27, h: 60),
            words.At(TopLeft, 48, 48, 700, 140),
            Round("Voice", "sound").At(BottomRight, 24, 24, 66, 66)
        );
    }

    /// <summary>
    /// Holds what a cell needs to draw itself and no view objects, which keeps ten thousand of them
    /// cheap.
    /// </summary>
    sealed class NewsRow(int number, string kind, string text) : IInfinityScrollViewCellData
    {
        public int Number => number;
        public string Kind => kind;
        public string Text => text;
    }

    sealed class NewsCell : SceneView, IInfinityScrollViewExecutor
    {
        readonly Label kind = Label("Kind", "", Face.Tag);
        readonly Label text = Label("Text");
        readonly Label number = Label("Number", "", Face.Tag, Tone.Muted);
        readonly Image end = Image("End", Parts.RowEnd);
        /// <summary>
        /// Kept as a scene object so that the mark can be switched on and off for each row.
        /// </summary>
        readonly SceneObject isNew = New().Object;

        protected override SceneObject Build() =>
            Ground(
                "News",
                Parts.Panel(24, 1),
                Tone.Paper,
                end.At(Left, w: 60),
                kind.At(Left, 48, 0, 130, 60),
                text.At(Left, 174, 0, 486, 60),
                number.At(Right, 30, 0, 90, 60),
                isNew.At(TopRight, 0, -9)
            );

        /// <summary>
        /// A cell is reused for other rows, so whatever depends on the row must be set on every
        /// call, or it would keep the value of the row before.
        /// </summary>
        public void SetViewCellData(int idx, IInfinityScrollViewCellData data)
        {
            // Long texts stay on one line and shrink to fit the 486 wide field.
            text.Wraps = false;
            text.Fit = TextFit.Shrink;
            // The list must hold NewsRow objects only, as any other type of data makes this cast
            // throw.
            var row = (NewsRow)data;
            var school = Look.Schools[row.Number % Look.Schools.Count];
            kind.Text = row.Kind;
            text.Text = row.Text;
            number.Text = $"{row.Number + 1:n0}";
            number.Align = TextAlign.Right;
            end.Color = school.Main.ToColor();
            kind.Color = school.Deep.ToColor();
            // Assigned in both directions: a cell that showed row 0 or 1 has to lose the mark when
            // it moves on to row 2.
            isNew.IsActive = row.Number < 2;
        }
    }
}
