/*
 * Tests what touches do to swipe planes, buttons, switches, sliders, overlapping figures,
 * carousels, banners and tap effects. Most tests show a node in the middle of the canvas, send
 * pointer events there and compare what the subscribers were told. Time passes only through
 * Frames, so the frame counts between events are part of what is tested.
 */
using QV.UI;
using R3;

namespace Game.Tests.Ui;

public sealed class TouchTests : UiTest
{
    static readonly Vector2 Middle = new(960, 540);

    /// <summary>
    /// A way of 19 is still a tap, 20 a swipe. The points (87, -50) and (50, 87) lie about 30
    /// degrees off the horizontal and the vertical axis, and the nearer axis wins.
    /// </summary>
    [Theory]
    [InlineData(19, 0, Swipe.Tap)]
    [InlineData(20, 0, Swipe.Right)]
    [InlineData(-100, 0, Swipe.Left)]
    [InlineData(87, -50, Swipe.Right)]
    [InlineData(50, 87, Swipe.Up)]
    [InlineData(0, -100, Swipe.Down)]
    public void The_way_of_a_finger_tells_the_swipe(float x, float y, Swipe expected)
    {
        var told = new List<Swipe>();
        var plane = SceneObject.Flat("Plane", new HitArea(), new SwipeDetector());
        Show(plane.At(Edge.Center, 0, 0, 400, 400));
        plane.Get<SwipeDetector>()!.Swipes.Subscribe(told.Add);
        Send(InputKind.PointerDown, Middle);
        Send(InputKind.PointerUp, Middle + new Vector2(x, y));
        // This corner lies outside the plane of 400 x 400, so the tap must add nothing.
        Tap(Vector2.Zero);
        Assert.Equal([expected], told);
    }

    [Fact]
    public void A_finger_that_the_system_takes_away_lets_go_but_taps_nothing()
    {
        var told = new List<string>();
        var button = Kit.Button("Go", "決定");
        button.OnClickAsObservable().Subscribe(_ => told.Add("tap"));
        var plane = SceneObject.Flat("Plane", new HitArea(), new SwipeDetector()).At(Edge.Center, 0, 0, 400, 400);
        plane.AddChild(button.At(Edge.Center, 0, 0, 300, 100));
        Show(plane);
        plane.Get<SwipeDetector>()!.Swipes.Subscribe(swipe => told.Add($"{swipe}"));
        Send(InputKind.PointerDown, Middle);
        Assert.True(button.IsPressed);
        Send(InputKind.PointerCancel, Middle);
        Assert.False(button.IsPressed);
        Assert.Empty(App.Input.Touches);
        Assert.Empty(told);
        Tap(Middle);
        // One tap inside the button reaches both the button and the plane around it. Sorting makes
        // the order in which they were told irrelevant.
        Assert.Equal(["tap", "Tap"], told.Order().Reverse());
    }

    [Fact]
    public void A_second_finger_acts_only_where_several_play()
    {
        var toggle = Show(Kit.Switch("Switch").At(Edge.Center));
        // Pointer 1 is ignored in single tap mode even though no other finger is down.
        Tap(Middle, pointer: 1);
        Assert.False(toggle.IsOn);
        App.Input.Pointers.IsSingleTapMode = false;
        Tap(Middle, pointer: 1);
        Assert.True(toggle.IsOn);
        // The second click of a double click does not move a slider that has just appeared.
        var slider = Show(Kit.Slider("Amount").At(Edge.Center, 0, 0, 400, 60));
        // The slider covers the switch that was tapped just before, so this tap is taken as the
        // rest of a double click. After four frames the same tap sets the slider to its middle.
        Tap(Middle);
        Assert.Equal(0, slider.Value);
        Frames(4);
        Tap(Middle);
        Assert.Equal(0.5f, slider.Value, 0.1f);
    }

    sealed class Figure : Component, IMarkable;

