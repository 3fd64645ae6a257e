/*
 * Tries out the layers that lie above ordinary screens, with a button for each. Act turns a method
 * that takes a cancellation token into a button, and Run starts it on a tap. The menu, the
 * transition and the waiting sign belong to this page, while toasts, dialogs and panels are
 * reached through shared services. OnStarted makes sure that the dialog which Ask needs has been
 * loaded.
 */
using Art.Interface;

namespace QV.Tools;

/// <summary>The parts above all screens: menu, transition, waiting sign, notices and questions.</summary>
sealed class ChromePage : SceneView
{
    readonly SlideMenu menu = new();
    readonly TransitionCanvas curtain = new();
    readonly NowLoadingCanvas waiting = new();
    readonly Label answer = Label("Answer", "こたえは まだありません", Face.Lead);

    protected override SceneObject Build()
    {
        // The menu, curtain and waiting sign fill the page and come last in the group, after the
        // content they are meant to cover.
        var root = Group(
            "Chrome",
            Panel(
                    "Calls",
                    Band("Name", "上に出るもの").At(TopLeft, -18, -27, h: 60),
                    Act("Curtain", "場面転換", "swap", token => Cover(TransitionType.IN, token)).At(TopLeft, 48, 66, 375, 84),
                    Act("Back", "もどる転換", "back", token => Cover(TransitionType.BACK, token)).At(TopLeft, 447, 66, 375, 84),
                    Act("Wait", "通信中", "refresh", Wait).At(TopLeft, 48, 180, 375, 84),
                    Act("Toast", "お知らせ", "bell", static _ => Tell()).At(TopLeft, 447, 180, 375, 84),
                    Act("Ask", "たずねる", "help", Ask, Kind.Go).At(TopLeft, 48, 294, 375, 96),
                    Act("Panel", "パネル", "deck", ShowPanel).At(TopLeft, 447, 294, 375, 96),
                    answer.At(TopLeft, 54, 516, 800, 48)
                )
                .At(TopLeft, 60, 318, 870, 582),
            Header().At(TopLeft, 0, 132, 1920, 120),
            Banners().At(TopLeft, 1008, 318, 852, 330),
            menu.At(Fill),
            curtain.At(Fill),
            waiting.At(Fill)
        );
        menu.SetButtonInteract();
        // Home is singled out after the general call on the buttons, so keep this order.
        menu.Deinteract(SlideMenu.Type.Home);
        menu.SetStoryBadge(true);
        menu.SetScoutBadge(true);
        return root;
    }

    /// <summary>Banners with the bay at four times of day.</summary>
    static BannerViewRect Banners()
    {
        (string Name, Daylight Light)[] days =
        [
            ("朝の波うちぎわコース", Daylight.Morning),
            ("夕凪の五人 スカウト", Daylight.Dusk),
            ("夜光の浜 イベント", Daylight.Night),
            ("朝もやのランニング", Daylight.Mist),
        ];
        // Opened before Setup hands it the banners, one for each entry of the list above.
        var strip = new BannerViewRect();
        strip.Open();
        strip.Setup([
            .. days.Select(static day =>
                Group(
                    "Banner",
                    Image("Bay", Parts.Whole($"bay {day.Name}", (pen, r) => pen.Inside(Shape.Sheet(r, 32), () => pen.Bay(r, day.Light))))
                        .At(Fill),
                    Shout("Name", day.Name, Face.Head).At(BottomLeft, 33, 24)
                )
            ),
        ]);
        return strip;
    }

    /// <summary>The player's bar with sample values.</summary>
    static HeaderView Header()
    {
        // The values are fixed samples. AP and MP also receive the server clock's present time, so
        // they are counted from the moment the page is built.
        var header = new HeaderView();
        header.Rank.SetName("はまかぜ");
        header.Rank.SetValue(12, 65, 100);
        header.AP.SetMax(120);
        header.AP.SetValue(86, Utility.ServerClock.Instance.Now, 300);
        header.MP.SetMax(5);
        header.MP.SetValue(3, Utility.ServerClock.Instance.Now, 1800);
        header.Medals.SetValue(1280);
        return header;
    }

    protected override void OnStarted()
    {
        // Loads the dialogs only if this one is missing, so a second visit to the page does not
        // repeat the loading.
        if (DialogManager.Instance.GetDialog("CommonDialogIncluded_S") == null)
            CommonDialogLoader.Initialize();
    }

    QVButton Act(string name, string text, string icon, Func<CancellationToken, Task> act, Kind kind = Kind.Plain)
    {
        var button = Button(name, text, icon, kind);
        // Run supplies the token that each action passes on to its waits.
        OnTap(button, () => Run(act));
        return button;
    }

    async Task Cover(TransitionType type, CancellationToken token)
    {
        await curtain.Cover(type);
        // Engine is spelled out here because the plain name Wait means this class's own method.
        // The pause begins once the cover is complete and keeps the screen hidden for 0.3 seconds
        // before it opens.
        await Engine.Wait.RealSeconds(0.3, token);
        await curtain.Uncover();
    }

    async Task Wait(CancellationToken token)
    {
        // Each step is awaited, so the 1.5 seconds count from the end of Begin, and the sign ends
        // only after them.
        await waiting.Begin();
        await Engine.Wait.RealSeconds(1.5, token);
        await waiting.End();
    }

    /// <summary>Shows a panel of its own layer over the darkened screen, and hides it again.</summary>
    static async Task ShowPanel(CancellationToken token)
    {
        var panels = UIPanelController.Instance;
        // The same layer as Hint.LayerType, so that the mask and the panel belong together; change
        // both or neither.
        var layer = panels.LayerOf(ELayerType.Dialog)!;
        // The mask goes up before the panel and is taken away before the panel's closing
        // animation. That animation is awaited, so the action lasts until the panel is gone.
        layer.ShowMaskPanel();
        panels.OnShow<Hint>();
        await Engine.Wait.RealSeconds(2, token);
        layer.HideMaskPanel();
        await panels.OnHideAnimation<Hint>();
    }

    sealed class Hint : BaseUIPanelPresenter
    {
        public override ELayerType LayerType => ELayerType.Dialog;

        protected override SceneObject Build()
        {
            var words = Label("Words", "ひと休みして、水を飲もう", Face.Title);
            words.Align = TextAlign.Center;
            return Panel("Hint", words.At(Fill, 48, 36)).At(Bottom, 0, 60, 900, 168);
        }

        /// <summary>
        /// Starts the entrance each time the panel is shown, whereas Build only describes its
        /// content.
        /// </summary>
        public override void OnShow() => Enter.In(Object).Start();
    }

    /// <summary>
    /// Showing a toast needs no waiting; the completed task only fits the signature that Act
    /// expects.
    /// </summary>
    static Task Tell()
    {
        Toasts.Show("フレンドになりました", "friends");
        return Task.CompletedTask;
    }

    async Task Ask(CancellationToken token)
    {
        // Relies on OnStarted having loaded the dialog, since a missing one is not handled here.
        var dialog = DialogManager.Instance.GetDialog("CommonDialogIncluded_S")!;
        int chosen = await dialog.Ask("確認", "もう一本、走りますか?", ["走る!", "休む"], token);
        // The answer is the position in the list of choices: 0 is the first one, and any other
        // value gives the resting text.
        answer.Text = chosen == 0 ? "もう一本! もう一本!" : "おにぎり休憩です";
    }
}
