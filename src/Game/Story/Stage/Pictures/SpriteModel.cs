namespace QV.ADV;

/// <summary>The state of one picture. A command changes only what it names.</summary>
public class SpriteModel(string id)
{
    float darkness;

    public string ID => id;

    /// <summary>Null for a character whose face was prepared but who has not appeared.</summary>
    public SpritePresenter? Presenter { get; set; }
    public Sprite? Sprite { get; private set; }
    public Vector2? Position { get; set; }

    /// <summary>A comic icon's offset from its character.</summary>
    public Vector2? AddPosition { get; private set; }
    public string Anim2DCharacterID { get; private set; } = "";

    /// <summary>A factor on the picture's own size.</summary>
    public float? Scale { get; private set; }
    public Color Color { get; private set; } = Color.White;
    public Color NonDarkColor { get; private set; } = Color.White;
    public bool IsDisplay { get; private set; }
    public float Duration { get; private set; }

    /// <summary>Pictures are never turned or mirrored: "rotation" and "inversion" are accepted and have no effect.</summary>
    void Read(CommandData command, Sprite? picture)
    {
        Position = command.OptionalPosition ?? Position;
        Scale = command.OptionalScale ?? Scale;
        Color = command.OptionalColor ?? Color;
        Duration = command.DurationOrZero;
        Sprite = picture;
    }

    Task Update() => Presenter?.UpdateSprite(this) ?? Task.CompletedTask;

    public Task UpdateSprite(CommandData command, Sprite? picture)
    {
        Read(command, picture);
        return Update();
    }

    public Task UpdateComicIcon(CommandData command, Sprite? picture, Anim2dCharacterPresenter characters)
    {
        Read(command, picture);
        AddPosition = command.OptionalPosition ?? AddPosition;
        if (command.HasAnim2DCharaID())
            Anim2DCharacterID = command.GetAnim2DCharaID();
        return Presenter != null && characters.GetA2DModel(Anim2DCharacterID) is { } character
            ? Presenter.SetUpdateComicIcon(this, character)
            : Task.CompletedTask;
    }

    public Task UpdateScale(CommandData command)
    {
        Scale = command.OptionalScale;
        Duration = command.DurationOrZero;
        return Update();
    }

    public Task UpdatePosition(CommandData command)
    {
        Position = command.OptionalPosition;
        Duration = command.DurationOrZero;
        return Update();
    }

    public Task UpdateColor(Color color)
    {
        SetColor(color);
        return Update();
    }

    /// <summary>Unlike <see cref="UpdateSprite"/>, it forgets what the command does not name.</summary>
    public Task UpdateBackground(CommandData command, Sprite? picture)
    {
        Position = command.OptionalPosition;
        Scale = command.OptionalScale;
        Sprite = picture;
        Color = command.OptionalColor ?? Presenter?.Image.Color ?? Color;
        return Update();
    }

    public Task DisplayAnimation(bool isDisplay, float duration)
    {
        IsDisplay = isDisplay;
        Duration = duration;
        return Presenter?.DisplayAnimation(this) ?? Task.CompletedTask;
    }

    public void SetColor(Color color)
    {
        NonDarkColor = color;
        Color = Color.Mix(color, Color.Black with { A = color.A }, darkness);
    }

    public void SetDarkness(float share)
    {
        darkness = share;
        SetColor(NonDarkColor);
        Presenter?.UpdateDarkness(this);
    }

    public void ClearModel()
    {
        Position = Vector2.Zero;
        Scale = 1;
        NonDarkColor = Color.White;
        Color = Color.White;
        Duration = 0;
        Sprite = null;
        Presenter?.ClearModel(this);
    }
}

/// <summary>The picture of a character, who also has a face and an emoticon.</summary>
public sealed class CharacterModel(string id) : SpriteModel(id)
{
    public void UpdateFace(Sprite? sprite) => (Presenter as CharacterPresenter)?.UpdateFace(sprite);

    public void SetEmoticon(CommandData command, Sprite? sprite) =>
        (Presenter as CharacterPresenter)?.UpdateEmoticon(sprite, command.GetPosition2());
}
