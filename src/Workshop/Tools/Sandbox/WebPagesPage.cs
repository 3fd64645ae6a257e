namespace QV.Tools;

/// <summary>All elements of a web page that the game can show.</summary>
sealed class WebPagesPage : SceneView
{
    const string Sample = """
        <h1>お知らせ</h1>
        <p>環湾リーグの<b>新しいシーズン</b>がはじまりました。今週の会場は、星見芸術高校の体育館です。フェリーの時刻に気をつけて、早めに出発しましょう。</p>
        <h2>サインイン</h2>
        <ul><li>IDとパスワードを決めておくと、いつでも続きから遊べます。</li><li>決めたものは、忘れないように書きとめてください。</li></ul>
        <p class="notice">IDかパスワードが違います。</p>
        <form method="post"><label>ID <input name="name" value="minato07"></label>
        <label>パスワード <input name="password" type="password" value="secret"></label><button>サインイン</button></form>
        <p><a href="/web/help">あそびかたを見る</a></p>
        """;
    readonly WebViewController page = new();
    readonly Label margins = Line("Margins", "", Face.Small, Tone.Muted);

    protected override SceneObject Build() =>
        Group("WebPages", Panel("Sheet", page.At(Fill, 60, 48), margins.At(Bottom, 0, 6, h: 36)).At(Top, y: 171, w: 1380, h: 860));

    protected override void OnStarted() => Run(ShowSample);

    async Task ShowSample(CancellationToken token)
    {
        // The page is as wide as its room, which is known once that was laid out.
        await Wait.EndOfFrame(token);
        page.Show(WebPage.Read(Sample));
        margins.Text = string.Join(" / ", page.CalcMargin());
    }
}
