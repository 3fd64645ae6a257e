/*
 * Runs the page on which a card gains experience and switches it between selecting items and
 * showing the result. Initialize loads the card into a model and creates the presenters, which
 * signal each other through the subjects kept here. Enhance leads from the confirmation through
 * the request to the result animation, and FinishResult leads back to the selection.
 * BeforeCardStatus is taken on entry and again after each result, so the model holds the card as
 * it was before the next enhancement.
 */
using QV.Card;
using QV.Loading;
using R3;
using static QV.QVConstants.App.CardEnhance;

namespace QV.CardEnhance;

public enum ECardEnhanceState
{
    Select,
    Result,
}

/// <summary>The scene in which the player spends experience items on a card.</summary>
public sealed class CardEnhanceController(CardEnhanceSceneView view) : CardGrowthSceneBase, ICardEnhancePresenter
{
    const string Sheet = "Se_UI_CardEnhance";
    const float ResultDelay = 0.5f;
    const float FlashSeconds = 0.5f;

    CardEnhanceModel model = null!;
    CardEnhancePresenter cardPanel = null!;
    CardEnhanceItemSelectPresenter itemSelect = null!;
    CardEnhanceResultPresenter resultPanel = null!;
    /// <summary>
    /// May be null or have no voice, so loading and playing both check HasVoice first.
    /// </summary>
    CharacterVoiceMaster? mstCharaVoice;
    /// <summary>
    /// Null until the first result begins. Each result gets a new source, since a cancelled one
    /// cannot be used again.
    /// </summary>
    CancellationTokenSource? resultCancelTokenSource;

    public Subject<ECardEnhanceState> StateSubject { get; } = new();
    public Subject<Unit> ResetSubject { get; } = new();
    public Subject<int> ResultSubject { get; } = new();
    /// <summary>
    /// Carries whether the selection has any entry; the card panel sets its text for the earned
    /// experience on it.
    /// </summary>
    public Subject<bool> EnhanceAvaSubject { get; } = new();
    public Subject<Unit> FinishResultSubject { get; } = new();

    protected override async Task Initialize()
    {
        model = new(CardId = TakeCardId(), DatabaseManager.Instance, ProxyBase.Data!);
        // Everything below needs both the card and its master row, so the page is left with a
        // message if either is missing.
        if (model.Card?.MstCard is not { } row)
        {
            Toasts.Show(Text("CARD_GROWTH_NOT_OWNED"), "cards");
            await GoBack();
            return;
        }
        SoundPlayer.StopSe();
        SoundPlayer.LoadSe(Sheet).Forget();
        mstCharaVoice = CardEnhanceModel.GetVoiceMaster(row.CharacterId);
        if (mstCharaVoice is { HasVoice: true })
            SoundPlayer.LoadVoice(mstCharaVoice.FileName);
        SetBeforeCardStatus();
        await Preload();

        // The presenters share one model, which is how the card panel gets at what the item
        // selection calculates.
        cardPanel = Object.Add(new CardEnhancePresenter(view.Card, model));
        itemSelect = Object.Add(new CardEnhanceItemSelectPresenter(view.ItemSelect, model, this));
        resultPanel = new(view.Result, model);
        await cardPanel.OnInit();
        // These subscriptions must come before itemSelect.OnInit, which already sends
        // EnhanceAvaSubject. A Subject does not replay, so a later subscriber would miss that
        // first value.
        On(ResetSubject, cardPanel.OnSetCardInformation);
        On(EnhanceAvaSubject, cardPanel.OnSetEarnExpText);
        itemSelect.OnInit();
        SwitchState(ECardEnhanceState.Select);

        OnTap(view.ItemSelect.EnhanceButton, Enhance);
        OnTap(view.SkipButton, () => resultCancelTokenSource?.Cancel());
        OnTap(view.Result.DoneButton, FinishResult);
    }

    /// <summary>Without an argument the scene shows the card that it showed last.</summary>
    int TakeCardId()
    {
        if (ArgsAs<CardGrowthArgs>().CardId is > 0 and var cardId)
            LocalPrefs.Instance.Set(CARD_ENHANCE_CARD_ID, cardId);
        // An id from the arguments has just been stored and is read back here. With nothing
        // stored, the card with id 1 is used.
        return LocalPrefs.Instance.TryGet(CARD_ENHANCE_CARD_ID, out int stored) ? stored : 1;
    }

