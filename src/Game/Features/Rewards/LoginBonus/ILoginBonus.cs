namespace QV.Home.LoginBonus;

/// <summary>The screen of one kind of login bonus.</summary>
public interface ILoginBonus
{
    SceneObject Object { get; }

    /// <summary>Prepares the screen behind the white cover.</summary>
    Task SetShowData(LoginBonusMaster bonus, int currentDay);

    /// <summary>Plays the screen, and ends when the player has tapped through it.</summary>
    Task StartShow(int currentDay);
}
