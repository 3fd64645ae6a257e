using System.Globalization;
using System.Text;

namespace QV.UI;

/// <summary>
/// Shows pages of the game's own server. Only pages of the host for which it was opened are shown; links to other hosts open in the
/// system's browser.
/// </summary>
public sealed class WebViewController : SceneView, IFrame
{
    const string BRISBEL_PRAM = "?uid=";
    const int MostRedirects = 5;
    const float Gap = 24;
    const float ButtonWidth = 330;
    const float ButtonHeight = 84;
    const float PictureWidth = 810;
    readonly SceneObject page = Group("Page");
    readonly List<(string Name, InputField Field, bool IsRequired)> fields = [];
    readonly Stack<Uri> history = [];
    ScrollView scroll = null!;
    Uri? address;
    CancellationTokenSource? loading;

    /// <summary>Returns true for an address that ends the visit. Its page is not shown; the caller gets the address.</summary>
    public Func<Uri, bool>? StopsAt { get; set; }
    public event Action<Uri>? Stopped;

    /// <summary>Called with the message of a page and the address of that page.</summary>
    public Action<string, Uri>? OnMessage { get; set; }

    /// <summary>
    /// The host of an external news service, optionally with the beginning of a path. Its pages open in the system's browser, with the
    /// player's support id.
    /// </summary>
    public string BrisbelUrl { get; set; } = "";

    /// <summary>The heading above the view. A page that begins with the same text does not repeat it.</summary>
    public string Heading { get; set; } = "";
    public bool CanGoBack => history.Count > 0;

    protected override SceneObject Build() => (scroll = Scroll("Web", page)).Object;

    /// <summary>Loads a page without using a cache. If the visit ends at an address, the given one is requested unchanged.</summary>
    public void ShowWebView(string url)
    {
        history.Clear();
        Go(new(new Uri(url), null, IsAnew: StopsAt == null), isFirst: true);
    }

    /// <summary>Adds the time to an address, so that no cache answers with an old page.</summary>
    public static string AddTimeStamp(string url, DateTime now) =>
        $"{url}{(url.Contains('?') ? "&ts=" : "?")}{now.ToString("yyyyMMddhhmmss", CultureInfo.InvariantCulture)}";

    /// <summary>The free pixels of the window at the left, above, at the right and below the view.</summary>
    public int[] CalcMargin()
    {
        var area = Rect.Area;
        Vector2 At(Vector2 corner) => Screen.FromWorld(Transform.ToWorld(new(corner, 0)), Object);
        var low = At(area.Min);
        var high = At(area.Max);
        return [(int)low.X, (int)(Screen.Height - high.Y), (int)(Screen.Width - high.X), (int)low.Y];
    }

    /// <summary>Shows the page from which the player followed the last link.</summary>
    public void GoBack()
    {
        if (history.TryPop(out var before))
            Load(new(before, null)).Forget();
    }

    /// <summary>
    /// Checks whether the player has returned from the browser: the address that ends the visit then reaches the game by its start or by
    /// being dropped onto it.
    /// </summary>
    public void Frame()
    {
        foreach (var e in App.Current.Input.Events)
            if (e.Kind == InputKind.Link && Uri.TryCreate(e.Text, UriKind.Absolute, out var to) && StopsAt?.Invoke(to) == true)
                Stopped?.Invoke(to);
    }

    /// <summary>Removes the page and the player's entries.</summary>
    public void DestroyWebview()
    {
        loading?.Cancel();
        fields.Clear();
        page.DestroyChildObject();
    }

    /// <param name="Form">The form data to send; null only requests the page.</param>
    /// <param name="IsAnew">Whether caches must be bypassed.</param>
    sealed record Visit(Uri To, string? Form, bool IsAnew = false);

    void Go(Visit visit, bool isFirst = false)
    {
        if (!isFirst && StopsAt?.Invoke(visit.To) == true)
            Stopped?.Invoke(visit.To);
        else if (IsOutsideNews(visit.To))
            ProxyHooks.Instance.OpenBrowser($"{visit.To.AbsoluteUri}{BRISBEL_PRAM}{LoginProxy.Instance.SupportId}");
        else if (!isFirst && visit.To.Authority != address?.Authority)
            ProxyHooks.Instance.OpenBrowser(visit.To.AbsoluteUri);
        else
        {
            if (!isFirst && address != null && visit.To != address)
                history.Push(address);
            Load(visit).Forget();
        }
    }

    /// <summary>Checks the host, because other hosts must not get the support id, whatever their addresses contain.</summary>
    bool IsOutsideNews(Uri to) =>
        BrisbelUrl.Split("://")[^1].Split('/', 2) is [{ Length: > 0 } host, .. var path]
        && $".{to.Host}".EndsWith($".{host}", StringComparison.OrdinalIgnoreCase)
        && to.AbsolutePath.StartsWith($"/{string.Concat(path)}", StringComparison.Ordinal);

    /// <summary>Shows a page, unless another one was requested in the meantime.</summary>
    async Task Load(Visit visit)
    {
        loading?.Cancel();
        using var life = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        loading = life;
        try
        {
            await Load(visit, life.Token);
        }
        finally
        {
            if (loading == life)
                loading = null;
        }
    }

