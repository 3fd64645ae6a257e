namespace QV.PreviewTool;

/// <summary>The colours of a prepared lighting. It counts while its object is on.</summary>
public sealed class LightSet(Light light) : Component
{
    public Light Light => light;
}

/// <summary>Prepared lightings, of which one is on, and the picture behind the model that belongs to it.</summary>
public sealed class LightSetView : Component
{
    public IReadOnlyList<SceneObject> lightTrans { get; init; } = [];
    public required ImageLoader backImage { get; init; }

    /// <summary>Load paths. A lighting without one of its own has the first.</summary>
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
