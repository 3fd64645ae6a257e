namespace Engine;

// Finds out where a list looks different from the last time, so that the window is drawn anew only there.
public sealed partial class DrawList
{
    /// <summary>The largest movement in pixels, and the largest change of a colour in steps of 255.</summary>
    readonly record struct Difference(float Move, int Tone);

    /// <summary>The number of frames by which a difference up to this size may be delayed.</summary>
    readonly record struct Patience(float Move, int Tone, int Frames)
    {
        public bool Allows(Difference seen, int waited) => waited < Frames && seen.Move <= Move && seen.Tone <= Tone;
    }

    static readonly Patience Unseen = new(0.35f, 3, 3);
    static readonly Patience Slow = new(1, 16, 1);

    Corner[] shownCorners = [];
    int[] shownIndices = [];
    DrawCommand[] shownCommands = [];
    int[] shownVersions = [];
    int shownCount;
    int shownCornerCount;
    int shownIndexCount;
    int waited;

    /// <summary>False if a command cannot touch an area. When only a part of the window is drawn, this is true of most commands.</summary>
    public bool MayTouch(int command, Rect area) => !hasCovers || covers[command].Meets(area);

    /// <summary>
    /// True while small differences from the displayed picture are being held back; the list must then be checked again in the next frame.
    /// </summary>
    public bool HasDelayedChanges => waited > 0;

    /// <summary>
    /// Adds the areas that have changed since the last call, in pixels from the top left. If everything has moved too little to be noticed,
    /// as a breathing person does, the change is held back for a few frames.
    /// </summary>
    /// <param name="sparesFrames">Draws slow motion in every other frame, which halves the work of a software renderer.</param>
    public void TakeChanges(Areas changes, bool sparesFrames = false)
    {
        if (!hasCovers)
            Join();
        if (FindDifference() is { } seen)
        {
            bool isShown = seen == default;
            if (isShown || Unseen.Allows(seen, waited) || (sparesFrames && Slow.Allows(seen, waited)))
            {
                waited = isShown ? 0 : waited + 1;
                return;
            }
        }
        waited = 0;
        int first = 0;
        int last = commands.Count;
        int shownLast = shownCount;
        while (first < last && first < shownLast && HasSameState(first, first) && IsSame(first, first))
            first++;
        while (last > first && shownLast > first && HasSameState(shownLast - 1, last - 1) && IsSame(shownLast - 1, last - 1))
        {
            last--;
            shownLast--;
        }
        bool isInStep = last == shownLast;
        for (int i = first; i < Math.Max(last, shownLast); i++)
            if (isInStep && HasSameState(i, i))
                AddDifferences(shownCommands[i], commands[i], changes);
            else
            {
                Rect known = default;
                if (i < shownLast)
                    AddTriangles(shownCommands[i], shownCorners, shownIndices, 0, shownCommands[i].IndexCount, changes, ref known);
                if (i < last)
                    AddTriangles(commands[i], corners, indices, 0, commands[i].IndexCount, changes, ref known);
            }
        Remember();
    }

    /// <summary>The sum of the versions of the command's textures. It changes when one of them is drawn into.</summary>
    static int VersionOf(in DrawCommand command) => command.Texture.Version + (command.Mask?.Version ?? 0);

    bool HasSameState(int shown, int now) =>
        shownVersions[shown] == VersionOf(commands[now]) && shownCommands[shown].HasSameState(commands[now]);

