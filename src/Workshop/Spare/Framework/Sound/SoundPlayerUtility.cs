/*
 * Turns a player name and a sound name into a playing SoundObject. An entry in the settings
 * supplies the clip or file name and the loop; without one, the name itself is loaded as a file.
 * Both ways end in the Play overload that takes a clip, which adds the priority of the group and
 * calls SoundManager. Loading answers through a callback, so the overloads that take a name return
 * nothing. The classes below fix the player name, and BGMPlayer also checks what is already
 * playing before it starts anything.
 */
namespace Tollbeck.Sound;

/// <summary>Plays sounds by their names in the settings, or otherwise by their file names.</summary>
public static class SoundPlayerUtility
{
    /// <summary>
    /// Creates the player if needed, so a volume set before the first sound holds for later ones.
    /// Without a manager nothing happens.
    /// </summary>
    public static void SetVolume(string soundType, float playerVolume) => SoundManager.Instance?.GetPlayer(soundType).Volume = playerVolume;

    /// <param name="playCallback">Gets null when no sound could be played.</param>
    public static void Play(
        string soundType,
        string soundName,
        float volume = 1,
        float pitch = 1,
        Action<SoundObject?>? playCallback = null
    )
    {
        var sound = SoundSetting.GetSoundData(soundType, soundName);
        switch (sound?.type)
        {
            case SoundData.DataType.CueSheet:
                playCallback?.Invoke(null);
                break;
            case SoundData.DataType.Reference:
                var playing = Play(soundType, sound.clip, volume, pitch, sound.ActiveLoop);
                playCallback?.Invoke(playing);
                break;
            default:
                // Reached for a resource and also for a name without an entry, where sound is
                // null: soundName is then the file name and nothing repeats.
                LoadAndPlay(soundType, sound?.fileName ?? soundName, volume, pitch, sound?.ActiveLoop, playCallback);
                break;
        }
    }

    public static SoundObject? Play(string soundType, AudioClip? clip, float volume = 1, float pitch = 1, SoundData.Loop? loopData = null)
    {
        // A player without a group in the settings gets the lowest priority, 255.
        int priority = SoundSetting.GetGroupData(soundType)?.priority ?? SoundManager.LowestPriority;
        var sound = SoundManager.Play(soundType, clip, priority, loopData);
        // Null without a clip or a manager. Volume and pitch are set only now, because
        // SoundManager resets both to 1 when it takes an object.
        if (sound != null)
        {
            sound.Volume = volume;
            sound.Pitch = pitch;
        }
        return sound;
    }

    /// <summary>Loads the sound from the folder of its group.</summary>
    public static void LoadAndPlay(
        string soundType,
        string fileName,
        float volume = 1,
        float pitch = 1,
        SoundData.Loop? loopData = null,
        Action<SoundObject?>? playCallback = null
    )
    {
        string folder = SoundSetting.GetGroupData(soundType)?.resourceDirectory ?? "";
        // Adds a slash only where one is missing: "Se" and "Se/" with "hit" both give "Se/hit",
        // and no folder gives "hit".
        string path = folder is "" or [.., '/'] ? folder + fileName : $"{folder}/{fileName}";
        UResources.Load<AudioClip>(
            path,
            (_, clip) =>
            {
                // Runs when the load answers, so the sound starts then and not at the call. A null
                // clip gives a null sound, which the callback receives.
                var sound = Play(soundType, clip, volume, pitch, loopData);
                playCallback?.Invoke(sound);
            },
            unloadAssetBundle: true
        );
    }
}

/// <summary>
/// Each call starts a new sound, so the same effect can overlap itself up to the limit of its
/// player.
/// </summary>
public static class SEPlayer
{
    public static void SetVolume(float playerVolume) => SoundPlayerUtility.SetVolume(SoundType.SE, playerVolume);

    public static void Play(string soundName, float volume = 1, float pitch = 1, Action<SoundObject?>? playCallback = null) =>
        SoundPlayerUtility.Play(SoundType.SE, soundName, volume, pitch, playCallback);

    public static SoundObject? Play(AudioClip clip, float volume = 1, float pitch = 1, SoundData.Loop? loopData = null) =>
        SoundPlayerUtility.Play(SoundType.SE, clip, volume, pitch, loopData);
}

