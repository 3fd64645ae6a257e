using QV;
using QV.LocalServer;
using QV.MasterData;
using QV.Proxy;
using QV.Story;
using QV.UI;
using Tollbeck;

namespace Client.Tests;

/// <summary>Steps through the story menus in a journey.</summary>
sealed class StoryMenus(Journey journey)
{
    /// <summary>With STORY_SWEEP set, the walks through the lists read every episode to its end, for the first time; otherwise a few.</summary>
    public static readonly bool IsSweep = Environment.GetEnvironmentVariable("STORY_SWEEP") != null;

    readonly StoryReader reader = new(journey);
    int first;
    int second;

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

    /// <summary>Chooses the characters of both slots. One who is already in a slot cannot be chosen again, so he stays there.</summary>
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
        Play();
        Skip();
    }

    void Play() => Tap(journey.Has("ボイスなし") && !journey.Has("OK") ? "ボイスなし" : "Button0");

    /// <summary>Reads the episode that was tapped to its last line, takes its rewards, and returns to the list.</summary>
    public void ReadToEnd(bool isChat, string scene)
    {
        if (isChat)
            journey.CloseChat();
        else
        {
            Play();
            reader.Await();
            reader.ReadToEnd();
        }
        journey.Until($"{scene} after the rewards", () => !journey.TryTap("閉じる") && !journey.TryTap("またあとで") && IsBackAt(scene));
        Arrive(scene);
    }

    bool IsBackAt(string scene) =>
        journey.App.Scenes.Find(scene) is { IsLoaded: true } && journey.App.IsSettled && !DialogManager.Instance.IsShow;

    /// <summary>Makes every episode that the player has read an unread one again.</summary>
    public static void Forget(Visit visit)
    {
        foreach (var row in visit.Rows<UStorySchoolVO>())
            row.is_read = 0;
        foreach (var row in visit.Rows<UStoryCardVO>())
            row.is_read = 0;
        foreach (var row in visit.Rows<UStoryCombinationVO>())
            row.is_read = 0;
        foreach (var row in visit.Rows<UStoryEventVO>())
            row.is_read = 0;
        foreach (var row in visit.Rows<UStoryOtherVO>())
            row.is_read = 0;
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
