namespace QV.PreviewTool;

/// <summary>The colours of a prepared lighting. It is used while its object is active.</summary>
public sealed class LightSet(Light light) : Component
{
    public Light Light => light;
}

/// <summary>Several lightings, one of which is active, each with a background picture.</summary>
public sealed class LightSetView : Component
{
    public IReadOnlyList<SceneObject> lightTrans { get; init; } = [];
    public required ImageLoader backImage { get; init; }

    /// <summary>The load paths of the pictures. A lighting without its own uses the first.</summary>
    public IReadOnlyList<string> backImages { get; init; } = [];

    public Light? Light => lightTrans.FirstOrDefault(static set => set.IsActive)?.Get<LightSet>()?.Light;

    public void SetLight(int id)
    {
        if (backImages.Count == 0 || id < 0 || id >= lightTrans.Count)
            return;
        foreach (var (i, set) in lightTrans.Index())
            set.IsActive = i == id;
        backImage.LoadImage(backImages[id < backImages.Count ? id : 0]).Forget();
    }

    public void SwitchBackImage(bool isOn) => backImage.Object.IsActive = isOn;

    public string[] GetLightNames() => [.. lightTrans.Select(static set => set.Name)];
}
