/*
 * Lays out the profile screen and writes the player's data into it. Build places the figure, the
 * sheet of facts, the footer and the four edit dialogs once; Show then fills the labels and can be
 * repeated after each edit. The buttons and dialogs are public because the presenter attaches the
 * actions and awaits the answers, while the labels stay private and change only through Show.
 * ShowSerif separately opens the speech box, which starts hidden.
 */
using QV.Anim2D;
using QV.Common;
using QV.Loading;
using static QV.Social.SocialKit;

namespace QV.Social;

public sealed class ManagerProfileView : SceneView, IQVSceneShortLoading
{
    public readonly QVButton IdCopy = Button("CopyId", Text("PLAYER_PROFILE_COPY"), textSize: 24);
    public readonly QVButton NameEdit = Round("EditName", "edit");
    public readonly QVButton RankReward = Button("RankReward", Text("PLAYER_PROFILE_REWARD"), textSize: 24);
    public readonly QVButton BirthdayEdit = Round("EditBirthday", "edit");
    public readonly QVButton TitleEdit = Round("EditTitle", "edit");
    public readonly QVButton MessageEdit = Round("EditMessage", "edit");
    public readonly QVButton LoginBonus = Button("LoginBonus", Text("PLAYER_PROFILE_LOGIN_BONUS"), textSize: 24);
    public readonly QVButton Friend = Button("Friend", Text("PLAYER_PROFILE_FRIEND"), "friends");
    public readonly QVButton Business = Button("Business", Text("PLAYER_PROFILE_BUSINESS_CARD"), "cards", Kind.Go);
    public readonly QVButton Setting = Button("Setting", Text("OPEN_SETTING_DIALOG_TITLE"), "eye");
    public readonly QVButton Favorite = Button("Favorite", Text("PLAYER_PROFILE_FAVORITE"), "heart");
    public readonly Anim2DCharacterController Figure = new();
    public readonly NameEditDialog NameDialog = new();
    public readonly MessageEditDialog MessageDialog = new();
    public readonly BirthdayDialog BirthdayDialog = new();
    public readonly OpenSettingDialog SettingDialog = new();
    /// <summary>
    /// The labels from here on start without text; their content comes from Show, so the screen
    /// needs one call before it is seen.
    /// </summary>
    readonly Label id = Line("Id", "", Face.Number);
    readonly Label userName = Written("Name", Face.Head);
    readonly Label rank = Line("Rank", "", Face.Number);
    readonly Label birthday = Line("Birthday", "", Face.Lead);
    readonly Label message = Written("Message", Face.Body, wraps: true);
    readonly Label loginRow = Line("LoginRow", "", Face.Number);
    readonly Label loginTotal = Line("LoginTotal", "", Face.Number);
    readonly Label nextReward = Line("NextReward", "", Face.Small, Tone.Muted);
    readonly UserTitleDataView titles = new();
    readonly LeagueIconDataView league = new();
    readonly CharaSpeechDialogView serif = new();

    /// <summary>
    /// Nothing in this class assigns it, so it is null until another object hands a gauge over.
    /// </summary>
    public ILoadingEventTarget? LoadingGauge { get; set; }

