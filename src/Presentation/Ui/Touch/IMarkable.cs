namespace QV.UI;

/// <summary>Something that is no button and yet pressed or dragged: the keyboard's mark may stand on it too.</summary>
public interface IMarkable
{
    /// <summary>The points of the screen to which it can be dragged. What has none is only pressed.</summary>
    IEnumerable<Vector2> Goals => [];

    /// <summary>It leads on, as a screen's yellow button does: Enter takes it without a mark.</summary>
    bool IsNextStep => false;
}
