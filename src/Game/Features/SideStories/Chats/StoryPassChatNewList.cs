using static QV.QVConstants.Story.PassChat;

namespace QV.Story;

public sealed class StoryPassChatNew
{
    public int id;
    public bool isNew;
}

/// <summary>The "new" marks of the chat stories, as this device keeps them.</summary>
public sealed class StoryPassChatNewList
{
    public StoryPassChatNew[]? list;

    public static StoryPassChatNew[] Load() => LocalPrefs.Instance.Get<StoryPassChatNewList>(STORY_PASSCHAT_READ_STATUS_KEY)?.list ?? [];

    public static void Save(StoryPassChatNew[] entries) =>
        LocalPrefs.Instance.Set(STORY_PASSCHAT_READ_STATUS_KEY, new StoryPassChatNewList { list = entries });
}
