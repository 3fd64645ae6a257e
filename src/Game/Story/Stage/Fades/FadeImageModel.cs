/*
 * Reads the fadeImage commands, keeps their values and passes itself to the presenter, which reads
 * them back while the fade runs.
 */
namespace QV.ADV;

public sealed class FadeImageModel(FadeImagePresenter presenter)
{
    public Color Color { get; private set; }
    public float Alpha { get; private set; }
    public float Duration { get; private set; }

    public Task UpdateFadeImageIn(CommandData command) => presenter.UpdateFadeImageIn(Read(command, defaultAlpha: 1));

    public Task UpdateFadeImageOut(CommandData command) => presenter.UpdateFadeImageOut(Read(command, defaultAlpha: 0));

    /// <summary>
    /// Returns the model itself, not a copy, so a later command also changes the goal of a running
    /// fade.
    /// </summary>
    FadeImageModel Read(CommandData command, float defaultAlpha)
    {
        Color = command.OptionalColor ?? Color.Black;
        Duration = command.DurationOrZero;
        Alpha = command.HasAlpha() ? command.GetAlpha() : defaultAlpha;
        return this;
    }
}
