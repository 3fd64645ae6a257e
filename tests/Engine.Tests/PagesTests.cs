/*
 * Checks how pictures share texture pages, and that nothing is drawn from a page or picture that
 * has been released. The first test drives Pages directly with adds, removals and Recycle. The
 * others change sprites, scales and texts on canvases, let frames pass, and then read the counters
 * of App.Drawing and the HasDrawnReleased flag of the recording renderer.
 */
using SkiaSharp;

namespace Engine.Tests;

public sealed class PagesTests : EngineTest
{
    [Fact]
    public void Pictures_that_come_and_go_never_overlap_and_need_no_more_pages()
    {
        var pages = new Pages(new RecordingRenderer());
        // The fixed seed makes each run add and remove the same pictures, so a failure can be
        // repeated.
        var dice = new Random(5);
        List<(Picture Picture, Rect Place)> shown = [];
        // One buffer serves all sizes: a smaller picture reads the start of each row, with the row
        // length kept at 600 * 4 bytes.
        var pixels = new byte[600 * 600 * 4];
        int pagesWhenFull = 0;
        for (int round = 0; round < 300; round++)
        {
            // What one screen shows goes, and the next one brings as much.
            for (int i = 0; i < 30 && shown.Count > 150; i++)
            {
                int leaving = dice.Next(shown.Count);
                pages.Remove(shown[leaving].Picture);
                shown.RemoveAt(leaving);
            }
            pages.Recycle();
            while (shown.Count < 180)
            {
                int most = dice.Next(8) == 0 ? 600 : 150;
                var picture = pages.Add(pixels, 600 * 4, dice.Next(4, most), dice.Next(4, most));
                // Uv is a fraction of the page, so multiplying by the page side of 2048 gives
                // pixels. At least one pixel must stay free at each border of the page.
                var place = new Rect(picture.Uv.X * 2048, picture.Uv.Y * 2048, picture.Width, picture.Height);
                Assert.True(place is { X: >= 1, Y: >= 1, Right: <= 2047, Top: <= 2047 });
                // Smoothing reads one pixel around each.
                var reach = new Rect(place.X - 1, place.Y - 1, place.Width + 2, place.Height + 2);
                Assert.DoesNotContain(shown, other => other.Picture.Texture == picture.Texture && !other.Place.Cut(reach).IsEmpty);
                shown.Add((picture, place));
            }
            // By now the number of pictures has swung between 150 and 180 for 30 rounds. The 269
            // rounds that follow must get by with the places that become free.
            if (round == 30)
                pagesWhenFull = pages.Count;
        }
        Assert.InRange(pages.Count, 1, pagesWhenFull);
        shown.ForEach(old => pages.Remove(old.Picture));
        pages.Recycle();
        Assert.Equal(1, pages.Count);
    }

    [Fact]
    public void A_picture_in_the_place_of_another_is_seen_and_a_lost_one_is_not()
    {
        static PictureSprite Picture()
        {
            var bitmap = new SKBitmap(40, 40);
            bitmap.Erase(SKColors.Red);
            return new(bitmap);
        }
        var image = new Image { Sprite = Picture() };
        var canvas = Canvas(SceneObject.Flat("Image", image));
        Frames(2);
        for (int i = 0; i < 4; i++)
        {
            // The new sprite looks the same as the disposed one, so only the count of drawings
            // tells that the canvas noticed the change: exactly one more each time.
            long drawn = App.Drawing.Drawn;
            image.Sprite!.Dispose();
            image.Sprite = Picture();
            Frames();
            Assert.Equal(drawn + 1, App.Drawing.Drawn);
        }
        // The image still holds the disposed sprite, which must count as nothing to show.
        image.Sprite!.Dispose();
        Frames();
        Assert.True(canvas.Get<Canvas>()!.IsEmpty);
    }

    [Fact]
    public void A_part_stays_where_it_is_shown_when_another_canvas_needs_it_at_one_more_scale()
    {
        // So large that its picture is released as soon as it is removed.
        using var line = new SKPaint();
        using var part = new DrawnSprite(new(1100), canvas => canvas.DrawLine(0, 0, 1100, 1100, line));
        var first = Canvas(SceneObject.Flat("Part", new Image { Sprite = part })).Get<Canvas>()!;
        // Each reference width gives another scale, so one sprite is wanted in three sizes in
        // turn, and in a fourth by the second canvas.
        foreach (int width in (int[])[1280, 1270, 1260])
        {
            first.Reference = new(width, 10);
            first.Fit = Fit.Width;
            Frames();
        }
        var second = Canvas(SceneObject.Flat("Part", new Image { Sprite = part })).Get<Canvas>()!;
        second.Reference = new(1250, 10);
        second.Fit = Fit.Width;
        Frames();
        // Nothing changed on the first canvas, so it has to be made to draw again to show whether
        // its picture is still there.
        App.Drawing.RedrawAll();
        Frames();
        Assert.False(((RecordingRenderer)App.Drawing.Renderer).HasDrawnReleased);
    }

    [Fact]
    public void Texts_stay_whole_in_the_frame_in_which_the_glyph_pages_run_full()
    {
        // This text never changes, so it depends on glyphs that were placed before the large
        // letters filled the pages.
        Canvas(SceneObject.Flat("Score", new Label { Size = 40, Text = "2" }));
        var shout = new Label { Size = 900 };
        Canvas(SceneObject.Flat("Shout", shout));
        for (char letter = 'A'; letter <= 'Z'; letter++)
        {
            shout.Text = $"{letter}";
            Frames();
        }
        // Proves that the pages were really given up at least once; otherwise the next check would
        // say little.
        Assert.True(App.Drawing.Glyphs.Edition > 0);
        Assert.False(((RecordingRenderer)App.Drawing.Renderer).HasDrawnReleased);
    }
}
