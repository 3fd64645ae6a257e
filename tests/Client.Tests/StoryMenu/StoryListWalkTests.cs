/*
 * Walks the lists behind the story top with StoryMenus and checks that the episodes started there
 * are exactly those that the story rules name. UnlockAll first prepares the player on the server;
 * the walk then goes through schools, cards, pairs and the other stories, and StartEach notes each
 * start in the shared list that is compared at the end. StoryMenus.IsSweep decides how far an
 * episode is read: to its end in a sweep, or, apart from a few, only started. A last part reads on
 * across a chapter border.
 */
using QV;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Story;

namespace Client.Tests;

public sealed class StoryListWalkTests
{
    [Fact]
    public void Every_episode_is_reached_from_the_story_top_and_each_list_is_there_again_afterwards()
    {
        using var journey = Journey.Veteran(SceneConstants.STORY);
        var menus = new StoryMenus(journey);
        menus.Change(UnlockAll);
        var tables = DatabaseManager.Instance;
        List<(StoryType, int)> started = [];
        // Outside a sweep a chat episode ends at once, so StartEach has no messenger to leave and
        // goes Back only from the others.
        if (!StoryMenus.IsSweep)
            ChatEpisode.Instance.Play = (_, _, _) => Task.CompletedTask;

        foreach (var school in tables.SchoolMasterTable.Rows)
        {
            menus.Open(school.Id, SceneConstants.STORY_SCHOOL);
            StartBehindEachBanner(SceneConstants.STORY_SCHOOL, SceneConstants.STORY_SCHOOL_SECTION);
            menus.Back(SceneConstants.STORY);
            Assert.Equal(school.Id - 1, StoryDataController.Instance.SelectCharaId);
        }

        menus.Open(6, SceneConstants.STORY_CARD);
        foreach (var school in tables.SchoolMasterTable.Rows.Reverse())
        {
            menus.Tap($"Tab{school.Id - 1}");
            StartBehindEachBanner(SceneConstants.STORY_CARD, SceneConstants.STORY_CARD_SECTION);
        }
        menus.Back(SceneConstants.STORY);

        menus.Open(7, SceneConstants.STORY_CROSS_SECTION);
        // Several episodes can share a CombinationId; Distinct chooses each pair once, as a second
        // visit would add its episodes to started twice.
        foreach (int id in tables.StoryCombinationMasterTable.Rows.Select(static row => row.CombinationId).Distinct())
        {
            var pair = tables.CharacterCombinationMasterTable.FindById(id)!;
            menus.ChoosePair(pair.CharacterId_1, pair.CharacterId_2);
            StartEach(SceneConstants.STORY_CROSS_SECTION);
        }
        menus.Back(SceneConstants.STORY);

        menus.Open(10, SceneConstants.STORY_OTHER);
        StartBehindEachBanner(SceneConstants.STORY_OTHER, SceneConstants.STORY_OTHER_SECTION);

        StoryType[] kinds = [StoryType.School, StoryType.Card, StoryType.Cross, StoryType.Other];
        // Both sides are sorted, so the order of the walk does not count, but a missed episode or
        // one started twice fails.
        Assert.Equal(
            kinds.SelectMany(kind => QV.Rules.StoryRules.Episodes(tables, kind).Select(row => (kind, row.Id))).Order(),
            started.Order()
        );

        // Whoever reads on into the next chapter finds that one afterwards.
        menus.Back(SceneConstants.STORY);
        menus.Open(1, SceneConstants.STORY_SCHOOL);
        menus.Tap("Banner2", SceneConstants.STORY_SCHOOL_SECTION);
        menus.Tap("Story10006");
        menus.PlayAndSkip();
        menus.Tap("読む");
        menus.Skip();
        journey.See(SceneConstants.STORY_SCHOOL_SECTION);
        // The list has moved on from the chapter of 10006 to that of 10007, which holds one row.
        Assert.Equal(10007, Assert.Single(menus.Episodes).StoryId);

        void StartBehindEachBanner(string banners, string episodes)
        {
            foreach (var banner in menus.Banners)
            {
                menus.Tap($"Banner{banner.Id}", episodes);
                StartEach(episodes);
                menus.Back(banners);
            }
        }

        // Only the first episode of each kind is played; the question about voices proves the start of the others.
        void StartEach(string scene)
        {
            var rows = menus.Episodes;
            foreach (var (index, row) in rows.Index())
            {
                // Scrolls the row into reach but not past the last four: with 10 rows, index 8
                // gives 6; with 3 rows, the limit of -1 is raised to 0.
                menus.EpisodeList.SetAnchoredPosition(Math.Max(Math.Min(index, rows.Count - 4), 0));
                Assert.True(
                    !StoryMenus.IsSweep || menus.Episodes[index] is { IsLock: false, IsNew: true },
                    $"{row.StoryId} is not offered"
                );
                menus.Tap($"Story{row.StoryId}");
                // Taken from the game's state and not from the row, so that started holds what the
                // tap really opened.
                var kind = (StoryType)StoryDataController.Instance.ReadStoryMode;
                int id = StoryDataController.Instance.EpisodeID;
                if (StoryMenus.IsSweep)
                {
                    menus.ReadToEnd(row.IsPassChat, scene);
                    Assert.Equal((row.StoryId, false), (menus.Episodes[index].StoryId, menus.Episodes[index].IsNew));
                }
                else if (!started.Exists(episode => episode.Item1 == kind))
                {
                    menus.PlayAndSkip();
                    menus.DeclineNext(scene);
                    Assert.Equal(rows.Select(static row => row.StoryId), menus.Episodes.Select(static row => row.StoryId));
                }
                else if (!row.IsPassChat)
                    menus.Back(scene);
                started.Add((kind, id));
            }
        }
    }

    static void UnlockAll(Visit visit)
    {
        // Reading the episodes gives them their records; in a sweep Forget then clears only
        // is_read, so it must come last.
        foreach (var shelf in Stories.Shelves.Values)
        foreach (var episode in shelf.Episodes(visit))
            shelf.Read(visit, episode.Id);
        foreach (var card in visit.Rows<UCardVO>())
            card.is_awake = 1;
        if (StoryMenus.IsSweep)
            StoryMenus.Forget(visit);
    }
}
