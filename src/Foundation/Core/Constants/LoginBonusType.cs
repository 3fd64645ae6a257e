namespace QV.Home.LoginBonus;

public enum LoginBonusType
{
    Normal = 1,

    /// <summary>For the total number of days. It has no screen of its own; the normal bonus shows it.</summary>
    TotalDay,
    Beginner,
    Birthday,
    Event,
    Premium = 7,
}
