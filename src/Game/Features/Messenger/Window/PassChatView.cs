/*
 * Builds the chat window's tree of parts and gives the presenter the means to fill, arrange and
 * block it. Build joins sheet, tabs, side picture and border, and makes AnimationPlayer and
 * Direction from them, so both are null until the view has been opened. SetLayout places the parts
 * for the wide or the upright layout, while Direction animates the sizes. IsBlocked is shared
 * state: it switches the tap blocker, and Shield and CoveredBySheet read it to know whether what
 * lies behind must still be drawn.
 */
using QV.Home;
using static QV.QVConstants.PassChat;

namespace QV.PassChat;

/// <summary>The chat window: a sheet that holds the list or a conversation, and beside it the tabs and a character.</summary>
public sealed class PassChatView : SceneView
{
    const float HeadHeight = 105;
    /// <summary>
    /// The room above the sheet in the upright layout, where the tabs stand: they start at 27 and
    /// are 69 high, so they end at 96. The sheet's own head is HeadHeight in both layouts.
    /// </summary>
    const float HeadHeightUpright = 120;
    const float SheetWidth = 1212;

    /// <summary>The room at the left of the sheet in the upright layout.</summary>
    const float SheetLeft = 36;
    const float SheetRight = 24;

    /// <summary>Further inside than this, the sheet's paper is opaque, and nothing is drawn below it.</summary>
    const float SheetRim = 51;

    /// <summary>Keeps taps from the screen below, and saves drawing that screen while the window is at rest and covers it.</summary>
    sealed class Shield(PassChatView view) : Graphic
    {
        /// <summary>
        /// The window opens, turns and closes while blocked, and then the screen below can be seen
        /// around it. The |= keeps a mark that the list already has.
        /// </summary>
        protected override void Paint(Painter painter) => painter.List.IsOpaque |= !view.IsBlocked;
    }

    public readonly CommonBackButton Bar = new();
    public readonly QVButton LandscapePortraitChangeToggle = Button("Upright", "", "refresh");
    /// <summary>
    /// The order must follow the values of PassChatType, since the presenter and SetTabBadgeActive
    /// turn a type into an index by taking 1 away.
    /// </summary>
    public readonly TabBase TabBar = Tabs(
        "ChatTabs",
        GetChatTopTabText(PassChatType.Team),
        GetChatTopTabText(PassChatType.Character),
        GetChatTopTabText(PassChatType.Group)
    );
    public readonly PassChatTopScrollListView TopScrollListView = new();
    public readonly PassChatMessageListView MessageListView = new();
    public readonly PassChatMemberIconList MemberIconList = new();
    public readonly PassChatExpandImage ExpandImage = new();
    public readonly PassChatAdvController AdvController;
    public readonly PassChatAutoPlayUnit AutoPlayUnit;

    readonly Label titleText = Line("Title", "", Face.Title, Tone.Paper);
    readonly ImageLoader ground = Picture("Ground");
    readonly ImageLoader upBase = Picture("UpBase");

    /// <summary>Stands in for the ground until its picture has come.</summary>
    readonly Image corners = Image("Corners", null, Tone.Pale);
    readonly ImageLoader host = Picture("Host");
    readonly BadgeView[] tabBadges = [Badge("Badge"), Badge("Badge"), Badge("Badge")];
    readonly SceneObject getStoryPointButtonParent = Group("Gains");
    readonly SceneObject screenBlockObj = Make("Blocker", new HitArea()).At(Fill).Object;
    SceneObject sheet = null!;
    SceneObject side = null!;

    /// <summary>
    /// Both work on MessageListView, and a field initializer cannot read another instance field, so
    /// they are made here.
    /// </summary>
    public PassChatView()
    {
        AdvController = new(MessageListView);
        AutoPlayUnit = new(MessageListView);
    }

    public PassChatAnimationPlayer AnimationPlayer { get; private set; } = null!;
    public ChangeUIScreenDirection Direction { get; private set; } = null!;

    /// <summary>A flow runs, and taps are swallowed.</summary>
    public bool IsBlocked
    {
        get => screenBlockObj.IsActive;
        // The corners are shown just as long as the blocker, so the window has a backing while it
        // opens or changes.
        set => screenBlockObj.IsActive = corners.Object.IsActive = value;
    }

