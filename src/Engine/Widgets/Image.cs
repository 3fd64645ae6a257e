namespace Engine;

public enum FillWay
{
    None,
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,

    /// <summary>Clockwise from the top.</summary>
    Around,
}

/// <summary>Shows a sprite, or a plain colour without one.</summary>
public class Image : Graphic
{
    Sprite? sprite;
    Sprite? overriding;
    float fillAmount = 1;
    FillWay fillWay;
    bool keepsRatio;
    bool addsLight;
    bool isEmptyHidden;

    public Sprite? Sprite
    {
        get => sprite;
        set => Change(ref sprite, value);
    }

    /// <summary>Shown in place of the sprite while it is set.</summary>
    public Sprite? OverrideSprite
    {
        get => overriding;
        set => Change(ref overriding, value);
    }

    /// <summary>The visible part of the picture, from 0 to 1, if a fill method is set.</summary>
    public float FillAmount
    {
        get => fillAmount;
        set => Change(ref fillAmount, Math.Clamp(value, 0, 1));
    }

    public FillWay FillWay
    {
        get => fillWay;
        set => Change(ref fillWay, value);
    }

    /// <summary>True if the whole picture is shown inside the rectangle without distortion.</summary>
    public bool KeepsRatio
    {
        get => keepsRatio;
        set => Change(ref keepsRatio, value);
    }

    /// <summary>True if the colour is added to what lies below, as for glints and sparks.</summary>
    public bool AddsLight
    {
        get => addsLight;
        set => Change(ref addsLight, value);
    }

    /// <summary>True if nothing is shown while there is no sprite, instead of a plain colour.</summary>
    public bool IsEmptyHidden
    {
        get => isEmptyHidden;
        set => Change(ref isEmptyHidden, value);
    }

    /// <summary>
    /// An inner area that is not drawn, as its distances from the edges: the sprite is clear there, or something opaque covers it.
    /// Software rendering pays for every pixel. Set it before the image first shows.
    /// </summary>
    public Border? Hole { get; set; }

    protected Sprite? Shown => overriding ?? sprite;

    public override Vector2 PreferredSize => Shown?.Size ?? Vector2.Zero;

    /// <summary>Gives the rectangle the picture's natural size.</summary>
    public void SetNativeSize()
    {
        if (Shown is { } shown)
            Rect.Size = shown.Size;
    }

    protected override void Paint(Painter painter)
    {
        var area = Rect.Area;
        if (Shown is not { } shown)
        {
            if (!isEmptyHidden)
                painter.Fill(Filled(area), Color);
            return;
        }
        // The sprite's bundle has been unloaded.
        if (shown.IsDisposed)
            return;
        if (keepsRatio)
            area = FitInside(area, shown.Size);
        if (fillWay == FillWay.None)
        {
            if (addsLight)
                painter.Draw(shown.Take(painter.Scale), area, Color, addsLight: true);
            else if (Hole is { } hole)
                painter.DrawAround(shown, area, hole, Color);
            else
                painter.Draw(shown, area, Color);
            return;
        }
        if (fillWay == FillWay.Around)
        {
            Pie.Paint(painter, shown.Take(painter.Scale), area, Color, fillAmount);
            return;
        }
        painter.Cut(Filled(area));
        painter.Draw(shown, area, Color);
        painter.Uncut();
    }

    Rect Filled(Rect a) =>
        fillWay switch
        {
            FillWay.FromLeft => a with { Width = a.Width * fillAmount },
            FillWay.FromRight => a with { X = a.X + a.Width * (1 - fillAmount), Width = a.Width * fillAmount },
            FillWay.FromBottom => a with { Height = a.Height * fillAmount },
            FillWay.FromTop => a with { Y = a.Y + a.Height * (1 - fillAmount), Height = a.Height * fillAmount },
            _ => a,
        };

    static Rect FitInside(Rect area, Vector2 size)
    {
        float scale = Math.Min(area.Width / size.X, area.Height / size.Y);
        var fit = size * scale;
        return new(area.Center.X - fit.X / 2, area.Center.Y - fit.Y / 2, fit.X, fit.Y);
    }

    public override void CopyLooks(Graphic from)
    {
        base.CopyLooks(from);
        if (from is Image other)
        {
            Sprite = other.sprite;
            OverrideSprite = other.overriding;
            FillAmount = other.fillAmount;
            FillWay = other.fillWay;
            KeepsRatio = other.keepsRatio;
            AddsLight = other.addsLight;
        }
    }
}

/// <summary>Draws a sector of a picture, clockwise from the top.</summary>
static class Pie
{
    static readonly Vector2[] Edge = [new(0.5f, 1), new(1, 1), new(1, 0), new(0, 0), new(0, 1), new(0.5f, 1)];
    static readonly float[] Angle = [0, 0.125f, 0.375f, 0.625f, 0.875f, 1];

    public static void Paint(Painter painter, Picture picture, Rect area, Color color, float amount)
    {
        if (amount <= 0)
            return;
        Span<Corner> corners = stackalloc Corner[7];
        Span<int> indices = stackalloc int[15];
        uint tone = color.Premultiplied();
        Corner At(Vector2 p) =>
            new()
            {
                Position = area.Min + p * area.Size,
                Uv = new(picture.Uv.X + p.X * picture.Uv.Width, picture.Uv.Y + (1 - p.Y) * picture.Uv.Height),
                Color = tone,
            };
        corners[0] = At(new(0.5f));
        corners[1] = At(Edge[0]);
        int count = 2;
        int used = 0;
        for (int i = 1; i < Edge.Length && Angle[i - 1] < amount; i++)
        {
            var end = Edge[i];
            if (amount < Angle[i])
            {
                float turn = amount * MathF.Tau;
                var way = new Vector2(MathF.Sin(turn), MathF.Cos(turn));
                end = new Vector2(0.5f) + way / Math.Max(Math.Abs(way.X), Math.Abs(way.Y)) / 2;
            }
            corners[count] = At(end);
            indices[used] = 0;
            indices[used + 1] = count - 1;
            indices[used + 2] = count;
            count++;
            used += 3;
        }
        painter.Draw(picture.Texture, corners[..count], indices[..used]);
    }
}

/// <summary>Shows a part of a texture, such as a camera's view or a movie.</summary>
public sealed class RawImage : Graphic
{
    Texture? texture;
    Rect uv = new(0, 0, 1, 1);

    public Texture? Texture
    {
        get => texture;
        set => Change(ref texture, value);
    }

    /// <summary>The visible part, as fractions of the texture from its top left.</summary>
    public Rect Uv
    {
        get => uv;
        set => Change(ref uv, value);
    }

    public override Vector2 PreferredSize => texture is { } t ? new(t.Width, t.Height) : Vector2.Zero;

    protected override void Paint(Painter painter)
    {
        if (texture is { IsReleased: false } t)
            painter.Draw(new Picture(t, uv, t.Width, t.Height), Rect.Area, Color);
    }
}

/// <summary>Takes hits but shows nothing, for areas to tap or to block input.</summary>
public sealed class HitArea : Graphic
{
    protected override void Paint(Painter painter) { }
}

/// <summary>Clips its children to the rectangle.</summary>
public sealed class RectMask : Component, IAroundChildren
{
    public void BeforeChildren(Painter painter) => painter.Cut(Rect.Area);

    public void AfterChildren(Painter painter) => painter.Uncut();

    public bool LetsThrough(Vector2 local) => Rect.Contains(local);
}
