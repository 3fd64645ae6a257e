namespace Performances;

/// <summary>Where the files of small figures are, and whether they are downloaded or built into the program.</summary>
public sealed class SkeletonDataFactorySettings(SkeletonDataFactorySettings.SettingType settingType, bool isUseAssetBundle)
{
    public enum SettingType
    {
        MotionDebug,
    }

    public const string SKELETON_ITEM_SPRITE_DIR = AssetDataLoad.SKELETON_TEXTURE_ITEM_DIR;
    public const string SKELETON_COMMON_MATERIAL_DIR = AssetDataLoad.SKELETON_COMMON_MATERIAL_DIR;
    public const string SKELETON_EXPORT_TEXT_ASSET_DIR = AssetDataLoad.SKELETON_EXPORT_TEXT_ASSET_DIR + "/";

    readonly bool isKnown = settingType == SettingType.MotionDebug;

    public bool IsUseAssetBundle => isUseAssetBundle;

    /// <summary>All items, on one page of pictures.</summary>
    public string CommonItemTexturePath => isKnown ? AssetDataLoad.GetSkeletonItemImagePath() : "";

    /// <summary>The common skeleton with its motions.</summary>
    public string CommonMaterialPath => isKnown ? AssetDataLoad.GetSkeletonMaterialPath(isUseAssetBundle) : "";
    public string SkeletonExportTextAssetDir => isKnown ? SKELETON_EXPORT_TEXT_ASSET_DIR : "";

    /// <summary>The folder of single items.</summary>
    public string SkeletonItemSpriteDir => isKnown ? SKELETON_ITEM_SPRITE_DIR : "";

    /// <summary>The file with a character's proportions.</summary>
    public string GetSkeletonJsonTextAssetById(int schoolId, int charaId, int costumeId) =>
        AssetDataLoad.GetSkeletonSkeletonJsonTextAssetById(schoolId, charaId, costumeId, isUseAssetBundle);

    /// <summary>The pages of pictures, in the order in which a figure searches them for its parts.</summary>
    public string[] GetPages(int schoolId, int charaId, int costumeId) =>
        [
            CommonItemTexturePath,
            AssetDataLoad.GetSkeletonFaceTexture(schoolId, charaId, costumeId),
            AssetDataLoad.GetSkeletonLfTexture(schoolId, charaId, costumeId),
            AssetDataLoad.GetSkeletonRfTexture(schoolId, charaId, costumeId),
        ];
}
