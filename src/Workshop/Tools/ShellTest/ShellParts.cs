/*
 * Builds a panel with a grid of service buttons above and a row of sample widgets below. Does
 * connects a button to a plain action, and longer samples go through Run, which gives them a
 * cancellation token. Those samples put temporary objects into the scene or open dialogs, and the
 * ones that build their own stage destroy it at the end. The widgets are connected to one another
 * where they are built, with labels held as fields because callbacks write to them later.
 */
using Performances;
using QV.Loading;
using QV.Practice;
using QV.Shell;

namespace QV.Tools;

/// <summary>A button for each device service and each sample script, and small widgets.</summary>
sealed class ShellParts : SceneView
{
    const int DrumValues = 10;
    /// <summary>
    /// Height of one value, and also of the window in Drum, so that exactly one value shows at a
    /// time.
    /// </summary>
    const float DrumRow = 96;
    readonly Label gesture = Line("Gesture", "Gesture", Face.Lead);
    readonly Label picked = Line("Picked", "1", Face.Title);
    readonly Label answer = Line("Answer", "", Face.Lead);
    /// <summary>
    /// Build attaches this same instance to the panel, and the Fps10 button changes its limit.
    /// </summary>
    readonly FrameRateLimiter limiter = new();

    protected override SceneObject Build() =>
        Panel("ShellParts", Services().At(Top, 0, 24, h: 168), Widgets().At(Bottom, 0, 24, h: 300)).With(limiter);

    protected override void OnStarted() => On(this.GestureAsObservable(0.4f, 30), state => gesture.Text = $"{state}");

    /// <summary>
    /// Fifteen buttons in eight columns make two rows, 2 × 72 + 12 = 156 high, within the 168 that
    /// Build reserves; a third row would not fit. Fps10 works as a switch: a limit below 60 becomes
    /// 9999, and any other becomes 10.
    /// </summary>
    SceneObject Services() =>
        Grid(
            8,
            new(198, 72),
            12,
            Does("Review", MyStoreReview.Instance.TransitionToStore),
            Does("Share", static () => SocialManager.Instance.Share(null, "", "環湾リーグで遊んでいます", "")),
            Does("Push", MyLocalNotification.DebugSetLocalPush),
            Does("Consent", SwitchPushConsent),
            Does("Preload", () => Run(token => Dialogs.Open(new PreloadSample(), dialog => dialog.Tell(token)))),
            Does("ChatHelp", static () => QVSystemScene.GetInstance()!.RunTutorial("help_passchat")),
            Does("MoviePages", static () => QVSystemScene.GetInstance()!.RunTutorial("ingame_movie_sample")),
            Does("ShortLoading", () => Run(WaitBehindShortLoading)),
            Does("Download", () => Run(AskToDownload)),
            Does("Community", () => Run(AskCommunity)),
            Does("Recovery", () => Run(AskForRecovery)),
            Does("Fps10", () => limiter.MaxFrames = limiter.MaxFrames < 60 ? 9999 : 10),
            Does("Template", () => Run(ShowTemplates)),
            Does("Layers", () => Run(SwapLayers)),
            Does("Log", () => this.LogCyan("debug", 1, null))
        );

    /// <summary>
    /// The name serves as both object name and caption.
    /// </summary>
    QVButton Does(string name, Action act)
    {
        var button = Button(name, name);
        OnTap(button, act);
        return button;
    }

    /// <summary>Shows each part that has a built-in template, one after another. The pages of the practice's results wait for a tap.</summary>
    async Task ShowTemplates(CancellationToken token)
    {
        var res = ResController.Instance;
        // The stage uses the order of the practice's result canvas, so the templates are drawn at
        // the same level as the real results.
        var stage = Object.Scene!.Add(
            Group("Templates", Image("Ground", Parts.Ground).At(Fill)).With(new Canvas { Order = PracticeResultManager.Order })
        );
        foreach (var type in res.Types)
        {
            var made = (await res.InstantiateAsync(type, stage, token))!;
            // An item template has no content of its own here, so it gets a size and the medal as
            // a sample.
            if (made.Get<PracticeMenuResultGetItem>() is { } drop)
            {
                drop.At(Center, 0, 0, 120, 150);
                drop.SetItem(ItemIds.Medals);
            }
            if (made.Get<PracticeResultPanel>() is { } page)
            {
                // A page must finish loading before it is made active and played. Play is awaited,
                // so the next template waits for it; the other templates stay for half a second.
                await page.Load();
                made.IsActive = true;
                await page.Play();
            }
            else
                await Wait.Seconds(0.5f, token);
            // Each template goes before the next is made, so they never pile up on the stage.
            made.Destroy();
        }
        stage.Destroy();
        // Comes last, once no template made from the cached resources is left on the stage.
        res.ClearResCache();
    }

