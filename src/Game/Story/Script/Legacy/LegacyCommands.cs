/*
 * Fills a command table with the keywords of older scripts and builds the objects that those
 * commands share. ScriptCommandManager keeps the first command filed for a keyword, so the stage's
 * own commands have to be registered before these in order to win. RegisterPictures also works
 * alone, with just a picture model.
 */
using QV.ADV;
using QV.Sound;

namespace Scenario.Scripts.Commands;

/// <summary>The commands of older scripts, for scripts that a developer scene opens. Where a story command has the keyword, that one wins.</summary>
public static class LegacyCommands
{
    public static void Register(IScriptCommandManager registry, AdvStage stage)
    {
        stage.Object.Add(new AudioPlayerSingleton());
        // One source serves audiose, audiovoice and audiosetting: a sheet set by one stays for the
        // next, and "masterVolume" applies to both kinds of sound.
        var source = stage.Object.Add(new SoundSource());
        // 2dShake and 2dShakeStop must get the same model, or the stop would not reach the state
        // of the start.
        var shakes = new ShakeModel(stage.ShakeTarget);
        var sounds = new SoundModel();
        registry.Register(
            new MusicCommand(sounds),
            new MusicStopCommand(sounds),
            new SeCommand(sounds),
            new SeStopCommand(sounds),
            new VoiceCommand(sounds),
            new VoiceStopCommand(sounds)
        );
        registry.Register(new AudioBgm(), new AudioSe(source), new AudioVoice(source), new AudioSetting(source));
        registry.Register(new SpriteOffCommand(), new PerformanceCommand(), new NameInputCommand(), new SchoolSelectCommand());
        registry.Register(
            new TwoAccessoryOffCommand(stage.Pictures),
            new TwoAccessoryOnCommand(stage.Pictures),
            new TwoParticleCommand(stage.Pictures),
            new TwoUpdateCommand(stage.Pictures),
            new TwoShakeCommand(shakes, stage.Pictures),
            new TwoShakeStopCommand(shakes)
        );
        RegisterPictures(registry, stage.Pictures);
    }

    /// <summary>The picture commands by their short keywords.</summary>
    public static void RegisterPictures(IScriptCommandManager registry, GraphicObjectModel pictures) =>
        registry.Register(
            new BgCommand(pictures),
            new CharacterCommand(pictures),
            new FaceCommand(pictures),
            new EmoticonCommand(pictures),
            new LayerCommand(pictures),
            new PositionCommand(pictures),
            new ScaleCommand(pictures)
        );
}
