/*
 * Builds the screen of the player's card with its three panels, its dialogs and a layer that
 * blocks input. One card view serves all panels: ShowPanel activates the wanted panel and moves
 * the card to the place that belongs to it. The presenter calls ShowPanel and then reads
 * HeaderLabel, which follows CurrentPanelType. The large card dialog is left out of Build and
 * joins the screen when it is first asked for.
 */
using static QV.QVConstants.App.Profile;

namespace QV.Options.ManagerBusinessCard;

public enum PanelType
{
    ProfileTop,
    EditProfile,
    EditDesign,
}

public sealed class ProfileTopPanelView : SceneView
{
    public readonly QVButton EditProfile = Button("EditProfile", Text("PROFILE_TOP_EDIT_PROFILE_BUTTON"), "person");
    public readonly QVButton EditDesign = Button("EditDesign", Text("PROFILE_TOP_EDIT_DESIGN_BUTTON"), "edit");
    public readonly QVButton Share = Button("Share", Text("PROFILE_TOP_SHARE_BUTTON"), "share", Kind.Go);

    /// <summary>
    /// The column needs 240 for the mascot, 3 x 120 for the buttons and 3 x 30 for the gaps, 690 in
    /// all, and so fits the height of 756.
    /// </summary>
    protected override SceneObject Build() =>
        Group(
            "ProfileTopPanel",
            Down(
                    30,
                    Image("Mascot", Parts.Mascot(winks: true)).WithSize(240, 240),
                    EditProfile.WithSize(462, 120),
                    EditDesign.WithSize(462, 120),
                    Share.WithSize(462, 120)
                )
                .Aligned(0.5f)
                .At(Right, 0, 0, 468, 756),
            Foot(
                Ground(
                        "Description",
                        Parts.Glass,
                        Color.White,
                        Line("Text", Text("PROFILE_TOP_DISCRIPTION"), Face.Talk, Tone.Paper, TextAlign.Center).At(Fill, 48)
                    )
                    .At(Center, 0, 0, 1020, 84)
            )
        );
}

public sealed class ManagerBusinessCardView : SceneView
{
    public readonly ProfileCardController Card = new();
    public readonly ProfileTopPanelView TopPanel = new();
    public readonly EditProfilePanelView ProfilePanel = new();
    public readonly EditDesignPanelView DesignPanel = new();
    public readonly ManagerCardBgSelectDialog BackgroundDialog = new();

    /// <summary>Holds the unseen copy of the card while its pictures load for a screenshot.</summary>
    public readonly SceneObject Darkroom = Group("Darkroom").With(new CanvasGroup { Alpha = 0, TakesHits = false });
    /// <summary>
    /// Shows the card a third larger than its own units, for the top panel and the design editor.
    /// </summary>
    readonly SceneObject topCardRoot = ProfileCardController.Root("ProfileTopCardRoot", 4 / 3f);
    /// <summary>
    /// Has a canvas of its own, in the order of the panels, so that its full-size hit area can lie
    /// over content that is drawn on other canvases.
    /// </summary>
    readonly SceneObject blocker = Group("Blocker", Make("Block", new HitArea()).At(Fill)).With(new Canvas { Order = CanvasOrder.Panels });

    /// <summary>All cards, with the dialogs that sort and filter them. Made at the first use.</summary>
    public CardSelectDialog CardDialog
    {
        get
        {
            if (field != null)
                return field;
            field = new();
            // The sort and filter dialogs belong to the list but need a place on the screen as
            // well, so they go into the same layer.
            Object.AddChild(DialogLayer(field, field.List.SortDialog, field.List.FilterDialog));
            return field;
        }
    }

    /// <summary>
    /// Set by ShowPanel alone, so it agrees with the panel that is active.
    /// </summary>
    public PanelType CurrentPanelType { get; private set; }

    /// <summary>Keeps all input from the screen and its bars.</summary>
    public bool IsBlocked
    {
        get => blocker.IsActive;
        set => blocker.IsActive = value;
    }

    protected override SceneObject Build()
    {
        var page = Page("ManagerBusinessCard", topCardRoot.At(Left, 9), TopPanel, ProfilePanel, DesignPanel, BackgroundDialog);
        // The card is not handed to Page. It is opened here, and ShowPanel below gives it its
        // first parent.
        Card.Open();
        // The blocker has to start switched off, or the screen would take no input.
        IsBlocked = false;
        ShowPanel(PanelType.ProfileTop);
        return Group("BusinessCardScreen", page, Darkroom, blocker);
    }

    public void ShowPanel(PanelType panel)
    {
        CurrentPanelType = panel;
        TopPanel.Object.IsActive = panel == PanelType.ProfileTop;
        ProfilePanel.Object.IsActive = panel == PanelType.EditProfile;
        DesignPanel.Object.IsActive = panel == PanelType.EditDesign;
        // The first child of topCardRoot is the scaled group made by ProfileCardController.Root,
        // so the card takes its size from its new parent. The design editor shares the root of the
        // top panel, and the card does not move between those two.
        Card.Object.SetParent((panel == PanelType.EditProfile ? ProfilePanel.CardRoot : topCardRoot).Children[0]);
    }

    /// <summary>
    /// Depends on CurrentPanelType, so read it after ShowPanel. The top panel uses the label of the
    /// scene itself.
    /// </summary>
    public string HeaderLabel =>
        QVConstants.App.SystemSceneConstants.ScenesWithBackButton[
            CurrentPanelType switch
            {
                PanelType.EditProfile => PROFILE_EDIT_SCENE_TEXT_KEY,
                PanelType.EditDesign => DESIGN_EDIT_SCENE_TEXT_KEY,
                _ => SceneConstants.MANAGER_BUSINESS_CARD,
            }
        ];
}
