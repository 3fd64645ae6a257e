using Performances;
using QV.AssetBundle;
using static Performances.CharacterBoardComplete;

namespace QV.Chara.Board;

/// <summary>Releases the panels of a character's growth board with practice points, and resets it with an item.</summary>
public sealed class CharacterBoardPresenter(CharacterBoardView view) : MenuSceneBase
{
    const string CUE_NAME_PANEL_RELEASE = "Se_UI_TrainingBoard_PanelRelease";
    Template? completeTemplate;
    CharacterBoardComplete? show;

    /// <summary>A release or a change of character is under way: the board takes no other tap.</summary>
    bool isBusy;

    public CharacterBoardModel Model { get; private set; } = null!;

    static CharacterBoardProxy Proxy => CharacterBoardProxy.Instance;
    int CharacterId => Model.CharacterMaster.Id;

    protected override async Task Initialize()
    {
        SoundPlayer.LoadSe(CUE_SHEET_NAME_TRAINING_BOARD).Forget();
        (await Proxy.GetUserPanelAsync(Lifetime)).Demand();
        if (!await InitializeCharacter(ArgsAs<CharacterArgs>().CharacterId))
            return;
        await LoadBoardCompleteEffect();
        OnTap(view.Field.Tapped, OnClickPanel);
        // The help points at a panel, which may have been dragged out of sight.
        On(SystemScene.HelpButtonOnClickAsObservable(), view.Field.ShowStart);
        OnTap(view.ScalePlus, view.Field.Camera.ExpansionScale);
        OnTap(view.ScaleMinus, view.Field.Camera.ReductionScale);
        OnTap(view.Release, () => Alone(OpenReleaseConfirmDialog));
        OnTap(view.Reset, () => Alone(OpenResetConfirmDialog));
        OnTap(
            view.Parameter.OnChangeCharacter,
            next =>
                Alone(() => InitializeCharacter(CharacterBoardProxy.CharacterFindByIdLoop(CharacterId, next)?.CharacterId ?? CharacterId))
        );
    }

    protected override async Task GoBack()
    {
        if (show.Alive() is { } running)
            running.Skip();
        else
            await base.GoBack();
    }

    async Task Alone(Func<Task> flow)
    {
        if (isBusy)
            return;
        isBusy = true;
        try
        {
            await flow();
        }
        finally
        {
            isBusy = false;
        }
    }

    /// <summary>False for a character without a board.</summary>
    async Task<bool> InitializeCharacter(int characterId)
    {
        if (CharacterBoardModel.Read(characterId) is not { } model)
            return false;
        string[] pictures =
        [
            .. model.Panels.Select(BoardPanelView.PicturePath),
            AssetDataLoad.GetCommoncharacterSdHeadIconPath(characterId),
        ];
        await SceneAssetManager!.PreLoadAssetAsync<Sprite>(pictures.Distinct().Where(SceneAssetManager.ExistsInCatalog), Lifetime);
        InitializeBoard(model, movesCamera: true);
        // A step back to this screen shows the character whom the arrows have chosen.
        KeepArgs(this, new CharacterArgs(characterId));
        return true;
    }

    void InitializeBoard(CharacterBoardModel model, bool movesCamera = false)
    {
        Model = model;
        view.Field.InitializeBoard(model.Panels, CharacterId, movesCamera);
        UpdateBoardStatus();
    }

    void UpdateBoardStatus()
    {
        Model.UpdateBoardStatus(ProxyBase.User!.Rank);
        view.Field.Refresh(Model.PracticePoint);
        view.Parameter.UpdateView(Model);
        view.SetPracticePoint(Model.PracticePoint);
        SetSelectedPanel(null);
    }

    void OnClickPanel(BoardPanel panel)
    {
        if (!isBusy)
            SetSelectedPanel(panel);
    }

    void SetSelectedPanel(BoardPanel? panel)
    {
        Model.SelectedPanel = panel;
        view.Field.Select(panel);
        view.Parameter.SelectedPanel(panel);
        view.SetPanelDetail(panel, Model.PracticePoint);
    }

    // ---- release

    async Task OpenReleaseConfirmDialog()
    {
        if (Model.SelectedPanel is not { } panel)
            return;
        if (panel.LockType != LockConditionType.None)
            await view.LockDialog.Tell(panel, Lifetime);
        else if (await view.ConfirmDialog.Confirm(Model.PracticePoint, panel, Lifetime))
            await ReleasePanel(panel);
    }

