namespace QV.UI;

/// <summary>A tab. The chosen one has the school's colours and a ball.</summary>
public sealed class SwitchTabView : Toggle, ILayout
{
    public required Image Plate { get; init; }
    public required Label Text { get; init; }
    public required Image Ball { get; init; }

    public Vector2 PreferredSize => new(MathF.Ceiling(Text.PreferredWidth + 90), 60);

    protected override void ShowState()
    {
        Plate.Sprite = IsOn ? Parts.Band : Parts.Plate;
        Plate.Color = IsOn ? Color.White : Color.Mix(Tone.Paper, Tone.Off, 0.4f);
        Text.Color = IsOn ? Tone.Paper : Tone.Muted;
        Ball.Object.IsActive = IsOn;
    }

    public void Arrange()
    {
        var size = Rect.Size;
        Text.Size = MathF.Round(size.Y * 0.42f);
        float width = Math.Min(Text.PreferredWidth, size.X - size.Y * 1.1f);
        float shift = IsOn ? size.Y * 0.2f : 0;
        Text.Rect.Size = new(width + 2, size.Y);
        Text.Rect.AnchoredPosition = new(shift, 0);
        Ball.Rect.Size = new(size.Y * 0.22f);
        Ball.Rect.AnchoredPosition = new(shift - width / 2 - size.Y * 0.26f, 0);
    }
}

/// <summary>A switch for on and off, with a ball on the chosen side.</summary>
public sealed class SwitchToggle : Toggle
{
    Tween? motion;

    public required Image Plate { get; init; }
    public required Label Text { get; init; }
    public required Image Ball { get; init; }
    public required (string On, string Off) Words { get; init; }

    protected override void ShowState()
    {
        Plate.Color = IsOn ? Tone.Main : Tone.Muted;
        Plate.Alpha = IsInteractable ? 1 : 0.5f;
        Text.Text = IsOn ? Words.On : Words.Off;
        Text.Rect.AnchoredPosition = new(IsOn ? -22 : 18, 0);
        var to = new Vector2(IsOn ? 27 : -27, 0);
        motion?.Kill();
        if (IsRunning)
            motion = Ball.MoveTo(to, 0.15f, Ease.OutCubic).RealTime().Start();
        else
            Ball.Rect.AnchoredPosition = to;
    }
}

/// <summary>One of several choices, shown as a button. The chosen one is highlighted.</summary>
public sealed class ChoiceToggle : Toggle
{
    public required ButtonBody Body { get; init; }

    protected override void ShowState()
    {
        // A disabled choice has to stay readable.
        Body.Show(IsInteractable || IsOn);
        Body.Kind = IsOn ? Kind.On : Kind.Plain;
    }
}
