namespace QV.UI;

/// <summary>Something that is no button and yet pressed or dragged: the keyboard's mark may stand on it too.</summary>
public interface IMarkable
{
    /// <summary>The points of the screen to which it can be dragged. What has none is only pressed.</summary>
    IEnumerable<Vector2> Goals => [];
}
