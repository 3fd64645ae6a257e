namespace Engine;

// Brings commands of the same state together. Each call costs a software renderer as much as thousands of pixels, and a list
// of cards would otherwise need ten of them for each card.
public sealed partial class DrawList
{
    /// <summary>Commands that are drawn in one call: a linked list from the first to the last, and the area that they cover.</summary>
    record struct Batch(int First, int Last, Rect Cover);

    /// <summary>The most comparisons for one command. More would take longer than a draw call.</summary>
    const int MostChecks = 1000;

    readonly Series<Batch> batches = new();
    Series<DrawCommand> joined = new();

    /// <summary>The pixels that each command can touch.</summary>
    Rect[] covers = [];
    int[] following = [];
    int[] joinedIndices = [];
    bool beginsCommand;
    bool hasCovers;

    /// <summary>Starts a new command with the next corners, so that <see cref="Join"/> can move it separately.</summary>
    internal void BeginCommand() => beginsCommand = true;

    /// <summary>
    /// Joins commands with equal state where this changes no pixel: commands that overlap keep their order. Commands outside the picture
    /// are removed.
    /// </summary>
    internal void Join()
    {
        int count = commands.Count;
        if (covers.Length < count)
        {
            covers = new Rect[count * 2];
            following = new int[count * 2];
        }
        batches.Clear();
        for (int i = 0; i < count; i++)
        {
            covers[i] = Around(commands[i], corners, indices, 0, commands[i].IndexCount);
            following[i] = -1;
            if (covers[i].IsEmpty)
                continue;
            int at = BatchFor(i);
            if (at == batches.Count)
            {
                batches.Add(new(i, i, covers[i]));
                continue;
            }
            ref var batch = ref batches[at];
            following[batch.Last] = i;
            batch.Last = i;
            batch.Cover = batch.Cover.Join(covers[i]);
        }
        if (batches.Count < count)
            Sort();
        hasCovers = true;
    }

    /// <summary>The first batch with the command's state that it can join without being drawn below something that it covers.</summary>
    int BatchFor(int command)
    {
        int lowest = batches.Count;
        int checks = MostChecks;
        while (lowest > 0 && !Meets(batches[lowest - 1], covers[command], ref checks))
            lowest--;
        // Within a batch the order stays, so it may join the very one that it covers.
        for (int i = Math.Max(lowest - 1, 0); i < batches.Count; i++)
            if (commands[batches[i].First].HasSameState(commands[command]))
                return i;
        return batches.Count;
    }

    bool Meets(in Batch batch, Rect cover, ref int checks)
    {
        if (!batch.Cover.Meets(cover))
            return false;
        for (int i = batch.First; i >= 0; i = following[i])
            if (--checks < 0 || covers[i].Meets(cover))
                return true;
        return false;
    }

    void Sort()
    {
        if (joinedIndices.Length < indexCount)
            joinedIndices = new int[indices.Length];
        joined.Clear();
        int used = 0;
        for (int b = 0; b < batches.Count; b++)
        {
            ref var batch = ref batches[b];
            int first = used;
            for (int i = batch.First; i >= 0; i = following[i])
            {
                ref var command = ref commands[i];
                indices.AsSpan(command.FirstIndex, command.IndexCount).CopyTo(joinedIndices.AsSpan(used));
                used += command.IndexCount;
            }
            joined.Add(commands[batch.First] with { FirstIndex = first, IndexCount = used - first });
        }
        for (int i = 0; i < batches.Count; i++)
            covers[i] = batches[i].Cover;
        (commands, joined) = (joined, commands);
        joined.Clear();
        (indices, joinedIndices) = (joinedIndices, indices);
        indexCount = used;
    }
}
