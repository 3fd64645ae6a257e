/*
 * Draws up to three difficulty marks, and works out the number of them from the opponent's type
 * for this class and for the name plate.
 */
using static QV.QVConstants.EventDoubles;

namespace QV.EventDoublesBattleSelect;

/// <summary>One mark for each step of an opponent's difficulty. Natural size 144 x 48.</summary>
public sealed class BossLevelMarks : SceneView
{
    readonly Image[] marks =
    [
        .. Enumerable.Range(1, 3).Select(static level => Image($"Level{level}", AssetDataLoad.GetEventDoublesBossLevelImagePath())),
    ];

    /// <summary>
    /// Types that lie the value of Star apart share a level, and Star itself gives 0, which means
    /// no difficulty.
    /// </summary>
    public static int LevelOf(ENpcType npcType) => (int)npcType % (int)ENpcType.Star;

    protected override SceneObject Build() =>
        Sized("BossLevel", new(144, 48), [.. marks.Select(static (mark, i) => mark.At(Right, i * 48, 0, 48, 48))]);

    public void Show(ENpcType npcType)
    {
        // Level 2 shows the marks at index 0 and 1. They fill up from the right edge.
        foreach (var (i, mark) in marks.Index())
            mark.Object.IsActive = i < LevelOf(npcType);
    }
}
