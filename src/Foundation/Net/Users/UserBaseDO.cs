namespace QV.Proxy;

/// <summary>A row in the client's copy of the player's data. The object stays the same for the whole session, and its values are updated.</summary>
public abstract class UserBaseDO<TRow>
    where TRow : UserBaseVO, new()
{
    protected UserBaseDO(TRow row) => UpdateValue(row);

    /// <summary>The object's own row; the rows of answers are not kept.</summary>
    public TRow VO { get; } = new();

    /// <summary>Copies the values that the row contains: numbers from 0 on, and texts that are not null.</summary>
    public abstract void UpdateValue(TRow row);
}
