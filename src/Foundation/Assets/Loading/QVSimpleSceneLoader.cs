using Tarnwick;

namespace QV.AssetBundle;

/// <summary>Opens scenes by the name of their file in the asset tree.</summary>
public sealed class QVSimpleSceneLoader : SimpleSceneLoader
{
    protected override string NameOf(SceneLoadData data) => Path.GetFileNameWithoutExtension(data.CatalogItem.AssetPath);
}