    /// <summary>
    /// Builds the text key from the enum's name: Team gives PASSCHAT_TAB_TEAM. Renaming a value
    /// changes the key.
    /// </summary>
    public static string GetChatTopTabText(PassChatType type) => Text($"PASSCHAT_TAB_{type.ToString().ToUpperInvariant()}");

    protected override SceneObject Build()
    {
        // The order matters to AnimationPlayer: top[0] is the list and top[1] the tabs, and a turn
        // of the window fades only the first. chat[0] is the messages, chat[1] their controls.
        CanvasGroup[] top = [new(), new()];
        CanvasGroup[] chat = [new(), new()];
        foreach (var (tab, badge) in TabBar.GetToggles().Zip(tabBadges))
            tab.Object.AddChild(badge.At(TopRight, -6, -15, 39, 39));
        Bar.Open();
        Bar.SetLabel(Text("PASSCHAT_TITLE"));
        sheet = BuildSheet(top[0], chat);
        side = Group("Side", Image("Frame", Parts.Panel(12, 2)).At(Fill), host.At(Fill, 15, 15)).At(Left, 105, -51, 462, 654);
        side.Transform.Turn = 3;
        var content = Group("Content", upBase.At(Top, h: 234), side, sheet, Group("TopUI", TabBar).With(top[1]))
            .At(Center, 0, 0, 1920, 1080);
        // It joins the sheet's upper edge.
        upBase.Rect.Insets = upBase.Rect.Insets with
        {
            Left = SheetLeft,
            Right = SheetRight,
        };
        var border = Group("Border", Bar, LandscapePortraitChangeToggle.At(BottomLeft, 36, 33, 270, 78).With(new SideChoice()))
            .At(Center, 0, 0, 1920, 1080);
        var background = ground.At(Center, 0, 0, 1920, 1080).Object.Add(new BackgroundImageToTargetSize());
        var behind = Group("Behind", ground).With(new Occlusion(CoveredBySheet));
        var window = Group("Window", corners.At(Fill), behind, content, border, ExpandImage).With(new RectMask());
        // The same scale at which the closing motion ends, so the first opening grows like later
        // ones.
        window.Transform.LocalScale = new(0, 0.01f, 1);
        AnimationPlayer = new(window, top, chat);
        // ExpandElement notes the insets of upBase when it is made, so they must have their final
        // values before this. In the upright layout a margin of 96 is then taken off the top
        // inset.
        Direction = new()
        {
            Content = content.Rect,
            Border = border.Rect,
            Background = background,
            ExpandUnit = new(new ExpandElement(upBase.Rect, ExpandOffsetType.LeftRight, ExpandOffsetType.Top)),
        };
        // Shield and blocker are siblings of the window, not children, so they keep covering the
        // whole screen while the window shrinks. The blocker comes last, to lie over everything
        // else here.
        return Group("PassChatWindow", Make("Shield", new Shield(this)).At(Fill), window, screenBlockObj)
            .With(new Canvas { Order = CanvasOrder.Messenger })
            .With(Direction)
            .With(AutoPlayUnit);
    }

    /// <summary>Where the sheet hides the ground, in world units. Null while the window may be changing.</summary>
    Rect? CoveredBySheet()
    {
        if (IsBlocked)
            return null;
        var area = sheet.Rect.Area;
        var rim = new Vector2(SheetRim);
        // Both corners are moved inwards by the rim, so at scale 1 a sheet 1212 wide covers 1110.
        // Min and Max below put the corners in order again after the transform.
        Vector2 one = sheet.Transform.ToWorld(new(area.Min + rim, 0)).AsVector2();
        Vector2 other = sheet.Transform.ToWorld(new(area.Max - rim, 0)).AsVector2();
        return Engine.Rect.Between(Vector2.Min(one, other), Vector2.Max(one, other));
    }