/// <summary>
/// Works like SEPlayer but on a player of its own, so voices have a separate volume and limit.
/// </summary>
public static class VoicePlayer
{
    public static void SetVolume(float playerVolume) => SoundPlayerUtility.SetVolume(SoundType.VOICE, playerVolume);

    public static void Play(string soundName, float volume = 1, float pitch = 1, Action<SoundObject?>? playCallback = null) =>
        SoundPlayerUtility.Play(SoundType.VOICE, soundName, volume, pitch, playCallback);

    public static SoundObject? Play(AudioClip clip, float volume = 1, float pitch = 1, SoundData.Loop? loopData = null) =>
        SoundPlayerUtility.Play(SoundType.VOICE, clip, volume, pitch, loopData);
}

/// <summary>Plays one piece of music at a time. If it is already playing, it continues.</summary>
public static class BGMPlayer
{
    public const float STOP_FADEOUT_SEC = 0.5f;

    public static void SetVolume(float playerVolume) => SoundPlayerUtility.SetVolume(SoundType.BGM, playerVolume);

    public static void Play(string soundName, float volume = 1, float pitch = 1, Action<SoundObject?>? playCallback = null)
    {
        // GoOn fades out the other music even when it returns null, so the new piece starts over
        // the fading one. When the piece goes on, the callback runs at once.
        if (GoOn(soundName, volume, pitch, SoundSetting.GetSoundData(SoundType.BGM, soundName)?.ActiveLoop) is { } same)
            playCallback?.Invoke(same);
        else
            SoundPlayerUtility.Play(SoundType.BGM, soundName, volume, pitch, playCallback);
    }

    /// <summary>Repeats the whole piece or nothing, independent of the settings.</summary>
    public static void Play(string soundName, bool loop, float volume = 1, float pitch = 1, Action<SoundObject?>? playCallback = null)
    {
        // A default Loop has length 0 and so no marks, which repeats the whole piece; null repeats
        // nothing.
        var all = loop ? new SoundData.Loop() : null;
        if (GoOn(soundName, volume, pitch, all) is { } same)
            playCallback?.Invoke(same);
        else
            SoundPlayerUtility.Play(
                SoundType.BGM,
                soundName,
                volume,
                pitch,
                sound =>
                {
                    // Overrides the loop from the settings before the caller gets the sound.
                    sound?.LoopData = all;
                    playCallback?.Invoke(sound);
                }
            );
    }

    public static SoundObject? Play(AudioClip clip, float volume = 1, float pitch = 1, SoundData.Loop? loopData = null) =>
        GoOn(clip.Name, volume, pitch, loopData) ?? SoundPlayerUtility.Play(SoundType.BGM, clip, volume, pitch, loopData);

    public static SoundObject? Play(AudioClip clip, bool loop, float volume = 1, float pitch = 1) =>
        Play(clip, volume, pitch, loop ? new() : null);

    /// <summary>
    /// Matches by the name of the clip and returns null if that piece is not playing. A fading
    /// piece moves from its present volume to the wanted one, which replaces the fade to 0 that
    /// would have stopped it.
    /// </summary>
    static SoundObject? GoOn(string name, float volume, float pitch, SoundData.Loop? loop)
    {
        var same = StopCurrentBGM(name);
        if (same == null)
            return null;
        // The piece may have been fading out.
        if (same.IsFading)
            same.Fade(STOP_FADEOUT_SEC, volume);
        else
            same.Volume = volume;
        same.Pitch = pitch;
        // An equal loop changes nothing; a different one restarts the source at the current
        // position.
        same.LoopData = loop;
        return same;
    }

    /// <summary>Fades out all music except the next piece, which is returned if it is playing.</summary>
    public static SoundObject? StopCurrentBGM(string nextBgmName = "")
    {
        SoundObject? next = null;
        // FadeOut only starts a fade, and the sound leaves PlayList later, in LateFrame. Calling
        // Stop here would change the list during the loop and throw. If several sounds match, the
        // newest is returned.
        foreach (var sound in SoundManager.Instance?.GetPlayer(SoundType.BGM).PlayList ?? [])
            if (sound.ClipName == nextBgmName)
                next = sound;
            else
                sound.FadeOut(STOP_FADEOUT_SEC);
        return next;
    }
}
