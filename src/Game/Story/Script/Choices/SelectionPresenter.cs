namespace Scenario.Scripts.Commands;

/// <summary>The buttons of a choice, over a veil.</summary>
public sealed class SelectionPresenter : SceneView, IScriptCommandPresenter
{
    readonly SceneObject selectionRoot = Down(33).Aligned(0.5f);
    readonly Image background = Image("Veil", color: Tone.Ink.Fade(0.35f));

    public bool IsInSelection => background.Object.IsActive;

    protected override SceneObject Build()
    {
        background.Object.IsActive = false;
        // While there is a choice, a tap elsewhere does not read on.
        background.TakesHits = true;
        return Group("Selection", background.At(Fill), selectionRoot.At(Center, 0, -180, 1080, 600));
    }

    public void Initialize(SelectionModel model)
    {
        model.Presenter = this;
        model.OnStartSelection += items =>
            selectionRoot.ReplaceChildren(items.Select(static (item, i) => new SelectionItemPresenter(item, i + 1).WithSize(960, 114)));
        model.OnIsInSelection += isOn =>
        {
            background.Object.IsActive = isOn;
            // The tap that ended the last line must not pick an answer, nor that on an answer end the next line.
            App.Current.Input.Pointers.IgnoreRepeat();
            KeyMark.Instance.StartAnew();
            if (!isOn)
                selectionRoot.DestroyChildObject();
        };
    }
}

/// <summary>The button of one answer.</summary>
sealed class SelectionItemPresenter(SelectionItemModel item, int number) : SceneView
{
    protected override SceneObject Build()
    {
        var button = Button($"Choice{number}", item.Text, textSize: 42);
        // The choice is taken away before its button would sound by itself.
        button.OnClick(() =>
        {
            UiHooks.Click();
            item.Select();
        });
        return Group("Item", button.At(Fill).With(new FirstChoice()));
    }
}
