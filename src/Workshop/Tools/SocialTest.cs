/*
 * Shows two scrolling strips, one of ranks and one of favourite characters, of which one is
 * visible at a time, and adds buttons for a background dialog and for adding a follower. The view
 * creates the parts and switches between the strips; the scene fills them from the master tables
 * and the loaded user, then connects the buttons. Both strips are filled once in Initialize, so
 * switching only changes what is visible.
 */
using QV.FriendList;
using QV.Options.ManagerBusinessCard;
using QV.Social;
using static QV.QVConstants.App.FavoriteSetting;

namespace QV.Tools;

/// <summary>The parts of the profile and friend screens that no screen uses.</summary>
public sealed class SocialTestView : SceneView
{
    public readonly QVButton ShowRanks = Button("ShowRanks", "RankContent", textSize: 24);
    public readonly QVButton ShowBanners = Button("ShowBanners", "Banners", textSize: 24);
    public readonly QVButton AskBackground = Button("AskBackground", "CardBgConfirm", textSize: 24);
    public readonly QVButton AddFollower = Button("AddFollower", "FollowerAdd", textSize: 24);
    public readonly QVButton Previous = Round("Previous", "left");
    public readonly QVButton Next = Round("Next", "right");
    public readonly FavoriteSettingScrollContent Banners = FavoriteSettingScrollContent.Make("Banners");
    public readonly CardBgConfirmDialog BackgroundDialog = new();
    /// <summary>
    /// The strip gets its arrows and its dialog as properties, and Build places those same objects
    /// on the page. The arrows for Banners are separate fields, which the scene connects itself.
    /// </summary>
    public readonly RankContent Ranks = Scroll(
        "Ranks",
        new RankContent
        {
            Content = Group("Content").Rect,
            IsHorizontal = true,
            IsVertical = false,
            LeftButton = Round("Left", "left"),
            RightButton = Round("Right", "right"),
            ItemDialog = new(),
        },
        hasBar: false
    );

    protected override SceneObject Build() =>
        Page(
            "SocialTest",
            Strip(Ranks, Ranks.LeftButton, Ranks.RightButton),
            Strip(Banners, Previous, Next),
            Foot(Grid(4, new(300, 84), 9, ShowRanks, ShowBanners, AskBackground, AddFollower)),
            Ranks.ItemDialog,
            BackgroundDialog
        );

    /// <summary>
    /// The width is a whole number of cells, so VIEW_CHARACTER_NUM of them fit without a cut at the
    /// edge. The group made here is the parent that Show switches.
    /// </summary>
    static SceneObject Strip(ScrollView strip, QVButton left, QVButton right) =>
        Group(
            "Strip",
            strip.At(Center, 0, 0, FavoriteSettingScrollContent.CellWidth * VIEW_CHARACTER_NUM, 630),
            left.At(Left, 0, 0, 78, 78),
            right.At(Right, 0, 0, 78, 78)
        );

    /// <summary>
    /// Switches the parent and not the strip itself, so that the arrows disappear together with
    /// their strip. This relies on each strip being a direct child of its group.
    /// </summary>
    public void Show(ScrollView strip)
    {
        Ranks.Object.Parent!.IsActive = strip == Ranks;
        Banners.Object.Parent!.IsActive = strip == Banners;
    }
}

public sealed class SocialTest(SocialTestView view) : MenuSceneBase
{
    protected override Task Initialize()
    {
        var tables = DatabaseManager.Instance;
        // The user's data must already be loaded when this scene opens, because the rank and the
        // favourite are read from it at once.
        var user = ProxyBase.User!;
        view.Ranks.Initialize(new(tables, user.Rank, user.RankExp));
        // Only characters with IsShow 1 get a banner, and the one whose id matches the user's
        // favourite is marked.
        view.Banners.Show([
            .. tables
                .CharacterMasterTable.Rows.Where(static row => row.IsShow == 1)
                .Select(row => new FavoriteSettingPlayerView(row, row.Id == user.FavoriteCharacterId)),
        ]);
        // Follows Show, which supplies the banners, and receives the same favourite id that marked
        // one of them above.
        view.Banners.SetCotents(user.FavoriteCharacterId);
        // Sets the starting state, in which the ranks are visible and the banners hidden.
        view.Show(view.Ranks);
        OnTap(view.ShowRanks, () => view.Show(view.Ranks));
        OnTap(view.ShowBanners, () => view.Show(view.Banners));
        OnTap(view.Previous, view.Banners.SetLeftButtonCallback);
        OnTap(view.Next, view.Banners.SetRightButtonCallback);
        OnTap(view.AskBackground, AskBackground);
        OnTap(view.AddFollower, AddFollower);
        return Task.CompletedTask;
    }

    async Task AskBackground()
    {
        // The dialog keeps the choice in IsBgShow, so it is read only after Ask has finished.
        await view.BackgroundDialog.Ask(nameof(CardBgConfirmDialog), "", [Text("DIALOG_OK")], Lifetime);
        Toasts.Show($"IsBgShow: {view.BackgroundDialog.IsBgShow}", "info");
    }

    /// <summary>Lets the first recommended player follow the user.</summary>
    async Task AddFollower()
    {
        var list = new FriendListModel(FriendSceneInfo.FriendSceneState.FavoriteFriend, null);
        // Rows is read only after this call has filled the list. An empty list, or a first row
        // without player information, ends the test without a message.
        await list.CreateFriendList("", Lifetime);
        if (list.Rows.FirstOrDefault()?.FriendInformation is not { } player)
            return;
        // False means that the action was not carried out, and then the list stays as it is.
        if (!await FollowAction.FollowerAdd.Run(player, true, FriendSceneInfo.FOLLOW_WARNING_DIALOG_TITLE, Lifetime))
            return;
        // The list is brought up to date after the action has succeeded, and the message then
        // names the player's state from friend_type.
        list.Apply(FollowAction.FollowerAdd, player);
        Toasts.Show($"{player.name}: {(FriendSceneInfo.FriendStatusState)player.friend_type}", "friends");
    }
}
