/*
 * Lays out a waiting screen whose gauge can be used at once, while the comic page stays hidden
 * until ShowComic receives a picture.
 */
namespace QV.Loading;

/// <summary>A page of the mascot's comic, for waits within the game.</summary>
public sealed class ShortLoadingView : SceneView
{
    readonly Image ground = Kit.Image("Ground", Parts.Ground);
    readonly Image comic = Kit.Image("Comic");
    readonly TextPlate title = Kit.Band("Title");
    /// <summary>
    /// Set by Build, so ShowComic must not run before it.
    /// </summary>
    SceneObject sheet = null!;

    public readonly LoadingGauge Gauge = new();

    protected override SceneObject Build()
    {
        ground.TakesHits = true;
        sheet = Kit.Panel("Page", comic.At(Fill, 18, 18), title.At(TopLeft, -36, -48, h: 66)).At(Right, 150, -15, 705, 928);
        // Stays hidden if no picture comes, for example when the comics table is empty.
        sheet.IsActive = false;
        return Group(
            "ShortLoading",
            ground.At(Fill),
            sheet,
            Kit.Label("Wait", "すこしだけ\nおまちください！", Face.Hero).At(TopLeft, 150, 240, 720, 180),
            new LoadingPombo().At(BottomLeft, 330, 240, 210, 210),
            Gauge.At(BottomLeft, 120, 72, 840, 120)
        );
    }

    public void ShowComic(Sprite page, string name)
    {
        // Picture and title are filled in before the sheet appears, so an empty page never shows.
        comic.Sprite = page;
        title.Text = $"「{name}」";
        sheet.IsActive = true;
    }
}
