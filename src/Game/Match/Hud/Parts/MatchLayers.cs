namespace QV.Match;

/// <summary>The orders of the canvases over a match. Each display has its own, so that one in motion repaints no other.</summary>
public static class MatchLayers
{
    public const int Disadvantage = 20;
    public const int Tension = 22;
    public const int Header = 30;
    public const int Points = 31;
    public const int Words = 32;
    public const int Shoot = 34;
    public const int Timer = 36;
    public const int Goal = 40;
    public const int Versus = 44;
    public const int CheerSelect = 46;
    public const int CheerHeader = 90;
    public const int CheerResult = 92;
    public const int SkillList = 93;
    public const int CutIn = 94;
    public const int Judge = 96;
    public const int TouchCatcher = 98;
}
