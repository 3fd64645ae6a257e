/*
 * Builds one cue sheet from the whole sound library and offers a button for each song, effect and
 * voice. Build registers the sheet, then Pieces and People create the buttons, which play their
 * cue through one of three shared sources. Mirror reads the music and voice sources in each frame
 * and moves the mouth, the gauges and the text with the playing time. Volume ties a slider to a
 * category, and Farewell silences the sources and removes the sheet when the page goes.
 */
using QV.Sound;
using R3;
using SoundLibrary = Art.Sound.SoundLibrary;

namespace QV.Tools;

/// <summary>Plays every song, effect and voice of the game, and shows the lip movement.</summary>
sealed class SoundPage : SceneView
{
    /// <summary>
    /// The name under which the sheet is registered, played and removed; the three uses must agree.
    /// </summary>
    const string Sheet = "Sandbox";
    /// <summary>
    /// The categories must be those that Cues gives to Read, or a slider has no effect on this
    /// page's sounds. The volumes are starting values that Volume applies as soon as it is created.
    /// </summary>
    static readonly (string Name, string Category, float Volume)[] Volumes =
    [
        ("曲", "Bgm", 0.5f),
        ("効果", "Se", 0.5f),
        ("声", "Voice", 0.7f),
    ];

    readonly SoundLibrary library = new();
    /// <summary>
    /// Songs, effects and voices each have a source, so that stopping the music leaves the others
    /// alone and Mirror can read the voice by itself.
    /// </summary>
    readonly SoundSource music = new() { Loops = true, Release = 400 };
    readonly SoundSource effects = new() { Overlaps = true };
    readonly SoundSource voice = new();
    readonly Label playing = Label("Playing", "", Face.Small, Tone.Muted);
    readonly Label line = Label("Line", "だれかをえらぶと話します", Face.Lead);

    protected override SceneObject Build()
    {
        App.Current.Audio.Add(Sheet, Cues());
        var root = Group("Sounds", Pieces().At(TopLeft, 60, 174, 900, 846), People().At(TopLeft, 1008, 174, 852, 846));
        root.Add(new Farewell { Sources = [music, effects, voice] });
        return root;
    }

    /// <summary>The sandbox runs without downloads, so it uses the mix in the program's own folder.</summary>
    protected override void OnStarted() => Object.Add(new AudioGameManager()).Initialize().Forget();

    /// <summary>A cue sheet with all sounds, made from the same sources as the game's sheets.</summary>
    CueSheet Cues() =>
        new([
            .. Read("Bgm", library.SongNames.Select(static name => $"cue {name} song {name}")),
            .. Read("Se", library.Effects.Keys.Select(static name => $"cue {name} effect {name}")),
            .. Read("Voice", library.People.Values.Select(static one => $"cue {one.Id} say {one.Id} {one.Manner} {one.Reading}")),
        ]);

    /// <summary>
    /// Writes a small sheet as text, a head such as "sheet Sandbox Se" and one line for each cue,
    /// and lets the game's reader parse it. Only the cues are kept, so that the three categories
    /// can be joined in one sheet.
    /// </summary>
    static IReadOnlyList<Cue> Read(string category, IEnumerable<string> cues) =>
        App.Current.Single<SheetReader>().Read($"sheet {Sheet} {category}\n{string.Join('\n', cues)}", "").Cues;

    SceneObject Pieces()
    {
        var panel = Panel("Pieces", Band("Name", "曲と効果音").At(TopLeft, -18, -27, h: 60));
        // The cue is the song's key in the library, as in Cues, while the button shows the song's
        // own name.
        Lay(panel, library.SongNames, 3, new(48, 60), new(268, 66), name => Tap(name, library.Song(name).Name, music));
        var stop = Button("Stop", "とめる", "close", Kind.Go, textSize: 24);
        OnTap(stop, music.Stop);
        // This is the eleventh position of the song grid (60 + 3 * 66 = 258), so the space above
        // and beside it holds ten songs.
        panel.AddChild(stop.At(TopLeft, 316, 258, 262, 60));
        panel.AddChild(playing.At(TopLeft, 600, 264, 250, 48));
        const int columns = 5;
        const int lineHeight = 60;
        var list = Group("Effects");
        Lay(list, library.Effects.Keys, columns, new(3, 3), new(155, lineHeight), name => Tap(name, name, effects));
        // Rounds up, so that a last line with fewer buttons counts: 11 effects give (11 + 4) / 5 =
        // 3 lines and a height of 186.
        int lines = (library.Effects.Count + columns - 1) / columns;
        panel.AddChild(Scroll("EffectsList", list.At(TopLeft, w: 780, h: lines * lineHeight + 6)).At(TopLeft, 45, 342, 828, 480));
        return panel;
    }

    SceneObject People()
    {
        var panel = Panel("People", Band("Name", "声とくちもと").At(TopLeft, -18, -27, h: 60));
        Lay(
            panel,
            library.People.Values,
            4,
            new(48, 60),
            new(189, 54),
            one =>
            {
                var button = Tap($"{one.Id}", one.Name, voice);
                // Tap has already tied the voice to this button; this adds the written line to the
                // same tap.
                OnTap(button, () => line.Text = one.Line);
                return button;
            }
        );
        // Leaves room for seven lines of four buttons, that is 28 people; an eighth line would
        // start at 438 and run into this text.
        panel.AddChild(line.At(TopLeft, 54, 456, 744, 48));
        panel.AddChild(Moving().At(TopLeft, 0, 546, 500, 240));
        for (int i = 0; i < Volumes.Length; i++)
        {
            var (name, category, volume) = Volumes[i];
            var slider = Slider(category, volume);
            slider.Object.Add(new Volume { Slider = slider, Category = category });
            panel.AddChild(Label("Category", name, Face.Small).At(TopLeft, 516, 546 + i * 78, 72, 60));
            panel.AddChild(slider.At(TopLeft, 588, 546 + i * 78, 210));
        }
        return panel;
    }

