/*
 * Runs several preloaders for the first card of the card table and for the medal item, then shows
 * the resulting sprites side by side until the dialog is closed. Tell does the work: it preloads,
 * collects the sprites, fills the row that Content has placed, and only then asks.
 */
using QV.Loading;

namespace QV.Tools;

/// <summary>Shows the pictures that each preloader loads for one card and one item.</summary>
sealed class PreloadSample() : FrameDialog(nameof(PreloadSample), DialogSize.Large, buttons: 1)
{
    readonly SceneObject pictures = Across(24);

    protected override IReadOnlyList<INode> Content() => [pictures.At(Fill)];

    public async Task Tell(CancellationToken token)
    {
        // Borrows the asset manager of the running ShellTest scene, so this dialog works only
        // while that scene is open.
        var assets = App.Current.Scenes.Find<ShellTest>()!.SceneAssetManager!;
        int card = DatabaseManager.Instance.CardMasterTable.Rows.First().Id;
        var small = new CardSmallIconPreloader(assets);
        var large = new CardLargePreloader(assets);
        var still = new CardStillPreloader(assets);
        large.AppendImage(card, isLargeSmall: true);
        still.AppendImage(card, isShowBg: true);
        // The large and the still picture are queued above and loaded in one pass, because still
        // is handed to large's Preload. The small icon follows separately.
        await large.Preload(token, still);
        await small.IconPreloadImmediately(card, token);
        // WhenAll keeps the order of the list, so the pictures appear in this order whichever
        // finishes first.
        var sprites = await Task.WhenAll([
            .. small.IconPreloadTasks(card, isUseUserCard: true, imageType: 0, isAwake: true, token),
            large.ImagePreloadTask(card, isLargeSmall: true, isUseUserCard: true, imageType: 0, token),
            still.ImagePreloadTask(card, isShowBg: true, token),
            new ItemIconPreloader(assets).IconImageTask(ItemIds.Medals, isImageThumb: false, token),
        ]);
        // OfType drops sprites that came back as null. Each picture is 240 wide and keeps its
        // proportions: a sprite of 100 × 150 becomes 240 × 360.
        pictures.ReplaceChildren(
            sprites.OfType<Sprite>().Select(static sprite => Image("Loaded", sprite).WithSize(240, 240 * sprite.Size.Y / sprite.Size.X))
        );
        await Ask("Preloaders", "", [Text("DIALOG_CLOSE")], token);
    }
}
