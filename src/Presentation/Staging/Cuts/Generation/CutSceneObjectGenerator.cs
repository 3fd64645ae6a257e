using QV.Match.Loader;

namespace QV.CutScene;

/// <summary>Spawns the objects that all cut motions share.</summary>
sealed class CutSceneObjectGenerator(SceneObject parent, IModelResourceLoader loader) : BaseCutSceneGenerator(parent, loader)
{
    readonly Dictionary<string, SceneObject> matchObjects = [];

    /// <summary>The objects by the name of the offset that takes them.</summary>
    public IReadOnlyDictionary<string, SceneObject> MatchObjects => matchObjects;

    public async Task CreateAllMatchObjectInstances(int ballId, Action? onInstantiateComplete, CancellationToken token)
    {
        string path = AssetDataLoad.GetBallTemplatesPath(ballId);
        var template = await Loader.LoadBallModelAsync(path) ?? throw new FileNotFoundException($"There is no ball '{path}'");
        token.ThrowIfCancellationRequested();
        // A story prepares its next cut during the current one, so do not replace a ball of the same kind.
        const string key = QVConstants.Match.InGame.BALL_BINDING_KEY;
        if (matchObjects.GetValueOrDefault(key).Alive() is var old && old?.Name != template.Name)
        {
            old?.Destroy();
            (matchObjects[key] = template.Make(GenerateParentTrans)).Name = template.Name;
        }
        onInstantiateComplete?.Invoke();
    }
}
