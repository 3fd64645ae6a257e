using QV.AssetBundle;

namespace QV.Tutorial;

/// <summary>The secretary's message in a tutorial. The mascot is shown until her picture is loaded.</summary>
public sealed class TutorialMessage : SceneView
{
    /// <summary>Room for the arrow between the target and the sheet.</summary>
    const float Distance = 150;
    const float Edge = 48;
    const float GuideSize = 171;
    const float SignSize = 42;
    const int Secretary = 30;
    static readonly Vector2 Natural = new(1050, 210);
    readonly Image guide = Kit.Image("Guide", Parts.Mascot());
    readonly Label text = Kit.Label("Text", "", Face.Talk);
    readonly MarkImage more = Kit.Icon("More", "down", Tone.Muted);
    readonly SceneObject sign = Group("Sign");
    readonly CanvasGroup group = new() { Alpha = 0, TakesHits = false };
    bool isPlaced;
    bool hasSecretary;
    Tween? motion;

    public bool IsShown { get; private set; }
    public float Alpha => group.Alpha;

    /// <summary>Whether the sign is shown that a tap anywhere continues.</summary>
    public bool ShowsMore
    {
        set => more.Object.IsActive = value;
    }

    protected override SceneObject Build()
    {
        text.Align = TextAlign.Left;
        text.LineSpacing = 12;
        text.Fit = TextFit.Shrink;
        var sheet = Kit.Panel("Sheet", text.At(Fill, 0, 24), sign).At(Fill);
        text.Rect.Insets = (225, 24, 90, 24);
        sign.AddChild(more.At(Fill));
        return Kit.Sized("Message", Natural, sheet, guide.At(Left, 21, 0, GuideSize, GuideSize)).With(group);
    }

    protected override void OnStarted() => more.MoveBy(new(0, 12), 0.5f, Ease.InOutSine).Loop(-1, Repeat.BackAndForth).RealTime().Start();

    public void Show(string says, Vector2 position, Vector2 size, float seconds)
    {
        text.Text = says;
        if (!hasSecretary)
            Run(FetchSecretary);
        isPlaced = position != Vector2.Zero;
        Rect.AnchoredPosition = position;
        Rect.Size = size is { X: > 0, Y: > 0 } ? size : Natural;
        // In a low sheet there is no room for the sign below the close mark.
        bool isLow = Rect.Height < 2 * SignSize + Edge;
        sign.At(BottomRight, isLow ? 96 : 30, isLow ? (Rect.Height - SignSize) / 2 : 18, SignSize, SignSize);
        guide.Rect.Size = new(Math.Min(GuideSize, Rect.Height - 24));
        Fade(1, seconds);
    }

    async Task FetchSecretary(CancellationToken token)
    {
        var assets = AssetManager.Instance;
        string path = AssetDataLoad.GetMissionCharacterTaskImagePath(Secretary);
        if (!assets.Initialized || !assets.ExistsInCatalog(path))
            return;
        hasSecretary = true;
        guide.Sprite = await assets.LoadAssetImmediatelyAsync<Sprite>(path, token) ?? guide.Sprite;
    }

    public void Hide(float seconds) => Fade(0, seconds);

    void Fade(float to, float seconds)
    {
        IsShown = to > 0;
        motion?.Kill();
        motion = group.FadeTo(to, seconds).RealTime().Start();
    }

    /// <summary>Moves the message above or below the target, where there is more room, or beside a target that leaves none there.</summary>
    public void KeepClearOf(Rect? target, Rect screen)
    {
        if (isPlaced)
            return;
        if (target is not { } area)
        {
            // At the lower edge it covers neither faces nor the middle of the screen.
            Rect.AnchoredPosition = new(0, screen.Y + Edge + Rect.Height / 2);
            return;
        }
        var half = Rect.Size / 2;
        float x = Math.Clamp(area.Center.X, screen.X + half.X + Edge, screen.Right - half.X - Edge);
        float y = area.Center.Y > screen.Center.Y ? area.Y - Distance - half.Y : area.Top + Distance + half.Y;
        float left = area.X - screen.X;
        float right = screen.Right - area.Right;
        if (Math.Max(area.Y - screen.Y, screen.Top - area.Top) < Rect.Height + Edge && Math.Max(left, right) > Rect.Width + Edge * 2)
        {
            x = left > right ? screen.X + left / 2 : screen.Right - right / 2;
            y = area.Center.Y;
        }
        Rect.AnchoredPosition = new(x, Math.Clamp(y, screen.Y + half.Y + Edge / 2, screen.Top - half.Y - Edge / 2));
    }
}
