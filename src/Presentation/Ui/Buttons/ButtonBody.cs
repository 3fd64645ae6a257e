using Art.Interface;

namespace QV.UI;

/// <summary>
/// The body of a button: a face on a sole, with icon and text in the middle. The text size follows the height, and the face moves down onto
/// the sole while the button is pressed.
/// </summary>
public sealed class ButtonBody : Image, ILayout
{
    const float NaturalHeight = 84;
    Kind kind;
    bool isUsable = true;
    bool isLifted;
    bool followsText;

    /// <summary>The face, which moves when pressed; it contains icon and text.</summary>
    public required Image Top { get; init; }
    public required Label Text { get; init; }
    public required MarkImage Icon { get; init; }

    /// <summary>A ball with its icon, instead of a leaning face.</summary>
    public bool IsRound { get; init; }

    /// <summary>The icon is above the text.</summary>
    public bool IsTile { get; init; }

    /// <summary>The text size; 0 derives it from the height.</summary>
    public float TextSize { get; set; }

    public Kind Kind
    {
        get => kind;
        set
        {
            kind = value;
            Dress();
        }
    }

    /// <summary>How far the face is pressed down: 0 at rest, 1 on the sole.</summary>
    public float Pressed { get; private set; }

    public override Vector2 PreferredSize => IsRound ? new(72) : new(NaturalWidth(NaturalHeight), NaturalHeight);

    float NaturalWidth(float height)
    {
        var (text, icon, gap) = Measure(height);
        return MathF.Ceiling((text + icon + gap + height * 0.95f) / 6) * 6;
    }

    protected override void HangAt(Vector2 edge) => followsText = !IsRound;

    float LetterSize(float height) => TextSize > 0 ? TextSize : MathF.Round(height * 0.4f);

    (float Text, float Icon, float Gap) Measure(float height)
    {
        float size = LetterSize(height);
        float icon = Icon.Mark == null ? 0 : MathF.Round(size * 1.35f);
        Text.Size = size;
        float text = Text.Text == "" ? 0 : Text.PreferredWidth;
        return (text, icon, text > 0 && icon > 0 ? size * 0.35f : 0);
    }

    public void Arrange()
    {
        if (followsText)
            Rect.Width = NaturalWidth(Rect.Height);
        var size = Rect.Size;
        if (IsRound)
        {
            Icon.Rect.Size = new(size.Y * 0.56f);
            return;
        }
        if (IsTile)
        {
            Icon.Rect.Size = new(size.Y * 0.42f);
            Icon.Rect.AnchoredPosition = new(size.Y * 0.03f, size.Y * 0.13f);
            Text.Rect.Size = new(size.X - size.Y * 0.45f, size.Y * 0.4f);
            Text.Rect.AnchoredPosition = new(-size.Y * 0.05f, -size.Y * 0.27f);
            return;
        }
        var (text, icon, gap) = Measure(size.Y);
        text = Math.Min(text, size.X - size.Y * 0.6f - icon - gap);
        float left = -(text + icon + gap) / 2;
        Icon.Rect.Size = new(icon);
        Icon.Rect.AnchoredPosition = new(left + icon / 2, 0);
        // Two units wider than measured, so that rounding never makes the label shrink its text.
        Text.Rect.Size = new(text + 2, size.Y);
        Text.Rect.AnchoredPosition = new(left + icon + gap + text / 2, 0);
    }

    public void Press(float amount)
    {
        Pressed = amount;
        Place();
    }

    /// <summary>Raises the face while the mouse is over it.</summary>
    public void Lift(bool isOver)
    {
        isLifted = isOver;
        Place();
    }

    void Place()
    {
        float way = IsRound ? 3 : Math.Max(Buttons.Sole(Rect.Height) - 1, 2);
        float up = isLifted && isUsable && Pressed == 0 ? 2 : -way * Pressed;
        Top.Rect.AnchoredPosition = new(IsRound ? 0 : up * Look.Lean, up);
    }

    /// <summary>Shows whether the button can be used.</summary>
    public void Show(bool usable)
    {
        if (isUsable == usable)
            return;
        isUsable = usable;
        Dress();
        Place();
    }

    internal void Dress()
    {
        var shown = isUsable ? kind : Kind.Off;
        var look = ButtonLook.Of(shown, Skin.Current.School);
        Sprite = IsRound ? null : Parts.ButtonSole(shown);
        Alpha = IsRound ? 0 : 1;
        Top.Sprite = IsRound ? Parts.RoundButton(shown) : Parts.ButtonFace(shown);
        Text.Color = look.Text.ToColor();
        Icon.Color = look.Text.ToColor();
        Icon.Accent = look.Ball.ToColor();
    }
}
