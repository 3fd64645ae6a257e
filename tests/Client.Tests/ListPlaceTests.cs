/*
 * Scrolls a list or chooses a tab, goes to the item list and taps Back, and checks that the scene
 * returns with the same scroll offset or the same tab.
 */
using QV.UI;

namespace Client.Tests;

public sealed class ListPlaceTests
{
    [Fact]
    public void A_list_stands_where_it_stood_when_the_player_comes_back()
    {
        using var journey = Journey.Veteran("Home");
        journey.See("Home");
        foreach (
            var (scene, name) in ((string, string)[])
                [
                    ("CardList", "Cards"),
                    ("CardAlbumList", "Cards"),
                    ("ExchangeCategory", "Categories"),
                    ("PresentBox", "Presents"),
                    ("MatchHistory", "LeagueMatches"),
                    ("Mission", "Missions"),
                    ("UserTitle", "Trophies"),
                ]
        )
        {
            // Looks the list up anew at each call, so that after the return the view now loaded is
            // measured and not one kept from before.
            ScrollView List() => journey.App.Scenes.FindAll<ScrollView>().First(list => list.Name == name);

            Navigation.Go(scene).Forget();
            journey.See(scene);
            journey.Settle();
            journey.Do($"drag {name} 0 300; wait 4");
            // Read after four seconds of waiting, when the dragged list should have come to rest.
            // It must exceed 100, or a list that simply starts at the top again would pass.
            float offset = List().Offset.Y;
            Assert.True(offset > 100, scene);
            Navigation.Go("ItemList").Forget();
            journey.See("ItemList");
            journey.Do($"tap Back; wait {scene}");
            journey.Settle();
            Assert.Equal(offset, List().Offset.Y, 0.5f);
        }
        // Here the sign is something that appears under the chosen tab. After Back it is awaited
        // without another tap on the tab, so it comes only if the tab was kept.
        foreach (
            var (scene, tab, sign) in ((string, string, string)[])
                [("StoryCross", "Tab3", "Banner16"), ("Mission", "Tab4", "10人の選手を仲間にする"), ("ScoutTop", "通常", "Banner201")]
        )
        {
            Navigation.Go(scene).Forget();
            journey.Do($"wait {scene}; tap {tab}; wait {sign}");
            Navigation.Go("ItemList").Forget();
            journey.Do($"wait ItemList; tap Back; wait {scene}; wait {sign}");
        }
    }
}
