namespace QV;

/// <summary>
/// The light that a stadium carries. Its shadows are painted in, so no light maps are left to apply: only the light that
/// falls on the figures.
/// </summary>
public sealed class TemplateLightmapData(Light light) : Component
{
    /// <summary>Makes it the light of every camera that has none of its own.</summary>
    public void Init() => App.Current.Drawing.World.Light = light;

    protected override void OnEnabled() => Init();

    protected override void OnDestroyed()
    {
        if (App.Current.Drawing.World.Light == light)
            App.Current.Drawing.World.Light = Light.Studio;
    }
}