    /// <summary>Shows the ball above the mascot for a second, and then below it.</summary>
    async Task SwapLayers(CancellationToken token)
    {
        // The component gets its camera and canvases here, and the same canvases are attached to
        // the groups below. Changes made through layers therefore reach the pictures.
        var layers = new ShortLoadingUiCamera
        {
            UiCamera = new(),
            UiCanvas = new(),
            ComicCanvas = new(),
        };
        // The camera is a separate object of the scene and not a child of the stage, so it needs
        // its own Destroy at the end.
        var eye = Object.Scene!.Add(new SceneObject("Camera", layers.UiCamera));
        // The pictures must overlap for the order to be visible: the mascot covers -84 to 24
        // across and the ball -18 to 78, which share 42 units.
        var stage = Group(
                "Layers",
                Group("Comic", Image("Mascot", Parts.Mascot()).At(Fill)).With(layers.ComicCanvas).At(Center, -30, 0, 108, 108),
                Group("Ui", Image("Ball", Parts.Ball).At(Fill)).With(layers.UiCanvas).At(Center, 30, 0, 96, 96)
            )
            .With(layers);
        Object.AddChild(stage.At(Center, 0, 0, 210, 120));
        layers.SetUiCameraDepth(-200);
        layers.SetUiCameraZPos(-10);
        // The ball is on UiCanvas and the mascot on ComicCanvas. With (2, 1) the ball is in front,
        // and with (1, 2) the mascot is.
        layers.SetCanvasOrder(2, 1);
        await Wait.Seconds(1, token);
        layers.SetCanvasOrder(1, 2);
        await Wait.Seconds(1, token);
        stage.Destroy();
        eye.Destroy();
    }

    static void SwitchPushConsent()
    {
        var push = MyRemotePush.Instance;
        // The message below reads the property again after the change, so it shows the state that
        // was really stored.
        push.SetPermission(!push.IsPermitted);
        Toasts.Show($"{MyRemotePush.KEY_TAG}: {push.IsPermitted}", "bell");
    }

    /// <summary>
    /// Reuses the checker if an earlier tap has already added one, so repeated taps don't stack
    /// components. No assets are requested; the two waits of one and three seconds stand for the
    /// work.
    /// </summary>
    Task WaitBehindShortLoading(CancellationToken token) =>
        (Object.Get<LoadedAssetBundleChecker>() ?? Object.Add(new LoadedAssetBundleChecker())).PreloadAsset(
            null,
            [],
            [() => Wait.Seconds(1, token), () => Wait.Seconds(3, token)],
            isFadeIn: false
        );

    /// <summary>Asks for confirmation of the large downloads for the scout and for a character's model, if they are missing.</summary>
    static async Task AskToDownload(CancellationToken token)
    {
        const int character = 1;
        // The second question is asked only if the first check returned true, and a refusal of
        // either gives "Declined".
        bool isFree =
            await LoadingDownloadDialogController.CheckLoadingAssetBundle(SceneConstants.SCOUT_TOP, token)
            && await LoadingDownloadDialogController.CheckLoadingUniformModel(character, token);
        Toasts.Show(isFree ? "The way is free" : "Declined", "download");
    }

    static async Task AskCommunity(CancellationToken token)
    {
        // A missing or empty page ends the method without a dialog.
        if ((await LoginProxy.Instance.PlumeryContent(token)).Value is { Length: > 0 } page)
            await WebViewUtility.AskConsent(page, token);
    }

