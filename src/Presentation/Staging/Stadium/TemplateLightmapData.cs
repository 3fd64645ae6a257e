namespace QV;

/// <summary>The light of a stadium for the characters in it. The stadium's own shadows are part of its colours, so there are no light maps.</summary>
public sealed class TemplateLightmapData(Light light) : Component
{
    /// <summary>Makes it the light of every camera that has no other.</summary>
    public void Init() => App.Current.Drawing.World.Light = light;

    protected override void OnEnabled() => Init();

    protected override void OnDestroyed()
    {
        if (App.Current.Drawing.World.Light == light)
            App.Current.Drawing.World.Light = Light.Studio;
    }
}
