namespace QV.Utility;

/// <summary>
/// Takes the player's own record, items and cards out of the client's copy, and puts them back after a developer has changed
/// them. The server hears nothing of it.
/// </summary>
public sealed class UserDataReplacer : Component, IFrame
{
    /// <summary>Each acts once, in the next frame. Before the login there is nothing to take, and they wait.</summary>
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

    /// <summary>The client's own rows must change only when they are put back.</summary>
    static T[] Copy<T>(IEnumerable<T> rows) => WireJson.Read<T[]>(WireJson.Write(rows.ToArray()));
}
