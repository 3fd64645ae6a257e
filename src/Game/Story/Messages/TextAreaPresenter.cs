using R3;

namespace QV.ADV;

/// <summary>All message windows of the story scene, over an area that takes the player's taps anywhere on the screen.</summary>
public sealed class TextAreaPresenter : SceneView, IScriptCommandPresenter
{
    readonly QVButton screenButton = Area("Screen");
    readonly SceneObject textRoot = Group("Windows");
    readonly List<TextAreaItemPresenter> windows = [];
    double lastTap = double.MinValue;

    public TextAreaItemPresenter DefaultTextAreaItemPresenter { get; } = new(isBuiltIn: true);

    /// <summary>A tap on the screen; at most one in half a second.</summary>
    public Observable<Unit> Taps => screenButton.Taps.Where(_ => Passes());

    /// <summary>Hides all windows without changing what they show.</summary>
    public bool IsHidden
    {
        set => textRoot.IsActive = !value;
    }

    protected override SceneObject Build()
    {
        screenButton.IsAutoAnimationScale = false;
        textRoot.AddChild(DefaultTextAreaItemPresenter.At(Bottom, 0, 42, 1668, 270));
        return Group("TextAreas", screenButton.At(Fill), textRoot);
    }

    public void Initialize(TextAreaModel model, AdvStage stage)
    {
        model.Presenter = this;
        Add(DefaultTextAreaItemPresenter, model.CreateDefaultTextAreaItem());
        model.OnCreate += item =>
        {
            var window = new TextAreaItemPresenter(isBuiltIn: false);
            textRoot.AddChild(window.At(Center, item.Rect.X, item.Rect.Y, item.Rect.Width, item.Rect.Height));
            Add(window, item);
        };

        void Add(TextAreaItemPresenter window, TextAreaItemModel item)
        {
            window.Initialize(item, stage);
            windows.Add(window);
        }
    }

    /// <summary>Acts as a tap on the screen does, which first ends a title or caption that lies above the windows.</summary>
    public void TapScreen() => (Reach.Plane ?? screenButton).Click();

    /// <summary>Completes the line, or advances it when it is complete.</summary>
    public void Touch() => windows.ForEach(static window => window.Touch());

    public TextAreaItemPresenter? GetCurrentTextArea() => windows.Find(static window => window.IsCurrentTextArea);

    /// <summary>The windows that are faded in, telops included.</summary>
    public List<TextAreaItemPresenter> GetCurrentTextAreaList() => windows.FindAll(static window => window.IsCurrentTextAreaIntoTelep);

    bool Passes()
    {
        if (Time.RealNow - lastTap < QVConstants.ADV.TAP_SCREEN_DELAY_VALUE)
            return false;
        lastTap = Time.RealNow;
        return true;
    }
}
