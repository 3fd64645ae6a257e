namespace QV.Story;

/// <summary>Reads and clears the stored "new" mark of one chat story.</summary>
public static class StoryPassChatSectionReadStatusModel
{
    public static bool GetIsNew(int storyId) => Array.Find(StoryPassChatNewList.Load(), entry => entry.id == storyId) is { isNew: true };

    public static void ReadStory(int storyId)
    {
        var entries = StoryPassChatNewList.Load();
        if (Array.Find(entries, entry => entry.id == storyId) is not { isNew: true } read)
            return;
        read.isNew = false;
        StoryPassChatNewList.Save(entries);
    }
}
