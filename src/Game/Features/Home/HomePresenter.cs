using QV.Temporary;
using R3;

namespace QV.Home;

/// <summary>
/// Home: the player comes back here between everything else. Somebody of the team greets him, the server tells what is
/// new, and all ways lead on from here.
/// </summary>
public sealed class HomePresenter(HomeView view) : MenuSceneBase
{
    const float FullScreenSeconds = 0.25f,
        ShortestFace = 3;
    readonly HomeModel model = new();
    double spokeAt;
    bool isFull;

    protected override async Task Initialize()
    {
        SceneTransitioner.GetHandler().RemoveSubSceneAll();
        view.ShowGround(HomeVoiceDataReader.TimeZoneOf(ServerClock.Instance.Now));
        view.Figure.SetLipSyncParameter(isPlayer: true);
        // Nothing stands there before the first word.
        view.Speech.AnimationInitialize();
        Wire();
        await PassTutorial();
        await AskServer();
        model.Load();
        view.Header.UpdateView();
        await ShowFigure();
        Run(ShowBanners);
    }

    void Wire()
    {
        On(view.Figure.OnPointerDownAsObservable(), () => Speak(model.Answer));
        SystemScene.SetVoiceDataReader(model.VoiceDataReader);
        OnTap(view.Speech.VoiceButton, PlayVoice);
        OnTap(view.Prev.Taps.Select(static _ => -1).Merge(view.Next.Taps.Select(static _ => 1)), Turn);
        OnTap(view.Costume, () => Go(SceneConstants.CHARACTER_ANIM2DCOSTUME));
        OnTap(view.Header.BuyMedals, () => Go(SceneConstants.SHOP_TOP));
        OnTap(view.FullScreen, () => SetFullScreen(true));
        OnTap(view.NormalScreen, () => SetFullScreen(false));
    }

    static string Lesson => TutorialManager.ScriptOf(ProxyBase.User?.TutorialStep ?? 0);

    /// <summary>Where no lesson is left for a new player, the tutorial is over, and he gets what it gives.</summary>
    async Task PassTutorial()
    {
        if (UserProxy.IsTutorial && !TutorialScript.Exists(Lesson))
            await TutorialProxy.Instance.TutorialAllSkip(Lifetime);
    }

    /// <summary>A refusal has been shown; home opens all the same, with what is known of the player.</summary>
    async Task AskServer()
    {
        var answer = await HomeProxy.Instance.HomeTop(TemporaryVariable.Match.IsMatchReturn, Lifetime, CallOptions.NoLoading);
        if (answer.IsOk)
            TemporaryVariable.Match.IsMatchReturn = false;
    }

    // ---- after the curtain

    protected override void ShowFirstHelp()
    {
        if (UserProxy.IsTutorial)
            SystemScene.RunTutorial(ProxyBase.User!.TutorialStep);
        base.ShowFirstHelp();
    }

    /// <summary>First what has to be seen, then the greeting.</summary>
    protected override async Task Welcome()
    {
        foreach (var bonus in HomeProxy.Instance.LoginBonus)
            await view.LoginBonus.Play(bonus, Lifetime);
        // Login bonuses come with the first visit of a day.
        if (HomeProxy.Instance.HasLoginBonus)
            await PresentBox.HomePresentWarningPresenter.ShowDialog(Lifetime);
        HomeProxy.Instance.ClearLoginBonus();
        Speak(model.Greet);
        while (true)
        {
            await Wait.Until(() => Time.RealNow - spokeAt > HomeModel.IdleSeconds && !DialogManager.Instance.IsShow, Lifetime);
            Speak(model.Idle);
        }
    }

    async Task ShowBanners(CancellationToken token)
    {
        var answer = await NewsProxy.Instance.GetNewsData(token, CallOptions.NoLoading | CallOptions.OwnErrors);
        var banners = new List<HomeBanner>();
        foreach (var pickup in answer.Value?.pickup ?? [])
            if (
                pickup is { page_url: { } page, pickup_banner_resource: { } address }
                && await WebPicture.Load(address, token) is { } picture
            )
                banners.Add(new(picture, () => WebViewUtility.ShowWebView(page, "NEWS_APP_NEWS", Lifetime)));
        token.ThrowIfCancellationRequested();
        view.Banners.Show(banners);
    }

    // ---- the person in the middle

    async Task ShowFigure()
    {
        view.Prev.Object.IsActive = view.Next.Object.IsActive = model.Places.Count > 1;
        if (model.Current is { } on)
            await view.Figure.OnInitializedAsync(on.Character, on.CostumeType);
    }

    async Task Turn(int by)
    {
        model.Turn(by);
        await ShowFigure();
        Speak(model.Greet);
    }

    void Speak(Action choose)
    {
        spokeAt = Time.RealNow;
        choose();
        string words = model.CurrentVoiceMaster?.VoiceWords ?? "";
        view.Speech.SetData(model.CharacterName, words);
        (words == "" ? view.Speech.OnHide(Lifetime) : view.Speech.OnShow(Lifetime)).Forget();
        if (model.CurrentVoiceMaster is { PlayMotion: not "" } line)
        {
            view.Figure.OnFace(line.PlayFacial);
            view.Figure.OnPlayAnimation(line.PlayMotion);
            Run(_ => CalmDown(spokeAt));
        }
        PlayVoice();
    }

    /// <summary>No face lasts longer than what it belongs to.</summary>
    async Task CalmDown(double spokenAt)
    {
        await Wait.RealSeconds(ShortestFace, Lifetime);
        await Wait.While(() => SoundPlayer.IsVoicePlaying && spokeAt == spokenAt, Lifetime);
        if (spokeAt == spokenAt)
            view.Figure.OnFace(QVConstants.Anim2D.FACE_NOMARL);
    }

    void PlayVoice()
    {
        SoundPlayer.StopVoice();
        SoundPlayer.PlayVoiceByCharacterVoiceMaster(model.CurrentVoiceMaster);
    }

    // ---- the whole picture

    void SetFullScreen(bool isOn)
    {
        isFull = isOn;
        view.SetFullScreen(isOn, FullScreenSeconds);
        SystemScene.SetVisibleAnimation(!isOn, false, !isOn, FullScreenSeconds).Forget();
    }

    protected override bool EnableIngameAndroidBackKey()
    {
        if (!isFull)
            return false;
        SetFullScreen(false);
        return true;
    }
}
