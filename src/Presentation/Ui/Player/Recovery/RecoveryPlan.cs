namespace QV.UI;

/// <summary>The effect of a recovery item on a stamina: the points that each item restores, and the largest useful number.</summary>
public sealed record RecoveryPlan(int Point, int Max, int Charge, int Most)
{
    /// <param name="owned">The number that the player has.</param>
    public static RecoveryPlan For(ItemMaster item, int owned, int point, int max)
    {
        bool isMp = item.Type == (int)ItemKind.MpRecovery;
        int charge = ItemRules.Recovery(item, max);
        int missing = max - point;
        int need =
            charge <= 0 ? 0
            : isMp ? missing / charge
            : (missing + charge - 1) / charge;
        if (isMp && point < max)
            need = Math.Max(need, 1);
        return new(point, max, charge, Math.Max(Math.Min(need, owned), 0));
    }

    /// <summary>The stamina after this number of items. It may exceed the maximum up to which it recovers by itself.</summary>
    public int After(int used) => Point + used * Charge;
}
