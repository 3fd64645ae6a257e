namespace QV.Story;

/// <summary>Makes the button on its object act on the nearest view stack above it. Without either it does nothing.</summary>
public abstract class StoryStackButton : Component
{
    protected abstract void Act(StoryTransition stack);

    /// <summary>The button's place among its siblings.</summary>
    protected int Position => Object.Parent!.Children.ToList().IndexOf(Object);

    protected override void OnStarted()
    {
        var above = Object;
        while (above != null && above.Get<StoryTransition>() == null)
            above = above.Parent;
        if (Object.Get<QVButton>() is { } button && above?.Get<StoryTransition>() is { } stack)
            OnTap(button, () => Act(stack));
    }
}

public sealed class StoryBackButton : StoryStackButton
{
    protected override void Act(StoryTransition stack) => stack.BackView();
}

public sealed class ChapterChoice(string nextView) : StoryStackButton
{
    protected override void Act(StoryTransition stack)
    {
        StoryManager.Instance.Chapter = Position;
        stack.NextView(nextView);
    }
}

public sealed class EventChoice(string nextView) : StoryStackButton
{
    protected override void Act(StoryTransition stack)
    {
        StoryManager.Instance.Player = Position;
        stack.NextView(nextView);
    }
}
