namespace QV.UI;

/// <summary>
/// The shortcuts at the foot of home, with their badges. On other screens, the shortcuts that the menu lacks appear beside it when it
/// opens.
/// </summary>
public sealed class HomeFooter : SceneView
{
    const float GuideHeight = -180;
    const float RiseSeconds = 0.2f;

    /// <summary>The number of shortcuts that fit beside the open menu.</summary>
    const int WaysBesideMenu = 4;
    static readonly (string Name, string Icon, string Text, string Scene)[] Ways =
    [
        ("News", "bell", "お知らせ", SceneConstants.NEWS),
        ("Mission", "mission", "課題", SceneConstants.MISSION),
        ("Present", "present", "プレゼント", SceneConstants.PRESENT_BOX),
        ("PassChat", "chat", "チャット", ""),
        ("Card", "cards", "カード", SceneConstants.CARD_LIST),
        ("Shop", "shop", "ショップ", SceneConstants.SHOP_TOP),
    ];

    readonly Dictionary<string, BadgeView> badges = [];
    readonly List<QVButton> buttons = [];
    Tween? motion;

    /// <summary>Called with the scene of the shortcut that was tapped.</summary>
    public Action<string> Chosen { get; set; } = static _ => { };

    /// <summary>The button of the messenger, which handles its taps itself.</summary>
    public QVButton ChatButton { get; private set; } = null!;

    protected override SceneObject Build()
    {
        var row = Group("HomeFooter");
        for (int i = 0; i < Ways.Length; i++)
        {
            var (name, icon, text, scene) = Ways[i];
            var button = Kit.Tile(name, icon, text);
            if (scene == SceneConstants.PRESENT_BOX)
                button.With(new Home.PresentBox.TransitionToPresentBoxScene(button));
            else if (scene == SceneConstants.MISSION)
                button.With(new ButtonTransitionToMission(button));
            else if (scene == "")
                ChatButton = button;
            else
                OnTap(button, () => Chosen(scene));
            badges[name] = Kit.Badge("Badge");
            button.Object.AddChild(badges[name].At(Edge.TopRight, -12, -12, 48, 48));
            row.AddChild(button);
            buttons.Add(button);
        }
        LineUp(36, 210);
        return row;
    }

    void LineUp(float left, float step)
    {
        foreach (var (i, button) in buttons.Index())
            button.At(Edge.BottomLeft, left + i * step, 21, 222, 129);
    }

    /// <summary>Shows the footer on home. On other screens it waits below the window.</summary>
    public void SetHome(bool isHome)
    {
        motion?.Kill();
        Rect.AnchoredPosition = new(0, isHome ? 0 : GuideHeight);
        // At home the open menu covers the row; on other screens the row lies on the menu's dark background.
        Object.Place = isHome ? 0 : Object.Parent!.Children.Count - 1;
        if (isHome)
            LineUp(36, 210);
        else
            LineUp(21, 204);
        foreach (var button in buttons)
            button.Object.IsActive = isHome;
    }

    /// <summary>Shows or hides the footer together with the menu, except on home.</summary>
    public void Rise(bool isUp)
    {
        foreach (var button in buttons[..WaysBesideMenu])
            button.Object.IsActive = isUp;
        motion?.Kill();
        Rect.AnchoredPosition = new(0, GuideHeight);
        if (isUp)
            motion = this.MoveYTo(0, RiseSeconds, Ease.OutCubic).RealTime().Start();
    }

    public void SetPresentBadge(int amount) => badges["Present"].SetActive(amount > 0, amount);

    public void SetMissionBadge(int amount) => badges["Mission"].SetActive(amount > 0, 0);

    public void SetPassChatBadge(int amount) => badges["PassChat"].SetActive(amount > 0, amount);
}
