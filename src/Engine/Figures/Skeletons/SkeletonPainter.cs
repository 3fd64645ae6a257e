/*
 * Resolves each slot of a rig to one part of the skin and draws the parts as textured quads.
 * Choose fills the array of shown parts from held pictures, the playing tracks and the face; Paint
 * only reads that array, so Choose must run first and again after a Hold or a track changes. Paint
 * works through a range of slots and sends each part with its bone's joint to Quad, which is
 * static because single parts without a rig use it too.
 */
namespace Engine;

/// <summary>Chooses the picture of each slot and draws them on their joints.</summary>
sealed class SkeletonPainter
{
    static readonly int[] quad = [0, 1, 2, 0, 2, 3];

    readonly SkeletonSource source;
    readonly SkeletonSlot[] slots;
    readonly int[] bones;
    readonly bool[] onHead;
    readonly int head;
    /// <summary>
    /// Two entries follow the slots, for the whole face and the lids, at the indexes that the rig's
    /// SlotAt gives those names.
    /// </summary>
    readonly (string? Name, SkeletonPart? Part)[] held;
    readonly SkeletonPart?[] shown;

    /// <param name="before">The previous painter, from which held pictures are taken over.</param>
    public SkeletonPainter(SkeletonSource source, SkeletonPainter? before = null)
    {
        this.source = source;
        var rig = source.Rig;
        slots = [.. rig.Slots];
        bones = [.. slots.Select(slot => rig.BoneAt(slot.Bone))];
        head = rig.BoneAt("head");
        // True for slots on the head or directly on a child of it; deeper bones do not count.
        onHead = [.. rig.Slots.Select(slot => slot.Bone == "head" || rig.Bones[rig.BoneAt(slot.Bone)].Parent == "head")];
        // This shares the array itself and does not copy it, so both rigs must list their slots in
        // the same order.
        held = before?.held ?? new (string?, SkeletonPart?)[slots.Length + 2];
        shown = new SkeletonPart?[slots.Length];
    }

    public void Hold(string slot, string? name, SkeletonPart? part)
    {
        int at = source.Rig.SlotAt(slot);
        if (at < 0)
            throw new KeyNotFoundException($"The figure has no slot '{slot}'");
        held[at] = (name, part);
    }

    public void Choose(SkeletonTracks tracks)
    {
        int face = slots.Length;
        int lids = face + 1;
        // A face name that the rig lacks falls back to "normal", which each rig must therefore
        // have.
        var look = source.Rig.Faces.GetValueOrDefault(held[face].Name ?? tracks.Shown(face) ?? "normal") ?? source.Rig.Faces["normal"];
        // Only open eyes can blink; a face with other eyes keeps them.
        bool blinks = look.Eyes == "eyes.open" && (held[lids].Name ?? tracks.Shown(lids)) == "shut";
        // A held part wins over everything, even in face slots. Elsewhere a wanted name that the
        // skin lacks leaves the slot empty and does not bring back the ordinary picture.
        for (int i = 0; i < slots.Length; i++)
            shown[i] =
                held[i].Part
                ?? slots[i].Name switch
                {
                    "eyes" => source.Skin.Find(blinks ? "eyes.shut" : look.Eyes),
                    "mouth" => source.Skin.Find(look.Mouth),
                    "brows" => source.Skin.Find(look.Brows),
                    var slot => Find(slot, held[i].Name ?? tracks.Shown(i), slots[i].Picture),
                };
    }

    /// <summary>Looks for a part with the slot's own name first, then for the ordinary one.</summary>
    SkeletonPart? Find(string slot, string? wanted, string? ordinary) =>
        wanted != null ? source.Skin.Find(wanted) : source.Skin.Find(slot) ?? source.Skin.Find(ordinary ?? slot);

    /// <param name="part">The slots to draw.</param>
    /// <param name="size">The canvas units for one unit of the figure, horizontally and vertically.</param>
    public void Paint(
        Painter painter,
        (int First, int End) part,
        SkeletonJoint[] joints,
        Vector2 size,
        bool isFlipped,
        bool turnsHead,
        uint near,
        uint far
    )
    {
        string? group = null;
        for (int i = part.First; i < part.End; i++)
        {
            // At the first slot of a run with one group, the outlines of the run come before its
            // fills. With groups arm, arm, none, arm the last slot starts a new run.
            if (slots[i].Group is { } limb && limb != group)
                for (int k = i; k < part.End && slots[k].Group == limb; k++)
                    Draw(k, shown[k]?.Outline);
            group = slots[i].Group;
            Draw(i, shown[i]);
        }

        void Draw(int slot, SkeletonPart? picture)
        {
            if (picture is not { Page.IsDisposed: false })
                return;
            bool turns = turnsHead && onHead[slot];
            // Two mirrorings cancel out, so the twin is used only when exactly one applies.
            if (isFlipped != turns && picture.Left is { } twin)
                picture = twin;
            var joint = joints[bones[slot]];
            // Mirrors the joint at the head's vertical axis: with the head at X 10, a joint at 14
            // with turn 20 goes to 6 with turn -20.
            if (turns)
                joint = new(2 * joints[head].X - joint.X, joint.Y, -joint.Turn);
            Quad(painter, picture, joint, size, turns, slots[slot].Far ? far : near);
        }
    }

    public static void Quad(Painter painter, SkeletonPart part, SkeletonJoint joint, Vector2 size, bool isMirrored, uint color)
    {
        var picture = part.Page.Take(painter.Scale);
        var (sin, cos) = MathF.SinCos(joint.Turn * MathF.PI / 180);
        Vector2 whole = part.Page.Size;
        Vector2 uv = new(picture.Uv.X + part.Area.X / whole.X * picture.Uv.Width, picture.Uv.Y + part.Area.Y / whole.Y * picture.Uv.Height);
        Vector2 span = new(part.Area.Width / whole.X * picture.Uv.Width, part.Area.Height / whole.Y * picture.Uv.Height);
        Span<Corner> corners = stackalloc Corner[4];
        for (int i = 0; i < 4; i++)
        {
            // The corners run top left, top right, bottom right, bottom left, as the two triangles
            // in the index table expect.
            var at = new Vector2(i is 1 or 2 ? 1 : 0, i >= 2 ? 1 : 0);
            float x = at.X * part.Area.Width - part.Joint.X;
            float y = part.Joint.Y - at.Y * part.Area.Height;
            // Mirroring comes before the rotation, so the picture flips about its own joint: a
            // span from -10 to 30 becomes 10 to -30.
            if (isMirrored)
                x = -x;
            corners[i] = new()
            {
                Position = new Vector2(joint.X + x * cos - y * sin, joint.Y + x * sin + y * cos) * size,
                Uv = uv + at * span,
                Color = color,
            };
        }
        painter.Draw(picture.Texture, corners, quad);
    }
}
