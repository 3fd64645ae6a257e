using QV.CutScene;

namespace QV.Match;

/// <summary>The words of a spoken line, in a bubble on the speaker's side that fades by itself.</summary>
public sealed class CharacterWordsController : SceneView, IFrame
{
    const float DisplayTime = 1.5f;
    const float FadeTime = 0.3f;
    const float FaceSize = 162;
    const float WidestText = 1080;

    readonly CanvasGroup canvasGroup = new();
    readonly ImageLoader face = Picture("Face");
    readonly Image rim = Image("Rim", Parts.Dot);
    readonly Label wordsText = Line("Words", "", new Face(45, FontWeight.ExtraBold));
    readonly Label speakerName = Line("Speaker", "", Face.Tag);
    Tween? tweener;

    /// <summary>The height of the bubble at the foot.</summary>
    public const float LowY = 48;

    /// <summary>Its height above a panel that lies at the foot.</summary>
    public const float RaisedY = 300;

    /// <summary>Its height at the top while the header is hidden.</summary>
    public const float HighY = 900;

    /// <summary>Tells where the bubble keeps clear of everything else.</summary>
    public Func<float> RestY { get; set; } = static () => LowY;

    SceneObject Bubble => canvasGroup.Object;

    protected override SceneObject Build()
    {
        var bubble = Group(
            "Bubble",
            Image("Sheet", Parts.Panel(30, 1)).At(Fill),
            rim.At(Left, -FaceSize / 2 - 6, 6, FaceSize + 12, FaceSize + 12),
            face.At(Left, -FaceSize / 2, 6, FaceSize, FaceSize),
            speakerName.At(TopLeft, 108, 12, 300, 39),
            wordsText.At(BottomLeft, 105, 12, WidestText, 72)
        );
        bubble.IsActive = false;
        return Group("CharacterWords", bubble.With(canvasGroup).With(new Canvas { Order = MatchLayers.Words, TakesHits = false }));
    }

    public void ShowWords(string words, ICutSceneMember? speaker = null)
    {
        bool isUserSide = speaker is not { TeamId: BasePlayerData.RivalTeamId };
        var side = SideLook.Of(isUserSide);
        wordsText.Text = words.ReplaceLineEndings(" ");
        speakerName.Text = speaker?.FullName() ?? "";
        rim.Color = side.Main;
        speakerName.Color = side.Deep;
        rim.Object.IsActive = face.Object.IsActive = speaker != null;
        float width = Math.Clamp(wordsText.PreferredWidth, 300, WidestText);
        wordsText.Rect.Width = width + 6;
        Bubble.At(isUserSide ? BottomLeft : BottomRight, isUserSide ? 138 : 54, RestY(), width + 156, 132);
        Bubble.IsActive = true;
        canvasGroup.Alpha = 1;
        Bubble.Transform.LocalScale = new(0.8f, 0.8f, 1);
        if (speaker != null)
            face.LoadImage(AssetDataLoad.GetCommonPcIconPath(speaker.CharacterId)).Forget();
        Play(Tween.Sequence().Append(Bubble.ScaleTo(1, 0.18f, Ease.OutBack)).Insert(DisplayTime, canvasGroup.FadeTo(0, FadeTime)));
    }

    public void CloseWords() => Play(canvasGroup.FadeTo(0, FadeTime));

    void Play(Tween fading)
    {
        tweener?.Kill();
        tweener = fading.OnComplete(() => Bubble.IsActive = false).Start();
    }

    /// <summary>Takes the words away without a fade, for when their speaker's picture is gone.</summary>
    public void Hide()
    {
        tweener?.Kill();
        Bubble.IsActive = false;
    }

    public void Frame()
    {
        if (Bubble is { IsActive: true, Rect.AnchoredPosition: var at } && MathF.Abs(RestY() - at.Y) > 0.5f)
            Bubble.Rect.AnchoredPosition = at with { Y = float.Lerp(at.Y, RestY(), Math.Min(Time.Delta * 16, 1)) };
    }
}