    SceneObject Widgets()
    {
        var points = new PointView("Points", "friends");
        var toggle = Switch("Toggle");
        // This object writes one of the two texts to the answer label, depending on the toggle. It
        // is attached to that label further down.
        var words = new ToggleChangeMcText(answer, "DIALOG_YES", "DIALOG_NO");
        points.SetValue(1_000_000);
        points.SetBuyAction(static () => Toasts.Show("Buy"));
        On(toggle.Changes, words.Toggle);
        // The label starts empty, so the text for "off" is set once by hand.
        words.Toggle(false);
        return Across(
            48,
            Down(18, new MedalView().WithSize(198, 54), points.WithSize(243, 60), gesture.WithSize(270, 48)).WithSize(270, 288),
            Down(18, toggle.With(new ToggleCheckmark()).WithSize(114, 54), answer.With(words).WithSize(114, 48)).WithSize(150, 288),
            Drum().WithSize(270, 288),
            Switches().WithSize(330, 288),
            Group("Blinker", Image("Ball", Parts.Ball).At(Center, 0, 0, 96, 96))
                .With(new CanvasGroup())
                .With(new Blinker(0, 1))
                .WithSize(120, 288),
            Image("Foil", null, Tone.Coral).With(new XDViewFoil())
        );
    }

    SceneObject Drum()
    {
        // Row i shows i + 1 and starts at i × 96: the fourth row shows "4" at 288. Ten rows give
        // the content a height of 960.
        var rows = Enumerable
            .Range(0, DrumValues)
            .Select(static i => Line("Value", $"{i + 1}", Face.Title, align: TextAlign.Center).At(Top, 0, i * DrumRow, 120, DrumRow));
        var drum = new ValueFitter
        {
            Content = Group("Values", [.. rows]).At(TopLeft, w: 120, h: DrumValues * DrumRow).Rect,
            Up = Round("Up", "minus"),
            Down = Round("Down", "plus"),
        };
        // Called after Content, Up and Down have been set, with the same count from which the rows
        // were made.
        drum.Initialize(DrumValues);
        On(drum.SelectValueAsObservable, value => picked.Text = $"= {value}");
        return Group(
            "Drum",
            Well("Window", Scroll("Fitter", drum, hasBar: false).At(Fill)).At(Left, 0, 0, 120, DrumRow),
            drum.Up.At(TopLeft, 24, 12, 72, 72),
            drum.Down.At(BottomLeft, 24, 12, 72, 72),
            picked.At(Right, 0, 0, 132, 60)
        );
    }

    /// <summary>The confirmation of a recovery item for a player who lacks three quarters of his AP.</summary>
    static Task AskForRecovery(CancellationToken token)
    {
        // First throws if the table has no item of this kind. The 30 of 120 passed below are the
        // quarter of AP that the player still has.
        var item = DatabaseManager.Instance.ItemMasterTable.Rows.First(static item => item.Type == (int)ItemKind.ApRecovery);
        return Dialogs.Open(
            new RecoveryPointConfirmDialog(),
            dialog => dialog.Choose(item, 8, 30, 120, "COMMON_DIALOG_RECOVERY_CONFIRM", token)
        );
    }

    /// <summary>A tap hides the ball with a delay and shows the mascot instead. The second button restores the ball.</summary>
    SceneObject Switches()
    {
        var hide = Button("HideBall", "かくす");
        // Holds the active states that Save records and Restore brings back. It is attached to the
        // group that contains both pictures.
        var restore = new RestoreSetActive();
        var mascot = Image("Mascot", Parts.Mascot()).At(Top, 0, 0, 108, 108);
        // The ball carries the switch that knows the mascot, so hiding the ball is what brings the
        // mascot up.
        var ball = Image("Ball", Parts.Ball).With(new SwitchSetActive(mascot.Object)).At(Top, 0, 6, 96, 96);
        // The same tap also starts the delayed hiding below. The delay of 0.3 seconds lets Save
        // record the ball while it is still visible.
        OnTap(hide, restore.Save);
        return Group("Switches", mascot, ball, hide.At(Bottom, 0, 90, 300, 72), Does("Restore", restore.Restore).At(Bottom, 0, 6, 300, 72))
            .With(restore)
            .With(new SetActiveOnClickAfterDelay(hide, ball.Object) { Delay = 0.3f, Activate = false });
    }
}
