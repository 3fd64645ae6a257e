namespace Performances.Drills;

/// <summary>The view of a drill: it pans along the field and comes closer. Windows of any shape see the field's whole width.</summary>
public sealed class CharacterCamera(TrainingGround ground) : Component, ILateFrame
{
    const float PictureHeight = 1080;

    /// <summary>How far the field lies below the middle of a taller window, as a part of the spare height: the sky gets more of it.</summary>
    const float Sink = 0.12f;

    /// <summary>The line that stays in place while the view grows, in canvas units below the middle.</summary>
    const float Focus = 380;

    Tween? pan;

    public float X { get; set; }
    public float Zoom { get; set; } = 1;

    /// <summary>Raises the field, so that controls at the lower edge of the window do not cover the players.</summary>
    public float Lift { get; set; }

    /// <summary>Starts a pan, in place of one that is under way.</summary>
    public void PanTo(float x, float seconds, Ease ease = default)
    {
        pan?.Kill();
        pan = Tweens.To(() => X, value => X = value, x, seconds, ease, this).Start();
    }

    public void ZoomTo(float zoom, float seconds, Ease ease = default) =>
        Tweens.To(() => Zoom, value => Zoom = value, zoom, seconds, ease, this).Start();

    public void LiftTo(float lift, float seconds) => Tweens.To(() => Lift, value => Lift = value, lift, seconds, owner: this).Start();

    /// <summary>The pixel at which a point of the field is seen.</summary>
    public Vector2 ToScreen(Vector3 point) => Screen.FromWorld(ground.ToCanvas(point), ground.Object);

    protected override void OnEnabled() => Apply();

    void ILateFrame.LateFrame() => Apply();

    void Apply()
    {
        float spare = Math.Max(0, Rect.Height - PictureHeight);
        // A taller window has room for the controls below the field.
        float rise = Math.Max(0, Lift - (0.5f - Sink) * spare) - Sink * spare;
        ground.GoesOn = spare > 0 || Lift > 0;
        ground.WindowTop = spare / 2 - rise;
        ground.Transform.LocalScale = new(Zoom, Zoom, 1);
        ground.Rect.AnchoredPosition = new(0, Focus * (Zoom - 1) + rise);
        ground.Look(X * TrainingGround.UnitWidth);
    }
}
