using QV.CutScene;
using static QV.CutScene.CutScenePlayer;
using static QV.Match.MatchConst;

namespace QV.Match.CutScene;

/// <summary>A match's cut motions, and the cut scenes that its states have prepared. Give it to the player as its cut cache.</summary>
public sealed class CashCutSceneData : CutMotionCache
{
    readonly Dictionary<MatchState, Dictionary<int, List<ICutSceneDataSource>>> cutSceneDataList = [];

    /// <param name="type">A group that the state chooses, such as the highlights before or after the cheer.</param>
    public void AddCutSceneDataList(MatchState state, ICutSceneDataSource dataSource, int type)
    {
        cutSceneDataList.TryAdd(state, []);
        cutSceneDataList[state].TryAdd(type, []);
        cutSceneDataList[state][type].Add(dataSource);
    }

    public Dictionary<int, List<ICutSceneDataSource>>? GetCutSceneDataList(MatchState state) => cutSceneDataList.GetValueOrDefault(state);

    public List<ICutSceneDataSource>? GetCutSceneDataList(MatchState state, int type) =>
        GetCutSceneDataList(state)?.GetValueOrDefault(type);

    /// <summary>Gives back the references that loading these cut scenes has counted.</summary>
    public void Release(IEnumerable<ICutSceneDataSource?> sources) =>
        DecCacheCutMotionTemplateRefCount(sources.SelectMany(static source => source?.GetCutSceneInfo()?.CutMotionList ?? []));

    /// <summary>Destroys the cut motions without a reference, except those of the cut scene that is playing.</summary>
    public void DeleteCacheData(ICutSceneDataSource keep)
    {
        foreach (var motion in keep.GetCutSceneInfo()?.CutMotionList ?? [])
            AddCacheCutMotionTemplateRefCount(motion.AssetFileName);
        DeleteCacheData();
        Release([keep]);
    }

    public override void ReleaseInstance()
    {
        base.ReleaseInstance();
        cutSceneDataList.Clear();
    }
}