    Task Preload() =>
        Object
            .Add(new LoadedAssetBundleChecker())
            .PreloadAsset(
                SceneAssetManager,
                [.. CardEnhancePresenter.PreloadImagePath(model), .. CardEnhanceItemSelectPresenter.PreloadImagePath(model)]
            );

    /// <summary>
    /// If this closes the enlarged card image, the page itself stays; only otherwise does the scene
    /// go back.
    /// </summary>
    protected override Task GoBack() => view.Card.LargeCardImage.TryClose() ? Task.CompletedTask : base.GoBack();

    void SetBeforeCardStatus()
    {
        // Without a card or a character row, the former status stays in place.
        if (model.Card is { } card && model.GetCharacterMaster() != null)
            model.BeforeCardStatus = new(card, CardEnhanceModel.TotalsOf(card));
    }

    void SwitchState(ECardEnhanceState state)
    {
        // Exactly one of the two parts is active, and subscribers hear of the state after both are
        // set.
        view.ItemSelect.Object.IsActive = state == ECardEnhanceState.Select;
        view.Result.Object.IsActive = state == ECardEnhanceState.Result;
        StateSubject.OnNext(state);
        App.Current.Input.Pointers.IgnoreRepeat();
    }

    async Task Enhance()
    {
        if (!await Dialogs.Open(new EnhanceConfirmDialog(), dialog => dialog.Confirm(Lifetime)))
            return;
        var answer = await itemSelect.OnCardEnhanceApi();
        // A success plays the result. An unreadable answer clears the selection as after a result,
        // while any other failure leaves it for another try.
        if (answer.IsOk)
        {
            ResultSubject.OnNext(answer.Value.result_status);
            await PlayResultAnimationAsync(answer.Value.result_status);
        }
        else if (answer.Failure == Failure.Unreadable)
            FinishResult();
    }

    /// <param name="status">How well the enhancement went, from 1 to 3.</param>
    async Task PlayResultAnimationAsync(int status)
    {
        model.EnhanceResultState = status;
        model.OnLevelUpCardParameter();
        // The skip button covers the page, so that the spent selection cannot be sent again meanwhile.
        view.SkipButton.Object.IsActive = true;
        await Wait.Seconds(ResultDelay, Lifetime);
        // A tap during the wait does not skip the animation.
        resultCancelTokenSource = new();

        SwitchState(ECardEnhanceState.Result);
        view.PlayTransitonWhiteAnimation(FlashSeconds);
        resultPanel.PlayResult(status);
        // A status without a cue plays neither sound nor voice, but the animation still runs.
        if (QVConstants.App.VoiceSerif.cardEnhanceCueName.TryGetValue(status, out string? cue))
        {
            SoundPlayer.PlaySe(Sheet, $"{Sheet}_{cue}");
            if (mstCharaVoice is { HasVoice: true })
                SoundPlayer.PlayVoice(mstCharaVoice.FileName, cue);
        }
        // The lines below must also be reached after a skip, because they add the result's figures
        // and remove the button that covers the page.
        await cardPanel.PlayResutAnimationAsync(() => SoundPlayer.PlaySe(Sheet, $"{Sheet}_LevelUp"), resultCancelTokenSource.Token);

        resultPanel.AddResultParams();
        view.SkipButton.Object.IsActive = false;
        App.Current.Input.Pointers.IgnoreRepeat();
        OnToastPassChat();
    }

    void OnToastPassChat()
    {
        if (model.IsFullyGrown)
            UiHooks.Current.NotifyIfHasMessage();
    }

    void FinishResult()
    {
        SwitchState(ECardEnhanceState.Select);
        // The status is renewed before OnResetAction, which makes the card panel set its
        // information again through ResetSubject. FinishResultSubject comes last, when the
        // selection is already empty.
        SetBeforeCardStatus();
        itemSelect.OnResetAction();
        FinishResultSubject.OnNext(Unit.Default);
    }
}
