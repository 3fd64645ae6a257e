/*
 * Lets the player switch six parts of the profile between open and closed. AskSettings copies the
 * current values into the switches and waits; taps change only the switches, and Confirm collects
 * them into a new SettingDialogInfo. The caller compares that with the old one and uses WriteTo to
 * fill the request. Of and WriteTo are the two ends of the conversion between the request's
 * numbers and the booleans.
 */
namespace QV.Social;

/// <summary>Asks which parts of the profile other players may see.</summary>
public sealed class OpenSettingDialog() : FrameDialog(nameof(OpenSettingDialog), DialogSize.Medium, buttons: 1, Kind.Go)
{
    /// <summary>
    /// The order of the parameters matters: AskSettings takes the record apart by position and
    /// Confirm builds it by position. All six are bool, so the compiler would not notice two
    /// swapped ones.
    /// </summary>
    public sealed record SettingDialogInfo(
        bool IsRankOpen,
        bool IsLoginOpen,
        bool IsUserIdOpen,
        bool IsFriendOpen,
        bool IsBirthdayOpen,
        bool IsBusinessOpen
    )
    {
        /// <summary>
        /// Only 1 counts as open; 0 and any other number read as closed.
        /// </summary>
        public static SettingDialogInfo Of(ProfileEditRequestVO profile) =>
            new(
                profile.is_show_rank == 1,
                profile.is_show_last_login_at == 1,
                profile.is_show_manager_id == 1,
                profile.is_show_friend_request == 1,
                profile.is_show_birthday == 1,
                profile.is_show_profile_card == 1
            );

        /// <summary>
        /// Changes the six visibility flags and leaves the rest of the request alone, so it can be
        /// passed directly as the edit action.
        /// </summary>
        public void WriteTo(ProfileEditRequestVO profile)
        {
            static int GetValue(bool isOpen) => isOpen ? 1 : 0;
            profile.is_show_rank = GetValue(IsRankOpen);
            profile.is_show_last_login_at = GetValue(IsLoginOpen);
            profile.is_show_manager_id = GetValue(IsUserIdOpen);
            profile.is_show_friend_request = GetValue(IsFriendOpen);
            profile.is_show_birthday = GetValue(IsBirthdayOpen);
            profile.is_show_profile_card = GetValue(IsBusinessOpen);
        }
    }

    /// <param name="textType">The end of the keys of its two texts.</param>
    sealed class Setting(string name, string captionKey, string textType = "") : SceneView
    {
        /// <summary>
        /// Has no caption until IsOpen is first assigned, which AskSettings does before showing the
        /// dialog.
        /// </summary>
        readonly QVButton button = Button(name, textSize: 27);

        public bool IsOpen
        {
            get;
            set
            {
                field = value;
                // With the ending _BIRTH, true gives OPEN_SETTING_DIALOG_SETTING_OPEN_BIRTH and
                // false gives OPEN_SETTING_DIALOG_SETTING_NOT_OPEN_BIRTH. Each ending therefore
                // needs both texts.
                button.Text = Text($"OPEN_SETTING_DIALOG_SETTING_{(value ? "OPEN" : "NOT_OPEN")}{textType}");
                button.Kind = value ? Kind.On : Kind.Plain;
            }
        }

        protected override SceneObject Build() => SocialKit.Fact(captionKey, button.At(Right, 12, 0, 228, 72));

        /// <summary>
        /// A tap changes the switch alone; nothing is stored or sent before Confirm.
        /// </summary>
        protected override void OnCreated() => OnTap(button, () => IsOpen = !IsOpen);
    }

    readonly Setting rank = new("OpenRank", "PROFILE_INFO_RANK_LABEL");
    readonly Setting login = new("OpenLogin", "FRIEND_PROFILE_LAST_LOGIN");
    readonly Setting userId = new("OpenId", "FRIEND_PROFILE_MANAGER_ID", "_MANAGER");
    readonly Setting friend = new("OpenFriend", "OPEN_SETTING_DIALOG_FRIEND", "_FRIEND");
    readonly Setting birthday = new("OpenBirthday", "PLAYER_PROFILE_BIRTHDAY", "_BIRTH");
    readonly Setting business = new("OpenBusiness", "PLAYER_PROFILE_CARD", "_BUSINESS");

    /// <summary>
    /// Six switches in two columns make three rows: 3 × 108 plus two gaps of 15 is the grid's
    /// height of 354.
    /// </summary>
    protected override IReadOnlyList<INode> Content() =>
        [
            Line("Caution", Text("OPEN_SETTING_DIALOG_DESCRIPTION"), Face.Body, align: TextAlign.Center).At(Top, 0, 12, 990, 54),
            Grid(2, new(498, 108), 15, rank, login, userId, friend, birthday, business).At(Top, 0, 90, h: 354),
        ];

    /// <summary>
    /// Gives null when the dialog is left without saving. The switches are set again at each
    /// opening, so abandoned changes do not return.
    /// </summary>
    public Task<SettingDialogInfo?> AskSettings(SettingDialogInfo current, CancellationToken token) =>
        AskFor<SettingDialogInfo?>(
            null,
            () =>
            {
                (rank.IsOpen, login.IsOpen, userId.IsOpen, friend.IsOpen, birthday.IsOpen, business.IsOpen) = current;
                Show(Text("OPEN_SETTING_DIALOG_TITLE"), "", [Text("DIALOG_OK")], Confirm);
            },
            token
        );

    /// <summary>
    /// Answers even when nothing was changed; telling the two apart is left to the caller.
    /// </summary>
    void Confirm() =>
        Answer(new SettingDialogInfo(rank.IsOpen, login.IsOpen, userId.IsOpen, friend.IsOpen, birthday.IsOpen, business.IsOpen));

    /// <summary>The only button saves, so the back key leaves without it.</summary>
    public override void OnClickAndroidBackKey() => Hide();
}
