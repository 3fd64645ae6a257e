using System.Collections;
using System.Reflection;
using QV.LocalServer;
using QV.Proxy;

namespace Client.Tests;

/// <summary>Compares the client's copy of the player's data with the server's rows.</summary>
static class PlayerData
{
    const BindingFlags Hidden = BindingFlags.Instance | BindingFlags.NonPublic;

    /// <summary>
    /// The times that a login changes. No screen shows them, so the client keeps the old ones when the answer to a login cannot be read.
    /// </summary>
    static readonly string[] LoginTimes = [nameof(UUserVO.last_login_at), nameof(UUserVO.updated_at)];

    public static IEnumerable<string> Differences(Visit visit, UserGetDO client)
    {
        foreach (var table in UserTable.All)
        {
            var known = RowsOf(client, table).ToDictionary(static row => row.id);
            foreach (var row in RowsOf(visit, table).Where(row => known.ContainsKey(row.id)))
            {
                object copy = known[row.id];
                foreach (var field in table.Row.GetFields().Where(field => row is not UUserVO || !LoginTimes.Contains(field.Name)))
                    if (field.GetValue(row) is { } right && !right.Equals(field.GetValue(copy)) && right is string or >= 0)
                        yield return $"{table.Name} {row.id} {field.Name}: {field.GetValue(copy)} here, {right} there";
            }
        }
    }

    static IEnumerable<UserBaseVO> RowsOf(Visit visit, UserTable table)
    {
        var server = new UserGetVO();
        visit.Show(table.Name, server);
        return ((Array)typeof(UserGetVO).GetField(table.Name)!.GetValue(server)!).Cast<UserBaseVO>();
    }

    static IEnumerable<UserBaseVO> RowsOf(UserGetDO client, UserTable table) =>
        from object held in ((IDictionary)typeof(UserGetDO).GetField(table.Name, Hidden)!.GetValue(client)!).Values
        select (UserBaseVO)held.GetType().GetProperty("VO")!.GetValue(held)!;

    /// <summary>The name of each row that the client knows, and when the server last changed it.</summary>
    public static IEnumerable<(string Name, string Updated)> Stamps(UserGetDO client) => Stamps(table => RowsOf(client, table));

    /// <summary>The same for the server's own rows.</summary>
    public static IEnumerable<(string Name, string Updated)> Stamps(Visit visit) => Stamps(table => RowsOf(visit, table));

    static IEnumerable<(string Name, string Updated)> Stamps(Func<UserTable, IEnumerable<UserBaseVO>> rowsOf) =>
        from table in UserTable.All
        let updated = table.Row.GetField("updated_at")
        where updated != null
        from row in rowsOf(table)
        select ($"{table.Name} {row.id}", updated.GetValue(row) as string ?? "");
}
