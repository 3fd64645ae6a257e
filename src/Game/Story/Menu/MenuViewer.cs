namespace QV.ADV;

/// <summary>The story's menu in the upper right: one button that opens into a row.</summary>
public sealed class MenuViewer : SceneView
{
    const float Height = 72;
    const float PulseSeconds = 0.7f;

    public readonly QVButton AutoButton = Button("Auto", Text("ADV_MENU_AUTO"), "auto", Kind.Glass);
    public readonly QVButton AutoCancellButton = Button("AutoCancel", Text("ADV_MENU_AUTO"), "auto", Kind.On);
    public readonly QVButton LogButton = Button("Log", Text("ADV_MENU_LOG"), "log", Kind.Glass);
    public readonly QVButton SkipButton = Button("Skip", Text("ADV_MENU_SKIP"), "skip", Kind.Glass);
    public readonly QVButton HideButton = Button("Hide", "", "hide", Kind.Glass);

    // Each of these two shows in the position that it is named for, and leads to the other.
    public readonly QVButton OpenPositionButton = Button("CloseMenu", "", "right", Kind.Glass);
    public readonly QVButton ClosePositionButton = Button("OpenMenu", Text("ADV_MENU"), "menu", Kind.Glass);
    readonly CanvasGroup pulse = new();
    SceneObject buttonsContent = null!;
    Tween? pulsing;

    /// <summary>The row of buttons is there.</summary>
    public bool IsOpen => Object.IsActiveInTree && buttonsContent.IsActive;

    protected override SceneObject Build()
    {
        buttonsContent = Across(
            6,
            AutoButton.WithSize(204, Height),
            AutoCancellButton.WithSize(204, Height).With(pulse),
            LogButton.WithSize(186, Height),
            SkipButton.WithSize(228, Height),
            HideButton.WithSize(108, Height),
            OpenPositionButton.WithSize(96, Height)
        );
        var menu = Group(
            "Menu",
            buttonsContent.Aligned(1).At(TopRight, 36, 36, 900, Height),
            ClosePositionButton.At(TopRight, 36, 36, 228, Height)
        );
        OnInitAutoModel(false);
        return menu;
    }

    /// <summary>Opens the menu when it is closed, and closes it when it is open.</summary>
    public void ShowMenuButton() => OnInitAutoModel(!buttonsContent.IsActive);

    /// <summary>The menu starts open only in auto mode.</summary>
    public void OnInitAutoModel(bool isAuto)
    {
        buttonsContent.IsActive = isAuto;
        ClosePositionButton.Object.IsActive = !isAuto;
    }

    /// <summary>In auto mode the button that ends it takes the other's place, and pulses.</summary>
    public void ShowAuto(bool isAuto)
    {
        AutoCancellButton.Object.IsActive = isAuto;
        AutoButton.Object.IsActive = !isAuto;
        pulsing?.Kill();
        pulse.Alpha = 1;
        pulsing = isAuto ? pulse.FadeTo(0, PulseSeconds, Ease.Linear).Loop(repeat: Repeat.BackAndForth).Start() : null;
    }
}
