namespace QV.Proxy;

/// <summary>
/// A row of the player's data as the client keeps it. It stays the same object for the whole session: whoever holds it
/// sees newer values.
/// </summary>
public abstract class UserBaseDO<TRow>
    where TRow : UserBaseVO, new()
{
    protected UserBaseDO(TRow row) => UpdateValue(row);

    /// <summary>A copy of its own; the rows of answers are never kept.</summary>
    public TRow VO { get; } = new();

    /// <summary>Takes over what the row carries: numbers from 0 on, and texts that are there, also empty ones.</summary>
    public abstract void UpdateValue(TRow row);
}
