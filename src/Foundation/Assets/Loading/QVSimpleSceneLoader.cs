using Tarnwick;

namespace QV.AssetBundle;

/// <summary>Opens scenes that are named like their file in the asset tree.</summary>
public sealed class QVSimpleSceneLoader : SimpleSceneLoader
{
    protected override string NameOf(SceneLoadData data) => Path.GetFileNameWithoutExtension(data.CatalogItem.AssetPath);
}
