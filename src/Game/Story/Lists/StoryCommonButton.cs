namespace QV.Story;

/// <summary>Makes the button on its object an arrow beside a list, dimmed where the list cannot scroll further.</summary>
public sealed class StoryCommonButton : Component
{
    readonly CanvasGroup canvasGroup = new();

    protected override void OnCreated() => Object.Add(canvasGroup);

    public void OnSetAlpha(float alpha) => canvasGroup.Alpha = alpha;

    public void SetMaskActive(bool isMasked) => Object.Get<QVButton>()!.IsInteractable = !isMasked;
}
