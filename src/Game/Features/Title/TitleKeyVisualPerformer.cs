using Art.Interface;
using QV.Sound;
using R3;

namespace QV.Title;

/// <summary>The picture, the music and the voice of the title. It tells when its opening motion has come to rest.</summary>
public sealed class TitleKeyVisualPerformer : SceneView
{
    const float VoiceDelay = 2.7f;
    const float LightValue = 0.3f;
    const float LightDuration = 2.5f;
    const float LightStep = 0.0125f;
    static readonly Vector2 PictureSize = new(2400, 1080);
    readonly Image picture = Kit.Image("Picture", Parts.Whole("title picture", static (pen, r) => pen.KeyPicture(r), PictureSize));
    readonly Image people = Kit.Image("People");
    readonly Image logo = Kit.Image("Logo", Parts.Whole("title logo", static (pen, r) => pen.Logo(48, r.MidY, 210), new(1200, 400)));
    readonly Label motto = Kit.Label("Motto", "五つの学校、ひとつの湾。", new Face(42, FontWeight.ExtraBold, Leans: true));
    readonly Label version = Kit.Shout("Version", "", Face.Note);
    readonly Label id = Kit.Shout("Id", "", Face.Note);
    readonly Subject<Unit> completed = new();
    readonly CanvasGroup start = new() { Alpha = 0 };
    readonly CanvasGroup lights = new() { Alpha = 0 };
    readonly ButtonBody startLook;
    ISoundPlayer? soundPlayer;

    public TitleKeyVisualPerformer()
    {
        startLook = Kit.Button("TapStart", "クリックしてはじめる", "ball", Kind.Go).Body!;
        motto.Outline = 6;
        motto.OutlineColor = Tone.Paper;
    }

    public Observable<Unit> OnComplete => completed;
    public bool IsIdle { get; private set; }

    /// <summary>Who stands below the ball's way; nobody while there is no picture.</summary>
    public Sprite? People
    {
        set
        {
            people.Sprite = value;
            people.Object.IsActive = value != null;
        }
    }
    public string TitleVoiceCharaId { get; set; } = "";
    public bool IsVoiceStreamingAssets { get; set; }

    protected override SceneObject Build()
    {
        People = null;
        // The sky shows while the title still loads, and the name comes with the opening motion.
        logo.Alpha = motto.Alpha = 0;
        return Group(
            "KeyVisual",
            // The light moves all the time, so it has a canvas of its own, and so has the ground below it.
            Group("Ground", Group("Sky", picture.At(Center)).With(new Growth())).With(new Canvas { Order = -2 }),
            Group("Lights", Group("Beams", Beam(-18), Beam(-46), Beam(-74)).With(new Growth()))
                .With(lights)
                .With(new Canvas { Order = -1 }),
            people.At(BottomRight, 0, 0, 1240, 760),
            logo.At(TopLeft, 48, 170),
            motto.At(TopLeft, 144, 522),
            Group(
                    "Start",
                    Kit.Image("Echo", Parts.Echo(3), Tone.Lemon).At(BottomLeft, 42, 180, 56, 120),
                    startLook.At(BottomLeft, 96, 183, 594, 120)
                )
                .With(start),
            version.At(BottomLeft, 40, 18, 180, 42),
            id.At(BottomLeft, 240, 18, 480, 42)
        );
    }

    /// <summary>The picture is wider than most windows. It grows for a tall one, and for a very wide one.</summary>
    sealed class Growth : Component, ILayout
    {
        public Vector2 PreferredSize => Vector2.Zero;

        public void Arrange()
        {
            var share = Rect.Size / PictureSize;
            Transform.LocalScale = new(new Vector2(Math.Max(Math.Max(share.X, share.Y), 1)), 1);
        }
    }

    /// <summary>Light that falls from the ball.</summary>
    static SceneObject Beam(float turn)
    {
        var white = Look.Colors.Paper;
        var clear = Look.Colors.Paper.Fade(0);
        var light = Parts.Whole(
            "title beam",
            (pen, r) =>
                pen.Fill(
                    Shape.Lines(true, [r.MidX, r.Top, r.Right, r.Bottom, r.Left, r.Bottom]),
                    new([clear, white, white.Fade(0.5f), clear])
                )
        );
        var beam = Kit.Image("Beam", light).At(Center, 450, 260, 300, 1300).Object;
        beam.Rect.Pivot = new(0.5f, 1);
        beam.Transform.Turn = turn;
        return beam;
    }

    /// <summary>The light flares up, stays, and dips. It fills most of the window, so it moves in steps too small to be seen: most frames need no drawing.</summary>
    protected override void OnStarted()
    {
        float strength = 0;
        Tweens.To(() => strength, Shine, LightValue, LightDuration, Ease.OutElastic, owner: this).Loop(-1, Repeat.BackAndForth).Start();

        void Shine(float value) => lights.Alpha = LightStep * MathF.Round((strength = value) / LightStep);
    }

    public void Initialize(string appVersion, long userId, ISoundPlayer player)
    {
        soundPlayer = player;
        player.LoadBgm("Bgm_TitleTop");
        player.PlayBgm("Bgm_TitleTop");
        player.SetLoopBgm(true);
        version.Text = string.Format(TextManager.Instance.GetText("TITLE_VERSION"), appVersion);
        SetUserId(userId);
        Run(async token =>
        {
            await Wait.Seconds(VoiceDelay, token);
            PlayTitleVoice();
        });
    }

    public void SetUserId(long userId) => id.Text = userId <= 0 ? "" : string.Format(TextManager.Instance.GetText("TITLE_USER_ID"), userId);

    /// <summary>Plays the opening motion from its start.</summary>
    public void Begin()
    {
        IsIdle = false;
        start.Alpha = 0;
        logo.Alpha = motto.Alpha = 0;
        var logoAt = new Vector2(48, -170);
        var mottoAt = new Vector2(144, -522);
        logo.Rect.AnchoredPosition = logoAt - new Vector2(160, 32);
        motto.Rect.AnchoredPosition = mottoAt - new Vector2(80, 16);
        Tween
            .Sequence()
            .Gap(0.3f)
            .Append(logo.MoveTo(logoAt, 0.5f, Ease.OutBack))
            .Join(logo.FadeTo(1, 0.25f))
            .Append(motto.MoveTo(mottoAt, 0.3f, Ease.OutCubic))
            .Join(motto.FadeTo(1, 0.3f))
            .Gap(0.2f)
            .OnComplete(() =>
            {
                IsIdle = true;
                start.FadeTo(1, 1).Start();
                completed.OnNext(Unit.Default);
            })
            .Play(Lifetime)
            .Forget();
    }

    public void SetTapStartObject(bool isShown) => start.Object.IsActive = isShown;

    void PlayTitleVoice()
    {
        if (soundPlayer is not { } player || TitleVoiceCharaId == "")
            return;
        if (IsVoiceStreamingAssets)
            player.LoadVoiceFromStreamingAssets(TitleVoiceCharaId);
        else
            player.LoadVoice(TitleVoiceCharaId);
        player.PlayVoice(TitleVoiceCharaId, TitleVoiceCharaId.Replace("TitleCallData/", "").Replace(".acb", ""));
    }

    protected override void OnDestroyed() => completed.Dispose();
}
