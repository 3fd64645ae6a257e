namespace QV.ADV;

public enum ESoundType
{
    BGM,
    SE,
    Voice,
}

/// <summary>Reads the sound commands. Each play has its own values, so an effect cannot change a voice that is still loading.</summary>
/// <param name="voiceCueSheet">The sheet of voices that name none.</param>
public sealed class AudioSoundModel(AudioSoundPresenter presenter, string voiceCueSheet)
{
    /// <summary>Those whom the last play named as its speakers.</summary>
    string id = "";

    public void Prepare(CommandData command, ESoundType type) => presenter.PrepareSoundData(type, CueSheet(command, type));

    string CueSheet(CommandData command, ESoundType type) =>
        command.HasCueSheet() ? command.GetCueSheet()
        : type == ESoundType.Voice ? voiceCueSheet
        : "";

    public Task UpdatePlaySound(CommandData command, ESoundType type) =>
        presenter.PlayAudioSound(
            new(type, CueSheet(command, type), command.HasAudioCueName() ? command.GetAudioCueName() : "")
            {
                Speakers = (id = command.IdOrEmpty).ToIdStrings(),
                LipSyncValue = command.ValueOrZero,
                Volume = command.HasAudioVolume() ? command.GetAudioVolume() : 1,
                StartTime = command.HasAudioStartTime() ? command.GetAudioStartTime() : 0,
                FadeIn = command.DurationOrZero,
                Pitch = command.HasAudioPitch() ? command.GetAudioPitch() : 0,
                IsLoop = command.HasAudioLoop() && command.GetAudioLoop(),
                Selector = command.HasAudioSelector() ? command.GetAudioSelector() : "",
                Label = command.HasLabel() ? command.GetLabel() : "",
            }
        );

    public void UpdateStopSound(CommandData command, ESoundType type) => presenter.StopAudioSound(type, command.DurationOrZero, id);

    /// <summary>Without "pause" the sound resumes.</summary>
    public void UpdatePauseSound(CommandData command, ESoundType type) =>
        presenter.PauseAudioSound(type, command.HasAudioPause() && command.GetAudioPause(), id);

    public Task UpdateSetVoiceCueSheet(CommandData command) =>
        presenter.ProLoadAudioVoiceSound(voiceCueSheet = command.HasCueSheet() ? command.GetCueSheet() : "");
}
