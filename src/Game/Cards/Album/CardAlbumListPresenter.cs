using static QV.QVConstants.App.LogGallery;

namespace QV.CardList;

public sealed class CardAlbumListPresenter(CardAlbumListView view) : CardListPresenterBase
{
    CardAlbumArgs args = new();

    protected override async Task Initialize()
    {
        args = ArgsAs<CardAlbumArgs>();
        var model = new CardAlbumListModel(args.CharacterId, args.Type);
        view.SetDescriptionText(Text("SELECT_ALBUM_CARD"));
        view.ShowCollected(model.OwnedCount, model.Count);
        await Initialize(view, model);
    }

    protected override async Task OnClickCardImage(int cardId)
    {
        var load = view.FullScreenViewer.SetLargeAlbumCardImage(cardId);
        view.FullScreenViewer.OnCanvasActive(true);
        await load;
        LogGalleryProxy.Instance.LogGallerySent((int)GalleryType.CardAlbumBigCard, cardId, Lifetime).Forget();
    }

    protected override async Task GoBack()
    {
        if (view.FullScreenViewer.TryClose())
            return;
        Args = [args.CharacterId];
        await base.GoBack();
    }
}
