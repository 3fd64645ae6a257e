/*
 * Runs the training board of one card: it loads the panels, connects the model, the view and the
 * figure, and handles the opening of panels. A tap selects a panel and sends the figure there; if
 * the panel is not yet released, the dialog, the check of the cost, the server call and the
 * release sequence follow, each only if the one before succeeds. The setup has a fixed order,
 * because the figure and the sequencer need panel views and a selected panel. The panel on which
 * the figure stands is saved on pause and on destruction.
 */
using Performances;
using QV.Card.CardBoard.Dialogs;
using QV.Loading;
using QV.Story;

namespace QV.Card.CardBoard;

/// <summary>The scene of a card's training board.</summary>
public sealed class CardBoardPresenter(CardBoardView view) : CardGrowthSceneBase
{
    CardBoardModel model = null!;
    CardBoardPanelReleaseSequencer? panelReleaseSequencer;

    CardBoardSdCharacterView Figure => view.SdCharacter;

    protected override async Task Initialize()
    {
        CardId = ArgsAs<CardGrowthArgs>().CardId;
        var panels = (await CardBoardProxy.Instance.PanelList(CardId, Lifetime)).Demand();
        model = new(CardId, panels, DatabaseManager.Instance, ProxyBase.Data!);
        await Object
            .Add(new LoadedAssetBundleChecker())
            .PreloadAsset(
                SceneAssetManager,
                [.. CardBoardView.PreloadImages(model), .. PracticeSkeletonDataManager.PreloadSkeletonDataPaths(model.CharacterMaster.Id)]
            );
        await Task.WhenAll(view.Initialize(model), Figure.Preload(model.CharacterMaster.Id));
        // The panel views exist only once view.Initialize has run, and the figure below starts on
        // the selected panel, so these steps cannot change places with either.
        model.SetPanelViews(view.PanelViews);
        model.SetFirstSelectedPanel();
        model.CalculateProgress();
        model.CalcReachablePanels();
        Figure.Initialize(model.CharacterMaster.SchoolId, model.SelectedPanelView, SoundPlayer);
        view.AutoScroller.Apply();
        panelReleaseSequencer = Object.Add(new CardBoardPanelReleaseSequencer(view, model, SceneAssetManager!, SoundPlayer));

        OnTap(view.OnPanelSelectAsObservable(), SelectedPanel);
        OnTap(view.LeftArrowButton, () => view.OnArrowButton(0));
        OnTap(view.RightArrowButton, () => view.OnArrowButton(1));
        On(model.Progress, view.SetProgress);
        // The arrows are off while the figure runs and come back when its route is done.
        On(Figure.IsMoving, isMoving => view.SetEnabledArrowButton(!isMoving));
    }

    /// <summary>Ignores the back key while taps are blocked, since the touch cover stops only the pointer.</summary>
    protected override bool EnableIngameAndroidBackKey() => view.TouchBlock.IsActive;

    async Task SelectedPanel(CardBoardPanelView panel)
    {
        model.SetSelectedPanel(panel);
        if (Figure.StandPanel != panel)
            WalkTowards(panel);
        if (panel.PanelData.IsReleased)
            return;
        // A locked panel forms a chain of its own; for others the model gives the chain, or null
        // if there is none. With null the dialog still shows the tapped panel, marked as
        // unreachable, and nothing is opened whatever the answer.
        var chain = panel.PanelData.IsLocked ? [panel] : model.GetReleasablePanelViews();
        if (!await OpenPanelDialog(chain ?? [panel], isReachable: chain != null) || chain == null)
            return;
        if (model.CanPay(chain))
            await PanelOpenApi(chain);
        else
            await QV.UI.Dialogs.Tell(
                Text("CARD_BOARD_ERR_DIALOG_TITLE_LACK_ITEM"),
                Text("CARD_BOARD_ERR_DIALOG_BODY_LACK_ITEM", model.MissingItems(chain)),
                Lifetime
            );
    }

    void WalkTowards(CardBoardPanelView panel) =>
        Figure.Move(CardBoardModel.GetSdCharacterMoveRoute(Figure.StandPanel, panel), CardBoardModel.SD_CHARACTER_MOVE_DURATION);

    Task<bool> OpenPanelDialog(List<CardBoardPanelView> selectedPanelViews, bool isReachable)
    {
        CardBoardPanelData[] panels = [.. selectedPanelViews.Select(static panel => panel.PanelData)];
        // The single dialog is only for one panel without captain or normal skill effects. A chain
        // of three panels, or one panel that raises the normal skill, gets the multiple dialog.
        CardBoardOpenDialogBase dialog =
            panels is [var only] && !only.PanelEffects.Any(static effect => effect.IsCaptainSkill || effect.IsNormalSkill)
                ? new CardBoardSingleOpenDialog()
                : new CardBoardMultipleOpenDialog();
        return QV.UI.Dialogs.Open(dialog, opened => opened.Confirm(model.Card, panels, isReachable, Lifetime));
    }

