/*
 * Tests the web dialog and the page reader behind it without a network. Site answers from a table
 * of pages and notes each request. The constructor puts it below the transport and catches
 * addresses meant for the outside browser. The tests then start a visit with Browse, wait with
 * Until, press buttons by name, and check the requests and how the visit ended.
 */
using System.Net;
using QV.MasterData;
using QV.Proxy;
using QV.UI;
using Tollbeck;

namespace Game.Tests.Ui;

public sealed class WebPageTests : GameTest
{
    /// <summary>A site of a few pages. An address with an arrow sends the asker on.</summary>
    sealed class Site : HttpMessageHandler
    {
        public readonly List<string> Asked = [];
        public Dictionary<string, string> Pages = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
        {
            string form = request.Content == null ? "" : " " + await request.Content.ReadAsStringAsync(token);
            // Noted before the page is looked up, so failed requests count too. A form's body
            // follows the address after a space.
            Asked.Add(request.RequestUri!.PathAndQuery + form);
            // An address without a page acts like a dead host, not like a server that answers with
            // an error.
            if (!Pages.TryGetValue(request.RequestUri.AbsolutePath, out var page))
                throw new HttpRequestException("Nobody is there");
            if (!page.StartsWith("->", StringComparison.Ordinal))
                return new(HttpStatusCode.OK) { Content = new StringContent(page) };
            return new(HttpStatusCode.Redirect)
            {
                Headers = { Location = new(page[2..], UriKind.RelativeOrAbsolute) },
                Content = new StringContent(""),
            };
        }
    }

    readonly Site site = new();
    readonly List<string> opened = [];
    readonly WebViewDialog dialog;

    public WebPageTests()
    {
        // The transport has to be in place before a dialog loads a page. HasNetwork is fixed, so
        // the state of the machine does not matter.
        App.SetSingle(new Transport(site) { HasNetwork = () => true });
        DatabaseManager.Instance.PreloadCommon(new DatabaseBuilder().Open());
        ProxyHooks.Instance.OpenBrowser = opened.Add;
        CommonDialogLoader.Initialize();
        dialog = DialogManager.Instance.GetDialog<WebViewDialog>()!;
        Frames(2);
    }

    void Until(Func<bool> condition)
    {
        // Gives up after 300 frames. While jobs are running it waits up to a second for a post, so
        // that work outside the frames gets time to finish.
        for (int i = 0; i < 300 && !condition(); i++)
        {
            Frames();
            if (App.Jobs.Count > 0)
                App.Posts.WaitForPost(TimeSpan.FromSeconds(1));
        }
        Assert.True(condition());
    }

    QVButton? ButtonNamed(string name) => dialog.Object.GetAllBelow<QVButton>().FirstOrDefault(b => b.Name == name);

    /// <summary>
    /// Waits for the button first, as a page's buttons exist only once it has loaded.
    /// </summary>
    void Tap(string button)
    {
        Until(() => ButtonNamed(button) != null);
        ButtonNamed(button)!.Click();
    }

    [Fact]
    public void A_page_becomes_blocks()
    {
        // Title, style, script and comment leave no block. Runs of white space shrink to one
        // space, only br breaks a line, and a link inside a paragraph becomes a block of its own.
        var page = WebPage.Read(
            """
            <!doctype html><head><title>T</title><style>p { color: red }</style></head><h1>A &amp; B</h1>
            <p class="notice">one<br>
              two   three</p><!-- <p>gone</p> --><ul><li>x</ul><p>see <a href="/y?a=1&amp;b=2">here</a></p>
            <img src='p.png' alt=sea><input name=pin type="password" value="1" required><script>alert("<p>")</script>
            """
        );
        Assert.Equal(
            [
                new(PageKind.Heading, "A & B"),
                new(PageKind.Notice, "one\ntwo three"),
                new(PageKind.Text, "・ x"),
                new(PageKind.Text, "see"),
                new(PageKind.Link, "here", "/y?a=1&b=2"),
                new(PageKind.Picture, "sea", "p.png"),
                new PageBlock(PageKind.Field, "1", Name: "pin", IsSecret: true, IsRequired: true),
            ],
            page.Blocks
        );
    }

