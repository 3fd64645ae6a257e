namespace QV.Utility;

/// <summary>
/// Copies the player's own record, items and cards from the client's data, and writes them back after a developer has changed them. The
/// server is not told.
/// </summary>
public sealed class UserDataReplacer : Component, IFrame
{
    /// <summary>Runs once in the next frame, like <see cref="Get"/>. Before the login there are no data, so it waits.</summary>
    public bool Set { get; set; }
    public bool Get { get; set; }
    public UUserVO[] User { get; private set; } = [];
    public UItemVO[] Items { get; private set; } = [];
    public UCardVO[] Cards { get; private set; } = [];

    public void Frame()
    {
        if (ProxyBase.Data is not { } data)
            return;
        if (Get)
        {
            User = Copy(data.User.Values.Select(static row => row.VO));
            Items = Copy(data.Item.Values.Select(static row => row.VO));
            Cards = Copy(data.Card.Values.Select(static row => row.VO));
        }
        Get = false;
        if (!Set)
            return;
        Set = false;
        var changed = new UserGetVO
        {
            u_user = User,
            u_item = Items,
            u_card = Cards,
        };
        data.UpdateGetData(changed);
        ProxyBase.InvokeUpdateUser(changed);
    }

    /// <summary>Makes a copy, because the client's own rows must not change before they are written back.</summary>
    static T[] Copy<T>(IEnumerable<T> rows) => WireJson.Read<T[]>(WireJson.Write(rows.ToArray()));
}
