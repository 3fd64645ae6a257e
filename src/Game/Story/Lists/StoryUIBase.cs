namespace QV.Story;

/// <summary>Base of the cells of story lists: a picture, a "new" badge, and the whole cell as its button.</summary>
public abstract class StoryUIBase<TRow> : Cell<TRow>
{
    protected TextPlate NewBadge { get; } = New();

    public override QVButton MainButton { get; } = new();

    public void SetNewBadgeImg(bool isNew) => NewBadge.Object.IsActive = isNew;

    /// <summary>The dark sheet over a locked cell.</summary>
    protected static SceneObject LockSheet(float shoulder, params ReadOnlySpan<INode> parts) =>
        Ground("Lock", Parts.Panel(shoulder, 0), Tone.Ink.Fade(0.8f), parts).At(Fill);

    /// <summary>Lets taps on a widget with a button of its own reach the cell.</summary>
    protected static SceneObject Inert(INode widget) => Group("Inert", widget).With(new CanvasGroup { TakesHits = false });
}
