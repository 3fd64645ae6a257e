namespace QV;

public static class ReloadShader
{
    public static T AddIfNotGetComponent<T>(SceneObject obj)
        where T : Component, new() => obj.Get<T>() ?? obj.Add<T>();

    public static ReloadAndDestroyShaderComponent GetComponent(SceneObject obj) =>
        AddIfNotGetComponent<ReloadAndDestroyShaderComponent>(obj);

    public static void ReloadAll(SceneObject obj) => GetComponent(obj).ReloadAll();
}

/// <summary>
/// Replaces the shaders that the visuals below its object brought along by the renderer's own of the same name. Visuals
/// without a material get one for as long as the component lives.
/// </summary>
public sealed class ReloadAndDestroyShaderComponent : Component
{
    readonly List<Visual> materialList = [];

    protected override void OnStarted() => ReloadAll();

    public void ReloadAll()
    {
        foreach (var visual in Object.GetAllBelow<Visual>(includeInactive: true))
        {
            if (visual.Material == null)
                materialList.Add(visual);
            var material = visual.Material ??= new();
            if (material.Shader is { Text.Length: > 0 } brought)
                material.Shader = brought with { Text = "" };
        }
    }

    protected override void OnDestroyed()
    {
        materialList.ForEach(static visual => visual.Material = null);
        materialList.Clear();
    }
}
