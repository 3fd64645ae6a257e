/*
 * Tests that opening the slide menu advances the tutorial once, while closing it does not and
 * works even when clicks are not allowed, with both changes told to subscribers.
 */
using QV.UI;
using R3;

namespace Game.Tests.Ui;

public sealed class SlideMenuTests : UiTest
{
    [Fact]
    public void Only_opening_moves_a_lesson_on_and_the_menu_closes_behind_the_cover()
    {
        int steps = 0;
        var states = new List<bool>();
        var menu = Show(new SlideMenu { NextTutorial = () => steps++ });
        menu.OnActiveMenuObservable.Subscribe(states.Add);
        menu.SetToggle(true);
        Frames(5);
        menu.IsClickAllowed = static () => false;
        menu.SetToggle(false);
        Assert.Equal((1, false), (steps, menu.IsOpen));
        Assert.Equal([true, false], states);
    }
}
