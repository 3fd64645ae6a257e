namespace QV.UI;

/// <summary>
/// A blurred and slightly darkened picture of everything below its canvas. It is taken when the component appears and does not change until
/// it has disappeared.
/// </summary>
public sealed class UIBlur : Image
{
    PictureSprite? taken;
    Tween? motion;
    float strength;

    /// <summary>The colour over the blurred picture. The higher its alpha, the less of the picture is visible.</summary>
    public Color Shade { get; set; } = Color.Mix(Tone.Ink, Tone.Deep, 0.4f).Fade(0.48f);

    /// <summary>The visibility of the whole effect, from 0 to 1.</summary>
    public float Strength
    {
        get => strength;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (value > 0 && taken == null)
                Take();
            else if (value <= 0)
                Drop();
            Change(ref strength, value);
        }
    }

    public Task Show(float duration, CancellationToken token) => To(1, duration, token);

    public Task Hide(float duration, CancellationToken token) => To(0, duration, token);

    Task To(float to, float duration, CancellationToken token)
    {
        motion?.Kill();
        motion = Tweens.To(() => strength, v => Strength = v, to, duration, Ease.OutQuad).RealTime();
        return motion.Play(token);
    }

    void Take()
    {
        if (Object.Canvas is { } canvas)
            taken = new(App.Current.Drawing.Soften(canvas.Order));
    }

    void Drop()
    {
        taken?.Dispose();
        taken = null;
    }

    protected override void Paint(Painter painter)
    {
        if (strength <= 0)
            return;
        if (taken != null)
            painter.Draw(Inside(taken.Take(painter.Scale)), Rect.Area, Color.Fade(strength));
        painter.Fill(Rect.Area, Shade.Fade(strength));
        // If the picture is opaque, the layers behind it need not be drawn.
        painter.List.IsOpaque |= taken != null && Color.A * strength * painter.Alpha >= 1 && FillsWindow;
    }

    /// <summary>
    /// The middle of the picture in this object's shape, because the window may have changed its own since it was taken. The outer half of
    /// the border pixels is left out: it would be blended with transparent ones when the picture is enlarged.
    /// </summary>
    Picture Inside(Picture picture)
    {
        Vector2 pixels = new(picture.Width, picture.Height);
        var scale = Rect.Size / pixels;
        var reach = (scale / Math.Max(scale.X, scale.Y) - Vector2.One / pixels) / 2;
        return picture.Part(Engine.Rect.Between(new Vector2(0.5f) - reach, new Vector2(0.5f) + reach));
    }

    bool FillsWindow =>
        Screen.FromWorld(Transform.ToWorld(new(Rect.Area.Min, 0)), Object) is { X: < 1, Y: < 1 }
        && Screen.Size - Screen.FromWorld(Transform.ToWorld(new(Rect.Area.Max, 0)), Object) is { X: < 1, Y: < 1 };

    protected override void OnDisabled()
    {
        motion?.Kill();
        strength = 0;
        Drop();
    }
}
