/*
 * Presents one assist in the list: the lent card with its statuses and captain skill, and the
 * player with his rank, titles, last login and friend points. Build lays the parts out and
 * attaches the button to the whole row, and Show fills them from one AssistResponseVO. A cell
 * serves different rows in turn, so Show has to set or clear each part that depends on the row.
 * MatchAssistSelectPresenter listens to the card's own clicks as well as to the row.
 */
using QV.Card;
using QV.Common;
using QV.Match.Lobby;
using static QV.Match.Lobby.LobbyKit;

namespace QV.MatchAssisitSelect;

/// <summary>A player who lends his captain's card. The whole row is the button that chooses him.</summary>
public sealed class AssistUserInfo : Cell<AssistResponseVO>
{
    public readonly CardImageSmallController Card = new("AssistCard");

    readonly QVButton button = new() { IsAutoAnimationScale = false, IsScaleForcePivotCenter = false };
    readonly Label userName = Written("Name", Face.Number);
    readonly Label rank = Line("Rank", "", Face.Number, Tone.Deep);
    readonly Label lastLogin = Line("LastLogin", "", Face.Small);
    readonly Label friendPoint = Line("FriendPoint", "", Face.Title, Tone.Deep);
    readonly UserTitleDataView titles = new();
    readonly StatusValues statuses = new(
        ["ASSIST_USER_OFFENSE", "ASSIST_USER_DEFENSE", "ASSIST_USER_PHYSICAL", "ASSIST_USER_MENTAL"],
        747,
        PaleZeros
    );
    readonly SkillDataView skill = new();
    readonly FriendIconDataView friendIcon = new();

    public override QVButton MainButton => button;

    /// <summary>
    /// The statuses and the skill start at 690 and are 747 wide, so they end at 1437, just before
    /// the friend column at 1464; widening them needs room there. The titles are made untouchable
    /// so that a tap on them reaches the row's button, while the card keeps its own clicks and long
    /// presses.
    /// </summary>
    protected override SceneObject Build() =>
        Kit.Row(
                "AssistUser",
                Tone.Main,
                Card.At(Left, 72, 0, 126, 180),
                Caption("ASSIST_USER_RANK").At(TopLeft, 222, 27, 63, 30),
                rank.At(TopLeft, 285, 15, 75, 48),
                userName.At(TopLeft, 363, 15, 312, 48),
                Untouchable(titles.At(Left, 222)),
                Caption("ASSIST_USER_LAST_LOGIN_AT").At(BottomLeft, 222, 21, 138, 36),
                lastLogin.At(BottomLeft, 363, 21, 297, 36),
                statuses.At(TopLeft, 690, 15),
                skill.At(BottomLeft, 690, 15, 747, 108),
                Caption("ASSIST_USER_POINT").At(Left, 1470, 45, 150, 30),
                friendIcon.At(Left, 1464, -12, 72, 72),
                friendPoint.At(Left, 1542, -12, 96, 60),
                Image("Ball", Parts.Dot, Tone.Lemon).At(Right, 27, 0, 72, 72),
                Icon("Choose", "right").At(Right, 42, 0, 42, 42)
            )
            .With(button);

    protected override void Show(AssistResponseVO row)
    {
        // The name carries the row's index, so a reused cell has to be renamed with each row.
        Object.Name = $"{QVConstants.MatchAssistSelect.ASSIST_USER_OBJECT_NAME}{Index}";
        var card = row.captain_card_info;
        // The card belongs to another player, so its level and image type come from the answer and
        // not from the user's own cards.
        Card.InitWithLevel(card.card_id, card.card_level, card.image_type);
        Card.SetAssistStoryEventIcon(card.card_id);
        userName.Text = row.user_name;
        rank.Text = FriendSceneInfo.RankText(row.user_rank);
        lastLogin.Text = FriendSceneInfo.OrHidden(TimeUtility.ReturnLoginTime(row.last_login_at, ProxyBase.NowServerTime));
        titles.Init(row.title_trophy_id, row.title_label_id, row.title_label_number);
        statuses.Show(card.status_offense, card.status_defense, card.status_physical, card.status_mental);
        // Cells are reused: an unknown card must not keep the skill of the row before.
        skill.ShowEmpty(QVConstants.App.Skill.SkillType.CAPTAIN, "");
        skill.ShowCaptainSkill(card);
        friendIcon.Init(row.friend_status);
        // The friend status selects the league setting that holds the points. A status without a
        // key gives an empty name, and 0 is passed as the fallback.
        string setting = QVConstants.App.Match.MATCH_FRIEND_POINT_KEY_DICTIONARY.GetValueOrDefault(row.friend_status, "");
        friendPoint.Text = $"{DatabaseManager.Instance.LeagueSetting(setting, 0)}";
    }
}
