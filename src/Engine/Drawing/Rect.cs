namespace Engine;

/// <summary>A rectangle, given by its bottom left corner, or by its top left one where y points down.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(Right, Top);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public bool Contains(Vector2 p) => p.X >= X && p.Y >= Y && p.X < Right && p.Y < Top;

    public Rect Shrink(float left, float bottom, float right, float top) =>
        new(X + left, Y + bottom, Width - left - right, Height - bottom - top);

    public static Rect Between(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    public bool IsEmpty => Width <= 0 || Height <= 0;

    /// <summary>The smallest rectangle around both. Empty ones are ignored.</summary>
    public Rect Join(Rect other) =>
        IsEmpty ? other
        : other.IsEmpty ? this
        : Between(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    /// <summary>True for points inside, including those on the right and upper edge.</summary>
    public bool Holds(Vector2 p) => p.X >= X && p.Y >= Y && p.X <= Right && p.Y <= Top;

    public bool Meets(Rect other) => X < other.Right && other.X < Right && Y < other.Top && other.Y < Top;

    public Rect Cut(Rect other)
    {
        float x = Math.Max(X, other.X);
        float y = Math.Max(Y, other.Y);
        return new(x, y, Math.Max(Math.Min(Right, other.Right) - x, 0), Math.Max(Math.Min(Top, other.Top) - y, 0));
    }

    /// <summary>The part outside the other rectangle; unchanged if that part is not a rectangle.</summary>
    public Rect Without(Rect other)
    {
        var shared = Cut(other);
        if (shared.IsEmpty || (shared.Width < Width && shared.Height < Height))
            return this;
        if (shared.Width >= Width)
            return shared.Y <= Y ? this with { Y = shared.Top, Height = Top - shared.Top }
                : shared.Top >= Top ? this with { Height = shared.Y - Y }
                : this;
        return shared.X <= X ? this with { X = shared.Right, Width = Right - shared.Right }
            : shared.Right >= Right ? this with { Width = shared.X - X }
            : this;
    }
}
