namespace QV.UI;

/// <summary>Names a figure that stands on this object, like the mascot on the menu's tab. The tutorial shows both together.</summary>
public sealed class FigureOnTop(SceneObject figure) : Component
{
    public SceneObject Figure => figure;
}
