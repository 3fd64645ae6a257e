using System.Collections;
using System.Reflection;
using QV.LocalServer;
using QV.Proxy;

namespace Client.Tests;

/// <summary>Compares the client's copy of the player's data with the server's rows.</summary>
static class PlayerData
{
    const BindingFlags Hidden = BindingFlags.Instance | BindingFlags.NonPublic;

    public static IEnumerable<string> Differences(Visit visit, UserGetDO client)
    {
        var server = new UserGetVO();
        foreach (var table in UserTable.All)
        {
            visit.Show(table.Name, server);
            var known = (IDictionary)typeof(UserGetDO).GetField(table.Name, Hidden)!.GetValue(client)!;
            var rows = ((Array)typeof(UserGetVO).GetField(table.Name)!.GetValue(server)!).Cast<UserBaseVO>();
            foreach (var row in rows.Where(row => known.Contains(row.id)))
            {
                object held = known[row.id]!;
                object copy = held.GetType().GetProperty("VO")!.GetValue(held)!;
                foreach (var field in table.Row.GetFields())
                    if (field.GetValue(row) is { } right && !right.Equals(field.GetValue(copy)) && right is string or >= 0)
                        yield return $"{table.Name} {row.id} {field.Name}: {field.GetValue(copy)} here, {right} there";
            }
        }
    }
}
