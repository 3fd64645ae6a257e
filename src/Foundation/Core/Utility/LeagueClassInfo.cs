/*
 * Reads league classes from their master table; the highest class is simply the last row, so the
 * result depends on the table's order.
 */
namespace QV.Utility;

public static class LeagueClassInfo
{
    public static LeagueClassMaster? GetLeagueClassMaster(int id) => DatabaseManager.Instance.LeagueClassMasterTable.FindById(id);

    /// <summary>The highest class, or 0 when there is none.</summary>
    public static int GetLastLeagueId() => DatabaseManager.Instance.LeagueClassMasterTable.All is [.., var last] ? last.Id : 0;

    public static string GetPath(int id) => AssetDataLoad.GetLeagueClassIconPath(id);
}
