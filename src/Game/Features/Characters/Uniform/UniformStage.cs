using QV.Chara;
using QV.Match.Loader;

namespace QV.Costume3d;

/// <summary>The 3D model of the uniform screen, in a picture that can be dragged, zoomed and tapped.</summary>
public sealed class UniformStage : SceneView
{
    /// <summary>How often a second the model is drawn while it only breathes.</summary>
    const float IdleRate = 15;
    const float FadeSeconds = 0.2f;
    const float TurnSeconds = 0.15f;
    const float SideOn = 90;
    const float RootHeight = 1;
    const float EyeHeight = 1.98f;
    const float FidgetSeconds = 7;
    const string Pose = "hands_on_hips";

    /// <summary>The motions that the model plays in turn, with pauses, while the player leaves it alone.</summary>
    static readonly string[] Fidgets = ["nod", "pose", "fist_pump"];
    const string Guts = "fist_pump";
    const string Hightouch = "high_touch";

    readonly RawImage avatarImage = new() { TakesHits = false };
    readonly CanvasGroup fade = new() { Alpha = 0 };
    CharaBody? body;
    bool isCheering;

    /// <summary>Counts the cheers, of which only the newest goes on.</summary>
    int cheers;

    public Camera3D Camera { get; } =
        new()
        {
            Background = Color.Clear,
            FieldOfView = 42.5f,
            SoftwareRate = IdleRate,
        };
    public SceneObject ModelRoot { get; } = new("ModelRoot");
    public bool IsModelChanging { get; private set; }

    /// <summary>Tall characters stand lower, so that the head stays in the picture.</summary>
    public static Vector3 GetAdjust3dHeight(int height) => new(0, -Math.Clamp((height - 170) / 10f, 0, 0.15f), 0);

    protected override SceneObject Build()
    {
        var picture = SceneObject.Flat("Avatar", avatarImage, fade, new WorldPicture { Camera = Camera, Image = avatarImage });
        var detector = new UniformChangeTouchDetector
        {
            AvatarCamera = Camera,
            Target = ModelRoot,
            Tapped = () => HandClapAsync().Forget(),
        };
        // The help points at the whole player.
        return Group("Model", picture.At(Fill), Group("Shirt").With(new RoundArea { Figure = picture }).At(Center, 0, -45, 390, 780))
            .With(new HitArea())
            .With(detector)
            .With(new Canvas { Order = 1 });
    }

    protected override void OnStarted()
    {
        Object.Scene!.Add(new SceneObject("AvatarCamera", Camera));
        Object.Scene.Add(ModelRoot);
        ModelRoot.Transform.LocalPosition = new(0, RootHeight, 0);
        Camera.Transform.Look(new(0, EyeHeight + 0.15f, 3.2f), new(0, EyeHeight, 0));
        Run(Fidget);
    }

    /// <summary>Replaces the model behind a fade. A model that cannot be built leaves the picture empty and the screen usable.</summary>
    public async Task ChangeModel(CharacterMaster character, int costumeId, bool isGoleiro, IModelResourceLoader loader)
    {
        IsModelChanging = true;
        if (body != null)
            await fade.FadeTo(0, FadeSeconds, Ease.InOutSine).Play(Lifetime);
        ModelRoot.DestroyChildObject();
        body = null;
        try
        {
            var model = await CharacterUtilities.GenerateCharacterModel(ModelRoot, character.Id, costumeId, isGoleiro, false, loader);
            body = model?.Get<CharaBody>();
            body?.Transform.LocalPosition = GetAdjust3dHeight(character.Height);
            body?.Animator.Play(Pose, fade: 0);
            body?.Head?.SmileBlend.Value = 1;
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            App.Current.Log.Warn($"The model of character {character.Id} in {costumeId} cannot be built: {fault.Message}");
        }
        // The first model appears while the screen is still covered, and needs no fade.
        if (PracticeSceneFadeManager.Instance.IsFading)
            fade.Alpha = 1;
        else
            await fade.FadeTo(1, FadeSeconds, Ease.InOutSine).Play(Lifetime);
        IsModelChanging = false;
    }

    async Task Fidget(CancellationToken token)
    {
        for (int i = 0; ; i = (i + 1) % Fidgets.Length)
        {
            await Wait.Seconds(FidgetSeconds, token);
            if (IsModelChanging || isCheering || body is not { } moving)
                continue;
            Camera.SoftwareRate = 0;
            moving.Animator.Play(Fidgets[i]);
            await Wait.Until(() => isCheering || moving.IsDestroyed || moving.Animator.Motion.IsDone, token);
            // After a tap the cheer decides the motion.
            if (!isCheering)
                Rest(moving);
        }
    }

    void Rest(CharaBody resting)
    {
        resting.Alive()?.Animator.Play(Pose);
        Camera.SoftwareRate = IdleRate;
    }

    async Task HandClapAsync()
    {
        if (IsModelChanging || body is not { } cheering)
            return;
        int own = ++cheers;
        isCheering = true;
        Camera.SoftwareRate = 0;
        foreach (var (motion, degrees) in ((string, float)[])[(Guts, SideOn), (Hightouch, 0)])
        {
            if (cheering.IsDestroyed)
                break;
            Turn(cheering, degrees);
            cheering.Animator.Play(motion);
            await Wait.Until(() => own != cheers || cheering.IsDestroyed || cheering.Animator.Motion.IsDone, Lifetime);
            if (own != cheers)
                return;
        }
        isCheering = false;
        Rest(cheering);
    }

    static void Turn(CharaBody body, float degrees)
    {
        float from = body.Transform.LocalAngles.Y;
        Tweens.To(() => from, angle => body.Transform.LocalAngles = new(0, angle, 0), degrees, TurnSeconds, Ease.OutSine, body).Start();
    }
}