    async Task Load(Visit visit, CancellationToken token)
    {
        address = visit.To;
        for (int i = 0; i < MostRedirects; i++)
        {
            var request = App.Current.Jobs.Track(Transport.Instance.Send(Ask(visit), null, token));
            await ProxyBase.ShowLoadingWhile(request, token);
            var answer = await request;
            token.ThrowIfCancellationRequested();
            if (answer.Location is { } next)
            {
                var to = new Uri(visit.To, next);
                if (StopsAt?.Invoke(to) == true || IsOutsideNews(to) || to.Authority != address.Authority)
                {
                    Go(new(to, null));
                    return;
                }
                visit = new(to, null);
                continue;
            }
            address = visit.To;
            Show(answer is { End: AccessEnd.Answered, Body: { Length: > 0 } body } ? WebPage.Read(Encoding.UTF8.GetString(body)) : Failed);
            return;
        }
        Show(Failed);
    }

    static WebPage Failed => new([new(PageKind.Notice, "ページを開けませんでした。\n通信状態を確認して、もう一度開いてください。")]);

    static WebAccess Ask(Visit visit) =>
        new()
        {
            Url = visit.IsAnew ? AddTimeStamp(visit.To.AbsoluteUri, TimeProvider.System.GetLocalNow().DateTime) : visit.To.AbsoluteUri,
            Kind = visit.Form == null ? WebAccess.Method.GET : WebAccess.Method.POST,
            PostData = Encoding.UTF8.GetBytes(visit.Form ?? ""),
            ContentType = "application/x-www-form-urlencoded",
        };

    // ---- the page on the screen

    public void Show(WebPage shown)
    {
        fields.Clear();
        page.DestroyChildObject();
        float width = page.Parent!.Rect.Width;
        float y = 0;
        foreach (var block in shown.Blocks.SkipWhile(block => block.Kind == PageKind.Heading && block.Text == Heading))
        {
            var part = Make(block, width);
            float height = part.Object.Rect.Height;
            page.AddChild(part.At(TopLeft, 0, y, part.Object.Rect.Width, height));
            y += height + Gap;
        }
        page.At(TopLeft, w: width, h: y);
        scroll.Offset = Vector2.Zero;
        fields.Find(static named => named.Field.Text == "").Field?.Focus();
        if (shown.Message is { } message && address != null)
            OnMessage?.Invoke(message, address);
    }

    INode Make(PageBlock block, float width) =>
        block.Kind switch
        {
            PageKind.Link => Tap(Button("Link", block.Text, "right"), width, () => Follow(block.Address)),
            PageKind.Submit => Tap(Button("Submit", block.Text, kind: Kind.Go), ButtonWidth, Submit),
            PageKind.Picture => Picture(block, width),
            PageKind.Field => Field(block, width),
            PageKind.Heading => Words(block.Text, Face.Lead, Tone.Deep, width),
            PageKind.Notice => Words(block.Text, Face.Body, Tone.Coral, width),
            _ => Words(block.Text, Face.Body, Tone.Ink, width),
        };

    static Label Words(string text, Face face, Color color, float width)
    {
        var label = Label("Text", text, face, color);
        label.HasMarkup = false;
        label.Wraps = true;
        label.Align = TextAlign.TopLeft;
        label.LineSpacing = 12;
        label.Rect.Size = new(width, label.MeasureWithin(width).Y);
        return label;
    }

    QVButton Tap(QVButton button, float width, Action action)
    {
        button.Rect.Size = new(Math.Min(width, ButtonWidth * 1.5f), ButtonHeight);
        OnTap(button, action);
        return button;
    }

    InputField Field(PageBlock block, float width)
    {
        var field = Input(block.Name, maxLength: 100);
        field.IsSecret = block.IsSecret;
        field.Text = block.Text;
        field.Rect.Size = new(Math.Min(width, 720), 72);
        On(field.Submits, Submit);
        fields.Add((block.Name, field, block.IsRequired));
        return field;
    }

    Image Picture(PageBlock block, float width)
    {
        var image = Image("Picture");
        image.Rect.Size = new(Math.Min(width, PictureWidth), PictureWidth * 2 / 5);
        Load(image, new(address!, block.Address)).Forget();
        return image;
    }

    static async Task Load(Image image, Uri from)
    {
        if (await WebPicture.Load(from.AbsoluteUri, image.Lifetime) is { } sprite)
        {
            image.KeepsRatio = true;
            image.Sprite = sprite;
        }
    }

    void Follow(string link)
    {
        if (Uri.TryCreate(address, link, out var to) && to.Scheme is "http" or "https")
            Go(new(to, null));
    }

    /// <summary>Sends the form if all required fields are filled. Otherwise it moves to the first empty one.</summary>
    void Submit()
    {
        if (fields.Find(static f => f.IsRequired && f.Field.Text == "").Field is { } missing)
            missing.Focus();
        else
            Go(
                new(
                    address!,
                    string.Join('&', fields.Select(static f => $"{Uri.EscapeDataString(f.Name)}={Uri.EscapeDataString(f.Field.Text)}"))
                )
            );
    }
}