    async Task ReleasePanel(BoardPanel panel)
    {
        if (Proxy.IsSamePreviousRequest(CharacterId, Model.BoardId, panel.PanelMaster.Id))
            return;
        view.SetPracticePoint(Model.PracticePoint - panel.Cost);
        var answer = await Proxy.PanelOpen(CharacterId, Model.BoardId, panel.PanelMaster.Id, Lifetime);
        view.SetPracticePoint(Model.PracticePoint);
        if (!answer.IsOk)
        {
            int id = panel.PanelMaster.Id;
            if (!await Recover(answer.Failure) || Model.Released.FirstOrDefault(open => open.PanelMaster.Id == id) is not { } released)
                return;
            panel = released;
        }
        panel.CheckReleasePanel(true);
        SetSelectedPanel(null);
        SoundPlayer.PlaySe(CUE_SHEET_NAME_TRAINING_BOARD, CUE_NAME_PANEL_RELEASE);
        await view.Field.PlayRelease(panel);
        // The result would open below a help that the player has asked for meanwhile.
        await Wait.While(() => SystemScene.IsTutorialRunning, Lifetime);
        // The player may leave while the panel lights up, and the result must not open while the curtain closes.
        if (IsLeft || SystemScene.IsTransition)
            return;
        if (panel.PanelEffectMaster!.EffectType == (int)GrowthEffect.Signature)
            SoundPlayer.PlayVoiceByCharacterVoiceMaster(new CharacterBoardVoiceDataReader(CharacterId).GetPanelVoice());
        UpdateBoardStatus();
        await view.ResultDialog.Tell(panel, Lifetime);
        if (Model.IsCompleted)
            await PlayBoardCompleteEffect();
    }

    /// <summary>After an unreadable answer the server may have done what was asked: the board is read again.</summary>
    async Task<bool> Recover(Failure failure)
    {
        if (failure != Failure.Unreadable || !(await Proxy.GetUserPanelAsync(Lifetime)).IsOk)
            return false;
        InitializeBoard(CharacterBoardModel.Read(CharacterId)!);
        // What follows must not play below the error dialog.
        await Wait.While(static () => DialogManager.Instance.IsShow, Lifetime);
        return true;
    }

    // ---- completion

    async Task LoadBoardCompleteEffect()
    {
        try
        {
            string path = AssetDataLoad.GetCharacterBoardCompleteTemplatePath();
            completeTemplate ??= await SceneAssetManager!.LoadImmediatelyAsync<Template>(path, Lifetime);
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            App.Current.Log.WarnOnce($"The board's completion show cannot be loaded: {fault.Message}");
        }
    }

    async Task PlayBoardCompleteEffect()
    {
        await LoadBoardCompleteEffect();
        await DownloadFigure();
        show = completeTemplate?.Make<CharacterBoardComplete>(view.Object);
        if (show != null)
            await show.Perform(CharacterId, Model.GetSkeletonSdId(), Model.GetCompleteNoticeText(), SoundPlayer);
    }

    /// <summary>
    /// Downloads what the small figure still lacks, behind the waiting sign. Figures of characters who have practised are
    /// complete.
    /// </summary>
    async Task DownloadFigure()
    {
        var assets = AssetManager.Instance;
        if (assets.GetDownloadAssets(Model.GetSkeletonSdPaths()) is not { Length: > 0 } missing)
            return;
        var sign = ProxyHooks.Instance.Loader;
        sign?.Show();
        try
        {
            await assets.DownloadAssets(missing);
        }
        finally
        {
            sign?.Hide();
        }
        Lifetime.ThrowIfCancellationRequested();
    }

    // ---- reset

    async Task OpenResetConfirmDialog()
    {
        int item = CharacterBoardModel.GetResetItemId();
        if (!await view.ResetDialog.Confirm(Model, item, Lifetime))
            return;
        var answer = await Proxy.BoardReset(CharacterId, item, Lifetime);
        if (!answer.IsOk)
        {
            await Recover(answer.Failure);
            return;
        }
        InitializeBoard(CharacterBoardModel.Read(CharacterId)!);
        await view.ResetDoneDialog.Tell(Model.PracticePoint, Lifetime);
    }
}
