using static QV.Match.MatchConst;

namespace QV.Match.Cheer;

/// <summary>The user team's tension gauge. Its level scales that team's strength in every contest.</summary>
public sealed class TensionData(int max)
{
    /// <summary>The least valuation of a cheer that gains so many levels.</summary>
    static readonly (float Valuation, int Levels)[] Gains = [(0.7f, 3), (0.3f, 2), (0.01f, 1), (0, 0)];
    readonly int maxTensionPoint = Math.Max(max, 1);

    public int TensionPoint { get; set; } = (int)(max * MatchConst.CHEER_POINT_INITIAL_MAGNIFICATION);
    public TensionLevel TensionLevel => PointToLevel(TensionPoint);
    public bool TensionLevelLimitBreak => (float)TensionPoint / maxTensionPoint > BoundOf(TensionLevel.Max);

    static float BoundOf(TensionLevel level) => MatchConst.CHEER_LEVEL_MAX_PERCENT[(int)level];

    int TopOf(TensionLevel level) => (int)(BoundOf(level) * maxTensionPoint);

    public TensionLevel PointToLevel(int point)
    {
        var level = TensionLevel.Bad;
        while (level < TensionLevel.Max && BoundOf(level) < (float)point / maxTensionPoint)
            level++;
        return level;
    }

    /// <summary>Play never lifts the gauge above its maximum; only a cheer does.</summary>
    public void UpdateCheerPoint(int fluctuation) =>
        TensionPoint = Math.Clamp(TensionPoint + fluctuation, 0, TensionLevelLimitBreak ? TopOf(TensionLevel.Max) : maxTensionPoint);

    /// <param name="valuation">How well the cheer went, from 0 to 1.</param>
    public (bool IsPerfect, int Levels) UpdateCheerGaugeFromPlayValuation(float valuation)
    {
        if (valuation <= 0)
            return (false, 0);
        bool isPerfect = valuation >= 1;
        int levels = isPerfect ? 0 : Gains.First(gain => valuation >= gain.Valuation).Levels;
        TensionPoint = TopOf(isPerfect || TensionLevel + levels > TensionLevel.Max ? TensionLevel.Max : TensionLevel + levels);
        return (isPerfect, levels);
    }
}
