namespace Tollbeck.Sound;

/// <summary>
/// Simple players for recorded sounds, independent of the game's sound system. A scene that uses them needs one manager; without it they
/// are silent.
/// </summary>
public sealed class SoundManager : SingletonComponent<SoundManager>
{
    public const int LowestPriority = 255;

    readonly Dictionary<string, SoundPlayer> players = [];
    readonly Stack<SoundObject> idle = [];
    SceneObject pool = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        pool = ObjectManager.Create("Pool", Object);
        if (SoundSetting.IsLoaded)
            SoundSetting.Instance!.ApplySetting();
    }

    /// <summary>The player with this name, created at its first use.</summary>
    public SoundPlayer GetPlayer(string type)
    {
        if (!players.TryGetValue(type, out var player))
            players[type] = player = ObjectManager.Create(type, Object).Add<SoundPlayer>();
        return player;
    }

    public static SoundObject? Play(string type, AudioClip? clip, int priority = LowestPriority, SoundData.Loop? loopData = null)
    {
        if (clip == null || Instance is not { } manager)
            return null;
        var player = manager.GetPlayer(type);
        var sound = manager.Take(player);
        sound.Object.Name = clip.Name;
        sound.Priority = priority;
        sound.LoopData = loopData;
        player.Play(sound, clip);
        return sound;
    }

    SoundObject Take(SoundPlayer player)
    {
        if (!idle.TryPop(out var sound))
            sound = ObjectManager.Create("", player.Object).Add<SoundObject>();
        sound.Reset();
        sound.Object.SetParent(player.Object);
        sound.Object.IsActive = true;
        sound.Stopped += TakeBack;
        return sound;
    }

    void TakeBack(SoundObject sound)
    {
        sound.Object.IsActive = false;
        sound.Object.SetParent(pool);
        idle.Push(sound);
    }
}

/// <summary>Plays sounds of one kind, with a common volume and an optional limit.</summary>
public sealed class SoundPlayer : Component
{
    readonly List<SoundObject> playList = [];

    /// <summary>The sounds that are playing, the oldest first.</summary>
    public IReadOnlyList<SoundObject> PlayList => playList;

    public float Volume
    {
        get;
        set
        {
            field = value;
            foreach (var sound in playList)
                sound.MasterVolume = value;
        }
    } = 1;

    /// <summary>The largest number of sounds at once; the oldest are stopped. 0 means no limit.</summary>
    public int SoundLimit
    {
        get;
        set
        {
            field = Math.Max(value, 0);
            KeepLimit();
        }
    }

    internal void Play(SoundObject sound, AudioClip clip)
    {
        sound.MasterVolume = Volume;
        sound.Stopped += ended => playList.Remove(ended);
        playList.Add(sound);
        sound.Play(clip);
        KeepLimit();
    }

    void KeepLimit()
    {
        while (SoundLimit > 0 && playList.Count > SoundLimit)
            playList.PopFirst()!.Stop();
    }

    public void PauseAll() => playList.ForEach(static sound => sound.Pause());

    public void ResumeAll() => playList.ForEach(static sound => sound.Resume());

    public void StopAll()
    {
        foreach (var sound in playList.ToArray())
            sound.Stop();
    }
}
