/*
 * Ties the particle keywords of a script to two models: the commands that start something return
 * the task of its timed change, the ending ones just act.
 */
namespace QV.ADV;

public sealed class AdvTwoEffectCommand(AdvEffectModel model) : StageCommand("2dParticle", model.CreateParticle);

public sealed class AdvTwoEffectEndCommand(AdvEffectModel model) : ScriptCommand("2dParticleEnd", model.EndParticle);

public sealed class ComicIconParticleCommand(ComicIconParticleModel model)
    : StageCommand("ComicIconParticle", model.UpdateComicIconParticle);

public sealed class ComicIconParticleEndCommand(ComicIconParticleModel model)
    : ScriptCommand("ComicIconParticleEnd", model.UpdateComicIconEnd);
