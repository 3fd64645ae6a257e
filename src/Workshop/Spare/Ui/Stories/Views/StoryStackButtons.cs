namespace QV.Story;

/// <summary>Lets the button on its object control the nearest view stack above it. Does nothing if one of the two is missing.</summary>
public abstract class StoryStackButton : Component
{
    protected abstract void Act(StoryTransition stack);

    /// <summary>The button's index among its siblings.</summary>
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
