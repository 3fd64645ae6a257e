namespace QV.UI;

/// <summary>An object that is not a button, but can be pressed or dragged, so that the keyboard has to be able to mark it.</summary>
public interface IMarkable
{
    /// <summary>The points of the screen to which it can be dragged; empty if it can only be pressed.</summary>
    IEnumerable<Vector2> Goals => [];

    /// <summary>True if the object continues the game like a screen's yellow button, so that Enter presses it without a mark.</summary>
    bool IsNextStep => false;
}
