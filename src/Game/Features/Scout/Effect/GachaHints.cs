namespace Performances;

/// <summary>What the corridor foretells.</summary>
public enum Prediction
{
    Normal,
    Rarity3Or4,
    Rarity4,
}

/// <summary>The laser show; some begin plain and step up.</summary>
public enum LaserPerform
{
    Normal,
    NormalTo3,
    NormalTo4,
    Rarity3,
    Rarity3To4,
    Rarity4,
}

/// <summary>How much the staging gives away of a card. A hint never promises more than the card holds.</summary>
public readonly record struct GachaHints(Prediction Prediction, LaserPerform LaserPerform)
{
    const int PredictionRarity4Ratio = 10;
    const int PredictionRarity3Or4Ratio = 20;
    const int ConfirmRarity4Ratio = 10;
    const int ConfirmRarity3Or4Ratio = 50;

    /// <param name="roll">Gives a number from 0 to 99.</param>
    public static GachaHints Choose(int rarity, Func<int> roll) =>
        rarity switch
        {
            3 => new(
                roll() < PredictionRarity3Or4Ratio ? Prediction.Rarity3Or4 : Prediction.Normal,
                roll() < ConfirmRarity3Or4Ratio ? LaserPerform.Rarity3
                    : roll() > 49 ? LaserPerform.Normal
                    : LaserPerform.NormalTo3
            ),
            4 => new(
                roll() switch
                {
                    < PredictionRarity4Ratio => Prediction.Rarity4,
                    < PredictionRarity3Or4Ratio => Prediction.Rarity3Or4,
                    _ => Prediction.Normal,
                },
                roll() switch
                {
                    < ConfirmRarity4Ratio => LaserPerform.Rarity4,
                    < ConfirmRarity3Or4Ratio => roll() > 79 ? LaserPerform.Rarity3 : LaserPerform.Rarity3To4,
                    _ => roll() > 49 ? LaserPerform.Normal : LaserPerform.NormalTo4,
                }
            ),
            _ => default,
        };
}
