/*
 * Draws one row of a friend list and fills it with a player's data. Build lays out the labels,
 * icons and buttons, and Show writes a player into them together with the mode of the list. That
 * mode decides what the follow button says, how it looks and whether it can be pressed. The row
 * changes no relation itself: FriendListPresenter listens to its taps and shows the list again
 * afterwards.
 */
using QV.Card;
using static QV.FriendSceneInfo;

namespace QV.FriendList;

/// <summary>One player of a friend list. His card, and the row around it, open his profile.</summary>
public sealed class FriendListPlayerInfo : Cell<FriendPlayerInfinityCellData>
{
    public readonly QVButton FollowButton = Button("Follow", textSize: 27);
    readonly QVButton open = new() { IsAutoAnimationScale = false, IsScaleForcePivotCenter = false };
    readonly CardImageSmallController icon = new("Leader");
    readonly Label userName = Written("Name", Face.Title);
    readonly Label rank = Line("Rank", "", Face.Number, Tone.Deep);
    readonly Label loginTime = Line("LoginTime", "", Face.Body);
    readonly Label message = Written("Message", Face.Small, wraps: true);
    readonly FriendIconDataView friendIcon = new();
    readonly UserTitleDataView titles = new();

    public override QVButton MainButton => open;

    protected override SceneObject Build() =>
        Kit.Row(
                "Player",
                Tone.Main,
                Untouchable(icon.At(Left, 72, 0, 105, 150)),
                userName.At(TopLeft, 204, 15, 480, 60),
                Untouchable(titles.At(BottomLeft, 204, 15)),
                Caption("PROFILE_INFO_RANK_LABEL").At(TopLeft, 720, 27, 69, 36),
                rank.At(TopLeft, 792, 18, 132, 51),
                Caption("FRIEND_PROFILE_LAST_LOGIN").At(TopLeft, 948, 27, 141, 36),
                loginTime.At(TopLeft, 1095, 21, 225, 45),
                Well("Words", message.At(Fill, 21, 3)).At(BottomLeft, 702, 15, 624, 81),
                friendIcon.At(Right, 321, 0, 72, 72),
                FollowButton.At(Right, 24, 0, 288, 90)
            )
            .With(open);

    /// <summary>
    /// Sets the texts and icons anew on each call, with "" for a missing name or message, so that
    /// nothing is left from a player shown before.
    /// </summary>
    protected override void Show(FriendPlayerInfinityCellData row)
    {
        var (player, mode) = row;
        Object.Name = $"Player{Index}";
        icon.InitWithLevel(player.leader_card_id, player.leader_card_level, player.leader_card_image_type);
        userName.Text = player.name ?? "";
        message.Text = player.message ?? "";
        rank.Text = RankText(player.rank);
        loginTime.Text = OrHidden(FriendListModel.GetBeforeTimeInLastLoginTime(player.last_login_at, ServerClock.Instance.Last));
        friendIcon.Init(player.friend_type);
        titles.Init(player.trophy_title_id, player.label_title_id, player.label_title_number);
        // In these two modes the button takes a relation away, so it stays usable. In the other
        // modes it adds one, and goes dead once the player is followed.
        bool removes = mode is FriendSceneState.FollowList or FriendSceneState.RemoveFollower;
        FollowButton.Text = Text(TextsOf(mode).FriendStateButtonText);
        FollowButton.Kind = removes ? Kind.Plain : Kind.On;
        FollowButton.IsInteractable = removes || !FriendListModel.IsFollowed(player);
    }
}
