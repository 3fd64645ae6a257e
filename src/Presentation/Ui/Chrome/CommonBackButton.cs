using R3;

namespace QV.UI;

/// <summary>The bar at the top of menu screens: the back button, the screen's name and its help button.</summary>
public sealed class CommonBackButton : SceneView
{
    readonly TextPlate label = Band("Label", "", indent: 132);
    Func<Task>? onBack;

    public QVButton BackButton { get; } = Round("Back", "back", Kind.Go);
    public QVButton HelpButton { get; } = Round("Help", "help");
    public SceneObject HelpObject => HelpButton.Object;
    public RectTransform HelpRectTransform => HelpButton.Rect;

    protected override SceneObject Build()
    {
        OnTap(BackButton, GoBack);
        // The help follows the end of the name, however long that is.
        label.Object.AddChild(HelpButton.At(Right, -126, 0, 66, 66));
        return Group("CommonBackButton", label.At(TopLeft, -51, 21, h: 90), BackButton.At(TopLeft, 36, 27, 78, 78));
    }

    async Task GoBack()
    {
        if (onBack is not { } back)
            return;
        SetBackTransition();
        await back();
        // If the action only closed an inner page, the next change of screen must not play the animation for going back.
        var fade = PracticeSceneFadeManager.Instance;
        if (!fade.IsFading)
            fade.TransitionType = TransitionType.IN;
    }

    public void SetLabel(string text) => label.Text = text;

    /// <summary>Sets what the button does; null for nothing.</summary>
    public void SetOnBack(Func<Task>? back) => onBack = back;

    public Observable<Unit> OnClickAsObservable() => BackButton.OnClickAsObservable();

    /// <summary>Lets the next change of screen play the animation for going back.</summary>
    public void SetBackTransition() => PracticeSceneFadeManager.Instance.TransitionType = TransitionType.BACK;
}
