namespace QV.ADV;

/// <summary>The values of the last particle command.</summary>
public sealed class AdvEffectModel(AdvEffectPresenter presenter)
{
    public string Id { get; private set; } = "";
    public float Duration { get; private set; }
    public Vector2? Position { get; private set; }

    /// <summary>A factor on the effect's current scale.</summary>
    public float? Scale { get; private set; }
    public float? Angle { get; private set; }
    public Color? Color { get; private set; }
    public bool Inversion { get; private set; }
    public bool IsChild { get; private set; }

    public Task CreateParticle(CommandData command)
    {
        Id = command.RequiredId;
        Duration = command.DurationOrZero;
        Position = command.OptionalPosition;
        Scale = command.OptionalScale;
        Angle = command.OptionalRotation;
        Color = command.OptionalColor;
        Inversion = command.IsInverted;
        IsChild = command.HasChild() && command.GetChild();
        presenter.OnCreate(Id, command.PathOrEmpty, command.HasOrder() ? command.GetOrder() : 0);
        return presenter.UpdateEffect(this);
    }

    /// <summary>Moves the last effect. Its other values are applied again, so a scale factor multiplies once more.</summary>
    public Task UpdatePosition(CommandData command)
    {
        Position = command.OptionalPosition;
        Duration = command.DurationOrZero;
        return presenter.UpdateEffect(this);
    }

    public void EndParticle(CommandData command) => presenter.OnEnd(command.RequiredId);
}
