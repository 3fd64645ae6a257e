namespace QV.PlayerCardDetails;

/// <summary>Decides what the details show.</summary>
public abstract class PlayerCardDetailsModelBase
{
    /// <summary>Null when the tables, or the player, do not have the card.</summary>
    public abstract CardFigures? Figures { get; }
}