    /// <summary>The animated part of the page. It has a canvas of its own, so that the rest is not redrawn.</summary>
    SceneObject Moving()
    {
        // The order must match the shapes in Mirror and the vowels of the playback, which are all
        // read with the same index.
        const string vowels = "あいうえお";
        var mouth = Image("Mouth", Parts.Dot, Tone.Ink);
        var gauges = vowels.Select(static vowel => Gauge($"{vowel}", hasBall: false)).ToArray();
        var level = Gauge("Level", hasBall: false, Tone.Lemon);
        var root = Group(
            "Moving",
            Group(
                    "Face",
                    Image("Skin", Parts.Dot, Tone.Second).At(Fill),
                    Image("Left", Parts.Dot, Tone.Ink).At(TopLeft, 66, 72, 21, 21),
                    Image("Right", Parts.Dot, Tone.Ink).At(TopRight, 66, 72, 21, 21),
                    Group("Lips", mouth.At(Center, w: 100, h: 100)).At(Bottom, 0, 24, 100, 100)
                )
                .At(TopLeft, 54, 0, 228, 228),
            level.At(TopLeft, 318, 207, 162, 18)
        );
        for (int i = 0; i < gauges.Length; i++)
        {
            root.AddChild(Label("Vowel", $"{vowels[i]}", Face.Small).At(TopLeft, 318, i * 39, 36, 30));
            root.AddChild(gauges[i].At(TopLeft, 360, i * 39 + 6, 120, 18));
        }
        root.Add(new Canvas());
        root.Add(
            new Mirror
            {
                Voice = voice,
                Music = music,
                Mouth = mouth,
                Vowels = gauges,
                Level = level,
                Playing = playing,
            }
        );
        return root;
    }

    QVButton Tap(string cue, string text, SoundSource source)
    {
        var button = Button(cue, text, textSize: 21);
        OnTap(
            button,
            () =>
            {
                // The sheet is set before Play, which finds the cue by its name.
                source.CueSheet = Sheet;
                source.Play(cue);
            }
        );
        return button;
    }

    static void Lay<T>(SceneObject panel, IEnumerable<T> items, int columns, Vector2 start, Vector2 step, Func<T, QVButton> make)
    {
        int at = 0;
        foreach (var item in items)
        {
            panel.AddChild(
                make(item).At(TopLeft, start.X + at % columns * step.X, start.Y + at / columns * step.Y, step.X - 6, step.Y - 6)
            );
            at++;
        }
    }

    sealed class Volume : Component
    {
        public required Slider Slider { get; init; }
        public required string Category { get; init; }

        protected override void OnCreated()
        {
            // Sends the starting value itself, so the volume is right before the slider is first
            // moved.
            App.Current.Audio.SetVolume(Category, Slider.Value);
            Slider.Changes.Subscribe(value => App.Current.Audio.SetVolume(Category, value));
        }
    }

    /// <summary>Shows the sound in the current frame.</summary>
    sealed class Mirror : Component, IFrame
    {
        /// <summary>
        /// The mouth at rest, from which every vowel is measured.
        /// </summary>
        static readonly Vector2 closed = new(0.6f, 0.05f);

        /// <summary>The width and height of the mouth for each vowel.</summary>
        static readonly Vector2[] shapes = [new(0.9f, 0.8f), new(1, 0.22f), new(0.35f, 0.3f), new(0.9f, 0.45f), new(0.55f, 0.7f)];

        public required SoundSource Voice { get; init; }
        public required SoundSource Music { get; init; }
        public required Image Mouth { get; init; }
        public required Gauge[] Vowels { get; init; }
        public required Gauge Level { get; init; }
        public required Label Playing { get; init; }

        /// <summary>
        /// Adds to the closed mouth each vowel's difference from it, weighted by its amount. The
        /// first vowel at 0.5 alone gives a width of 0.6 + 0.5 * 0.3 = 0.75 and a height of 0.05 +
        /// 0.5 * 0.75 = 0.425. Without a playback all amounts are 0 and the mouth closes.
        /// </summary>
        public void Frame()
        {
            var size = closed;
            for (int i = 0; i < Vowels.Length; i++)
            {
                float amount = Voice.Playback?.Vowels[i] ?? 0;
                Vowels[i].Value = amount;
                size += amount * (shapes[i] - closed);
            }
            Mouth.Transform.LocalScale = new(size, 1);
            // Shows the louder of voice and music, enlarged three times; a source that plays
            // nothing counts as 0.
            Level.Value = 3 * Math.Max(Voice.Playback?.Level ?? 0, Music.Playback?.Level ?? 0);
            Playing.Text = Music.State switch
            {
                PlayState.Preparing => "じゅんび中…",
                PlayState.Playing => $"{Music.Milliseconds / 1000:0} 秒",
                _ => "",
            };
        }
    }

    sealed class Farewell : Component
    {
        public required SoundSource[] Sources { get; init; }

        protected override void OnDestroyed()
        {
            // The sources stop first, so that none still plays a cue of the sheet when it is
            // removed.
            foreach (var source in Sources)
                source.Stop();
            App.Current.Audio.Remove(Sheet);
        }
    }
}
