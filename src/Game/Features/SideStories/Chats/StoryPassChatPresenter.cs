/*
 * Lists the groups of chat stories and lists them again after the filter dialog is confirmed.
 * ShowGroups reads the stored filter, not the dialog's toggles, so only a saved choice counts.
 */
namespace QV.Story;

/// <summary>The groups of chat stories, with a filter by character.</summary>
public sealed class StoryPassChatPresenter(StoryPassChatView view) : MenuSceneBase
{
    StoryPassChatModel model = null!;

    protected override async Task Initialize()
    {
        await view.Place.LoadImage(StoryFrames.PlaceOf(0));
        // The icons must be loaded first, since the model leaves out members without one.
        model = new(await StoryPassChatItemIcon.PreloadImage(SceneAssetManager!, Lifetime));
        ShowGroups();
        OnTap(view.Groups.Tapped, static row => Go(SceneConstants.STORY_PASS_CHAT_SECTION, row.Group));
        OnTap(view.Filter, ChooseFilter);
    }

    async Task ChooseFilter()
    {
        if (await view.FilterDialog.Choose(Lifetime))
            ShowGroups();
    }

    void ShowGroups()
    {
        var characterIds = StoryPassChatFilter.Saved;
        view.Groups.Show(model.GetCellDatas(characterIds));
        view.SetFilter(characterIds.Count > 0);
    }
}
