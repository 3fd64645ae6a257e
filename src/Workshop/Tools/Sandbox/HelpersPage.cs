/*
 * Shows three helpers in separate panels: a ball moved by LerpTween, a row of items scrolled by
 * page, and a picture taken of an off-screen canvas. Moving and Paging are static and wire their
 * own controls. Capturing belongs to the page, because Capture waits with the page's Lifetime and
 * fills the picture with the sprite it returns.
 */
namespace QV.Tools;

/// <summary>Small helpers of the framework: a list with pages, a slowing motion, and graphics that follow a button's state.</summary>
sealed class HelpersPage : SceneView
{
    /// <summary>
    /// Distance of the ball from the middle of its track at either end; Build places it at -300
    /// first.
    /// </summary>
    const float Way = 300;

    protected override SceneObject Build() =>
        Group(
                "Helpers",
                Moving().At(TopLeft, 60, 174, 1800, 396),
                Paging().At(TopLeft, 60, 642, 1320, 378),
                Capturing().At(TopLeft, 1428, 642, 432, 378)
            )
            .With(new SetCanvasBounds());

    static SceneObject Titled(string name, string title, params INode[] parts) =>
        Panel(name, [Band("Name", title).At(TopLeft, -18, -27, h: 60), .. parts]);

    static SceneObject Moving()
    {
        var ball = Icon("Ball", "star", Tone.Main);
        var move = Button("Move", "ダブルクリックで動く、長押しで真ん中へ");
        // The target depends on where the ball is at the moment of the click. From -300 or from
        // the middle it goes to 300, and from any X above 0 it goes to -300.
        move.OnDoubleClick(() =>
            LerpTween.Begin(ball.Object, ball.Transform.LocalPosition with { X = ball.Transform.LocalPosition.X > 0 ? -Way : Way }, 6)
        );
        move.OnLongPress(() => LerpTween.Begin(ball.Object, ball.Transform.LocalPosition with { X = 0 }, 6));
        move.Object.Add(
            new SelectableSyncGraphics { Selectable = move, SyncGraphics = [new(ball, [Tone.Main, Tone.Lemon, Tone.Coral, Tone.Off])] }
        );
        // The track is a 1 by 1 group in the panel's centre, so local X 0 is the middle that the
        // long press aims for.
        return Titled(
            "Moving",
            "ボタンについていく",
            move.At(Top, 0, 72, 720, 84),
            Group("Track", ball.At(Center, -Way, 0, 120, 120)).At(Center, 0, -78, 1, 1)
        );
    }

    SceneObject Capturing()
    {
        var picture = Image("Picture");
        var take = Button("Capture", "撮る");
        OnTap(take, async () => picture.Sprite = await Capture());
        return Titled("Capturing", "画像にする", picture.At(Top, 0, 54, 288, 192), take.At(Bottom, 0, 30, 288, 78));
    }

    async Task<Sprite?> Capture()
    {
        var renderer = App.Current.Drawing.Renderer;
        var target = renderer.CreateTarget(480, 320);
        var capture = new ScreenCapture { RenderTextureRef = target };
        var canvas = SceneObject.Flat("Motif", new Canvas { Target = target, TakesHits = false }, capture);
        canvas.AddChild(Icon("Star", "star", Tone.Lemon).At(Center, 0, 0, 240, 240).Object);
        canvas.Show();
        try
        {
            // The motif has to be drawn into the target before its pixels are read, hence the wait
            // for the end of the frame.
            await Wait.EndOfFrame(Lifetime);
            capture.RenderTextureCapture(Path.Combine(GameFiles.Folder.Temporary, "capture.png"));
            return capture.CapturedTexture;
        }
        finally
        {
            // This runs even if the wait or the capture fails. The canvas draws into the target,
            // so it goes first and the target is released after it.
            canvas.Destroy();
            renderer.Release(target);
        }
    }

    static SceneObject Paging()
    {
        var row = Group("Row").At(TopLeft, w: 1, h: 240).With(new RowLayout { Spacing = 24 });
        var scroll = Scroll("Pages", row, isHorizontal: true, hasBar: false);
        var helper = new ScrollViewHelper { Scroll = scroll };
        // An item of 316 plus the spacing of 24 takes 340, so the view of 1020 holds three, and
        // twelve items make four pages. Change these numbers together.
        helper.AddItems(
            Enumerable
                .Range(1, 12)
                .Select(static n => new Template(
                    $"Item{n}",
                    () => Well("Item", Label("Number", $"{n}", Face.Title).At(Center)).At(Center, 0, 0, 316, 228)
                ))
        );
        var left = Round("Left", "left");
        var right = Round("Right", "right");
        left.OnClick(() => helper.HScroll(1));
        right.OnClick(() => helper.HScroll(-1));
        return Titled(
                "Paging",
                "ページごとに送る",
                scroll.At(Center, 0, -12, 1020, 240),
                left.At(Left, 42, -12, 84, 84),
                right.At(Right, 42, -12, 84, 84)
            )
            .With(helper);
    }
}
