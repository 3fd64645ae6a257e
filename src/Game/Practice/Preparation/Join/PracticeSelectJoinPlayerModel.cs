namespace QV.Practice;

/// <summary>How the three join positions change. Each holds a slot number of the set, or 0; somebody always stays joined.</summary>
public static class PracticeSelectJoinPlayerModel
{
    /// <summary>Stands for a position in a plain tap.</summary>
    public const int INVALID_IDX = -1;
    const int NEED_JOIN_CHARA_NUM = 1;

    /// <summary>A tap joins a character or takes him out; a drop puts him at that position, by a swap or in place of another.</summary>
    public static int[] UpdateJoinPlayerList(int[] joined, int idx, int slotNum)
    {
        int[] next = [.. joined];
        int own = Array.IndexOf(next, slotNum);
        if (own < 0)
        {
            int to = idx == INVALID_IDX ? Array.IndexOf(next, 0) : idx;
            if (to >= 0)
                next[to] = slotNum;
        }
        else if (next.Count(static slot => slot > 0) > NEED_JOIN_CHARA_NUM)
        {
            if (idx == INVALID_IDX)
                next[own] = 0;
            else
            {
                next[own] = next[idx];
                next[idx] = slotNum;
            }
        }
        PracticeDefine.TidyUpList(next);
        return next;
    }

    /// <summary>A tap on a position.</summary>
    public static int[] RemoveId(int[] joined, int idx) =>
        joined[idx] > 0 ? UpdateJoinPlayerList(joined, INVALID_IDX, joined[idx]) : joined;
}