    protected override SceneObject Build()
    {
        Figure.SetSize(0.98f);
        // The rows are stacked with gaps of 12: one at 213 with height 84 ends at 297, and the
        // next begins at 309. The last ends at 537 + 132 = 669, which leaves 30 of the sheet's
        // 699. Two half rows of 534 and their gap make the 1080 of a full row. Changing one height
        // means moving every row below it.
        var sheet = Panel(
            "Sheet",
            league.At(TopLeft, 30, 18, 186, 186),
            userName.At(TopLeft, 240, 24, 750, 78),
            NameEdit.At(TopRight, 48, 30, 66, 66),
            Untouchable(titles.At(TopLeft, 240, 117)),
            TitleEdit.At(TopLeft, 699, 120, 66, 66),
            Fact("FRIEND_PROFILE_MANAGER_ID", id.At(Left, 246, 0, 420, 54), IdCopy.At(Right, 18, 0, 180, 63)).At(Top, 0, 213, 1080, 84),
            Fact("PROFILE_INFO_RANK_LABEL", rank.At(Left, 246, 0, 105, 54), RankReward.At(Right, 18, 0, 156, 63))
                .At(TopLeft, 30, 309, 534, 84),
            Fact("PLAYER_PROFILE_BIRTHDAY", birthday.At(Left, 246, 0, 195, 54), BirthdayEdit.At(Right, 18, 0, 66, 66))
                .At(TopRight, 30, 309, 534, 84),
            Fact("PLAYER_PROFILE_MESSAGE", message.At(Left, 246, 0, 726, 102), MessageEdit.At(Right, 18, 0, 66, 66))
                .At(Top, 0, 405, 1080, 120),
            Fact(
                    "PLAYER_PROFILE_LOGIN",
                    loginTotal.At(TopLeft, 246, 15, 270, 54),
                    loginRow.At(TopLeft, 522, 15, 240, 54),
                    nextReward.At(BottomLeft, 246, 15, 510, 39),
                    LoginBonus.At(Right, 18, 0, 288, 72)
                )
                .At(Top, 0, 537, 1080, 132)
        );
        // Hidden until a line is spoken with its text; ShowSerif switches it on.
        serif.At(BottomLeft, 18, 12, 600, 192).Object.IsActive = false;
        // The figure is 1400 high but sits 658 below the bottom edge, so 742 of it rise above that
        // edge. The footer buttons overlap by 9 on purpose of their offsets: the first ends at 315
        // and the second begins at 306.
        return Page(
                "ManagerProfile",
                Figure.At(BottomLeft, 30, -658, 560, 1400),
                Front(
                    sheet.At(Right, 0, 0, 1140, 699),
                    serif,
                    Foot(
                        Favorite.At(Left, 0, 0, 315, 96),
                        Friend.At(Left, 306, 0, 285, 96),
                        Setting.At(Left, 582, 0, 294, 96),
                        Business.At(Left, 867, 0, 390, 96)
                    )
                ),
                NameDialog,
                MessageDialog,
                BirthdayDialog,
                SettingDialog
            )
            .AtPlace("clubroom");
    }

    /// <summary>
    /// Takes the editable texts and the birthday from the profile, and the rank, titles, league and
    /// login counts from the model's user. Both must be current, since each label is overwritten.
    /// </summary>
    public void Show(ManagerProfileModel model, ProfileEditRequestVO profile)
    {
        var user = model.User;
        id.Text = $"{user.ManagerId}";
        userName.Text = profile.name;
        message.Text = profile.message ?? "";
        rank.Text = $"{user.Rank}";
        // Month and day must both be above zero. 7 and 14 give a date, while 7 and 0 give the text
        // for a birthday that is not set.
        birthday.Text = profile is { month: > 0 and var month, day: > 0 and var day }
            ? BirthdayText(month, day)
            : Text("PLAYER_PROFILE_BIRTHDAY_NOT_SET");
        titles.Init(user.TrophyTitleId, user.LabelTitleId, user.LabelTitleNumber);
        league.Init(user.LeagueClassId);
        loginTotal.Text = Text("PLAYER_PROFILE_LOGIN_TOTAL", user.TotalLoginDayCount);
        loginRow.Text = Text("PLAYER_PROFILE_LOGIN_ROW", user.ContinuousLoginDayCount);
        // The number stands between two translated texts, so a result of 3 reads as the first
        // text, 3, then the second text.
        int days = model.GetNextRewardDay(user.TotalLoginDayCount);
        nextReward.Text = $"{Text("PLAYER_PROFILE_NEXT_LOGIN_REWARD")}{days}{Text("PLAYER_PROFILE_NEXT_LOGIN_REWARD_DAY")}";
    }

    /// <summary>
    /// The box is switched on before it is filled, and its voice button is hidden. Nothing here
    /// hides it again, so a later line replaces the words in the open box.
    /// </summary>
    public void ShowSerif(int characterId, string voiceWords)
    {
        serif.Object.IsActive = true;
        serif.VoiceButton.Object.IsActive = false;
        serif.SetCharaNameSerif(characterId, voiceWords);
    }
}
