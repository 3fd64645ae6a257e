using Art.Stories;

namespace QV.ADV;

/// <summary>Shows, beside a player's icon, which way he goes.</summary>
public sealed class AdvMinimapArrow : AdvMinimapActorBase
{
    public enum EArrowType
    {
        None = -1,
        Top,
        TopRight,
        TopLeft,
        Right,
        Left,
        BottomRight,
        BottomLeft,
        Bottom,
        Max,
    }

    /// <summary>By arrow type. Those that point down lie further out, beyond the name.</summary>
    static readonly (Vector2 Position, float Angle)[] Places =
    [
        (new(0, 85), 0),
        (new(52, 58), -45),
        (new(-52, 58), 45),
        (new(80, 0), -90),
        (new(-80, 0), 90),
        (new(63, -83), -135),
        (new(-63, -83), 135),
        (new(0, -105), 180),
    ];

    protected override SceneObject Build() => Actor("Arrow", 60, Parts.Whole("minimap arrow", MinimapArt.Arrow));

    /// <summary>A type without a direction leaves the arrow unturned on the icon.</summary>
    public void SetTypePosAndRot(EArrowType type) => (Position, Rotation) = Places.ElementAtOrDefault((int)type);
}
