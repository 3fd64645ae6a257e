/*
 * Shows another player's profile: a sheet of facts beside his character, with buttons for the
 * relation and the name card below. SetUpFriendProfile fills the scene once from the model and
 * ends with ShowRelation, which FriendProfilePresenter calls alone after each later change. What
 * the player keeps private is replaced by a fixed text or loses its button, as his profile
 * settings say.
 */
using QV.Anim2D;
using QV.Common;
using QV.FriendList;
using static QV.FriendSceneInfo;
using static QV.Social.SocialKit;

namespace QV.FriendProfile;

public sealed class FriendProfileView : SceneView
{
    public readonly QVButton CopyId = Button("CopyId", Text("PLAYER_PROFILE_COPY"), textSize: 24);
    public readonly QVButton Follow = Button("Follow", "", "friends");
    public readonly QVButton RemoveFollower = Button("RemoveFollower", Text("FOLLOWER_REMOVE_BUTTON"), "trash");
    public readonly QVButton NameCard = Button("NameCard", Text("FRIEND_PROFILE_BUSINESS_CARD"), "cards");
    public readonly Anim2DCharacterController Figure = new();
    public readonly FriendNameCardDialog NameCardDialog = new();
    readonly Label id = Line("Id", "", Face.Number);
    readonly Label playerName = Written("Name", Face.Head);
    readonly Label rank = Line("Rank", "", Face.Number);
    readonly Label birthday = Written("Birthday", Face.Number);
    readonly Label lastLogin = Line("LastLogin", "", Face.Number);
    readonly Label message = Written("Message", Face.Body, wraps: true);
    readonly UserTitleDataView titles = new();
    readonly LeagueIconDataView league = new();
    readonly FriendIconDataView relation = new();

    protected override SceneObject Build()
    {
        Figure.SetSize(0.98f);
        var sheet = Panel(
            "Sheet",
            league.At(TopLeft, 30, 18, 186, 186),
            playerName.At(TopLeft, 240, 24, 750, 78),
            relation.At(TopRight, 42, 27, 78, 78),
            Untouchable(titles.At(TopLeft, 240, 117)),
            Fact("FRIEND_PROFILE_MANAGER_ID", id.At(Left, 246, 0, 420, 54), CopyId.At(Right, 18, 0, 180, 63)).At(Top, 0, 213, 1080, 84),
            Fact("PROFILE_INFO_RANK_LABEL", rank.At(Left, 246, 0, 270, 54)).At(TopLeft, 30, 309, 534, 84),
            Fact("PLAYER_PROFILE_BIRTHDAY", birthday.At(Left, 246, 0, 270, 54)).At(TopRight, 30, 309, 534, 84),
            Fact("FRIEND_PROFILE_LAST_LOGIN", lastLogin.At(Left, 246, 0, 420, 54)).At(Top, 0, 405, 1080, 84),
            Fact("PLAYER_PROFILE_MESSAGE", message.At(Left, 246, 0, 810, 114)).At(Top, 0, 501, 1080, 132)
        );
        var buttons = Across(0, NameCard.WithSize(390, 96), RemoveFollower.WithSize(420, 96), Follow.WithSize(420, 96));
        // The figure takes no touches, and the sheet and the buttons stand in front of it.
        return Page(
                "FriendProfile",
                Untouchable(Figure.At(BottomLeft, 30, -658, 560, 1400)),
                Front(sheet.At(Right, 0, 0, 1140, 663), Foot(buttons.Aligned(1))),
                NameCardDialog
            )
            .AtPlace("pier");
    }

    /// <summary>
    /// Needs a complete model. The settings are numbers, not booleans: facts are shown only for
    /// exactly 1, while the name card and the follow button go by "not 0".
    /// </summary>
    public void SetUpFriendProfile(FriendProfileModel model)
    {
        var player = model.Profile;
        var shows = player.profile_setting;
        playerName.Text = player.name ?? "";
        message.Text = player.message ?? "";
        // Padded with zeros to ten digits, so 1234567 reads 0001234567.
        ShowIf(shows.is_show_manager_id, id, $"{player.manager_id:D10}");
        ShowIf(shows.is_show_rank, rank, $"{player.rank}");
        string date = SetBirthdayText(player.birthday);
        // A public birthday that was never entered reads "not set"; a private one gets the private
        // text, whether or not there is a date.
        ShowIf(shows.is_show_birthday, birthday, date == "" ? Text("PLAYER_PROFILE_BIRTHDAY_NOT_SET") : date);
        ShowIf(
            shows.is_show_last_login_at,
            lastLogin,
            FriendListModel.GetBeforeTimeInLastLoginTime(player.last_login_at, ServerClock.Instance.Last)
        );
        // A hidden id must not be copied either, so the button follows the same setting as the
        // label.
        CopyId.IsInteractable = shows.is_show_manager_id == 1;
        NameCard.Object.IsActive = shows.is_show_profile_card != 0;
        titles.Init(player.trophy_title_id, player.label_title_id, player.label_title_number);
        league.Init(player.league_class_id);
        ShowRelation(model);
    }

    /// <summary>
    /// Draws only what a follow or a removal can change, so it can be repeated without filling the
    /// sheet again.
    /// </summary>
    public void ShowRelation(FriendProfileModel model)
    {
        relation.Init((int)model.FriendType);
        (Follow.Text, Follow.Kind) = model.IsFollowed ? (Text("FOLLOW_REMOVE_BUTTON"), Kind.Plain) : (Text("FOLLOW_BUTTON"), Kind.Go);
        // A player who hides follow requests can still be unfollowed: the button goes away only
        // when he is not followed.
        Follow.Object.IsActive = model.IsFollowed || model.Profile.profile_setting.is_show_friend_request != 0;
        // Offered only while he follows this player, as there is no follower to remove otherwise.
        RemoveFollower.Object.IsActive = model.FriendType.HasFlag(FriendStatusState.Follower);
    }

    /// <summary>
    /// Writes the value in the number face, or the private text in the body face and a muted
    /// colour. Both cases set face, text and colour, so a label can go from one to the other.
    /// </summary>
    static void ShowIf(int isPublic, Label label, string value)
    {
        (isPublic == 1 ? Face.Number : Face.Body).Dress(label);
        (label.Text, label.Color) = isPublic == 1 ? (value, Tone.Ink) : (Text(PRIVATE_INFO), Tone.Muted);
    }

    /// <summary>
    /// Puts the month word in place of the slash and the day word at the end: "3/14" becomes "3",
    /// month word, "14", day word. Null or empty gives "", which SetUpFriendProfile takes as not
    /// set.
    /// </summary>
    public static string SetBirthdayText(string? birthday) =>
        string.IsNullOrEmpty(birthday)
            ? ""
            : birthday.Replace("/", Text("PLAYER_PROFILE_BIRTHDAY_SET_MONTH")) + Text("PLAYER_PROFILE_BIRTHDAY_SET_DAY");
}
