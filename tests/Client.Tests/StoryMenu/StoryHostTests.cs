/*
 * Taps through the story host scenes and a school banner row in a running client, and checks the
 * rows and positions that result. One test descends to the episodes and climbs back, reading both
 * lists through StoryMenus. The other feeds its own rows to the view and works the scroll arrows.
 */
using QV;
using QV.Story;

namespace Client.Tests;

public sealed class StoryHostTests
{
    [Theory]
    [InlineData("StoryCardHost", 1), InlineData("StoryOtherHost", 1), InlineData("StoryCrossHost", 2)]
    public void A_host_switches_from_its_banners_to_the_episodes_and_back(string scene, int steps)
    {
        using var journey = Journey.Veteran(scene);
        var menus = new StoryMenus(journey);
        journey.See(scene);
        int[] first = Ids();
        // Ids is read anew in each pass, since StoryCrossHost shows a second list of banners
        // before the episodes.
        for (int i = 0; i < steps; i++)
            journey.Do($"wait 1; tap Banner{Ids()[0]}; wait 1");
        Assert.NotEmpty(menus.Episodes);
        journey.Settle();
        journey.Shoot(scene);

        for (int i = 0; i < steps; i++)
            journey.Do("tap Back; wait 1");
        journey.See(scene);
        Assert.Equal(first, Ids());

        int[] Ids() => [.. menus.Banners.Select(static banner => banner.Id)];
    }

    [Fact]
    public void The_arrows_scroll_a_long_row_of_banners_to_its_ends()
    {
        using var journey = Journey.Veteran(SceneConstants.STORY_SCHOOL);
        journey.See(SceneConstants.STORY_SCHOOL);
        var view = journey.App.Scenes.Find<StorySchoolEpisodeView>()!;
        view.SetViewArrowImage(true);
        view.SetInfinityScrollViewData([.. Enumerable.Range(1, 8).Select(id => view.Banners.Rows[0] with { Id = id })]);
        journey.Frames(1);
        Assert.False(journey.Has("ScrollLeft"));

        journey.Do("tap ScrollRight; wait 0.5");
        Assert.Equal(StoryEpisodeBaseView.Tall.X + 18, view.Banners.Offset.X, 1f);
        journey.Shoot("story-arrows");
        // TryTap sits in the condition, so each check taps the arrow again until it is gone.
        journey.Until("the right end", () => !journey.TryTap("ScrollRight") && view.Banners.NormalizedPosition.X > 0.99f);
        journey.Frames(0.5);
        Assert.True(journey.Has("Banner8") && journey.Has("ScrollLeft") && !journey.Has("ScrollRight"));
    }
}
