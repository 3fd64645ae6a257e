namespace Engine;

// Finds out where a list looks different from the last time, so that the window is drawn anew only there.
public sealed partial class DrawList
{
    /// <summary>How many frames a change may wait that moves nothing by more pixels, and no colour by more of its 255 steps.</summary>
    readonly record struct Patience(float Move, int Tone, int Frames);

    static readonly Patience Unseen = new(0.35f, 3, 3),
        Slow = new(1, 16, 1);

    Corner[] shownCorners = [];
    int[] shownIndices = [];
    DrawCommand[] shownCommands = [];
    int[] shownVersions = [];
    Rect[] bounds = [];
    int shownCount,
        waited;
    bool hasBounds;

    /// <summary>Whether a command can touch an area. In a window that is drawn anew in parts, most do not.</summary>
    public bool MayTouch(int command, Rect area) => !hasBounds || !bounds[command].Cut(area).IsEmpty;

    /// <summary>What was last told as shown differs from the list by too little to be seen: ask again in the next frame.</summary>
    public bool IsBehind => waited > 0;

    /// <summary>
    /// Adds the pixels that differ from those of the last call, counted from the top left. A picture in which everything has
    /// moved by less than can be seen, as a person who breathes, waits for a few frames.
    /// </summary>
    /// <param name="sparesFrames">Slow motion is drawn in every other frame, which halves the work of a software renderer.</param>
    public void TakeChanges(Areas changes, bool sparesFrames = false)
    {
        bool isShown = IsShown(default);
        if (isShown || (waited < Unseen.Frames && IsShown(Unseen)) || (sparesFrames && waited < Slow.Frames && IsShown(Slow)))
        {
            (waited, hasBounds) = (isShown ? 0 : waited + 1, isShown);
            return;
        }
        waited = 0;
        int first = 0,
            last = commands.Count,
            shownLast = shownCount;
        while (first < last && first < shownLast && HasSameState(first, first) && IsSame(first, first))
            first++;
        while (last > first && shownLast > first && HasSameState(shownLast - 1, last - 1) && IsSame(shownLast - 1, last - 1))
            (last, shownLast) = (last - 1, shownLast - 1);
        bool isInStep = last == shownLast;
        for (int i = first; i < Math.Max(last, shownLast); i++)
            if (isInStep && HasSameState(i, i))
                AddDifferences(shownCommands[i], commands[i], changes);
            else
            {
                if (i < shownLast)
                    changes.Add(Around(shownCommands[i], shownCorners, shownIndices, 0, shownCommands[i].IndexCount));
                if (i < last)
                    changes.Add(Around(commands[i], corners, indices, 0, commands[i].IndexCount));
            }
        Remember();
    }

    /// <summary>How often the command's textures have been drawn into.</summary>
    static int VersionOf(in DrawCommand command) => command.Texture.Version + (command.Mask?.Version ?? 0);

    /// <summary>Only the triangles may differ.</summary>
    bool HasSameState(int shown, int now) =>
        shownVersions[shown] == VersionOf(commands[now])
        && shownCommands[shown] with { FirstIndex = commands[now].FirstIndex, IndexCount = commands[now].IndexCount } == commands[now];

    bool IsSame(int shown, int now)
    {
        var (old, command) = (shownCommands[shown], commands[now]);
        if (old.IndexCount != command.IndexCount)
            return false;
        for (int i = 0; i < command.IndexCount; i += 3)
            if (!HasSameTriangle(old.FirstIndex + i, command.FirstIndex + i))
                return false;
        return true;
    }

    bool HasSameTriangle(int shown, int now) =>
        HasSameCorner(shown, now) && HasSameCorner(shown + 1, now + 1) && HasSameCorner(shown + 2, now + 2);

    bool HasSameCorner(int shown, int now)
    {
        ref var old = ref shownCorners[shownIndices[shown]];
        ref var corner = ref corners[indices[now]];
        return old.Position == corner.Position && old.Uv == corner.Uv && old.Color == corner.Color && old.Outline == corner.Outline;
    }

