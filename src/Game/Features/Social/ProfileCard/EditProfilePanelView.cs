/*
 * Edits the profile block of the card: its layout, the parts it shows and the comment. State flows
 * in through Show, which sets the buttons, switches and input from one ProfileCardInfo. Switch
 * changes flow out as functions that turn a card into an edited copy, so the panel never keeps a
 * card itself. The subscriber applies them and can call Show with the result.
 */
using QV.Social;
using R3;
using static QV.QVConstants.App.Profile;

namespace QV.Options.ManagerBusinessCard;

/// <summary>A switch of the profile panel, and the flag of the card that it stands for.</summary>
public sealed class EditProfilePanelToggle(
    string name,
    string captionKey,
    Func<ProfileCardInfo, bool> read,
    Func<ProfileCardInfo, bool, ProfileCardInfo> write
) : SceneView
{
    readonly Toggle toggle = Switch(name);

    /// <summary>
    /// Emits a function rather than a finished card. The receiver applies it to its latest card, so
    /// a switch cannot overwrite other edits with an old copy.
    /// </summary>
    public Observable<Func<ProfileCardInfo, ProfileCardInfo>> Edits =>
        toggle.Changes.Select(isOn => (Func<ProfileCardInfo, ProfileCardInfo>)(card => write(card, isOn)));

    protected override SceneObject Build()
    {
        On(toggle.Taps, UiHooks.Click);
        return SocialKit.Fact(captionKey, toggle.At(Right, 15));
    }

    /// <summary>
    /// Set silently, so that displaying a card does not come back through Edits as a change by the
    /// player.
    /// </summary>
    public void Initialize(ProfileCardInfo card) => toggle.SetSilently(read(card));
}

/// <summary>The panel that edits the profile block: its edge, what it shows and the comment.</summary>
public sealed class EditProfilePanelView : SceneView
{
    /// <summary>
    /// Only placed here; ProfileCardController makes it, as the place for the card's preview.
    /// </summary>
    public readonly SceneObject CardRoot = ProfileCardController.Root("EditProfileCardRoot", 1);
    public readonly WritingField Comment = new("CommentInput", WritingField.LongestMessage, Text("PROFILE_EDIT_COMMENT_HINT"), wraps: true);
    public readonly QVButton FirstData = Button("FirstData", Text("PROFILE_EDIT_FIRST_DATA"));
    public readonly QVButton Reset = Button("ResetProfile", Text("PROFILE_EDIT_RESET"), "refresh");
    public readonly QVButton Save = Button("SaveProfile", Text("PROFILE_EDIT_APPLY"), "check", Kind.Go);
    /// <summary>
    /// The order is the order in the grid, while the paired layout decides what each button stands
    /// for. Moving an entry is therefore harmless to the selection.
    /// </summary>
    public readonly (ProfileLayoutType Layout, QVButton Button)[] LayoutButtons =
    [
        (ProfileLayoutType.Left, Button("LayoutLeft", "", "left")),
        (ProfileLayoutType.Top, Button("LayoutUp", "", "up")),
        (ProfileLayoutType.Bottom, Button("LayoutDown", "", "down")),
        (ProfileLayoutType.Right, Button("LayoutRight", "", "right")),
    ];
    /// <summary>
    /// Both functions of an entry must name the same flag, or the switch would show one and change
    /// another. The with expression returns a copy and leaves the given card as it was.
    /// </summary>
    public readonly EditProfilePanelToggle[] Toggles =
    [
        new("ShowRank", "PROFILE_INFO_RANK_LABEL", static c => c.IsShowRank, static (c, on) => c with { IsShowRank = on }),
        new("ShowLeague", "PROFILE_INFO_LEAGUE_LABEL", static c => c.IsShowClassId, static (c, on) => c with { IsShowClassId = on }),
        new("ShowId", "PROFILE_INFO_MANAGER_ID_LABEL", static c => c.IsShowManagerId, static (c, on) => c with { IsShowManagerId = on }),
        new("ShowTitle", "PROFILE_EDIT_TITLE", static c => c.IsShowTitle, static (c, on) => c with { IsShowTitle = on }),
        new("ShowComment", "PLAYER_PROFILE_MESSAGE", static c => c.IsShowComment, static (c, on) => c with { IsShowComment = on }),
        new("ShowChara", "PROFILE_EDIT_PLAYER", static c => c.IsShowChara, static (c, on) => c with { IsShowChara = on }),
    ];

    /// <summary>
    /// The grids fill their space exactly: four layout buttons take 4 × 180 + 3 × 6 = 738 across,
    /// and six switches in two columns take 3 × 120 + 2 × 12 = 384 down. A seventh switch would
    /// need a taller grid.
    /// </summary>
    protected override SceneObject Build() =>
        Group(
            "EditProfilePanel",
            CardRoot.At(Left, 9, 93),
            Panel("CommentSheet", Comment.At(Top, 0, 18, 930, 144)).At(Left, 0, -282, 978, 168),
            Panel(
                    "Settings",
                    Heading("PROFILE_EDIT_LAYOUT", 30),
                    Grid(4, new(180, 90), 6, [.. LayoutButtons.Select(static pair => pair.Button)]).At(Top, 0, 93, h: 90),
                    Heading("PROFILE_EDIT_CONTENTS", 228),
                    Grid(2, new(366, 120), 12, Toggles).At(Top, 0, 294, h: 384)
                )
                .At(Right, 0, 3, 792, 738),
            Foot(FirstData.At(Left, 0, 0, 360, 96), Reset.At(Left, 354, 0, 360, 96), Save.At(Right, 0, 0, 420, 96))
        );

    static Label Heading(string key, float y) => Line("Heading", Text(key), Face.Lead, Tone.Deep).At(TopLeft, 36, y, 600, 48);

    public void Show(ProfileCardInfo card)
    {
        // A LayoutType that matches no entry leaves all the buttons plain.
        foreach (var (layout, button) in LayoutButtons)
            button.Kind = (int)layout == card.LayoutType ? Kind.On : Kind.Plain;
        Toggles.Foreach(toggle => toggle.Initialize(card));
        // Writes only on a difference, so a refresh with the same comment leaves the input alone
        // while the player is typing.
        if (Comment.Value != card.Comment)
            Comment.Value = card.Comment;
    }
}
