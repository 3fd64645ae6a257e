/*
 * Reads the values of an icon command, falls back on the remembered ones where it may, and passes
 * itself to the presenter; an ending command hands over only an id and changes nothing here.
 */
namespace QV.ADV;

/// <summary>The last particle icon. The next one keeps its character, path, offset and scale unless it names others.</summary>
public sealed class ComicIconParticleModel(ComicIconParticlePresenter presenter)
{
    public string ID { get; private set; } = "";
    public string Anim2DCharacterID { get; private set; } = "";
    public string Path { get; private set; } = "";
    public Vector2 AddPosition { get; private set; }
    public float Scale { get; private set; } = 1;
    public bool Inversion { get; private set; }
    public float Duration { get; private set; }

    public Task UpdateComicIconParticle(CommandData command)
    {
        // The id, the inversion and the duration start afresh with every command; the four values
        // below fall back on the last ones.
        ID = command.IdOrEmpty;
        Inversion = command.IsInverted;
        Duration = command.DurationOrZero;
        AddPosition = command.OptionalPosition ?? AddPosition;
        Scale = command.OptionalScale ?? Scale;
        Path = command.HasPath() ? command.GetPath() : Path;
        Anim2DCharacterID = command.HasAnim2DCharaID() ? command.GetAnim2DCharaID() : Anim2DCharacterID;
        return presenter.OnUpdate(this);
    }

    public void UpdateComicIconEnd(CommandData command) => presenter.OnEnd(command.IdOrEmpty);
}
