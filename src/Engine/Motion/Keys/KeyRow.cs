namespace Engine;

/// <summary>The keys of one property. Before the first key and after the last the value stands still.</summary>
sealed record KeyRow(string Target, string Property, KeyRow.Key[] Keys)
{
    /// <param name="Value">A colour, or a single number repeated four times.</param>
    public readonly record struct Key(float Time, Vector4 Value, Ease Ease);

    public float End => Keys[^1].Time;

    public Vector4 At(float time)
    {
        if (time < Keys[0].Time)
            return Keys[0].Value;
        for (int i = 1; i < Keys.Length; i++)
            if (time < Keys[i].Time)
            {
                var from = Keys[i - 1];
                var to = Keys[i];
                return Vector4.Lerp(from.Value, to.Value, to.Ease.At((time - from.Time) / (to.Time - from.Time)));
            }
        return Keys[^1].Value;
    }
}
