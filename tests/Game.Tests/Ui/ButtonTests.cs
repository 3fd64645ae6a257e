/*
 * Checks when a button counts a tap, a long press or neither, and when it plays its sound. Make
 * places a button in the middle of the screen, replaces the sound hook with a list and subscribes
 * counters. The hook is set before any tap, and each test compares the counters with the sounds
 * heard.
 */
using QV.UI;
using R3;
using static QV.QVConstants.App.Se;

namespace Game.Tests.Ui;

public sealed class ButtonTests : UiTest
{
    static readonly Vector2 Middle = new(960, 540);
    readonly List<string> heard = [];
    int taps;
    int longPresses;

    /// <summary>
    /// Subscribing to the long press is optional because it changes the button: without an observer
    /// a long hold stays a tap.
    /// </summary>
    QVButton Make(bool observesLongPress)
    {
        var button = Kit.Button("Go", "決定").At(Edge.Center, 0, 0, 300, 100);
        UiHooks.Current.PlaySystemSe = heard.Add;
        button.OnClickAsObservable().Subscribe(_ => taps++);
        if (observesLongPress)
            button.OnLongPressAsObservable().Subscribe(_ => longPresses++);
        return Show(button);
    }

    /// <summary>
    /// A tap by pointer 1 gives neither a tap nor a sound. The default pointer and the mouse both
    /// count.
    /// </summary>
    [Fact]
    public void Only_the_first_pointer_taps()
    {
        Make(observesLongPress: false);
        Tap(Middle, pointer: 1);
        Assert.Equal((0, 0), (taps, heard.Count));
        Tap(Middle);
        Frames(30);
        Tap(Middle, Input.Mouse);
        Assert.Equal((2, 2), (taps, heard.Count));
    }

    /// <summary>
    /// The point lies 4 units inside the screen's edge, and the press lasts long enough for the
    /// button to shrink away from it. Releasing there still counts, but releasing at -60, outside
    /// the full area, does not.
    /// </summary>
    [Fact]
    public void A_click_counts_up_to_the_edge_though_the_button_shrinks()
    {
        var screen = Show(Kit.Area("Screen").At(Edge.Fill));
        screen.OnClickAsObservable().Subscribe(_ => taps++);
        Vector2 edge = new(960, 4);
        Send(InputKind.PointerDown, edge);
        Frames(5);
        Send(InputKind.PointerUp, edge);
        Assert.Equal(1, taps);
        Send(InputKind.PointerDown, edge);
        Frames(5);
        Send(InputKind.PointerMove, new(960, -60));
        Send(InputKind.PointerUp, new(960, -60));
        Assert.Equal(1, taps);
    }

    [Fact]
    public void A_running_request_swallows_the_tap_but_not_its_sound()
    {
        Make(observesLongPress: true);
        UiHooks.Current.IsRequesting = () => true;
        Tap(Middle);
        Assert.Equal(0, taps);
        Assert.Equal([SeCueSeetDictionary[SystemSeType.ButtonDecision]], heard);
    }

    /// <summary>
    /// The cast cuts off fractions, and 0.3 / 0.1 lies just below 3 in doubles, so the short press
    /// lasts 2 frames and the long one 20. In each row the sound is heard once.
    /// </summary>
    [Theory]
    [InlineData(true, 0.3, 1, 0)]
    [InlineData(true, 2.0, 0, 1)]
    [InlineData(false, 2.0, 1, 0)]
    public void A_long_press_takes_the_place_of_the_tap_where_it_is_observed(bool observed, double held, int expectedTaps, int expectedLong)
    {
        Make(observed);
        Send(InputKind.PointerDown, Middle);
        Frames((int)(held / 0.1));
        Send(InputKind.PointerUp, Middle);
        Assert.Equal((expectedTaps, expectedLong, 1), (taps, longPresses, heard.Count));
    }

    /// <summary>
    /// The pointer leaves at once and stays down for another second. That time must not count as a
    /// long press, and the release outside is no tap.
    /// </summary>
    [Fact]
    public void Sliding_off_ends_the_long_press()
    {
        Make(observesLongPress: true);
        Send(InputKind.PointerDown, Middle);
        Send(InputKind.PointerMove, Vector2.Zero);
        Frames(10);
        Send(InputKind.PointerUp, Vector2.Zero);
        Assert.Equal((0, 0), (taps, longPresses));
    }

    /// <summary>
    /// The first switch is set back before the second is tried, so each has to silence the button
    /// alone. Unlike a running request, this stops the sound too.
    /// </summary>
    [Fact]
    public void A_button_switched_off_in_either_way_stays_silent()
    {
        var button = Make(observesLongPress: true);
        button.SetButtonEnable(false);
        Tap(Middle);
        button.SetButtonEnable(true);
        button.IsInteractable = false;
        Tap(Middle);
        Assert.Equal((0, 0), (taps, heard.Count));
    }
}
