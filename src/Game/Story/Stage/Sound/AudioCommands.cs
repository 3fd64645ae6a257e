/*
 * Connects the sound keywords of a script with AudioSoundModel, each concrete class fixing its
 * keyword and kind of sound. Play commands use both steps: Prepare begins loading and Execute
 * plays, with the same kind in both. The stop and pause commands act when executed and give no
 * task to wait for.
 */
namespace QV.ADV;

/// <summary>Plays a sound, whose sheet starts loading when the script is prepared.</summary>
public abstract class AudioPlayCommand(string keyword, AudioSoundModel model, ESoundType type) : ScriptCommand(keyword)
{
    public override void Prepare(CommandData command) => model.Prepare(command, type);

    /// <summary>
    /// The model's task is returned, not dropped, so the script can wait for a voice to load or, in
    /// auto mode, to end.
    /// </summary>
    public override Task Execute(CommandData data, CancellationToken lifetime) => model.UpdatePlaySound(data, type);
}

public sealed class AudioMusicCommand(AudioSoundModel model) : AudioPlayCommand("music", model, ESoundType.BGM);

public sealed class AudioSECommand(AudioSoundModel model) : AudioPlayCommand("SE", model, ESoundType.SE);

public sealed class AudioVoiceCommand(AudioSoundModel model) : AudioPlayCommand("Voice", model, ESoundType.Voice);

/// <summary>
/// Music still waiting for its sheet is cancelled too, so it does not start after the stop.
/// </summary>
public sealed class AudioMusicStopCommand(AudioSoundModel model)
    : ScriptCommand("StopMusic", data => model.UpdateStopSound(data, ESoundType.BGM));

public sealed class AudioSEStopCommand(AudioSoundModel model) : ScriptCommand("StopSE", data => model.UpdateStopSound(data, ESoundType.SE));

/// <summary>It acts only when its keyword is written in exactly this case.</summary>
public sealed class AudioVoiceStopCommand(AudioSoundModel model)
    : ScriptCommand(
        "StopVoice",
        data =>
        {
            if (data.Name == "StopVoice")
                model.UpdateStopSound(data, ESoundType.Voice);
        }
    );

/// <inheritdoc cref="AudioVoiceStopCommand"/>
public sealed class AudioMusicPauseCommand(AudioSoundModel model)
    : ScriptCommand(
        "PauseMusic",
        data =>
        {
            if (data.Name == "PauseMusic")
                model.UpdatePauseSound(data, ESoundType.BGM);
        }
    );

public sealed class AudioSEPauseCommand(AudioSoundModel model)
    : ScriptCommand("PauseSE", data => model.UpdatePauseSound(data, ESoundType.SE));

public sealed class AudioVoicePauseCommand(AudioSoundModel model)
    : ScriptCommand("PauseVoice", data => model.UpdatePauseSound(data, ESoundType.Voice));

/// <summary>
/// Besides changing the sheet for voices that name none, it cuts the voice now playing.
/// </summary>
public sealed class AudioVoiceSetCueSheetCommand(AudioSoundModel model) : StageCommand("voiceSetCueSheet", model.UpdateSetVoiceCueSheet);
