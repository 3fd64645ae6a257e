namespace QV.UI;

/// <summary>Marks a layout guide. Its object is hidden when the scene starts.</summary>
public sealed class XDViewFoil : Component
{
    protected override void OnCreated() => Object.IsActive = false;
}
