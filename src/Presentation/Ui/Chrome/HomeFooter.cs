namespace QV.UI;

/// <summary>The row of shortcuts at the foot of menu screens, with what waits behind each.</summary>
public sealed class HomeFooter : SceneView
{
    const float GuideHeight = -180;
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

    /// <summary>Asked when a shortcut was tapped.</summary>
    public Action<string> Chosen { get; set; } = static _ => { };

    /// <summary>The messenger takes its taps.</summary>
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
            row.AddChild(button.At(Edge.BottomLeft, 36 + i * 210, 21, 222, 129));
            buttons.Add(button);
        }
        return row;
    }

    /// <summary>On the home screen the footer stands in its place; elsewhere it moves below the window and leaves the room to the screen.</summary>
    public void SetHome(bool isHome)
    {
        Rect.AnchoredPosition = new(0, isHome ? 0 : GuideHeight);
        foreach (var button in buttons)
            button.Object.IsActive = isHome;
    }

    public void SetPresentBadge(int amount) => badges["Present"].SetActive(amount > 0, amount);

    public void SetMissionBadge(int amount) => badges["Mission"].SetActive(amount > 0, 0);

    public void SetPassChatBadge(int amount) => badges["PassChat"].SetActive(amount > 0, amount);
}
