using QV.Sound;

namespace Scenario.Scripts.Commands;

// Sound commands of older scripts. Stories use those of the stage instead.

/// <summary>An older keyword that takes one frame and does nothing.</summary>
public abstract class IdleCommand(string keyword) : ScriptCommand(keyword, static (_, lifetime) => Wait.Frame(lifetime));

public sealed class MusicCommand() : IdleCommand("music");

public sealed class MusicStopCommand() : IdleCommand("musicStop");

public sealed class SeCommand() : IdleCommand("se");

public sealed class SeStopCommand() : IdleCommand("seStop");

public sealed class VoiceCommand() : IdleCommand("voice")
{
    public override Task Execute(CommandData data, CancellationToken lifetime) =>
        data.HasPath() ? base.Execute(data, lifetime) : throw new ScenarioException(data, "needs a path");
}

public sealed class VoiceStopCommand() : IdleCommand("voiceStop");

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
