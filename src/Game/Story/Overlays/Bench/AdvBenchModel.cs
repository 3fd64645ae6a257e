/*
 * Turns bench commands into calls with plain values, filling in defaults for what the script
 * leaves out.
 */
namespace QV.ADV;

/// <summary>Reads the bench commands and hands them to the presenter.</summary>
public sealed class AdvBenchModel(AdvBenchPresenter presenter)
{
    /// <summary>
    /// Only X is read from a command's position: (2, 5) seats the character at X 2, and the
    /// presenter derives the height of the seat from the character's own.
    /// </summary>
    const float DefaultX = -1.1f;

    public Task UpdateBenchOn(CommandData command) =>
        presenter.OnUpdateBenchOn(
            command.IdOrEmpty,
            command.DurationOrZero,
            command.OptionalScale ?? 1,
            command.OptionalPosition?.X ?? DefaultX
        );

    public Task UpdateBenchOff(CommandData command) => presenter.OnUpdateBenchOff(command.IdOrEmpty, command.DurationOrZero);

    public Task UpdateAnim2DLayerColor(CommandData command) =>
        presenter.OnUpdateAnim2DImgColor(QVConstants.ADV.GetAnim2DLayerColor(), command.DurationOrZero);

    public Task UpdateAnim2DSpeakerLayerColor(CommandData command) => presenter.OnUpdateAnim2DImgColor(Color.White, command.DurationOrZero);
}
