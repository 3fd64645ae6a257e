/*
 * Runs the album scene: it builds the model from the scene arguments, shows the collected count
 * and opens a tapped card full screen.
 */
using static QV.QVConstants.App.LogGallery;

namespace QV.CardList;

public sealed class CardAlbumListPresenter(CardAlbumListView view) : CardListPresenterBase
{
    protected override async Task Initialize()
    {
        var (character, type) = ArgsAs<CardAlbumArgs>();
        var model = new CardAlbumListModel(character, type);
        view.SetDescriptionText(Text("SELECT_ALBUM_CARD"));
        view.ShowCollected(model.OwnedCount, model.Count);
        await Initialize(view, model);
    }

    protected override async Task OnClickCardImage(int cardId)
    {
        // The load is started first but awaited after the canvas is on, so the viewer does not
        // wait for the picture.
        var load = view.FullScreenViewer.SetLargeAlbumCardImage(cardId);
        view.FullScreenViewer.OnCanvasActive(true);
        await load;
        LogGalleryProxy.Instance.LogGallerySent((int)GalleryType.CardAlbumBigCard, cardId, Lifetime).Forget();
    }

    protected override Task GoBack() => view.FullScreenViewer.TryClose() ? Task.CompletedTask : base.GoBack();
}
