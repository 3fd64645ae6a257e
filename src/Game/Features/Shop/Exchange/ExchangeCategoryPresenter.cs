/*
 * Opens the exchange entrance: requests the exchanges, preloads their pictures, fills the list and
 * lets the guide speak. A tap on a row goes to that exchange's items. A touch on the guide picks a
 * new random line with its motion and face, while the voice button repeats the last one. The field
 * spoken carries that line between the handlers.
 */
using QV.Shop;

namespace QV.Exchange;

/// <summary>The entrance of the exchange: the open exchanges, and the guide who speaks when she is touched.</summary>
public sealed class ExchangeCategoryPresenter(ExchangeCategoryView view) : ShopBuyPresenterBase
{
    readonly ExchangeVoiceDataReader lines = new(QVConstants.Anim2D.CHINAMI);
    CharacterVoiceMaster? spoken;

    protected override async Task Initialize()
    {
        var records = (await ExchangeProxy.Instance.ExchangeListRequest(Lifetime, CallOptions.OwnErrors)).Demand();
        IdPrefs.Write(QVConstants.Home.ExchangeAlreadyViewBadgeKey, QVConstants.Option.Exchange.GetLimitExchangeIds());
        SystemScene.SetOptionBadge();
        var rows = ExchangeModel.CreateExCategoryDataList(records);
        await PreloadAsset(
            rows.SelectMany(static row => new[] { row.BannerImgPath, row.Currency.IconPath }).Append(ExchangeCategoryView.Place)
        );
        view.Categories.Show(rows);
        await view.Guide.OnInitializedAsyncOrlin();
        view.Guide.SetLipSyncParameter(isPlayer: true);
        view.Speech.SetOrlin(null);
        Say();
        OnTap(view.Categories.Tapped, static row => Go(SceneConstants.EXCHANGE_ITEM_LIST, row.Args));
        On(view.Guide.OnPointerDownAsObservable(), React);
        OnTap(view.Speech.VoiceButton, PlayVoice);
    }

    /// <summary>
    /// When no line is found, spoken and the speech text keep their former values.
    /// </summary>
    void Say()
    {
        if (lines.GetRandomValue() is not { } line)
            return;
        spoken = line;
        view.Speech.SetOrlin(line.VoiceWords);
        PlayVoice();
    }

    void React()
    {
        // Say must come first, because the motion and face below belong to the line it has just
        // chosen. The greeting in Initialize calls Say alone and so plays neither.
        Say();
        if (spoken == null)
            return;
        view.Guide.OnPlayAnimation(spoken.PlayMotion);
        view.Guide.OnFace(spoken.PlayFacial);
    }

    void PlayVoice()
    {
        // Stops the running voice first, so that quick taps do not let two lines overlap.
        SoundPlayer.StopVoice();
        SoundPlayer.PlayVoiceByCharacterVoiceMaster(spoken);
    }
}
