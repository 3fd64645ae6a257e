/*
 * Lets the player choose what the friend lists are sorted by, and keeps that choice in the local
 * preferences. LoadFriendSortType fills Sort, Choose replaces it when the player confirms, and
 * SwitchIsAscending flips only the copy in memory. FriendListPresenter reads Sort after each of
 * these calls to sort its rows.
 */
using static QV.FriendSceneInfo;

namespace QV.FriendList;

/// <summary>Holds the order of the friend lists. A flipped direction is stored only with the next applied choice.</summary>
public sealed class FriendListSortDialog() : FrameDialog(nameof(FriendListSortDialog), DialogSize.Medium)
{
    readonly Dictionary<FriendListSortType, Toggle> toggles = [];

    public (FriendListSortType Type, bool IsAscending) Sort { get; private set; }

    static LocalPrefs Prefs => LocalPrefs.Instance;
    protected override float? ContentHeight => 174;

    protected override IReadOnlyList<INode> Content()
    {
        var group = new ToggleGroup();
        foreach (var (type, key) in FriendSortTypeDictionary)
        {
            toggles[type] = Choice($"Sort{type}", Text(key), group);
            toggles[type].Switched.Add(UiHooks.Click);
        }
        return [Grid(3, new(324, 90), 12, [.. toggles.Values]).At(Center, h: 90)];
    }

    public void LoadFriendSortType()
    {
        // The first use stores rank, ascending. A stored number that is no known type is read as
        // Rank, while its direction is kept.
        if (!Prefs.IsExist(FRIEND_SORT_TYPE_KEY))
            SaveSortType(FriendListSortType.Rank, isAscending: true);
        var stored = (FriendListSortType)Prefs.Get<int>(FRIEND_SORT_TYPE_KEY);
        Sort = (
            FriendSortTypeDictionary.ContainsKey(stored) ? stored : FriendListSortType.Rank,
            Prefs.Get<bool>(FRIEND_SORT_ISASCENDING_KEY)
        );
    }

    public void SwitchIsAscending() => Sort = (Sort.Type, !Sort.IsAscending);

    /// <summary>True when the player applies his choice.</summary>
    public async Task<bool> Choose(CancellationToken token)
    {
        // Marks the current type again, as a cancelled visit may have left another toggle on.
        foreach (var (type, toggle) in toggles)
            toggle.SetSilently(type == Sort.Type);
        // The answer is the index of the button: 0 is OK, and anything else leaves Sort as it was.
        if (await Ask(Text("COMMON_SORT"), "", [Text("DIALOG_OK"), Text("DIALOG_CANCEL")], token) != 0)
            return false;
        SaveSortType(toggles.First(static pair => pair.Value.IsOn).Key, Sort.IsAscending);
        return true;
    }

    void SaveSortType(FriendListSortType type, bool isAscending)
    {
        Sort = (type, isAscending);
        // Not saved by itself, because the second value follows at once.
        Prefs.Set(FRIEND_SORT_TYPE_KEY, (int)type, autoSave: false);
        Prefs.Set(FRIEND_SORT_ISASCENDING_KEY, isAscending);
    }
}
