namespace QV.UI;

/// <summary>Lists stories that have just been unlocked, and starts them. The dialog is hidden during a story.</summary>
public sealed class StoryUnlockDialog()
    : ListDialog<StoryUnlockElementData>(nameof(StoryUnlockDialog), static () => new StoryUnlockElement())
{
    StoryUnlockElementData.StoryType unlockedType;
    int[] unlockedIds = [];
    Action? onStartAdv;
    Action? onBackResult;

    /// <summary>Sets what the screen does when a story starts and when the player returns from it.</summary>
    public void Init(Action? onStart, Action? onBack)
    {
        onStartAdv = onStart;
        onBackResult = onBack;
    }

    /// <summary>Ends when the player has closed it, or at once when none of the stories can be shown.</summary>
    public Task ShowDialog(StoryUnlockElementData.StoryType storyType, IEnumerable<int> storyIds, CancellationToken token)
    {
        unlockedType = storyType;
        unlockedIds = [.. storyIds];
        return Tell(Text("STORY_UNLOCK_DIALOG_TITLE"), UnlockedRows(), token);
    }

    StoryUnlockElementData[] UnlockedRows() =>
        [.. unlockedIds.SelectMany(id => StoryUnlockElementData.WithWayThere(unlockedType, id)).DistinctBy(static story => story.StoryId)];

    /// <summary>Opens the dialog again after a story, which may have unlocked another one.</summary>
    public void ShowDialog()
    {
        Rows.Show(UnlockedRows(), keepsPlace: true);
        Conceal(false);
    }

    protected override void OnCreated() => OnTap(Rows.Tapped, ReadStory);

    public async Task ReadStory(StoryUnlockElementData story)
    {
        if (story.IsPassChat)
            await ReadChat(story);
        else
            StoryUnlockHooks.Instance.StartStory(story, OnStoryStarts, OnStoryEnds);
    }

    void OnStoryStarts()
    {
        Conceal(true);
        onStartAdv?.Invoke();
    }

    void OnStoryEnds()
    {
        // Show the screen first, because the dialog shows a blurred picture of it.
        onBackResult?.Invoke();
        this.Alive()?.ShowDialog();
    }

    async Task ReadChat(StoryUnlockElementData story)
    {
        Conceal(true);
        try
        {
            await StoryUnlockHooks.Instance.ReadChat(story, Lifetime);
        }
        finally
        {
            this.Alive()?.ShowDialog();
        }
    }
}

sealed class StoryUnlockElement : Cell<StoryUnlockElementData>
{
    readonly Label title = Line("Title", "", Face.Lead);
    readonly QVButton read = Button("Read", "", "story");
    readonly TextPlate stamp = Tag("Stamp", Text("STORY_READ_STAMP"), Tone.Coral);

    public override QVButton MainButton => read;

    protected override SceneObject Build() =>
        Well("Story", title.At(Left, 36, 0, 540, 48), stamp.At(Right, 264, 0, 102, 36), read.At(Right, 24, 0, 222, 78));

    protected override void Show(StoryUnlockElementData row)
    {
        title.Text = row.Title;
        stamp.Object.IsActive = row.HasReadStamp;
        read.IsInteractable = row.IsRead;
        read.Text = Text(row.IsRead ? "PRACTICE_STORY_UNLOCK_DIALOG_READ_BUTTON" : "PRACTICE_STORY_UNLOCK_DIALOG_READ_BUTTON_LOCK");
    }
}
