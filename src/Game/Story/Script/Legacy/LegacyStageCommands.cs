/*
 * Binds older stage keywords to the picture and shake models, or to no action where the keyword
 * only has to be accepted. The picture commands work on the GraphicObjectModel they are given, and
 * the two shake commands need one common ShakeModel.
 */
using QV.ADV;

namespace Scenario.Scripts.Commands;

// Stage commands of older scripts, which stories do not register.

public sealed class SpriteOffCommand() : IdleCommand("spriteoff");

public sealed class PerformanceCommand() : IdleCommand("performance");

/// <summary>
/// With no action the base returns a completed task, so the script can go on in the same frame; an
/// IdleCommand waits for one.
/// </summary>
public sealed class NameInputCommand() : ScriptCommand("nameInput");

public sealed class SchoolSelectCommand() : ScriptCommand("schoolSelect");

public sealed class TwoAccessoryOffCommand(GraphicObjectModel model) : SpriteCommand(model, "2dAccessoryOff");

public sealed class TwoAccessoryOnCommand(GraphicObjectModel model) : SpriteCommand(model, "2dAccessoryOn");

public sealed class TwoParticleCommand(GraphicObjectModel model) : SpriteCommand(model, "2dParticle");

/// <summary>Changes a picture that is on stage; "path" gives it another image.</summary>
public sealed class TwoUpdateCommand(GraphicObjectModel model) : ScriptCommand("2dUpdate")
{
    /// <summary>
    /// The image is loaded before UpdateSprite is called. Without "path" the model gets null.
    /// </summary>
    public override async Task Execute(CommandData data, CancellationToken lifetime) =>
        await model.UpdateSprite(data, data.HasPath() ? await model.LoadAsyncSprite(data.GetPath(), lifetime) : null);
}

public sealed class TwoShakeCommand(ShakeModel model, GraphicObjectModel pictures)
    : ScriptCommand(
        "2dShake",
        data =>
        {
            if (!data.HasId())
                throw new ScenarioException(data, "2dShakeコマンドにidは必ず指定して下さい。");
            /// <summary>
            /// When no model or presenter is found, the chain hands null to Play instead of
            /// throwing.
            /// </summary>
            model.Play(data, pictures.GetSpriteModel(data.GetId())?.Presenter?.Object);
        }
    );

public sealed class TwoShakeStopCommand(ShakeModel model)
    : ScriptCommand(
        "2dShakeStop",
        data =>
        {
            if (!data.HasId())
                throw new ScenarioException(data, "2dShakeStopコマンドにidは必ず指定して下さい。");
            model.Stop(data);
        }
    );
