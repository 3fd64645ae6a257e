namespace Performances;

/// <summary>The side from which a drill starts.</summary>
public enum StartType
{
    Center,
    Left,
    Right,
}
