using static QV.QVConstants.CutBind;

namespace QV.CutScene;

/// <summary>The rules that put the members of both sides into the slots of a cut motion.</summary>
public static class CutCasting
{
    /// <summary>Whether the first two members of a slot group change places.</summary>
    /// <param name="isMain">The group of slot 01; otherwise that of slot 11.</param>
    public static bool IsSwap(bool isMain, bool isOpponent, AssistType assistType) =>
        isMain ? assistType == (isOpponent ? AssistType.RivalSub : AssistType.Sub) : assistType is AssistType.Rival or AssistType.RivalSub;

    /// <summary>Fills the bind data's cast. Goalkeeper slots are served first, the others in the given order.</summary>
    public static void Assign(CutBindData data, IReadOnlyCollection<string> slots)
    {
        var motion = data.MotionInfo;
        var (first, second) = motion.IsOpponent ? (data.BlockTeam, data.ActionTeam) : (data.ActionTeam, data.BlockTeam);
        data.Cast.Clear();
        List<CutBindCharaData> own = Line(first, MAIN_GOLEIRO_OFFSET, isMain: true);
        List<CutBindCharaData> other = Line(second, BLOCK_GOLEIRO_OFFSET, isMain: false);
        foreach (string slot in slots.Except([MAIN_GOLEIRO_OFFSET, BLOCK_GOLEIRO_OFFSET]))
        {
            if (slot == BLOCK_MAIN_STREAM && second.ActionData == null)
                break;
            var (line, prefix) = slot.Contains(ACTION_ASSIST_CHARA_OFFSET)
                ? (own, ACTION_ASSIST_CHARA_OFFSET)
                : (other, BLOCK_ASSIST_CHARA_OFFSET);
            if (line.ElementAtOrDefault(int.Parse(slot.Replace(prefix, "")) - 1) is { MemberObjectInstance: not null } entry)
                data.Cast[slot] = entry;
        }

        // A group in the order of its numbered slots.
        List<CutBindCharaData> Line(CutBindCharaGroupData group, string goal, bool isMain)
        {
            List<CutBindCharaData> line = [.. group.Members];
            var keeper = data.IsMainOnPitch && group == data.ActionTeam && group.GoleiroData == group.ActionData ? null : group.GoleiroData;
            if (slots.Contains(goal) && keeper is { MemberObjectInstance: not null })
            {
                data.Cast[goal] = keeper;
                line.Remove(keeper);
                line.Add(keeper);
            }
            if (motion.IsIgnoreMain && motion.IsOpponent != isMain)
                line = [.. line.Skip(1)];
            else if (IsSwap(isMain, motion.IsOpponent, motion.AssistType) && line.Count >= 2)
                line.Reverse(0, 2);
            // The last one guards the goal, also in a side without a goalkeeper, unless the play needs him on the pitch.
            // Two who attack leave the goal behind them, so that it does not come and go from one play to the next.
            var inPlay = data.SlotsInPlay ?? slots;
            string own = $"{(isMain ? ACTION_ASSIST_CHARA_OFFSET : BLOCK_ASSIST_CHARA_OFFSET)}{line.Count}";
            if (
                slots.Contains(goal)
                && line is [_, .., { MemberObjectInstance: not null } last]
                && (keeper ?? last) == last
                && !inPlay.Contains(own)
                && (!isMain || keeper != null || line.Count > 2 || inPlay.Contains(goal))
            )
            {
                data.Cast[goal] = last;
                line.RemoveAt(line.Count - 1);
            }
            return line;
        }
    }
}
