namespace QV.Match;

/// <summary>The orders of the canvases over a match. Each display has its own, so that one in motion repaints no other.</summary>
public static class MatchLayers
{
    public const int Disadvantage = 20,
        Tension = 22,
        Header = 30,
        Points = 31,
        Words = 32,
        Shoot = 34,
        Timer = 36,
        Goal = 40,
        Versus = 44,
        CheerSelect = 46,
        CheerHeader = 90,
        CheerResult = 92,
        SkillList = 93,
        CutIn = 94,
        Judge = 96,
        TouchCatcher = 98;
}
