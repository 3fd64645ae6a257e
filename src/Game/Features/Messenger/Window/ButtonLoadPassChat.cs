using QV.PassChat;
using QV.Shell;
using R3;

namespace QV.Home;

/// <summary>Opens the chat window over the current screen, and gives that screen back as it was. It makes the window once.</summary>
/// <param name="button">
/// The window grows out of it; without one, out of the middle. A scripted conversation grows out of what was tapped for it.
/// </param>
public sealed class ButtonLoadPassChat(QVButton? button = null) : Component, IPassChatButton
{
    const float SHOW_PASS_CHAT_DURATION = 0.2f;
    const float DurationFadeIn = 0.25f;
    const float DurationFadeOut = 0.2f;

    readonly Subject<Unit> beforeOpenPassChatSubject = new();
    PassChatPresenter? passChatCache;
    CancellationTokenSource? visit;

    /// <summary>The scripted conversation to open; null for the messenger.</summary>
    public PassChatAdvModeSetter? AdvModeSetter { get; set; }

    /// <summary>Called when the window closes, before the bars come back.</summary>
    public Action? OnClosePassChat { get; set; }

    /// <summary>Called after the bars have come back.</summary>
    public Action? OnEndPassChat { get; set; }

    public Observable<Unit> BeforeOpenPassChatSubjectAsObservable => beforeOpenPassChatSubject;

    /// <summary>The window is opening or open.</summary>
    public bool IsActivePassChat => visit != null;

    protected override void OnCreated()
    {
        if (button != null)
            OnTap(button, OnActionClick);
    }

    public void OnBackButton()
    {
        if (passChatCache is { IsActivePassChat: true } window)
            window.OnBackButton();
    }

    public void OnActionClick()
    {
        if (!CanOpen)
            return;
        beforeOpenPassChatSubject.OnNext(Unit.Default);
        Open(AdvModeSetter, Lifetime).Forget();
    }

    public static bool CanOpen =>
        !LoadTemplateCrossFadeSingleton.Instance.IsRunning
        && QVSystemScene.GetInstance() is { PassChatButton: not { IsActivePassChat: true } };

    /// <summary>Ends when the player has closed the window. It is cancelled, and the window closed, when the screen below goes.</summary>
    public async Task Open(PassChatAdvModeSetter? setter, CancellationToken token)
    {
        var system = QVSystemScene.GetInstance()!;
        var screen = QVSystemScene.GetCurrentScene();
        var usualButton = system.PassChatButton;
        Action restoreBars = static () => { };
        using var opening = visit = CancellationTokenSource.CreateLinkedTokenSource(token, Lifetime);
        var closed = new TaskCompletionSource();
        var scenes = App.Current.Scenes;
        scenes.SceneUnloaded += EndWithScreen;
        // The back key reaches the window through the system scene.
        system.PassChatButton = this;
        try
        {
            var fade = CrossFadeData(isScripted: setter != null);
            await LoadTemplateCrossFadeSingleton.Instance.LoadTemplate(
                fade,
                DurationFadeIn,
                DurationFadeOut,
                () => ShowPassChatWindow(fade.StartPosition),
                opening.Token
            );
            await Wait.Until(() => closed.Task.IsCompleted, opening.Token);
        }
        finally
        {
            scenes.SceneUnloaded -= EndWithScreen;
            visit = null;
            system.PassChatButton = usualButton;
            if (!system.IsDestroyed)
            {
                passChatCache.Alive()?.CloseAtOnce();
                OnClosePassChat?.Invoke();
                // The screen below may have shown its own bars meanwhile, such as the locker room when all have run in.
                bool isBare = system is { GetSlideMenuVisible: false, GetBackButtonVisible: false, GetFooterVisible: false };
                if (isBare && QVSystemScene.GetCurrentScene() == screen)
                    restoreBars();
                OnEndPassChat?.Invoke();
            }
        }

        Task ShowPassChatWindow(Vector2 origin)
        {
            bool hadMenu = system.GetSlideMenuVisible;
            bool hadBackButton = system.GetBackButtonVisible;
            bool hadFooter = system.GetFooterVisible;
            restoreBars = () => system.SetVisible(hadMenu, hadBackButton, hadFooter);
            system.SetVisible(false, false, false);
            passChatCache ??= MakeWindow();
            passChatCache.AnimationPlayer.ClosePos = origin;
            return passChatCache.Initialize(setter, SHOW_PASS_CHAT_DURATION, closed.SetResult);
        }

        void EndWithScreen(Scene unloaded)
        {
            if (unloaded == screen)
                opening.Cancel();
        }
    }

    SceneTransitionCrossFadeData CrossFadeData(bool isScripted)
    {
        var position = Vector2.Zero;
        var size = new Vector2(222, 129);
        if (isScripted && button?.Object.Canvas is { } canvas)
            position = canvas.FromScreen(App.Current.Input.Position);
        else if (button is { Object.IsActiveInTree: true })
        {
            var centre = button.Transform.ToWorld(new(button.Rect.Area.Center, 0));
            position = new(centre.X, centre.Y);
            size = button.Rect.Size;
        }
        return new(position, size, Parts.Panel()) { StartImageEndSize = size * 6, EndImageAspectRatio = 16f / 9 };
    }

    static PassChatPresenter MakeWindow()
    {
        var view = new PassChatView();
        var presenter = view.Open().Add(new PassChatPresenter(view));
        view.Object.Keep();
        return presenter;
    }

    protected override void OnDestroyed() => passChatCache.Alive()?.Object.Destroy();
}
