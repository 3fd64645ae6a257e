using QV.Sound;
using QV.Story;

namespace QV.ADV;

/// <summary>Plays the music, effects and voices of a story, and hands voices to the mouths and the backlog. All stops with it.</summary>
public sealed class AudioSoundPresenter(Anim2dCharacterPresenter characters, ISoundPlayer player, TextAreaController messages) : Component
{
    /// <summary>The kind of the last command; the wait for an effect ends when another sound starts.</summary>
    ESoundType soundType;

    /// <summary>The music that waits for its sheet. A stop or another piece cancels it.</summary>
    StorySound? comingMusic;
    bool isMusicPrepared;

    static StoryDataController State => StoryDataController.Instance;
    static RIVudadAroduvo Manager => RIVudadAroduvo.Instance!;

    /// <summary>The first episode of a new player is read before anything is downloaded.</summary>
    static bool IsPrologue => State.EpisodeID == QVConstants.ADV.ProlougeFineId.ToInt() && UserProxy.IsTutorial;

    /// <summary>Only one piece of music can be loaded at a time, so only the first is loaded ahead.</summary>
    public void PrepareSoundData(ESoundType type, string cueSheet)
    {
        if (type != ESoundType.BGM || !isMusicPrepared)
            Load(type, cueSheet).Forget();
        isMusicPrepared |= type == ESoundType.BGM;
    }

    /// <summary>Only voices are waited for: music and effects start when their sheet is there.</summary>
    Task Load(ESoundType type, string cueSheet)
    {
        switch (type, IsPrologue)
        {
            case (ESoundType.Voice, var isPrologue):
                return isPrologue ? player.LoadPrologueVoice(cueSheet) : player.LoadAsyncVoice(cueSheet);
            case (ESoundType.SE, true):
                player.LoadPrologueSe(cueSheet);
                break;
            case (ESoundType.SE, false):
                player.LoadSe(cueSheet).Forget();
                break;
            case (_, true):
                player.LoadPrologueBgm(cueSheet);
                break;
            default:
                player.LoadBgm(cueSheet);
                break;
        }
        return Task.CompletedTask;
    }

    /// <summary>In a voiced story in auto mode it lasts until the voice or the effect has ended.</summary>
    public async Task PlayAudioSound(StorySound sound)
    {
        bool isVoice = sound.Type == ESoundType.Voice;
        Stop(soundType = sound.Type, 0);
        if (isVoice && !State.IsAdvVoicePlay)
            return;
        if (isVoice)
        {
            AdvSceneController.Instance!.SetVoiceData(sound.CueSheet, sound.CueName);
            ScenarioLogger.AudioSheet = sound.CueSheet;
            ScenarioLogger.AudioCueName = sound.CueName;
            Manager.IsLipsync = true;
            characters.LipSyncValue = sound.LipSyncValue;
        }
        await Load(sound.Type, sound.CueSheet).WaitAsync(Lifetime);
        // The load may be the one that the preparation began, which the player does not wait for again.
        if (isVoice && !Manager.IsAddCaSheSoundData(sound.CueSheet))
            await Manager.LoadVoice(sound.CueSheet).WaitAsync(Lifetime);
        if (sound.Type == ESoundType.BGM)
            StartMusic(comingMusic = sound).Forget();
        else if (sound.IsPlayable)
            Start(sound);
        if (State.IsVoiced)
            await Accompany(sound);
    }

    async Task StartMusic(StorySound music)
    {
        await Wait.Until(() => !ReferenceEquals(comingMusic, music) || player.IsLoadedBgm(music.CueSheet), Lifetime);
        if (ReferenceEquals(comingMusic, music))
            Start(music);
    }

