using QV.Match.Loader;

namespace QV.CutScene;

/// <summary>Spawns what cut scenes share.</summary>
/// <param name="generateParentTrans">Everything is spawned below it.</param>
abstract class BaseCutSceneGenerator(SceneObject generateParentTrans, IModelResourceLoader loader)
{
    protected SceneObject GenerateParentTrans => generateParentTrans;
    protected IModelResourceLoader Loader => loader;
}
