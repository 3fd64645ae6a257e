using QV.AssetBundle;
using Tarnwick;

namespace QV.PassChat;

/// <summary>Names and faces for the cells below it. The faces are loaded in one batch, so that a new cell shows its face at once.</summary>
public sealed class PassChatCharaInfoModel : SceneAssetManager
{
    readonly Dictionary<int, Sprite?> faces = [];

    public Task LoadAllCharaInfo()
    {
        Initialize(AssetManager.Instance.AssetBundleManager!);
        foreach (var character in DatabaseManager.Instance.CharacterMasterTable.Rows)
            if (AssetDataLoad.GetCommonPcIconPath(character.Id) is var path && ExistsInCatalog(path))
                Load<Sprite>(path, face => faces[character.Id] = face);
        return Wait();
    }

    public static string? GetCharaName(int charaId) => DatabaseManager.Instance.CharacterMasterTable.FindById(charaId)?.FullName;

    /// <summary>Shows a character's face in an image of the window; nothing for an id without one.</summary>
    public static void ShowFace(Image image, int charaId)
    {
        image.IsEmptyHidden = true;
        image.Sprite = image.Object.GetAbove<PassChatCharaInfoModel>()?.faces.GetValueOrDefault(charaId);
    }
}
