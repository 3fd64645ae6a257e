using Performances;
using QV.Match;

namespace QV.MatchResultHighTouch;

/// <summary>What lies over the high touch: the message window and the prompt on the hand.</summary>
public sealed class HighTouchView : SceneView, ILateFrame
{
    const float MESSAGE_WINDOW_FADE_DURATION = 0.3f;

    /// <summary>From the wrist to the middle of a raised hand, in metres.</summary>
    static readonly Vector3 Palm = new(0, 0.08f, 0);
    static readonly KeyClip Shine = new("Shine alpha 0 0 | .35 .85 InQuad | .5 .85 | .95 0 OutQuad");

    public readonly HighTouchTextController TextController = new();
    public readonly HighTouchPerformer Performer = new();
    public readonly QVButton SoundReplayButton = Round("Replay", "sound");

    readonly CanvasGroup messageWindowCanvasGroup = new() { Alpha = 0, TakesHits = false };
    readonly ImageLoader nameImageLoader = Picture("NamePlate");
    readonly Label speaker = Line("Speaker", "", Face.Number, Tone.Paper, TextAlign.Center);
    readonly SceneObject prompt = Group("Prompt");
    (Func<Camera3D?> Camera, Transform Hand)? target;

    protected override SceneObject Build()
    {
        var window = Group(
            "Window",
            TextController,
            Group("Name", nameImageLoader.At(Fill), speaker.At(Left, 30, 2, 270, 48)).At(Bottom, -500, 222, 384, 96),
            SoundReplayButton.At(Bottom, 640, 222, 78, 78)
        );
        prompt.AddChild(Performer.Open());
        return Group(
            "HighTouch",
            Image("Shine").At(Fill).With(new CanvasGroup { Alpha = 0 }),
            window.With(messageWindowCanvasGroup),
            prompt.At(Center, 0, 0, 300, 300)
        );
    }

    public void SetNameImage(int characterId)
    {
        nameImageLoader.LoadImage(AssetDataLoad.GetAdvMessageWindowNameImagePath(characterId)).Forget();
        speaker.Text = DatabaseManager.Instance.CharacterMasterTable.FindById(characterId)?.FullName ?? "";
    }

    public async Task MessageWindowCanvasFade(bool isFadeIn)
    {
        messageWindowCanvasGroup.TakesHits = false;
        await messageWindowCanvasGroup.FadeTo(isFadeIn ? 1 : 0, MESSAGE_WINDOW_FADE_DURATION).Play(Lifetime);
        messageWindowCanvasGroup.TakesHits = isFadeIn;
    }

    public void PlayTransitionEffect() => Shine.On(this).Play(Lifetime).Forget();

    /// <summary>Keeps the prompt on a hand. Ends with the tap.</summary>
    /// <param name="size">Smaller where it would hide a neighbour's face.</param>
    /// <param name="staysUp">The prompt goes along with a hand that stays up after the tap, until it has faded.</param>
    public async Task PerformerRun(Func<Camera3D?> camera, Transform hand, float size = 0.8f, bool staysUp = true)
    {
        prompt.Transform.LocalScale = new(size, size, 1);
        target = (camera, hand);
        LateFrame();
        var tap = Performer.OnClickAsObservable().Next(Lifetime);
        Follow().Forget();
        await tap;
        if (!staysUp)
            target = null;

        async Task Follow()
        {
            await Performer.Run();
            target = null;
        }
    }

    public void LateFrame()
    {
        if (target is var (camera, hand) && camera()?.ToScreen(hand.Position + Palm) is { } point)
            prompt.Rect.AnchoredPosition = Screen.ToLocal(point, Object);
    }
}
