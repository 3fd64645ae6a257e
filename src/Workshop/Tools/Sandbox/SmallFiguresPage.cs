/*
 * Paints a cast of small figures, their items and the props in background jobs, then sets them on
 * a ground that the player chooses with a row of buttons. Open runs once: it builds the shared
 * skeleton sources, adds the buttons and shows the first place. Each call of Show paints a place,
 * empties the room and creates new figures from the same sources. The static habits are the
 * endless routines that SmallActor repeats until a tap, a cheer or a drag interrupts them.
 */
using Art.People;
using Art.Small;
using Performances;

namespace QV.Tools;

/// <summary>Small figures on the training ground, which react when they are tapped or picked up.</summary>
sealed class SmallFiguresPage : SceneView
{
    /// <summary>
    /// The scale for figures, items and props; the places are painted at 1.
    /// </summary>
    const float Sharp = .75f;

    /// <summary>
    /// Matched by index to PaintedPlace.All(), so a new place needs a name at the same position
    /// here, or Open fails with an index out of range.
    /// </summary>
    static readonly string[] names = ["校庭", "体育館", "浜辺", "筋トレ室", "プール", "夜のコート", "部室", "港の階段"];

    /// <summary>
    /// The order counts: people[i] is painted from entry i, and Show makes the second entry the
    /// partner of the first, so PassAround and Guard must stay in front.
    /// </summary>
    static readonly (int Person, Clothes Clothes, float X, float Y, Func<SmallActor, CancellationToken, Task> Habit)[] Cast =
    [
        (4, Clothes.Training, 620, 552, PassAround),
        (5, Clothes.Training, 1010, 552, Guard),
        (3, Clothes.Training, 262, 556, static (a, token) => a.Play("wave", 1, token)),
        (1, Clothes.Training, 790, 640, static (a, token) => a.Play("lift", 1, token)),
        (2, Clothes.Training, 150, 668, Dash),
        (11, Clothes.Training, 1010, 662, static (a, token) => a.Play("pushup", 1, token)),
        (23, Clothes.Casual, 1210, 600, static (a, token) => a.Play("sleep", 1, token)),
        (30, Clothes.Casual, 440, 540, CheerOn),
    ];

    static readonly (string Prop, float X, float Y, bool IsFlat)[] Props =
    [
        ("ladder", 330, 676, true),
        ("mat", 1010, 662, true),
        ("board", 120, 556, false),
        ("cone", 640, 640, false),
        ("goal", 1120, 540, false),
        ("bench", 1210, 586, false),
    ];

    readonly SceneObject room = Group("Room");
    readonly QVButton cheer = Button("Cheer", "みんなで応援", "star", Kind.Go);
    readonly SceneObject places = Group("Places");
    readonly List<SmallActor> actors = [];
    /// <summary>
    /// Everything painted that the page must dispose. Each Show adds one more place, and all of
    /// them are kept until the page is destroyed.
    /// </summary>
    readonly List<IDisposable> painted = [];
    SkeletonSource[] people = [];
    SkeletonSkin items = new();
    SkeletonSkin props = new();

    protected override SceneObject Build()
    {
        var bar = Group("Bar", cheer.At(BottomRight, 60, 18, 360, 78), places.At(BottomLeft, 60, 18, 1300, 60));
        bar.Add(new Canvas { Order = 5 });
        OnTap(cheer, () => actors.ForEach(static actor => actor.Cheer()));
        return Group("SmallFigures", room, bar);
    }

    protected override void OnStarted() => Run(Open);

    protected override void OnDestroyed() => painted.ForEach(static thing => thing.Dispose());

    async Task Open(CancellationToken token)
    {
        var jobs = App.Current.Jobs;
        var all = PaintedPlace.All();
        var rig = SkeletonRig.Read(SmallPainter.Rig, SmallPainter.Clips);
        // ToArray starts the jobs for all figures at once, so they can run beside the items and
        // props; the loop below then awaits them in the order of the cast.
        var figures = Cast.Select(who => jobs.Run(() => Paint(who.Person, who.Clothes))).ToArray();
        var itemPage = await jobs.Run(static () => Page(SmallPainter.Items(Sharp)), token);
        var propPage = await jobs.Run(static () => Page(SmallPainter.Props(Sharp)), token);
        painted.AddRange(itemPage, propPage);
        items = new(itemPage);
        props = new(propPage);
        people = new SkeletonSource[Cast.Length];
        for (int i = 0; i < Cast.Length; i++)
        {
            var (build, pages) = await figures[i];
            painted.AddRange(pages);
            // The item page is shared by all figures, while the other pages belong to this person
            // alone.
            people[i] = new(rig, build, new([itemPage, .. pages]));
        }
        // The buttons come after the loop above because Show needs a finished entry in people for
        // every member of the cast.
        foreach (var (i, place) in all.Index())
        {
            var button = Button(place.Name, names[i], textSize: 24);
            OnTap(button, () => Show(place, Lifetime).Forget());
            places.AddChild(button.At(TopLeft, i * 156, 0, 150, 60));
        }
        await Show(all[0], token);
    }