    SceneObject BuildSheet(CanvasGroup topList, CanvasGroup[] chat)
    {
        var controls = Group(
            "ChatUI",
            AdvController.At(Bottom, 0, 24, 540, 69),
            getStoryPointButtonParent.At(BottomRight, 0, 0, 600, 240),
            MemberIconList.At(TopRight, 12, 6, 100, 93)
        );
        var plates = Image("Plates", Parts.Dialog);
        // Leaves out the middle of the plates, which the opaque paper hides anyway.
        plates.Hole = new(SheetRim, SheetRim, SheetRim, SheetRim);
        // List, messages and controls share the group Faces. Its mask cuts off the page that
        // slides out; the slide of 1300 is longer than the sheet's width of 1212, so the page
        // leaves it wholly. Head and title lie outside the group and stay.
        return Group(
            "Sheet",
            plates.At(Fill),
            Image("Paper", Parts.Panel(48, 0), Tone.Mist).At(Fill),
            Image("Head", Parts.Panel(48, 0), Tone.Ink).At(Top, h: HeadHeight),
            Image("HeadFoot", null, Tone.Ink).At(Top, 0, HeadHeight / 2, h: HeadHeight / 2),
            titleText,
            Group(
                    "Faces",
                    Group("Top", TopScrollListView.At(Fill).Below(HeadHeight, 12)).With(topList),
                    Group("Chat", MessageListView.At(Fill).Below(HeadHeight, 12)).With(chat[0]),
                    controls.With(chat[1])
                )
                .With(new RectMask())
        );
    }

    /// <summary>Ends when the pictures of the window's frame are there.</summary>
    public Task LoadFrame() =>
        Task.WhenAll(
            ground.LoadImage(AssetDataLoad.GetPassChatBgsideImagePath()),
            upBase.LoadImage(AssetDataLoad.GetPassChatUpbaseverticalImagePath())
        );

    /// <summary>Places the parts for a layout; <see cref="Direction"/> gives them their size.</summary>
    public void SetLayout(bool isPortrait)
    {
        side.IsActive = !isPortrait;
        upBase.Object.IsActive = isPortrait;
        LandscapePortraitChangeToggle.Text = Text(isPortrait ? "PASSCHAT_TO_LANDSCAPE" : "PASSCHAT_TO_PORTRAIT");
        if (isPortrait)
        {
            // Order is left, bottom, right, top. Of the 1080 of the tall layout this leaves 1080 -
            // 36 - 24 = 1020, the width that FitTitle uses.
            sheet.At(Fill).Rect.Insets = (SheetLeft, 54, SheetRight, HeadHeightUpright);
            TabBar.At(Top, 0, 27, 960, 69);
            TopScrollListView.SetPortrait();
        }
        else
        {
            // The negative height counts from the parent's: 1080 gives a sheet of 996.
            sheet.At(Right, 36, 0, SheetWidth).Rect.SizeDelta = new(SheetWidth, -84);
            TabBar.At(TopLeft, 36, 147, 600, 69);
            TopScrollListView.SetLandscape();
        }
        // The layout is passed on because Direction.IsPortrait still holds the old one when the
        // window is turned.
        FitTitle(isPortrait);
    }

    /// <param name="members">The faces beside the title.</param>
    /// <param name="hostId">The character who stands beside the sheet; 0 for the guide.</param>
    public void SetHeading(string title, IReadOnlyList<int> members, int hostId)
    {
        titleText.Text = title;
        MemberIconList.Object.IsActive = members.Count > 0;
        MemberIconList.SetIconList(members);
        // Needs the width that SetIconList has just given the faces, so it comes after it.
        FitTitle(Direction.IsPortrait);
        // Not waited for: the heading stands at once, and the character appears when loaded.
        host.LoadImage(AssetDataLoad.GetCharacterListImagePath(hostId > 0 ? hostId : QVConstants.Anim2D.CHINAMI)).Forget();
    }

    /// <summary>
    /// The 72 are the 48 at the left and 24 before the faces. With faces 100 wide the title gets
    /// 1040 in the wide layout and 848 in the upright one.
    /// </summary>
    void FitTitle(bool isPortrait) => titleText.At(TopLeft, 48, 21, (isPortrait ? 1020 : SheetWidth) - 72 - MemberIconList.Rect.Width, 63);

    public void SetTabBadgeActive(PassChatType type, bool isActive) => tabBadges[(int)type - 1].SetActive(isActive, 0);

    public PassChatGetStoryPointButton CreateGetStoryPointButton()
    {
        var button = new PassChatGetStoryPointButton();
        // Replaces an earlier button, so there is at most one.
        getStoryPointButtonParent.ReplaceChildren([button]);
        return button;
    }

    /// <summary>
    /// Called on opening and on the way back to the list, so gains do not carry over into the next
    /// conversation.
    /// </summary>
    public void DestroyGetStoryPointButton() => getStoryPointButtonParent.ReplaceChildren([]);
}