    bool IsSame(int shown, int now)
    {
        ref var old = ref shownCommands[shown];
        ref var command = ref commands[now];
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

    /// <summary>
    /// The difference from the picture that was last reported: zero if nothing has changed, null if it consists of other parts or the
    /// change is too large to be held back.
    /// </summary>
    Difference? FindDifference()
    {
        if (
            commands.Count != shownCount
            || cornerCount != shownCornerCount
            || !Indices.SequenceEqual(shownIndices.AsSpan(0, shownIndexCount))
        )
            return null;
        var largest = Vector2.One;
        for (int i = 0; i < shownCount; i++)
        {
            if (!HasSameState(i, i) || shownCommands[i].IndexCount != commands[i].IndexCount)
                return null;
            if (commands[i].Brush != Brush.SharpGlyph)
                largest = Vector2.Max(largest, new(commands[i].Texture.Width, commands[i].Texture.Height));
        }
        float move = 0;
        int tone = 0;
        for (int i = 0; i < cornerCount; i++)
        {
            ref var old = ref shownCorners[i];
            ref var corner = ref corners[i];
            move = Math.Max(move, Vector2.DistanceSquared(old.Position, corner.Position));
            if (old.Uv != corner.Uv)
                move = Math.Max(move, Vector2.DistanceSquared(old.Uv * largest, corner.Uv * largest));
            if (old.Color != corner.Color)
                tone = Math.Max(tone, Between(old.Color, corner.Color));
            if (!(move <= Slow.Move * Slow.Move) || tone > Slow.Tone || old.Outline != corner.Outline)
                return null;
        }
        return new(MathF.Sqrt(move), tone);
    }

    /// <summary>The difference of two colours in the component that differs most.</summary>
    static int Between(uint a, uint b)
    {
        int most = 0;
        for (int shift = 0; shift < 32; shift += 8)
            most = Math.Max(most, Math.Abs((int)(a >> shift & 255) - (int)(b >> shift & 255)));
        return most;
    }

    /// <summary>
    /// Adds the area of the changed triangles. They lie between the unchanged ones at the beginning and the end of the command.
    /// </summary>
    void AddDifferences(in DrawCommand old, in DrawCommand now, Areas changes)
    {
        int first = 0;
        int last = now.IndexCount;
        int shownLast = old.IndexCount;
        while (first < last && first < shownLast && HasSameTriangle(old.FirstIndex + first, now.FirstIndex + first))
            first += 3;
        while (last > first && shownLast > first && HasSameTriangle(old.FirstIndex + shownLast - 3, now.FirstIndex + last - 3))
        {
            last -= 3;
            shownLast -= 3;
        }
        Rect known = default;
        if (last != shownLast)
        {
            AddTriangles(old, shownCorners, shownIndices, first, shownLast, changes, ref known);
            AddTriangles(now, corners, indices, first, last, changes, ref known);
            return;
        }
        for (int i = first; i < last; i += 3)
            if (!HasSameTriangle(old.FirstIndex + i, now.FirstIndex + i))
            {
                AddTriangle(old, shownCorners, shownIndices, i, changes, ref known);
                AddTriangle(now, corners, indices, i, changes, ref known);
            }
    }

    /// <summary>Adds triangles one by one, because a command may have parts that are far apart.</summary>
    void AddTriangles(in DrawCommand command, Corner[] corners, int[] indices, int from, int to, Areas changes, ref Rect known)
    {
        for (int i = from; i < to; i += 3)
            AddTriangle(command, corners, indices, i, changes, ref known);
    }

    /// <param name="known">An area that has been added before. Most triangles of a moving object lie in the same one.</param>
    void AddTriangle(in DrawCommand command, Corner[] corners, int[] indices, int at, Areas changes, ref Rect known)
    {
        int first = command.FirstIndex + at;
        if (
            known.Holds(corners[indices[first]].Position)
            && known.Holds(corners[indices[first + 1]].Position)
            && known.Holds(corners[indices[first + 2]].Position)
        )
            return;
        if (Around(command, corners, indices, at, at + 3) is { IsEmpty: false } area)
            known = changes.Add(area);
    }

    /// <summary>The whole pixels that some triangles of a command can touch.</summary>
    Rect Around(in DrawCommand command, Corner[] corners, int[] indices, int from, int to)
    {
        Vector2 min = new(float.PositiveInfinity);
        Vector2 max = new(float.NegativeInfinity);
        foreach (int index in indices.AsSpan(command.FirstIndex + from, to - from))
        {
            var at = corners[index].Position;
            // A triangle without a place is not drawn either.
            if (float.IsFinite(at.X + at.Y))
            {
                min = Vector2.Min(min, at);
                max = Vector2.Max(max, at);
            }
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
        shownCornerCount = cornerCount;
        shownIndexCount = indexCount;
        if (shownCommands.Length < shownCount)
        {
            shownCommands = new DrawCommand[shownCount * 2];
            shownVersions = new int[shownCount * 2];
        }
        commands.CopyTo(shownCommands);
        for (int i = 0; i < shownCount; i++)
            shownVersions[i] = VersionOf(commands[i]);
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
