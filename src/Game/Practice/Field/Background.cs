/*
 * Picks three litter pictures for a place, with leaves on the ground, at night and on the beach
 * and a sock elsewhere, and gives them a common glow and tilt.
 */
namespace Performances.Drills;

/// <summary>What lies about in each place.</summary>
static class Background
{
    const int Tilt = 25;

    public static ClearItemSetting[] ClearItemSettings(string place, SkeletonSkin pictures)
    {
        string[] litter = place is "ground" or "night" or "beach" ? ["can", "paper", "leaves"] : ["can", "paper", "sock"];
        return [.. litter.Select(name => new ClearItemSetting(pictures.Find("litter." + name), pictures.Find("litter.glow"), Tilt))];
    }
}