    /// <summary>Whether the picture is as it was last told, or differs by no more than this.</summary>
    bool IsShown(Patience most)
    {
        if (commands.Count != shownCount)
            return false;
        for (int i = 0; i < shownCount; i++)
        {
            var (old, command) = (shownCommands[i], commands[i]);
            if (!HasSameState(i, i) || old.IndexCount != command.IndexCount)
                return false;
            var texels = command.Brush is Brush.SharpPicture or Brush.SharpGlyph
                ? Vector2.One
                : new Vector2(command.Texture.Width, command.Texture.Height);
            for (int k = 0; k < command.IndexCount; k++)
                if (
                    !HasSameCorner(old.FirstIndex + k, command.FirstIndex + k)
                    && !IsNear(old.FirstIndex + k, command.FirstIndex + k, texels, most)
                )
                    return false;
        }
        return true;
    }

    bool IsNear(int shown, int now, Vector2 texels, Patience most)
    {
        ref var old = ref shownCorners[shownIndices[shown]];
        ref var corner = ref corners[indices[now]];
        if (old.Outline != corner.Outline)
            return false;
        float square = most.Move * most.Move;
        if (
            Vector2.DistanceSquared(old.Position, corner.Position) > square
            || Vector2.DistanceSquared(old.Uv * texels, corner.Uv * texels) > square
        )
            return false;
        for (int shift = 0; shift < 32; shift += 8)
            if (Math.Abs((int)(old.Color >> shift & 255) - (int)(corner.Color >> shift & 255)) > most.Tone)
                return false;
        return true;
    }

    /// <summary>What was inserted, removed or changed lies between the triangles that are the same at both ends.</summary>
    void AddDifferences(in DrawCommand old, in DrawCommand now, Areas changes)
    {
        int first = 0,
            last = now.IndexCount,
            shownLast = old.IndexCount;
        while (first < last && first < shownLast && HasSameTriangle(old.FirstIndex + first, now.FirstIndex + first))
            first += 3;
        while (last > first && shownLast > first && HasSameTriangle(old.FirstIndex + shownLast - 3, now.FirstIndex + last - 3))
            (last, shownLast) = (last - 3, shownLast - 3);
        if (last != shownLast)
        {
            changes.Add(Around(old, shownCorners, shownIndices, first, shownLast));
            changes.Add(Around(now, corners, indices, first, last));
            return;
        }
        for (int i = first; i < last; i += 3)
            if (!HasSameTriangle(old.FirstIndex + i, now.FirstIndex + i))
            {
                changes.Add(Around(old, shownCorners, shownIndices, i, i + 3));
                changes.Add(Around(now, corners, indices, i, i + 3));
            }
    }

    /// <summary>The whole pixels that some triangles of a command can touch.</summary>
    Rect Around(in DrawCommand command, Corner[] corners, int[] indices, int from, int to)
    {
        Vector2 min = new(float.PositiveInfinity),
            max = new(float.NegativeInfinity);
        foreach (int index in indices.AsSpan(command.FirstIndex + from, to - from))
        {
            var at = corners[index].Position;
            // A triangle without a place is not drawn either.
            if (float.IsFinite(at.X + at.Y))
                (min, max) = (Vector2.Min(min, at), Vector2.Max(max, at));
        }
        if (max.X < min.X)
            return default;
        var window = new Rect(0, 0, Size.Width, Size.Height);
        return Rect.Between(new(MathF.Floor(min.X), MathF.Floor(min.Y)), new(MathF.Ceiling(max.X), MathF.Ceiling(max.Y)))
            .Cut(command.Clip?.Cut(window) ?? window);
    }

    void Remember()
    {
        Copy(Corners, ref shownCorners);
        Copy(Indices, ref shownIndices);
        shownCount = commands.Count;
        if (shownCommands.Length < shownCount)
            (shownCommands, shownVersions, bounds) = (new DrawCommand[shownCount * 2], new int[shownCount * 2], new Rect[shownCount * 2]);
        commands.CopyTo(shownCommands);
        for (int i = 0; i < shownCount; i++)
            (shownVersions[i], bounds[i]) = (VersionOf(commands[i]), Around(commands[i], corners, indices, 0, commands[i].IndexCount));
        hasBounds = true;
        // What is no longer shown must not keep its textures alive.
        Array.Clear(shownCommands, shownCount, shownCommands.Length - shownCount);

        static void Copy<T>(ReadOnlySpan<T> from, ref T[] to)
        {
            if (to.Length < from.Length)
                to = new T[from.Length * 2];
            from.CopyTo(to);
        }
    }
}
