/*
 * Gives the resource paths of templates for the title screen and the tutorial, and chooses an icon
 * template for a reward from its type number.
 */
namespace QV;

public static partial class QVConstants
{
    /// <summary>The templates of the common icon views.</summary>
    public static class Templates
    {
        public static class Title
        {
            public const string TITLE_DATA_VIEW = "Templates/Title/TitleDataView";
        }

        public static class Tutorial
        {
            public const string PICTURE_STORY_TEMPLATE = "Templates/Tutorial/PictureStory";
        }

        /// <summary>
        /// The cast accepts numbers without a named type, and these also end in the empty path, so
        /// check for it before loading. The three costume types share one template.
        /// </summary>
        public static class ResIcon
        {
            /// <summary>Empty for kinds of rewards without an icon of their own.</summary>
            public static string GetRewardTypeTemplatePath(int rewardType) =>
                (RewardType)rewardType switch
                {
                    RewardType.Item => "Templates/Item/ItemIcon",
                    RewardType.Card => "Templates/Card/CardImageSmall",
                    RewardType.Costume3d or RewardType.CostumeSd or RewardType.CostumeAnim2d => "Templates/Character/CostumeIcon",
                    _ => "",
                };
        }
    }
}
