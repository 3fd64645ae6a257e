namespace QV.CutScene;

/// <summary>Loads cut motions into the timeline of a player, and keeps their instances for later plays.</summary>
public sealed class CutMotionLoader(CutSceneGeneratorManager generator, Director director)
{
    readonly List<CutMotionController> uncached = [];

    /// <summary>Whether instances are taken from <see cref="Cache"/>. If not, each play makes its own.</summary>
    public bool IsCaching { get; set; } = true;
    public CutMotionCache Cache { get; set; } = new();

    internal static TechniqueCutMaster? RowOf(CutMotionInfo? motion) =>
        DatabaseManager.Instance.TechniqueCutMasterTable.FindById(motion?.TechniqueCutId ?? 0);

    /// <summary>The name under which a cut motion is loaded and cached; empty when the catalogue lacks it.</summary>
    public (string Name, CutMotionType Type) AssetOf(CutMotionInfo motion) =>
        motion.AssetFileName != ""
            ? (motion.AssetFileName, motion.CutMotionType)
            : (motion.GetMotionAssetName(RowOf(motion)?.IsLeagueDistribute == 1, generator.LeagueType), CutMotionType.Motion);

    /// <summary>
    /// Loads the cut motion unless it has an instance. The controller is null, and the log tells why, when the file is missing or damaged.
    /// </summary>
    public async Task<(string AssetName, CutMotionController? Controller)> Load(
        CutMotionInfo cutMotionInfo,
        bool addRefCountFlag,
        CancellationToken token
    )
    {
        var (name, type) = AssetOf(cutMotionInfo);
        string reason = "it is not in the catalogue";
        try
        {
            if (name != "" && await LoadTemplate(name, type, addRefCountFlag, token) is { } controller)
                return (name, controller);
        }
        catch (Exception fault) when (fault is not OperationCanceledException)
        {
            reason = fault.Message;
        }
        App.Current.Log.WarnOnce($"The cut '{(name == "" ? cutMotionInfo.TechniqueCutId : name)}' is left out: {reason}");
        return ("", null);
    }

    async Task<CutMotionController?> LoadTemplate(string name, CutMotionType type, bool addRefCountFlag, CancellationToken token)
    {
        if (Cached() is { } known)
            return known;
        var loader = generator.ResourceLoader;
        var template = await (
            type switch
            {
                CutMotionType.Adv => loader.LoadAdvCut(name),
                CutMotionType.TechniqueSpecial => loader.LoadTechniqueSpecialMotion(name),
                _ => loader.LoadCutMotion(name),
            }
        );
        token.ThrowIfCancellationRequested();
        // Another load of the same name may have ended first.
        if (Cached() is not null and var meanwhile)
            return meanwhile;
        if (template?.Make().Add(new CutMotionController()) is not { } controller)
            return null;
        controller.Initialize(isSetActive: true);
        director.Object.AddChild(controller);
        if (IsCaching)
            Cache.AddCutMotionController(name, controller);
        else
            uncached.Add(controller);
        return controller;

        CutMotionController? Cached()
        {
            if (!IsCaching || Cache.GetCutMotionController(name) is not { } cached)
                return null;
            if (addRefCountFlag)
                Cache.AddCutMotionController(name, cached);
            cached.Initialize(isSetActive: false);
            return cached;
        }
    }

    /// <summary>Destroys the instances of earlier plays that are not cached.</summary>
    public void ReleaseUncached(IEnumerable<CutMotionController> keep)
    {
        foreach (var controller in uncached.Except(keep))
            controller.Object.Destroy();
        uncached.RemoveAll(static controller => controller.IsDestroyed);
    }
}
