using QV;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Story;
using QV.UI;

namespace Client.Tests;

/// <summary>Steps through the story menus in a journey.</summary>
sealed class StoryMenus(Journey journey)
{
    int first,
        second;

    public ListView<StorySectionCellBaseData> EpisodeList => journey.App.Scenes.Find<ListView<StorySectionCellBaseData>>()!;
    public IReadOnlyList<StorySectionCellBaseData> Episodes => EpisodeList.Rows;
    public IReadOnlyList<StoryEpisodeCellData> Banners => journey.App.Scenes.Find<ListView<StoryEpisodeCellData>>()!.Rows;

    /// <summary>Changes the player's rows on the server, and lets the game fetch them.</summary>
    public void Change(Action<Visit> change)
    {
        journey.See(SceneConstants.STORY);
        journey.OnServer(visit =>
        {
            change(visit);
            return true;
        });
        journey.Await(UserProxy.Instance.UserGet(CancellationToken.None));
    }

    public void Tap(string button, string? scene = null)
    {
        journey.Tap(button);
        Arrive(scene);
    }

    public void Back(string scene)
    {
        journey.Do("key Escape");
        Arrive(scene);
    }

    void Arrive(string? scene)
    {
        if (scene != null)
            journey.See(scene);
        journey.Settle();
        journey.Frames(0.3);
    }

    /// <summary>Turns the story top to a page and opens its list.</summary>
    public void Open(int page, string scene)
    {
        Arrive(SceneConstants.STORY);
        while (StoryDataController.Instance.SelectCharaId != page - 1)
            Tap("NextPage");
        Tap("Read", scene);
    }

    /// <summary>Fills both slots of the pair screen. Who is in a slot already cannot be chosen, so he stays there.</summary>
    public void ChoosePair(int one, int other)
    {
        if (one == second || other == first)
            (one, other) = (other, one);
        if (one != first)
            Choose("Slot1", first = one);
        if (other != second)
            Choose("Slot2", second = other);
    }

    void Choose(string slot, int character)
    {
        Tap(slot, SceneConstants.STORY_CROSS);
        Tap($"Tab{StoryMaster.GetCrossSchoolId(character) - 1}");
        Tap($"Banner{character}", SceneConstants.STORY_CROSS_SECTION);
    }

    /// <summary>Answers the question about voices, and skips the episode.</summary>
    public void PlayAndSkip()
    {
        Tap(journey.Has("ボイスなし") && !journey.Has("OK") ? "ボイスなし" : "Button0");
        Skip();
    }

    /// <summary>Waits for the list after an episode, and declines the next episode if one is offered.</summary>
    public void DeclineNext(string scene)
    {
        journey.Until(scene, () => !journey.TryTap("またあとで") && journey.App.Scenes.Find(scene) != null);
        Arrive(scene);
    }

    public void Skip()
    {
        journey.See(SceneConstants.ADVSCENE);
        journey.Do("tap メニュー; tap スキップ; tap Button0");
    }
}