    /// <summary>
    /// An address without a query gets the bare stamp, one with a query gets it as ts. The hour 15
    /// comes out as 03, on a twelve-hour clock.
    /// </summary>
    [Theory]
    [InlineData("https://game.test/help", "https://game.test/help?20261227030405")]
    [InlineData("https://game.test/help?a=1", "https://game.test/help?a=1&ts=20261227030405")]
    public void A_time_stamp_keeps_caches_out(string address, string stamped) =>
        Assert.Equal(stamped, WebViewController.AddTimeStamp(address, new(2026, 12, 27, 15, 4, 5)));

    [Fact]
    public void A_visit_ends_at_the_address_that_the_caller_waits_for()
    {
        site.Pages = new()
        {
            ["/signin"] = """<form><input name="id" value="海 7"><button>Go</button></form>""",
            ["/done"] = "->/api/exec?code=5",
        };
        var visit = dialog.Browse("http://127.0.0.1/signin", "", default, static to => to.AbsolutePath == "/api/exec");
        Until(() => ButtonNamed("Submit") != null);
        // Changed after the form has loaded, so that sending it meets the redirect instead of the
        // form.
        site.Pages["/signin"] = "->/done";
        Tap("Submit");
        Until(() => visit.IsCompleted);
        Assert.Equal("?code=5", visit.Result!.Query);
        // The awaited address ends the visit without being requested. The form is sent once, with
        // its space as %20, and does not go along to /done.
        Assert.Equal(["/signin", "/signin id=%E6%B5%B7%207", "/done"], site.Asked);

        site.Pages["/wait"] = "<p>wait</p>";
        visit = dialog.Browse("http://127.0.0.1/wait", "", default, static to => to.AbsolutePath == "/api/exec");
        Until(() => dialog.IsShow);
        // The first link does not match the awaited path and must leave the visit running; the
        // second ends it.
        foreach (string link in (string[])["/tmp/exec", "http://127.0.0.1/api/exec?code=7"])
            App.Input.Send(new(InputKind.Link) { Text = link });
        Until(() => visit.IsCompleted);
        Assert.Equal("?code=7", visit.Result!.Query);
    }

    [Fact]
    public void A_form_waits_for_what_it_requires()
    {
        site.Pages = new() { ["/a"] = """<form><input name="id" value="x"><input name="pin" required><button>Go</button></form>""" };
        using var flow = new CancellationTokenSource();
        dialog.Browse("http://127.0.0.1/a", "", flow.Token, static _ => false).Forget();
        Tap("Submit");
        Frames(10);
        // The empty required field holds the form back, so the site has seen only the first load.
        Assert.Equal(["/a"], site.Asked);
        dialog.Object.GetAllBelow<InputField>().First(static f => f.Name == "pin").Text = "7";
        Tap("Submit");
        Until(() => site.Asked.Count == 2);
        Assert.Equal("/a id=x&pin=7", site.Asked[1]);
        // The condition accepts no address, so the visit has to be ended by its token.
        flow.Cancel();
    }

    [Fact]
    public void Other_hosts_open_outside_and_a_dead_page_says_so()
    {
        site.Pages = new() { ["/a"] = """<a href="https://example.org/x">out</a>""" };
        using var flow = new CancellationTokenSource();
        var visit = dialog.Browse("http://127.0.0.1/a", "", flow.Token);
        Tap("Link");
        // The link leads to another host, so it goes to the browser hook and the site is not
        // asked.
        Assert.Equal(["https://example.org/x"], opened);
        flow.Cancel();
        Until(() => visit.IsCompleted && !dialog.IsShow);
        Assert.True(visit.IsCanceled);

        // No page is set for this address, so the request throws and the dialog has to show its
        // message.
        dialog.Browse("http://127.0.0.1/gone", "", default).Forget();
        Until(() => dialog.Object.GetAllBelow<Label>().Any(label => label.Text.Contains("開けません")));
    }
}
