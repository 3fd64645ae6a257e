/*
 * Builds the paths of pictures that belong to single screens such as the scout, shop, home,
 * galleries, pass chat, loading and tutorial. The methods only join fixed folders with an id or a
 * name and touch no state. Optional names go through InFolder, which turns a missing name into an
 * empty path; the friend icon likewise gives an empty path outside 0 to 3. Other names are
 * inserted unchecked, so the caller must supply them complete and without the ending.
 */
namespace QV;

/// <summary>Paths of pictures that belong to one screen.</summary>
public static partial class AssetDataLoad
{
    // ---- scout, shop, exchange, home and galleries

    public static string GetGachaBgImagePath(int gachaId) => $"Image/Scout/gacha_bg_{gachaId}_png";

    public static string GetGachaLogoImagePath(int gachaId) => $"Image/Scout/gacha_logo_{gachaId}_png";

    public static string GetGachaBannerImagePath(int gachaId) => $"Image/Scout/gacha_banner_{gachaId}_png";

    /// <summary>
    /// Six digits, unlike the other scout pictures, whose ids are not padded: type 12 gives 000012.
    /// </summary>
    public static string GetGachaBaseBgImagePath(int bgType) => $"Image/Scout/common_base_item_{bgType:D6}_png";

    public static string GetGachaPerformerPath() => "Templates/Scout/GachaPerformer_template";

    public static string GetShopTierImagePath(string? imagePath) => InFolder("Image/Shop/tier", imagePath);

    public static string GetShopPackImagePath(string? imagePath) => InFolder("Image/Shop/pack", imagePath);

    /// <summary>
    /// The guard for optional names, also used for item icons given by file name. Without it a
    /// missing name would give a path such as Image/Shop/tier/_png, which callers could not tell
    /// from a real one. The ending is added here, so a name that already has it would get it twice.
    /// </summary>
    static string InFolder(string folder, string? name) => string.IsNullOrEmpty(name) ? "" : $"{folder}/{name}_png";

    public static string GetExchangeBannerImagePath(string bannerPath) => $"Image/Exchange/{bannerPath}_png";

    public static string GetHomeBannerImagePath(string bannerName) => $"Image/Banner/{bannerName}_png";

    public static string GetHomeShopLimitedLabelImagePath() => "Image/Home/label_shop_limited_png";

    public static string GetBeginnerMissionBackgroundImagePath(int number) => $"Image/Home/BeginnerMission/bg_task_{number:D4}_png";

    public static string GetLoginBonusBackgroundImagePath(int loginBonusId) => $"Image/LoginBonus/loginbonus_bg_{loginBonusId}_png";

    public static string GetLoginBonusLogoImagePath(int loginBonusId) => $"Image/LoginBonus/loginbonus_logo_{loginBonusId}_png";

    /// <summary>
    /// The index is text and is not padded, while the movie thumbnails take a number and pad it to
    /// three digits. Any leading zeros must come from the caller.
    /// </summary>
    public static string GetGalleryAlbumPhotoThumbnailImagePath(string index) => $"Image/Gallery/PhotoThumbnail/photo_{index}_png";

    public static string GetGalleryMovieThumbnailImagePath(int index) => $"Image/Gallery/MovieThumbnail/movie_{index:D3}_png";

    /// <summary>
    /// Points into the folder of the sound settings, not into the gallery's, so both names refer to
    /// one set of pictures.
    /// </summary>
    public static string GetGallerySoundThumbnailImagePath(string iconPath) => $"Image/Option/soundSetting/{iconPath}_png";

    /// <summary>The icon for the relation to another player: none, followed, follower or mutual.</summary>
    public static string GetFriendIconPath(int iconType) =>
        iconType is >= 0 and <= 3
            ? $"Image/Common/icon/friend/icon_friend_{new[] { "other", "follow", "follower", "mutual" }[iconType]}_png"
            : "";

    public static string GetPassChatBgsideImagePath() => "Image/Passchat/passchat_bgside_png";

    public static string GetPassChatUpbaseverticalImagePath() => "Image/Passchat/passchat_upbasevertical_png";

    public static string GetPassChatLoginbgsideImagePath() => "Image/Passchat/passchat_loginbgside_png";

    // ---- title, loading screens and tutorial

    /// <summary>One character of each school, on a transparent background.</summary>
    public static string GetTitlePeopleImagePath() => "Image/Title/title_people_png";

    /// <summary>
    /// The format 00 pads to two digits, so 5 gives tips_05 and 12 stays as it is.
    /// </summary>
    public static string GetTipsSpritePath(int index) => $"Image/Loading/Tips/tips_{index:00}_png";

    public static string GetComicPath(string fileName) => $"Image/Loading/Comic/{fileName}_png";

    public static string GetTutorialSelectPath(int index) => $"Image/Tutorial/tutorial_select_{index:00}_png";

    /// <summary>
    /// Gives a folder only, without file name or ending, unlike the paths beside it.
    /// </summary>
    public static string GetTutorialMainImagePath() => "Image/Tutorial";
}
