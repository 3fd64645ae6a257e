using static QV.QVConstants.Story.PassChat;

namespace QV.Story;

/// <summary>The chat stories of one group. Opening it releases those whose condition is met.</summary>
public sealed class StoryPassChatSectionPresenter(StoryPassChatSectionView view) : MenuSceneBase
{
    /// <summary>The seconds before each release request.</summary>
    const float DELAY_API_NUM = 2;

    StoryPassChatSectionModel model = null!;

    protected override async Task Initialize()
    {
        var group = ArgsAs<StoryPassChatSectionArgs>();
        await view.Place.LoadImage(StoryFrames.PlaceOf(0));
        model = new(group, await StoryPassChatItemIcon.PreloadImage(SceneAssetManager!, Lifetime));
        view.SetSpriteIconAndTitle(model.IconsOf(model.CharaIdList), group.Title);
        await Release();
        ShowStories();
        // The messenger, which opens above this screen, releases stories too.
        On(ProxyBase.OnPassChatBadge, ShowStories);
    }

    /// <summary>After a failure, of which the request layer tells, the remaining stories stay locked until the next visit.</summary>
    async Task Release()
    {
        foreach (var story in model.Releasable.ToList())
        {
            await Wait.Seconds(DELAY_API_NUM, Lifetime);
            if (!(await PassChatProxy.Instance.StoryRelease(story.Id, Lifetime)).IsOk)
                return;
        }
    }

    void ShowStories() => view.Episodes.Show(model.Stories.Select(RowOf), keepsPlace: true);

    StoryPassChatSectionScrollCellData RowOf(PasschatStoryMaster story, int index) =>
        new(story.Id, index + 1, story.Title, token => OnPassChat(story, token), token => ShowCondition(story, token))
        {
            IsLock = !StoryPassChatReadStatusModel.IsUnlocked(story.Id),
            IsNew = StoryPassChatSectionReadStatusModel.GetIsNew(story.Id),
            IsPassChat = true,
            ReleaseText = Text("STORY_PASSCHAT_TAP_UNLOCK_TEXT"),
        };

    async Task OnPassChat(PasschatStoryMaster story, CancellationToken token)
    {
        await ChatEpisode.Instance.Play(story.Title, story.AdvResource, token);
        // Only the birthday's chat begins unread. The messenger shows its badge until the server knows of the read.
        if (ProxyBase.Data!.PasschatStory.Values.Any(row => row.PasschatStoryId == story.Id && row.IsRead < 1))
            await PassChatProxy.Instance.StoryRead(story.Id, token);
        ShowStories();
    }

    Task ShowCondition(PasschatStoryMaster story, CancellationToken token)
    {
        if (StoryPassChatSectionModel.IsBirthday(story))
            return Dialogs.Tell(Text("STORY_PASSCHAT_FILTER_TITLE"), Text("STORY_PASSCHAT_RELEASE_USERBIRTHDAY"), token);
        StoryPassChatReleaseDialogBase dialog =
            model.CharaIdList.Count > RELEASE_DIALOG_ICON_NUM ? view.LargeReleaseDialog : view.ReleaseDialog;
        var (current, required) = CalcStoryReleaseData(story.Id, model.CharaIdList);
        return dialog.Tell(current, required, model.IconsOf(model.CharaIdList.Order()), token);
    }
}
