/*
 * Binds the bench keywords to the model; "benchColor" fades to white if its speaker flag is true,
 * and to the layer colour if it is false or missing.
 */
namespace QV.ADV;

public sealed class BenchOnCommand(AdvBenchModel model) : StageCommand("benchOn", model.UpdateBenchOn);

public sealed class BenchOffCommand(AdvBenchModel model) : StageCommand("benchOff", model.UpdateBenchOff);

public sealed class BenchColorCommand(AdvBenchModel model)
    : StageCommand(
        "benchColor",
        data => data.HasSpeaker() && data.GetSpeaker() ? model.UpdateAnim2DSpeakerLayerColor(data) : model.UpdateAnim2DLayerColor(data)
    );
