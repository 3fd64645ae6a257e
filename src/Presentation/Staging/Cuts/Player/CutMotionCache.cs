namespace QV.CutScene;

/// <summary>The instances of cut motions that a match shares between its cut scenes, by asset name, with reference counts.</summary>
public class CutMotionCache
{
    readonly Dictionary<string, CutMotionController> controllers = [];
    readonly Dictionary<string, int> references = [];

    public bool IsCutMotionController(string assetFileName) => GetCutMotionController(assetFileName) != null;

    public CutMotionController? GetCutMotionController(string assetFileName) => controllers.GetValueOrDefault(assetFileName).Alive();

    /// <summary>Counts a reference. A controller that is cached under the name already stays.</summary>
    public void AddCutMotionController(string assetFileName, CutMotionController controller)
    {
        if (!IsCutMotionController(assetFileName))
            controllers[assetFileName] = controller;
        AddCacheCutMotionTemplateRefCount(assetFileName);
    }

    public void AddCacheCutMotionTemplateRefCount(string assetFileName) =>
        references[assetFileName] = references.GetValueOrDefault(assetFileName) + 1;

    public bool IsCacheCutMotionTemplateRefCount(string assetFileName) => references.ContainsKey(assetFileName);

    /// <summary>The count stops at 0. Below that, the next reference would not keep the cut motion loaded.</summary>
    public void DecCacheCutMotionTemplateRefCount(string assetFileName)
    {
        if (IsCacheCutMotionTemplateRefCount(assetFileName))
            references[assetFileName] = Math.Max(references[assetFileName] - 1, 0);
    }

    public void DecCacheCutMotionTemplateRefCount(IEnumerable<CutMotionInfo> motions)
    {
        foreach (var motion in motions)
            DecCacheCutMotionTemplateRefCount(motion.AssetFileName);
    }

    /// <summary>Destroys every cut motion without a reference.</summary>
    public void DeleteCacheData()
    {
        foreach (var (name, _) in references.Where(static counted => counted.Value < 1).ToArray())
            DeleteCache(name);
    }

    public void DeleteCache(string assetFileName)
    {
        if (controllers.Remove(assetFileName, out var controller))
            controller.Object.Destroy();
        references.Remove(assetFileName);
    }

    public virtual void ReleaseInstance()
    {
        foreach (string name in controllers.Keys.ToArray())
            DeleteCache(name);
    }
}
