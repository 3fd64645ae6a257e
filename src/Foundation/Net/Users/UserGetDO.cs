namespace QV.Proxy;

/// <summary>The client's copy of the player's data, by table and row id.</summary>
public sealed partial class UserGetDO
{
    public UserGetDO(UserGetVO vo) => UpdateGetData(vo);

    /// <summary>The player's own record, once there is one.</summary>
    public UUserDO? UserData
    {
        get
        {
            UUserDO? last = null;
            foreach (var row in u_user.Values)
                last = row;
            return last;
        }
    }

    static void MemberUpdate<TRow, TObject>(Dictionary<int, TObject> table, TRow[]? rows, Func<TRow, TObject> make)
        where TRow : UserBaseVO, new()
        where TObject : UserBaseDO<TRow>
    {
        foreach (var row in rows ?? [])
            if (row == null)
                continue;
            else if (table.TryGetValue(row.id, out var known))
                known.UpdateValue(row);
            else
                table.Add(row.id, make(row));
    }
}
