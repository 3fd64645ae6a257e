namespace Tarnwick;

/// <summary>Logs assets that cannot be loaded, each once. A missing asset is never an exception.</summary>
static class MissingAssets
{
    /// <summary>Returns null, which the caller gets in place of the asset.</summary>
    public static T? Report<T>(string loadPath)
        where T : class
    {
        App.Current.Log.WarnOnce($"No {typeof(T).Name} '{loadPath}'");
        return null;
    }
}
