using Art.Interface;

namespace QV.Splash;

/// <summary>The first screen: a notice, then the name of the makers.</summary>
public sealed class SplashView : SceneView
{
    /// <summary>The picture behind the notice and the logo, which stays while these change.</summary>
    public readonly CanvasGroup Bay = new() { Alpha = 0 };
    public const float BayAlpha = 0.45f;
    public readonly CanvasGroup Attention = new() { Alpha = 0 };
    public readonly CanvasGroup Logo = new() { Alpha = 0 };

    protected override SceneObject Build() =>
        Group(
            "Splash",
            Backdrop(Bay),
            Group(
                    "Attention",
                    Kit.Image("Ball", Parts.Ball).At(Center, 0, 150, 120, 120),
                    Centred(Kit.Label("Text", Texts.Notice, Face.Lead)).At(Center, 0, -60, 1400, 260)
                )
                .With(Attention),
            Group("Logo", Kit.Image("Name", Parts.Whole("company", Company, new(900, 240))).At(Center)).With(Logo)
        );

    internal static SceneObject Backdrop(CanvasGroup bay) =>
        Group(
                "Backdrop",
                Kit.Image("Ground", null, Tone.Paper).At(Fill),
                Group("Bay", Kit.Image("Mist", Parts.Whole("mist", static (pen, r) => pen.Bay(r, Daylight.Mist, horizon: 0.78f))).At(Fill))
                    .At(Fill)
                    .With(bay)
            )
            .At(Fill);

    static Label Centred(Label label)
    {
        label.Align = TextAlign.Center;
        return label;
    }

    static void Company(Pen pen, SkiaSharp.SKRect r)
    {
        pen.Ball(r.Left + 110, r.MidY, 76);
        pen.Text("湾岸キックオフ社", r.Left + 220, r.MidY - 18, Letters.Shout(76, Look.Colors.Ink));
        pen.Text("WANGAN KICKOFF", r.Left + 226, r.MidY + 56, Letters.Say(30, Look.Colors.Muted));
    }

    static class Texts
    {
        // No table of texts is loaded yet.
        public const string Notice =
            "この物語はフィクションです。\n登場する人物・団体・名称は、実在のものとは関係ありません。\n\n音を出して遊ぶと、もっと楽しめます。";
    }
}

public sealed class SplashModel
{
    /// <summary>The name under which the company's voice is loaded.</summary>
    public const string TitleCallCueName = "PublisherName";

    /// <summary>True until the terms have been accepted on this device.</summary>
    public bool IsTermsFirst => !LocalPrefs.Instance.Get<bool>("TERMS_FIRST");

    /// <summary>The voice that says the makers' name. The title screen stores the chosen one; at the first start there is none.</summary>
    public string? StoredVoice =>
        LocalPrefs.Instance.Get<string>(QVConstants.App.TitleCall.PREFS_KEY_TITLE_CALL) is { } file && File.Exists(file) ? file : null;

    public string ShippedVoice =>
        $"TitleCallData/{QVConstants.App.TitleCall.CreateVoiceId(QVConstants.App.TitleCall.DEFAULT_CHARACTER_ID)}.acb";
}

public sealed class SplashPresenter(SplashView view) : QVSceneBase
{
    readonly SplashModel model = new();

    /// <summary>The longest wait for the end of the voice, in seconds.</summary>
    const double LongestVoice = 6;
    const double ShortestLogo = 3;

    protected override bool IsSystemLoad => false;
    protected override bool IsSceneAssetManager => false;

    protected override async Task Initialize()
    {
        // Painting it would delay the window.
        view.Bay.FadeTo(SplashView.BayAlpha, 1).Play(Lifetime).Forget();
        await view.Attention.FadeTo(1, 1).Play(Lifetime);
        await Hold(2);
        await view.Attention.FadeTo(0, 1).Play(Lifetime);
        await Hold(2);
        await Wait.Seconds(2, Lifetime);
        await ShowLogo();
        await Wait.Seconds(model.IsTermsFirst ? 4 : 1, Lifetime);
        Shell.MyCrashReport.Instance.Initialize();
        await SceneTransitioner.GetHandler().NextScene(SceneConstants.ENTRY_POINT);
    }

    async Task ShowLogo()
    {
        double start = Time.RealNow;
        string file = model.StoredVoice ?? model.ShippedVoice;
        string sheet = model.StoredVoice != null ? SplashModel.TitleCallCueName : file;
        if (model.StoredVoice != null)
            SoundPlayer.LoadVoiceFromAbsolutePath(sheet, file, null);
        else
            SoundPlayer.LoadVoiceFromStreamingAssets(file);
        await view.Logo.FadeTo(1, 1, Ease.InOutSine).Play(Lifetime);
        SoundPlayer.PlayVoice(sheet, Path.GetFileNameWithoutExtension(file));
        await Until(start + ShortestLogo, () => SoundPlayer.IsVoicePlaying);
        await Wait.Seconds(1, Lifetime);
        await Until(Time.RealNow + LongestVoice, () => !SoundPlayer.IsVoicePlaying);
        await Until(start + ShortestLogo);
        await view.Logo.FadeTo(0, 1, Ease.InOutSine).Play(Lifetime);
        SoundPlayer.Unload(sheet);
    }

    /// <summary>Waits, but ends at once while the screen is touched.</summary>
    Task Hold(double seconds) => Until(Time.RealNow + seconds, static () => App.Current.Input.Touches.Count > 0);

    Task Until(double end, Func<bool>? isOver = null) => Wait.Until(() => isOver?.Invoke() == true || Time.RealNow >= end, Lifetime);
}

/// <summary>Keeps the picture of the splash until the title opens.</summary>
public sealed class EntryPointView : SceneView
{
    protected override SceneObject Build() => SplashView.Backdrop(new() { Alpha = SplashView.BayAlpha });
}

/// <summary>Deletes old downloaded assets, then opens the title.</summary>
public sealed class EntryPointPresenter : QVSceneBase
{
    protected override void OnStarted()
    {
        base.OnStarted();
        Run(TellOfWait);
    }

    /// <summary>The managers may still be starting, or wait for a server that does not answer.</summary>
    static async Task TellOfWait(CancellationToken token)
    {
        while (!IsReady)
        {
            await ProxyBase.ShowLoadingWhile(Wait.Until(static () => IsReady || DialogManager.Instance.IsShow, token), token);
            await Wait.While(static () => DialogManager.Instance.IsShow, token);
        }
    }

    static bool IsReady => QVSystemScene.GetInstance() is { IsCreateManager: true };

    protected override async Task Initialize()
    {
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
        try
        {
            await AssetBundle.AssetManager.Instance.ClearUnusableDownloadedAsset();
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            // Unused files can be deleted at the next start.
            App.Current.Log.Warn($"Old assets stay: {fault.Message}");
        }
        await SceneTransitioner.GetHandler().NextScene(SceneConstants.TITLE);
    }
}
