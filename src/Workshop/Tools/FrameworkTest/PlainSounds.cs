/*
 * Plays named clips through the framework's sound manager and prints the state of each one.
 * Provide creates the manager and enables a setting with two groups: looping music under BGM and
 * short effects under SE. OnStarted calls Provide first and then wires the buttons and the slider
 * to the static players. Frame reads the same manager through its static Instance to rewrite the
 * state text, so the manager has to exist before sounds are played or listed.
 */
using QV.Sound;
using Tollbeck.Sound;

namespace QV.Tools;

/// <summary>The framework's own sound players: named sounds, loops, fades, and a limit on simultaneous sounds.</summary>
sealed class PlainSounds : SceneView, IFrame
{
    public const string Tick = "tap";
    const string Whistle = "whistle";
    /// <summary>
    /// Each name serves twice: as the clip's name, by which SEPlayer.Play asks for it, and as the
    /// effect in the clip's recipe.
    /// </summary>
    static readonly string[] Effects = [Tick, Whistle];

    readonly QVButton first = Button("First", "曲A", "music");
    readonly QVButton second = Button("Second", "曲B(2〜6秒)", "music");
    readonly QVButton stop = Button("Stop", "曲をとめる");
    readonly QVButton pause = Button("Pause", "一時停止");
    readonly QVButton effect = Button("Effect", "効果音", "sound", Kind.Go);
    readonly QVButton high = Button("High", "高い効果音", "sound");
    readonly Slider volume = Slider("Volume", 1);
    readonly Label state = Label("State", "", Face.Small, Tone.Muted);

    static SoundPlayer Music => SoundManager.Instance!.GetPlayer(SoundType.BGM);

    protected override SceneObject Build() =>
        Group(
            "PlainSounds",
            Panel(
                    "Sounds",
                    Band("Name", "小さなプレイヤー").At(TopLeft, -18, -27, h: 60),
                    Grid(4, new(396, 84), 18, first, second, pause, stop, effect, high).At(Top, 0, 66, 1700, 200),
                    Label("VolumeName", "曲の音量", Face.Lead).At(TopLeft, 66, 300, 240, 48),
                    volume.At(TopLeft, 300, 300, 600, 48),
                    state.At(TopLeft, 66, 384, 1668, 132)
                )
                .At(Top, 0, 0, 1800, 552)
        );

    /// <summary>Adds a manager with the sounds to the object, unless it has one.</summary>
    public static void Provide(SceneObject owner)
    {
        // The manager is found through a static Instance, so a second call, even with another
        // owner, returns here and leaves the running setup as it is.
        if (SoundManager.Instance != null)
            return;
        owner.Add(new SoundManager());
        var reader = App.Current.Single<SheetReader>();
        // Writes a one-cue sheet as text, parses it and takes the maker of the first track.
        // Clip("effect tap", "tap") reads the lines "sheet Plain Se" and "cue tap effect tap". The
        // name stands in both the cue and the clip.
        AudioClip Clip(string recipe, string name) =>
            new(name, reader.Read($"sheet Plain Se\ncue {name} {recipe}", "").Cues[0].Tracks[0].Make);
        new SoundSetting
        {
            groups =
            [
                new(SoundType.BGM)
                {
                    sounds =
                    [
                        new() { clip = Clip("song home", "A"), isLoop = true },
                        new()
                        {
                            clip = Clip("song title", "B"),
                            isLoop = true,
                            loopData = new(start: 2, end: 6),
                        },
                    ],
                },
                new(SoundType.SE)
                {
                    soundLimit = 2,
                    sounds = [.. Effects.Select(name => new SoundData { clip = Clip($"effect {name}", name) })],
                },
            ],
        }.Enable();
    }

    protected override void OnStarted()
    {
        // Comes before the handlers, because Music dereferences the manager's Instance without a
        // null check.
        Provide(Object);
        OnTap(first, static () => BGMPlayer.Play("A"));
        OnTap(second, static () => BGMPlayer.Play("B"));
        OnTap(stop, static () => BGMPlayer.StopCurrentBGM());
        OnTap(pause, Pause);
        OnTap(effect, static () => SEPlayer.Play(Whistle));
        OnTap(high, static () => SEPlayer.Play(Whistle, pitch: 2));
        On(volume.Changes, static value => BGMPlayer.SetVolume(value));
    }

    /// <summary>
    /// One button does both jobs by looking at the playlist: a single playing sound is enough to
    /// pause all, and if none plays, or the list is empty, it resumes all.
    /// </summary>
    static void Pause()
    {
        if (Music.PlayList.Any(static sound => sound.IsPlaying))
            Music.PauseAll();
        else
            Music.ResumeAll();
    }

    /// <summary>
    /// Joins the playlists of all groups into one line per sound. Milliseconds are divided by 1000f
    /// to keep the fraction, so 1500 is written as 1.5.
    /// </summary>
    public void Frame() =>
        state.Text = string.Join(
            '\n',
            SoundSetting
                .GroupNames.SelectMany(static name => SoundManager.Instance!.GetPlayer(name).PlayList)
                .Select(static sound => $"{sound.ClipName}　{sound.Milliseconds / 1000f:0.0}秒　音量{sound.Volume:0.00}")
        );
}
