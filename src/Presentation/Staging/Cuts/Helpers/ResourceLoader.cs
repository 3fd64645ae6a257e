namespace QV.CutScene;

/// <summary>Built-in resources for cut scenes, which need no loading.</summary>
public static class ResourceLoader
{
    public static T? Load<T>(string path)
        where T : class => UResources.Load<T>(path);

    public static void AsyncLoad<T>(string path, Action<T?>? onLoadFinish)
        where T : class => onLoadFinish?.Invoke(Load<T>(path));
}

public static class EnumUtils
{
    /// <summary>Ignores case; throws for an unknown name.</summary>
    public static T ParseEnum<T>(string value)
        where T : struct, Enum => Enum.Parse<T>(value, ignoreCase: true);
}
