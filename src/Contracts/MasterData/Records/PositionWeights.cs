namespace QV.MasterData;

/// <summary>A row with a weight for each position of a player's card.</summary>
public interface IPositionWeights
{
    int Pivo { get; }
    int Ala { get; }
    int Fixo { get; }
    int Goleiro { get; }
}

public static class PositionWeights
{
    /// <param name="type">1 Ala, 2 Pivo, 3 Fixo, 4 Goleiro, as in matches.</param>
    public static int GetWeightValue(this IPositionWeights row, int type) =>
        type switch
        {
            1 => row.Ala,
            2 => row.Pivo,
            3 => row.Fixo,
            4 => row.Goleiro,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };
}

public sealed partial class DribbleBlockCharaLotteryMaster : IPositionWeights;

public sealed partial class PassBlockCharaLotteryMaster : IPositionWeights;

public sealed partial class PassTargetLotteryMaster : IPositionWeights;
