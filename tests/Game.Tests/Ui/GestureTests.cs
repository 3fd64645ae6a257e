/*
 * Checks how presses, drags and wheel turns become gestures, swipes, list offsets and page
 * changes. Input is sent to the app, frames pass, and the tests compare what the observers
 * collected or where the lists stand. Several events are sometimes sent before one frame on
 * purpose, since they must be added up and not lost.
 */
using QV.Scout;
using QV.UI;
using R3;
using static QV.UI.GestureState;
using static QV.UI.Kit;

namespace Game.Tests.Ui;

public sealed class GestureTests : UiTest
{
    /// <summary>
    /// A move of 5 is under the limit of 20 and stays a tap. A move of -100 on both axes within the
    /// half second is a flick down and to the left. After 0.8 seconds the press has become a hold,
    /// so the move up is reported as HoldUp and the release as HoldCancel.
    /// </summary>
    [Theory]
    [InlineData(5, 0, 1, new[] { GestureState.Tap })]
    [InlineData(-100, -100, 1, new[] { DownLeft })]
    [InlineData(0, 100, 8, new[] { Hold, HoldUp, HoldCancel })]
    public void A_press_is_a_tap_a_flick_or_a_hold(float dx, float dy, int tenths, GestureState[] expected)
    {
        var seen = new List<GestureState>();
        Show(Kit.Image("Owner")).GestureAsObservable(0.5f, 20).Subscribe(seen.Add);
        var from = new Vector2(500);
        var to = new Vector2(500 + dx, 500 + dy);
        Send(InputKind.PointerDown, from);
        Frames(tenths);
        Send(InputKind.PointerMove, to);
        Send(InputKind.PointerUp, to);
        Assert.Equal(expected, seen);
    }

    [Fact]
    public void The_wheel_counts_as_a_swipe_where_it_is_asked_for()
    {
        var seen = new List<Swipe>();
        var detector = new SwipeDetector { TakesWheel = true };
        Show(Placement.Group("Cards").With(detector));
        detector.Swipes.Subscribe(seen.Add);
        App.Input.Send(new(InputKind.Wheel) { Wheel = new(0, -1) });
        Frames(2);
        Assert.Equal([Swipe.Left], seen);
        // A touchpad sends a notch in small parts.
        for (int i = 0; i < 6; i++)
        {
            App.Input.Send(new(InputKind.Wheel) { Wheel = new(0, -0.25f) });
            Frames();
        }
        Assert.Equal([Swipe.Left, Swipe.Left], seen);

        // Several parts can come in one frame.
        var scouts = Show(Scroll("Scouts", new ScoutCustomList { Content = Placement.Group("Content").Rect, ElementSize = 90 }));
        scouts.InitializeScrollList(9);
        for (int i = 0; i < 2; i++)
            App.Input.Send(new(InputKind.Wheel) { Position = new(960, 540), Wheel = new(0, -0.25f) });
        // Both quarters arrive in this frame and have to move the list by one element together.
        Frames();
        Assert.Equal(1, scouts.NowIndex);

        // A turn to the right shows what lies there.
        void TurnRight()
        {
            App.Input.Send(new(InputKind.Wheel) { Position = new(960, 540), Wheel = new(1, 0) });
            Frames(20);
        }
        var row = Show(Scroll("Row", Placement.Group("Content").At(Edge.TopLeft, w: 4000), isHorizontal: true));
        TurnRight();
        // A drag goes on from where the wheel has brought the list.
        Send(InputKind.PointerDown, new(960, 540));
        Send(InputKind.PointerMove, new(900, 540));
        TurnRight();
        Send(InputKind.PointerMove, new(899, 540));
        // Read before the release, so that nothing after it can shift the list. The 181 is 60 for
        // each of the two wheel turns, 60 for the first move and 1 for the last.
        float dragged = row.Offset.X;
        Send(InputKind.PointerUp, new(899, 540));
        var pages = new SwipeController { Content = Placement.Group("Content").Rect };
        Show(pages.Around("Pages", [], 400));
        TurnRight();
        // Kept now, because the flick below turns the page once more, from 2 to 3.
        int turned = pages.CurrentPage;
        // A fast mouse sends many short moves in one frame, which are a flick all the same.
        Send(InputKind.PointerDown, new(960, 540));
        for (int x = 960; x > 900; x--)
            App.Input.Send(new(InputKind.PointerMove) { Position = new(x, 540) });
        Frames(1);
        Send(InputKind.PointerUp, new(901, 540));
        Assert.Equal((181, 2, 3), (dragged, turned, pages.CurrentPage));
    }
}
