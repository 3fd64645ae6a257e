/*
 * Pays out completed mission steps and, when a step fills its sheet, the reward of the sheet too.
 * Receive checks each step against the player's progress row, stores its rank as received and
 * sends the reward. FillSheet keeps the count for each sheet, and the ids of the filled sheets go
 * back in the response.
 */
namespace QV.LocalServer;

/// <summary>Receiving the rewards of missions.</summary>
static class MissionCalls
{
    public static void Register(Rules rules) => rules.Add<MissionRequestVO>("mission/receive", Receive);

    static MissionResponseVO Receive(Visit visit, MissionRequestVO request)
    {
        var steps = request
            .mission_ids.Distinct()
            .Select(id => visit.Master.MissionMasterTable.FindById(id) ?? throw new Refusal(Code.BadRequest, "課題が見つかりません"));
        var sheets = new List<int>();
        // Sorting reads the whole query first, so an unknown id is refused before any reward is
        // sent. Lower ranks go first because each step writes its rank to the progress row, which
        // the check of a later step may read.
        foreach (var step in steps.OrderBy(static step => step.MissionRank))
        {
            if (!visit.Master.IsMissionOpen(step, visit.Now) || visit.IsFromEarlierDay(step))
                throw new Refusal(Code.MissionClosed, "期間が終わった課題です");
            var row = visit.ProgressOf(step);
            if (MissionRules.StateOf(step, row.mission_rank, row.mission_count) != MissionState.Complete)
                throw new Refusal(Code.NotAllowed, "まだ達成していないか、受け取り済みの課題です");
            row.mission_rank = step.MissionRank;
            visit.Send(visit.Master.MissionRewards(step.MissionRewardGroupId), RouteId.MissionReceive);
            if (step.MissionSheetId != 0 && FillSheet(visit, step.MissionSheetId))
                sheets.Add(step.MissionSheetId);
        }
        return new() { action = new() { complete_sheet_ids = [.. sheets] } };
    }

    /// <summary>Returns true when this was the sheet's last mission.</summary>
    static bool FillSheet(Visit visit, int id)
    {
        var row = visit.Rows<UMissionSheetVO>().Find(row => row.sheet_id == id, () => new() { sheet_id = id });
        row.clear_num++;
        // Every master row of the sheet counts as one mission. On a sheet with nine rows, the
        // ninth received step returns true.
        if (row.clear_num != visit.Master.MissionMasterTable.Rows.Count(step => step.MissionSheetId == id))
            return false;
        row.receive_num = row.clear_num;
        if (visit.Master.MissionSheetMasterTable.FindById(id) is { } sheet)
            visit.Send(visit.Master.MissionRewards(sheet.MissionRewardGroupId), RouteId.MissionReceive);
        return true;
    }
}
