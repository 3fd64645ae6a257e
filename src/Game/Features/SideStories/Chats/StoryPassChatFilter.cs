/*
 * Lets the player choose characters by toggles and stores the choice as a comma-separated list of
 * ids in LocalPrefs. LoadFilterSetting brings the stored ids into the toggles, FollowToggleState
 * carries later changes into the selection, and SaveFilterSetting writes it back. Toggles are
 * matched to characters by position, so labels and Ids both have to follow the order of Players.
 */
using QV.Home;
using static QV.QVConstants.Story.Filter;

namespace QV.Story;

/// <summary>A toggle for each player. The selection keeps the order of choosing, which is the order of the filtered list.</summary>
public sealed class StoryPassChatFilter()
    : BaseFilterGroup(
        Key,
        Text("CARD_FILTER_CHARACTER"),
        [.. StoryPassChatItemIcon.Players.Select(static player => player.FullName)],
        columns: 5,
        width: 1380
    )
{
    const int DEFAULT_FONT_SIZE = 24;
    const int UNIQUE_FONT_SIZE = 21;
    const int LongestName = 28;

    List<int> selection = [];

    static string Key => $"{StoryPassChatFilterTypeKeyDic[SceneConstants.STORY_PASS_CHAT]}{(int)StoryFilterType.Character}";
    static IEnumerable<int> Ids => StoryPassChatItemIcon.Players.Select(static player => player.Id);

    /// <summary>The character ids that were applied last. Stored values that have no toggle are dropped.</summary>
    public static List<int> Saved => [.. StoryPassChatModel.ConvertStringToList(LocalPrefs.Instance.Get<string>(Key)).Intersect(Ids)];

    protected override void OnCreated()
    {
        base.OnCreated();
        On(AllToggle.Changes, FollowToggleState);
        foreach (var (id, toggle) in Ids.Zip(FollowToggles))
        {
            toggle.Object.GetAllBelow<Label>(includeInactive: true).First().Size = id == LongestName ? UNIQUE_FONT_SIZE : DEFAULT_FONT_SIZE;
            On(toggle.Changes, FollowToggleState);
        }
    }

    /// <summary>
    /// Intersect drops what was turned off and keeps the old order, and Union appends what is new.
    /// With a selection of 5, 2 and the toggles 2, 5 and 7 on, the result is 5, 2, 7.
    /// </summary>
    void FollowToggleState()
    {
        int[] chosen = [.. Ids.Where((_, i) => FollowToggles[i].IsOn)];
        selection = [.. selection.Intersect(chosen).Union(chosen)];
    }

    public override void Reset()
    {
        base.Reset();
        selection.Clear();
    }

    /// <summary>
    /// The selection is set first because the toggles are read from it. They are set silently, so
    /// the follow-up steps are called by hand.
    /// </summary>
    public override void LoadFilterSetting()
    {
        selection = Saved;
        foreach (var (id, toggle) in Ids.Zip(FollowToggles))
            toggle.SetSilently(selection.Contains(id));
        OnClickFollowToggles();
        FollowToggleState();
    }

    public override void SaveFilterSetting() => LocalPrefs.Instance.Set(Key, string.Join(',', selection));
}
