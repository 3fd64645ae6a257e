namespace QV.UI;

/// <summary>Marks a layout guide: its object and all below it are hidden as soon as the scene runs.</summary>
public sealed class XDViewFoil : Component
{
    protected override void OnCreated() => Object.IsActive = false;
}
