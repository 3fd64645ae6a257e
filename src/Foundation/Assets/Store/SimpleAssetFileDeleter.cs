/*
 * Overrides the step for a single file, so that an IOException or UnauthorizedAccessException
 * becomes a warning in the log and the base class's loop goes on to the next file.
 */
namespace QV.AssetBundle;

/// <summary>Skips files that cannot be deleted.</summary>
public sealed class SimpleAssetFileDeleter : Tarnwick.SimpleAssetFileDeleter
{
    protected override void Delete(string storePath) => TryDelete(storePath);

    internal static void TryDelete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            App.Current.Log.Warn(fault.Message);
        }
    }
}