    /// <summary>The request names only the farthest panel; the server opens the whole chain.</summary>
    async Task PanelOpenApi(List<CardBoardPanelView> chain)
    {
        int panelId = chain[^1].PanelData.Id;
        // OpenStories is lazy and reads the shared data when it is enumerated, so the set is
        // filled before the request. Otherwise both sides of the Except below would see the state
        // after it, and no story would count as new.
        var storiesBefore = OpenStories().ToHashSet();
        var answer = await CardBoardProxy.Instance.PanelOpen(CardId, panelId, Lifetime);
        // An unreadable answer does not tell whether the server opened the panel, so the panel
        // list is fetched again to find out. Other failures end here, with nothing released on the
        // board.
        if (!answer.IsOk && !(answer.Failure == Failure.Unreadable && await IsOpenOnServer(panelId)))
            return;
        await ReleasePanel(chain);
        UiHooks.Current.NotifyIfHasMessage();
        await OpenStoryUnlockDlg([.. OpenStories().Except(storiesBefore).Where(StoryDataController.Instance.IsReadCardStory)]);
    }

    async Task<bool> IsOpenOnServer(int panelId)
    {
        var answer = await CardBoardProxy.Instance.PanelList(CardId, Lifetime);
        // What follows must not play below the error dialog.
        await Wait.While(static () => DialogManager.Instance.IsShow, Lifetime);
        // If this request fails too, the panel counts as not open and the release is not played.
        return answer.Value?.Any(panel => panel.id == panelId && panel.is_open) ?? false;
    }

    async Task ReleasePanel(List<CardBoardPanelView> chain)
    {
        WalkTowards(chain[0]);
        // Taps are blocked for the whole sequence. The finally block lifts this even if the
        // sequence throws or is cancelled, and tolerates a view that is gone by then.
        view.TouchBlock.IsActive = true;
        Figure.StopAppealPose();
        try
        {
            await panelReleaseSequencer!.Play(chain, OnReleased);
        }
        finally
        {
            view.TouchBlock.Alive()?.IsActive = false;
        }
        Figure.PlayAppealPose();
        // Newly released panels change which others can be reached, so this follows the whole
        // chain.
        model.CalcReachablePanels();
    }

    void OnReleased(CardBoardPanelView panel)
    {
        // The data is marked as released first, because the panel's look, the progress and the
        // parameters are all refreshed after it.
        panel.PanelData.Release();
        panel.UpdateStatus();
        model.CalculateProgress();
        view.UpdateStatusView(model);
    }

    static IEnumerable<int> OpenStories() => ProxyBase.Data!.StoryCard.Values.Select(static story => story.StoryCardId);

    /// <summary>The dialog leaves out stories whose date, trust or awakening the card has not reached.</summary>
    Task OpenStoryUnlockDlg(int[] storyIds) =>
        storyIds.Length == 0
            ? Task.CompletedTask
            : QV.UI.Dialogs.Open(
                new StoryUnlockDialog(),
                dialog =>
                {
                    dialog.Init(StopResultBgm, PlayResultBgm);
                    return dialog.ShowDialog(StoryUnlockElementData.StoryType.CARD, storyIds, Lifetime);
                }
            );

    void StopResultBgm()
    {
        SoundPlayer.FadeOutBgm();
        SystemScene.SetVisible(menu: false, back: false);
    }

    void PlayResultBgm()
    {
        SoundPlayer.SetPitchBgm(0);
        SoundPlayer.SetPitchSe(0);
        SoundPlayer.SetPitchVoice(0);
        StartBgm();
        SystemScene.SetVisible(menu: true, back: true);
    }

    /// <summary>The legal notice that belongs to payments in medals.</summary>
    public static Task OpenSctlWebView(CancellationToken token) =>
        WebViewUtility.ShowWebView(ConnectUrlType.SpecifiedCommercialTransactions, token);

    void SaveStandPanel()
    {
        // The sequencer is created only after the figure has received its first panel, so a pause
        // or a destruction during loading saves nothing.
        if (panelReleaseSequencer != null)
            model.SaveLatestSelectedPanel(Figure.StandPanel);
    }

    protected override void OnPaused(bool isPaused)
    {
        base.OnPaused(isPaused);
        if (isPaused)
            SaveStandPanel();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        SaveStandPanel();
    }
}
