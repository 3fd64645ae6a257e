/*
 * Runs the screen of one exchange: it loads pictures, shows the model and answers taps on the
 * lines. A tap on a line leads through two dialogs to the server request, then to a fresh list and
 * a result dialog. The model holds the purchase counts, so it must be brought up to date before
 * view.Show, which builds its rows from it.
 */
using QV.Loading;
using QV.Shop;

namespace QV.Exchange;

/// <summary>The lines of one exchange. An exchange asks for the quantity, asks again, and shows what it gave.</summary>
public sealed class ExchangeItemListPresenter(ExchangeItemListView view) : ShopBuyPresenterBase
{
    /// <summary>
    /// Set first in Initialize; the tap handlers rely on it and are attached only at the end of
    /// that method.
    /// </summary>
    ExchangeModel model = null!;

    protected override async Task Initialize()
    {
        model = new(ArgsAs<ExchangeItemListArgs>());
        // Since he left, the player may have exchanged or received the same goods elsewhere.
        if (SceneTransitioner.Instance.IsPrevScene)
            await UpdateRecords();
        // Taken after the possible update and used only to collect picture paths; view.Show makes
        // its own rows.
        var rows = model.CreateExItemCellDataList();
        var icons = new RewardResIconPreloader(SceneAssetManager!);
        foreach (var row in rows)
            icons.AppendIconImage((RewardType)row.FirstReward.Type, row.FirstReward.Id);
        await PreloadAsset(icons.PreloadPaths.Concat(rows.Select(static row => row.Line.ImagePath)));
        view.Show(model);
        OnTap(view.Offers.Tapped, Exchange);
        OnTap(view.Offers.Each<ExchangeIItemCell>(static cell => cell.DetailTaps), ShowDetail);
    }

    async Task Exchange(ExchangeItemCellData row)
    {
        // A line without rewards, or with a first reward unknown to the tables, does not react to
        // the tap.
        if (ExchangeModel.GetExchangeConfirmDialogData(row) is not { } data)
            return;
        // A count of 0 means that nothing was chosen, and the second dialog is then not opened.
        int count = await view.ConfirmDialog.Choose(data, Lifetime);
        if (count == 0 || !await view.CheckAgainDialog.Confirm(data, count, Lifetime))
            return;
        var answer = await ExchangeProxy.Instance.ExchangeItemRequest(row.Line.Id, count, Lifetime, CallOptions.OwnErrors);
        await ValueOf(answer);
        // The screen may have been closed during the awaits, and its view must not be touched
        // after that.
        if (IsDestroyed)
            return;
        if (answer.IsOk)
            model.AddBought(row.Line.Id, count);
        else if (answer.Failure == Failure.Unreadable)
            // The exchange may have been made all the same.
            await UpdateRecords();
        // After a refusal too: a line that has ended meanwhile leaves the list.
        view.Show(model);
        // The row dates from before the exchange, which does no harm: only its amounts per
        // exchange are used, multiplied by count.
        if (answer.IsOk)
            await (row.IsMulti ? view.CompleteMultiDialog.Tell(row, count, Lifetime) : view.CompleteDialog.Tell(row, count, Lifetime));
    }

    async Task UpdateRecords()
    {
        // A failed request leaves the records as they were.
        if (await ExchangeProxy.Instance.ExchangeListRequest(Lifetime) is { IsOk: true } list)
            model.TakeOver(list.Value);
    }

    /// <summary>
    /// The test for a set comes first, or a set that begins with a card would open the card's page.
    /// Types without details, and goods unknown to the tables, fall through to a finished task.
    /// </summary>
    Task ShowDetail(ExchangeItemCellData row) =>
        (RewardType)row.FirstReward.Type switch
        {
            _ when row.IsMulti => view.SetDialog.Tell(row, Lifetime),
            RewardType.Card => ShowCard(row.FirstReward.Id),
            RewardType.Item
            or RewardType.Costume3d
            or RewardType.CostumeSd
            or RewardType.CostumeAnim2d when ExchangeModel.GetExchangeConfirmDialogData(row) is { } data => view.RewardDialog.Tell(
                data,
                Lifetime
            ),
            _ => Task.CompletedTask,
        };

    Task ShowCard(int cardId) =>
        Go(
            SceneConstants.PLAYER_CARD_DETAILS_OTHER,
            new CardDetailsOtherArgs(cardId, Type: QVConstants.App.CardDetail.CardDetailOtherType.Exchange)
        );
}
