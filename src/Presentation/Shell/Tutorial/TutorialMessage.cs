using Art.Interface;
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
    const float Rim = 4;
    const int Secretary = 30;

    /// <summary>It becomes this low where the target leaves little room: two lines still fit.</summary>
    const float Lowest = 162;
    static readonly Vector2 Natural = new(1050, 210);
    readonly Image guide = Kit.Image("Guide", Parts.Mascot());
    readonly Label text = Kit.Label("Text", "", Face.Talk);
    readonly MarkImage more = Kit.Icon("More", "down", Tone.Muted);
    readonly SceneObject sign = Group("Sign");
    readonly CanvasGroup group = new() { Alpha = 0, TakesHits = false };
    Vector2 size = Natural;
    Vector2 fitted;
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
        var sheet = Kit.Ground("Sheet", Sheet, Color.White, text.At(Fill, 0, 24), sign).At(Fill);
        text.Rect.Insets = (225, 24, 90, 24);
        sign.AddChild(more.At(Fill));
        return Kit.Sized("Message", Natural, sheet, guide.At(Left, 21, 0, GuideSize, GuideSize)).With(group);
    }

    protected override void OnStarted() => more.MoveBy(new(0, 12), 0.5f, Ease.InOutSine).Loop(-1, Repeat.BackAndForth).RealTime().Start();

    /// <summary>A white sheet with a rim, which also stands out from white things that are lit.</summary>
    static Sprite Sheet =>
        Parts.Standing(
            "guide sheet",
            32,
            3,
            static (pen, r) =>
            {
                pen.Panel(r.Grow(Rim), pen.Theme.Main, 32 + Rim, 3);
                pen.Panel(r, Look.Colors.Paper, 32, 0);
            }
        );

    public void Show(string says, Vector2 position, Vector2 ownSize, float seconds)
    {
        text.Text = says;
        if (!hasSecretary)
            Run(FetchSecretary);
        isPlaced = position != Vector2.Zero;
        Rect.AnchoredPosition = position;
        Resize(size = ownSize is { X: > 0, Y: > 0 } ? ownSize : Natural);
        Fade(1, seconds);
    }

    void Resize(Vector2 to)
    {
        if (fitted == to)
            return;
        Rect.Size = fitted = to;
        // In a low sheet there is no room for the sign below the close mark.
        bool isLow = Rect.Height < 2 * SignSize + Edge;
        sign.At(BottomRight, isLow ? 96 : 30, isLow ? (Rect.Height - SignSize) / 2 : 18, SignSize, SignSize);
        guide.Rect.Size = new(Math.Min(GuideSize, Rect.Height - 24));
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
            Resize(size);
            // At the lower edge it covers neither faces nor the middle of the screen.
            Rect.AnchoredPosition = new(0, screen.Y + Edge + Rect.Height / 2);
            return;
        }
        float left = area.X - screen.X;
        float right = screen.Right - area.Right;
        float room = Math.Max(area.Y - screen.Y, screen.Top - area.Top);
        bool isBeside = room < size.Y + Edge && Math.Max(left, right) > size.X + Edge;
        Resize(isBeside ? size : size with { Y = Math.Min(size.Y, Math.Max(Lowest, room - Edge / 2 - Rim * 2)) });
        var half = Rect.Size / 2;
        float x = Math.Clamp(area.Center.X, screen.X + half.X + Edge, screen.Right - half.X - Edge);
        float y = area.Center.Y > screen.Center.Y ? area.Y - Distance - half.Y : area.Top + Distance + half.Y;
        if (isBeside)
        {
            x = left > right ? screen.X + left / 2 : screen.Right - right / 2;
            y = area.Center.Y;
        }
        Rect.AnchoredPosition = new(x, Math.Clamp(y, screen.Y + half.Y + Edge / 2, screen.Top - half.Y - Edge / 2));
    }
}
