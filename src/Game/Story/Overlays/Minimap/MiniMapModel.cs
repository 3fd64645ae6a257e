/*
 * Turns the optional arguments of each minimap command into plain values and calls the matching
 * presenter method. A missing data set name becomes an empty string and missing names an empty
 * array. ID is the only state: both openings and "minimapBenchOff" overwrite it, while
 * "minimapOff" only reads it.
 */
namespace QV.ADV;

/// <summary>Reads the minimap's commands and hands them to the presenter.</summary>
public sealed class MiniMapModel(MiniMapPresenter presenter)
{
    const float DefaultBenchX = -1;

    /// <summary>The character who was named last. "minimapOff" names none, and brings this one back.</summary>
    public string ID { get; private set; } = "";

    /// <summary>
    /// Without a name nothing is loaded ahead, and the opening later passes an empty name, for
    /// which the presenter shows no minimap.
    /// </summary>
    public void Prepare(CommandData command)
    {
        if (command.HasMiniMapName())
            presenter.LoadMinimap(command.GetMiniMapName());
    }

    /// <summary>
    /// An opening without an id stores an empty one, so the "minimapOff" after it looks for an
    /// empty id as well.
    /// </summary>
    public Task UpdateMiniMaphOn(CommandData command) =>
        presenter.OnUpdateMiniMapOpen(ID = command.IdOrEmpty, MinimapDataName(command), command.DurationOrZero);

    public Task UpdateMiniMapOff(CommandData command) => presenter.OnUpdateMiniMapClose(ID, command.DurationOrZero);

    /// <summary>
    /// Without arguments the scale is 1 and x is -1. Of a given position only X is used.
    /// </summary>
    public Task UpdateMiniMaphBenchOn(CommandData command) =>
        presenter.OnUpdateBenchMiniMapOpen(
            ID = command.IdOrEmpty,
            MinimapDataName(command),
            command.DurationOrZero,
            command.OptionalScale ?? 1,
            command.OptionalPosition?.X ?? DefaultBenchX
        );

    public Task UpdateMiniMaphBenchOff(CommandData command) =>
        presenter.OnUpdateBenchMiniMapClose(ID = command.IdOrEmpty, command.DurationOrZero);

    public Task UpdateMiniMapArrowOn(CommandData command) => presenter.OnUpdateMinimMapArrowOn(CharaName(command), command.DurationOrZero);

    public Task UpdateMiniMapArrowOff(CommandData command) =>
        presenter.OnUpdateMinimMapArrowOff(CharaName(command), command.DurationOrZero);

    public void UpdateMiniMapChara(CommandData command) => presenter.OnUpdateMinimMapChara(CharaName(command));

    static string MinimapDataName(CommandData command) => command.HasMiniMapName() ? command.GetMiniMapName() : "";

    /// <summary>
    /// An empty array fades no arrow and lights no ring, but the presenter still stops the rings
    /// that pulse.
    /// </summary>
    static string[] CharaName(CommandData command) => command.HasNames() ? command.GetNames() : [];
}
