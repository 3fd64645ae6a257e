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
/// Replaces the shaders of the visuals below its object by the renderer's shaders with the same names. Visuals without a material get one
/// until the component is destroyed.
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
