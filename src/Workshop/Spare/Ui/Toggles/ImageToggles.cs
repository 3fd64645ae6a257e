using static QV.QVConstants.App.Se;

namespace QV.Home;

// Toggles that show their state on parts of the screen's own. All follow silent changes at once.

/// <summary>Changes the colour of an image.</summary>
public class ImageColorToggle : Toggle
{
    public ImageColorToggle() =>
        Clicked.Add(() =>
        {
            if (ButtonSeType != SystemSeType.None)
                UiHooks.Current.Play(ButtonSeType);
        });

    public required Image TargetImage { get; init; }

    public Color OnColor { get; init; } = Color.White;

    public Color OffColor { get; init; } = Color.White;

    /// <summary>Played at every tap, even if the state does not change.</summary>
    public SystemSeType ButtonSeType { get; set; } = SystemSeType.None;

    protected sealed override void ShowState() => SetIsOn(IsOn);

    /// <summary>Shows a state without changing to it.</summary>
    public virtual void SetIsOn(bool on) => TargetImage.Color = on ? OnColor : OffColor;
}

/// <summary>Changes the colours of an image and a label.</summary>
public class ImageTextColorToggle : ImageColorToggle
{
    public Label? TargetText { get; init; }

    public Color OnTextColor { get; init; } = Color.White;

    public Color OffTextColor { get; init; } = Color.White;

    public override void SetIsOn(bool on)
    {
        base.SetIsOn(on);
        TargetText?.Color = on ? OnTextColor : OffTextColor;
    }
}

/// <summary>Also changes the picture of the image.</summary>
public class ImageTextureColorTextColorToggle : ImageTextColorToggle
{
    public required Sprite OnSprite { get; init; }

    public required Sprite OffSprite { get; init; }

    public override void SetIsOn(bool on)
    {
        base.SetIsOn(on);
        TargetImage.Sprite = on ? OnSprite : OffSprite;
    }
}

/// <summary>Changes the picture, and shows the label in grey while it is off.</summary>
public sealed class ImageTextureTextColorToggle : ImageTextureColorTextColorToggle
{
    public ImageTextureTextColorToggle() => OffTextColor = new(0.5f, 0.5f, 0.5f);
}

/// <summary>Shows one of two objects.</summary>
public sealed class ActiveObjectToggle : Toggle
{
    public required SceneObject OnActiveObject { get; init; }

    public required SceneObject OffActiveObject { get; init; }

    protected override void ShowState() => SetIsOn(IsOn);

    public void SetIsOn(bool on)
    {
        OnActiveObject.IsActive = on;
        OffActiveObject.IsActive = !on;
    }
}

/// <summary>Changes an image's colour with a toggle elsewhere: <c>On(toggle.Values, look.Toggle)</c>.</summary>
public sealed class ToggleChangeColor(Image targetImage, Color onColor, Color offColor)
{
    public void Toggle(bool isOn) => targetImage.Color = isOn ? onColor : offColor;
}

/// <summary>Like <see cref="ToggleChangeColor"/>, for the picture of an image.</summary>
public sealed class ToggleChangeImage(Image setImage, Sprite onSprite, Sprite offSprite)
{
    public void Toggle(bool isOn) => setImage.Sprite = isOn ? onSprite : offSprite;
}