    [Fact]
    public void A_figure_whose_middle_is_hidden_is_pressed_beside_it()
    {
        SceneObject Body(float x) => SceneObject.Flat("Body", new HitArea(), new Figure()).At(Edge.Center, x, 0, 200, 400);
        SceneObject[] bodies = [Body(0), Body(50), Body(300)];
        Show(Placement.Group("Room", bodies));
        // The second body covers the first from 50 left of the middle onwards, leaving a strip
        // between -100 and -50, where -80 lies. The other two have free centres and are pressed
        // there.
        Assert.Equal(
            [Middle - new Vector2(80, 0), Middle + new Vector2(50, 0), Middle + new Vector2(300, 0)],
            bodies.Select(Reach.PointOf)
        );
    }

    [Fact]
    public void A_carousel_takes_one_turn_at_a_time_unless_it_does_not_move()
    {
        var told = new List<int>();
        var cards = new CardChange { Duration = 1 };
        Show(
            Placement
                .Group("Cards", [.. "abcd".Select(static name => SceneObject.Flat($"{name}"))])
                .With(cards)
                .At(Edge.Center, 0, 0, 400, 300)
        );
        cards.OnUpdateCardIndexChangeAsObservable.Subscribe(told.Add);
        Assert.True(cards.ImmediatelyNext() && cards.ImmediatelyNext());
        // Two steps from index 2 in a ring of four lead to 0 in both directions.
        Assert.Equal((0, 0, 2), (cards.PrevPrevIndex, cards.NextNextIndex, cards.CurrentIndex));
        var turn = cards.Prev();
        // The turn begun by Prev is still running, so even an immediate step is refused and leaves
        // no trace in told.
        Assert.False(cards.ImmediatelyNext());
        Frames(12);
        Assert.True(turn.Result);
        Assert.Equal([1, 2, 1], told);
        Assert.Equal("b", Assert.Single(cards.Object.Children, static card => card.IsActive).Name);
    }

    [Fact]
    public void Banners_go_round_by_finger_and_by_themselves()
    {
        var told = new List<int>();
        var strip = new BannerViewRect { WaitSecond = 5 };
        Show(strip.At(Edge.Center, 0, 0, 800, 300));
        strip.OnNextBanner.Subscribe(told.Add);
        strip.Setup([SceneObject.Flat("A"), SceneObject.Flat("B"), SceneObject.Flat("C")]);
        Send(InputKind.PointerDown, Middle);
        // Dragging 450 of 800 to the right goes back from banner 0 to the last one, 2. The frames
        // after it are enough for one turn by itself, to 0.
        Send(InputKind.PointerMove, Middle + new Vector2(450, 0));
        Send(InputKind.PointerUp, Middle + new Vector2(450, 0));
        Frames(10);
        Frames(55);
        Assert.Equal([2, 0], told);
        // A press keeps the banner until the release.
        Send(InputKind.PointerDown, Middle);
        Frames(100);
        Assert.Equal([2, 0], told);
        Send(InputKind.PointerUp, Middle);
        // The wait starts anew with the release: 45 frames are too few, 15 more are enough. Had it
        // gone on during the press, the banner would have turned at once.
        Frames(45);
        Assert.Equal([2, 0], told);
        Frames(15);
        Assert.Equal([2, 0, 1], told);

        // The screen is left in the middle of a slide.
        strip.NextBanner(2);
        Frames(1);
        // Destroying the strip must end the slide without telling its target.
        strip.Object.Destroy();
        Frames(10);
        Assert.Equal([2, 0, 1], told);
    }

    [Fact]
    public void Each_touch_sparkles_for_a_moment()
    {
        TapEffect.Initialize();
        Frames();
        Tap(Middle);
        Tap(Middle);
        Assert.Equal(2, App.Scenes.FindAll<TapPerformer>().Count());
        Frames(10);
        Assert.Empty(App.Scenes.FindAll<TapPerformer>());
    }
}