    async Task Show(PaintedPlace place, CancellationToken token)
    {
        // The old place stays in the room while the new one is painted. Only after the check for
        // cancellation is anything removed.
        var painting = await App.Current.Jobs.Run(() => Paint(place), token);
        token.ThrowIfCancellationRequested();
        // Loops over a copy, since destroying a child may change the list of children.
        foreach (var old in room.Children.ToArray())
            old.Destroy();
        actors.Clear();
        painted.Add(painting);
        var ground = new TrainingGround(painting, order: 1);
        room.AddChild(ground.Open());
        foreach (var (name, x, y, isFlat) in Props)
            ground.Put(
                SceneObject.Flat(name, new SkeletonPicture(props.Find(name)) { Color = ground.Light, TakesHits = false }),
                new(x, y),
                isFlat
            );
        ground.Put(SceneObject.Flat("Gull", new SkeletonPicture(props.Find("gull")) { Color = ground.Light }, new Gull()), new(1200, 690));
        foreach (var (i, (_, _, x, y, habit)) in Cast.Index())
        {
            var figure = new SkeletonFigure(people[i]) { Color = ground.Light };
            var actor = new SmallActor(figure, habit) { Sign = new(figure, items) };
            var body = SceneObject.Flat("Small", figure, actor.Sign);
            // Standing is set before the actor joins the body, because a habit such as Dash reads
            // it as soon as the actor starts.
            actor.Standing = ground.Put(body, new(x, y));
            body.Add(actor);
            actors.Add(actor);
        }
        // Must be set before the first habit runs: without a partner PassAround returns at once,
        // and the actor's loop would call it again without a pause.
        actors[0].Partner = actors[1];
    }

    // ---- habits

    static async Task PassAround(SmallActor a, CancellationToken token)
    {
        if (a.Partner is not { } keeper)
            return;
        // The ball is kicked, flies for .53 seconds and is caught, then comes back by a throw. If
        // the receiver is disturbed, Pass ends early, and the next one waits until both are free.
        await SmallActor.Pass(a, keeper, "kick", .53f, "catch", token);
        await SmallActor.Pass(keeper, a, "throw", .55f, "trap", token);
    }

    /// <summary>Lets a goalkeeper wait for the balls of the other figure.</summary>
    static Task Guard(SmallActor a, CancellationToken token)
    {
        // He only takes his stance here. His catches and throws are played by PassAround of the
        // other figure, so this habit waits until it is cancelled.
        a.Figure.IsFlipped = true;
        a.Figure.Play("ready");
        return Wait.Until(static () => false, token);
    }

    static async Task Dash(SmallActor a, CancellationToken token)
    {
        await a.GoTo(520, 668, "dash", token);
        await a.Play("drink", 1, token);
        await a.GoTo(150, 668, "walk", token);
        // The walk back leads to the left and leaves him flipped, so he is turned round before the
        // next motion.
        a.Figure.IsFlipped = false;
        await a.Play("proud", 1, token);
    }

    static async Task CheerOn(SmallActor a, CancellationToken token)
    {
        await a.Play("cheer", 3, token);
        await a.Play("idle", 1, token);
    }

    // ---- painting, which the world's builder does for the game

    static (SkeletonBuild, SkeletonPage[]) Paint(int person, Clothes clothes)
    {
        var painter = new SmallPainter(person);
        return (painter.Build, [Page(painter.Face(Sharp)), Page(painter.Body(clothes, Sharp)), Page(painter.LeftBody(clothes, Sharp))]);
    }

    static SkeletonPage Page(PartPage page) => new(Sprite(page.Image, page.Scale), page.Parts);

    /// <summary>
    /// The content goes through its text form, as PlaceContent reads text; each layer becomes a
    /// sprite of its own.
    /// </summary>
    static TrainingPlace Paint(PaintedPlace place) =>
        new(PlaceContent.Read(place.ToText()), [.. place.Layers.Select(layer => Sprite(place.Paint(layer, 1), 1))]);

    static PictureSprite Sprite(SkiaSharp.SKImage image, float scale)
    {
        // Takes over the image and disposes it once the sprite is made, so callers must not use it
        // afterwards.
        using (image)
            return new(SkiaSharp.SKBitmap.FromImage(image), scale);
    }

    /// <summary>A gull that hops, and turns a somersault when it is tapped.</summary>
    sealed class Gull : Component, ITap
    {
        protected override void OnStarted() => Run(Hop);

        async Task Hop(CancellationToken token)
        {
            while (true)
            {
                // Waits from .6 to just under 2 seconds between hops.
                await Wait.Seconds(.6 + App.Current.Random.NextSingle() * 1.4, token);
                await Jump(26, 0, token);
            }
        }

        /// <summary>
        /// Both moves are relative and cancel each other, so the gull lands where it took off. A
        /// turn of 360 brings it upright again, and 0 gives a plain hop.
        /// </summary>
        Task Jump(float height, float turn, CancellationToken token) =>
            Tween
                .Sequence()
                .Append(this.MoveBy(new(0, height), .14f, Ease.OutQuad))
                .Join(this.TurnBy(turn, .3f))
                .Append(this.MoveBy(new(0, -height), .16f, Ease.InQuad))
                .Play(token);

        public void Tap(PointerEvent e) => Jump(150, 360, Lifetime).Forget();
    }
}
