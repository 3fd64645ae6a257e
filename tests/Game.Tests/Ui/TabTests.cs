/*
 * Tests the tab bar: the order of its notices, its sounds, and the cross fade between pages when a
 * second tab is chosen before the first fade has ended.
 */
using QV.UI;
using R3;

namespace Game.Tests.Ui;

public sealed class TabTests : UiTest
{
    [Fact]
    public void The_old_tab_goes_off_before_the_new_one_comes_on()
    {
        var told = new List<(bool, int)>();
        var tabs = Show(Kit.Tabs("Tabs", "練習", "試合", "物語").At(Edge.Top, 0, 0, 900, 60));
        tabs.OnTabChangeAction.Subscribe(told.Add);
        tabs.PrevTab();
        tabs.NextTab();
        tabs.TouchTab(0);
        // Both steps wrap round: back from tab 0 to 2, then on from 2 to 0. Touching tab 0,
        // already chosen by then, tells nothing.
        Assert.Equal([(false, 0), (true, 2), (false, 2), (true, 0)], told);
    }

    [Theory]
    [InlineData(false, 0), InlineData(true, 1)]
    public void The_chosen_tab_makes_no_sound_unless_its_bar_wants_it(bool soundsAlways, int sounds)
    {
        var heard = new List<string>();
        UiHooks.Current.PlaySystemSe = heard.Add;
        var tabs = Show(Kit.Tabs("Tabs", new TabBase { SoundsAlways = soundsAlways }, "練習", "試合").At(Edge.Top, 0, 0, 900, 60));
        tabs.TouchTab(0);
        Assert.Equal(sounds, heard.Count);
        tabs.TouchTab(1);
        Assert.Equal(sounds + 1, heard.Count);
    }

    [Fact]
    public void A_tab_chosen_during_a_fade_wins()
    {
        var pages = new List<SceneObject>();
        Func<SceneObject> page = () =>
        {
            // Pages are noted in the order they are built, which the test relies on to match them
            // with their tabs.
            pages.Add(SceneObject.Flat("Page"));
            return pages[^1];
        };
        var tabs = Kit.Tabs("Tabs", new TabBase { ContentTemplates = [page, page, page] }, "1", "2", "3");
        tabs.Object.Add(new CanvasGroupCrossFade());
        Show(tabs.At(Edge.Top, 0, 0, 900, 60));
        tabs.TouchTab(1);
        Frames(seconds: 0.1);
        tabs.TouchTab(2);
        Frames(10);
        // The pages were built without a CanvasGroup, so it is added while the tabs use them. Page
        // 1, cut off during its fade, must end at 0 and take no hits.
        Assert.Equal([0, 0, 1], pages.Select(p => p.Get<CanvasGroup>()!.Alpha));
        Assert.Equal([false, false, true], pages.Select(p => p.Get<CanvasGroup>()!.TakesHits));
    }
}