    void Start(StorySound sound)
    {
        switch (sound.Type)
        {
            case ESoundType.BGM:
                player.SetPrepareBGM(Manager.GetVolumeBgm() * sound.Volume, sound.StartTime, sound.FadeIn, sound.Pitch, sound.IsLoop);
                player.PlayBgm(sound.CueSheet, sound.CueName);
                break;
            case ESoundType.SE:
                player.SetPrepareSe(Manager.GetVolumeSe() * sound.Volume, sound.StartTime, sound.FadeIn, sound.Pitch, sound.IsLoop);
                player.PlaySe(sound.CueSheet, sound.CueName);
                break;
            default:
                player.SetPrepareVoice(Manager.GetVolumeVoice() * sound.Volume, sound.StartTime, sound.FadeIn, sound.Pitch, sound.IsLoop);
                player.PlayVoice(sound.CueSheet, sound.CueName, sound.HasSelector ? sound.Selector : "", sound.Label);
                break;
        }
    }

    async Task Accompany(StorySound sound)
    {
        characters.SetLipSyncParameter(sound.Type == ESoundType.Voice, sound.Speakers);
        messages.IsEndVoice = false;
        AdvSceneController.Instance!.AudioCallbackTag = "";
        if (Holds())
            await Wait.While(Holds, Lifetime);
        messages.IsAutoNextMessage = messages.IsAutoPlaying;
        messages.IsEndVoice = true;
        soundType = ESoundType.BGM;

        // A loop never ends, so it holds nothing.
        bool Holds() =>
            messages is { IsAutoPlaying: true, IsNextMessage: false }
            && !sound.IsLoop
            && (
                sound.Type == ESoundType.Voice
                    ? !Manager.IsVoicePlayEnd
                    : !messages.IsEndMessage && soundType == ESoundType.SE && !Manager.IsSEPlayEnd
            );
    }

    public void StopAudioSound(ESoundType type, float fadeOut, string id)
    {
        Stop(soundType = type, fadeOut);
        characters.SetLipSyncParameter(type == ESoundType.Voice, id);
    }

    void Stop(ESoundType type, float fadeOut)
    {
        if (type == ESoundType.BGM)
            comingMusic = null;
        Action<float> stop =
            type == ESoundType.BGM ? player.StopBgm
            : type == ESoundType.SE ? player.StopSe
            : player.StopVoice;
        stop(Math.Max(fadeOut, 0));
    }

    public void PauseAudioSound(ESoundType type, bool isPause, string id)
    {
        Action<bool> pause =
            type == ESoundType.BGM ? player.PauseBgm
            : type == ESoundType.SE ? player.PauseSe
            : player.PauseVoice;
        pause(isPause);
        soundType = type;
        characters.SetLipSyncParameter(type == ESoundType.Voice, id);
    }

    public Task ProLoadAudioVoiceSound(string cueSheet)
    {
        Stop(soundType = ESoundType.Voice, 0);
        return State.IsAdvVoicePlay ? Load(ESoundType.Voice, cueSheet) : Task.CompletedTask;
    }

    public void OnStopVoice(float duration) => player.StopVoice(duration);

    public void OnLogDialogStopVoice() => player.StopVoice(0);

    /// <summary>Plays a line again, whose sheet is loaded already.</summary>
    public void OnLogDialogPlayVoice(string cueSheet, string cueName, bool isLipsync)
    {
        Manager.IsLipsync = isLipsync;
        // The end of the first play has already told auto mode to go on.
        messages.IsAutoNextMessage = false;
        player.PlayVoice(cueSheet, cueName);
    }

    /// <summary>The channels belong to the whole game, so the next scene must not inherit a script's pitch, fade, loop or pause.</summary>
    protected override void OnDestroyed()
    {
        if (RIVudadAroduvo.Instance is not { } manager)
            return;
        foreach (var type in Enum.GetValues<ESoundType>())
        {
            Stop(type, 0);
            PauseAudioSound(type, isPause: false, "");
        }
        player.SetPrepareBGM(manager.GetVolumeBgm(), 0, 0, 0, isLoop: true);
        player.SetPrepareSe(manager.GetVolumeSe(), 0, 0, 0, isLoop: false);
        player.SetPrepareVoice(manager.GetVolumeVoice(), 0, 0, 0, isLoop: false);
    }
}
