namespace Art.People;

/// <summary>The sleeve of an arm.</summary>
/// <param name="Loose">How much wider than the arm a long sleeve is; 0 for a short sleeve.</param>
/// <param name="Cuff">The colour of the cuff; null for none.</param>
sealed record Sleeve(Tone Cloth, float Loose, Tone? Cuff)
{
    public Tone? Stripe { get; init; }

    /// <summary>The colour of the captain's band; null for none.</summary>
    public Tone? Band { get; init; }
}
