using QV.Sound;

namespace Scenario.Scripts.Commands;

// Sound commands of older scripts. Stories use those of the stage instead.

/// <summary>An older keyword that takes one frame.</summary>
public abstract class IdleCommand(string keyword, Action<CommandData>? run = null)
    : ScriptCommand(
        keyword,
        (data, lifetime) =>
        {
            run?.Invoke(data);
            return Wait.Frame(lifetime);
        }
    );

/// <summary>The sounds of the oldest scripts, which name files and not cues. Nothing plays them.</summary>
public class SoundModel : ScriptCommandModel<SoundModel>
{
    public virtual void PlayMusic(CommandData command) { }

    public virtual void StopMusic(CommandData command) { }

    public virtual void PlaySe(CommandData command) { }

    public virtual void StopSe(CommandData command) { }

    /// <summary>Reads all parameters of a voice, so that mistakes in a script are reported.</summary>
    public virtual void PlayVoice(CommandData command)
    {
        if (!command.HasPath())
            throw new ScenarioException(command, "needs a path");
        _ = command.HasDuration() ? command.GetDuration() : 0;
        _ = command.HasDelay() ? command.GetDelay() : 0;
        _ = command.HasPitch() ? command.GetPitch() : 0;
        _ = command.HasVolume() ? command.GetVolume() : 0;
    }

    public virtual void StopVoice(CommandData command) { }
}

public sealed class MusicCommand(SoundModel model) : IdleCommand("music", model.PlayMusic);

public sealed class MusicStopCommand(SoundModel model) : IdleCommand("musicStop", model.StopMusic);

public sealed class SeCommand(SoundModel model) : IdleCommand("se", model.PlaySe);

public sealed class SeStopCommand(SoundModel model) : IdleCommand("seStop", model.StopSe);

public sealed class VoiceCommand(SoundModel model) : IdleCommand("voice", model.PlayVoice);

public sealed class VoiceStopCommand(SoundModel model) : IdleCommand("voiceStop", model.StopVoice);

public sealed class AudioBgm() : ScriptCommand("audiobgm");

/// <summary>Plays the cue "name" on a source; "cue" changes the source's sheet.</summary>
public sealed class AudioSe(SoundSource source) : ScriptCommand("audiose")
{
    public override Task Execute(CommandData data, CancellationToken lifetime)
    {
        source.CueSheet = data.Parameters.GetValueOrDefault("cue", source.CueSheet);
        source.Play(data.GetName());
        return Wait.Frame(lifetime);
    }
}

/// <summary>Plays one voice at a time; with "waitFinish=true" it waits for the last one to end instead.</summary>
public sealed class AudioVoice(SoundSource source) : ScriptCommand("audiovoice")
{
    Playback? playback;

    public override async Task Execute(CommandData data, CancellationToken lifetime)
    {
        if (data.Parameters.GetValueOrDefault("waitFinish") == "true")
            await Wait.Until(() => playback?.IsOver != false, lifetime);
        else
        {
            source.CueSheet = data.Parameters.GetValueOrDefault("cue", source.CueSheet);
            playback?.Stop();
            playback = source.Play(data.GetName());
        }
        await Wait.Frame(lifetime);
    }
}

/// <summary>Sets the source's volume, or else that of a category. Without the shared player it does nothing.</summary>
public sealed class AudioSetting(SoundSource source) : ScriptCommand("audiosetting")
{
    public override Task Execute(CommandData data, CancellationToken lifetime)
    {
        if (AudioPlayerSingleton.Instance == null)
            return Task.CompletedTask;
        if (data.Parameters.TryGetValue("masterVolume", out string? volume))
            source.Volume = volume.ToFloat();
        else if (data.Parameters.TryGetValue("category", out string? category))
            App.Current.Audio.SetVolume(category, data.GetVolume());
        return Wait.Frame(lifetime);
    }
}
