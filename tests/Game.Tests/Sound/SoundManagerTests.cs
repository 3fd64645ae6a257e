/*
 * Runs the sound manager on small cue sheets written to a temporary folder, without a sound
 * device. The constructor writes the sheets and makes the manager, Open shows it, and each test
 * then loads and plays through the manager or through a SceneSoundPlayer. Loading goes through
 * Shelf, which can hold back a sheet until the test releases it. Settle and Frames drive the loads
 * and the clock, and the results are read from the manager and from App.Audio.
 */
using QV.Contracts;
using QV.Sound;
using QV.Utility;

namespace Game.Tests.Sound;

public sealed class SoundManagerTests : GameTest, IDisposable
{
    /// <summary>Cue sheets in a folder. Some of them are loaded late, or never.</summary>
    sealed class Shelf(string folder) : SoundFiles
    {
        /// <summary>
        /// A path listed here keeps its load waiting until the test completes the source; if it is
        /// never completed, the load never ends.
        /// </summary>
        public readonly Dictionary<string, TaskCompletionSource> Late = [];
        public readonly List<string> Asked = [];

        public void Put(string loadPath, string text) => File.WriteAllText(Path.Combine(folder, loadPath), text);

        public override async Task<string?> Find(string loadPath, CancellationToken token)
        {
            Asked.Add(loadPath);
            if (Late.TryGetValue(loadPath, out var late))
                await late.Task;
            // The file is looked for only after the wait, so a sheet written in the meantime is
            // still found. A missing one gives null, not an exception.
            string path = Path.Combine(folder, loadPath);
            return File.Exists(path) ? path : null;
        }
    }

    readonly string folder = Directory.CreateTempSubdirectory("sound-test").FullName;
    readonly Shelf shelf;
    readonly RIVudadAroduvo manager;

    /// <summary>
    /// The folder and the secrets are registered before the manager is made. Each piece of music
    /// needs two files under one name: the .acb sheet with its cue and the .awb score.
    /// </summary>
    public SoundManagerTests()
    {
        App.SetSingle(DataFolder.At(folder));
        App.SetSingle(SharedSecrets.Draw());
        shelf = new(folder);
        shelf.Put("Se_System", "sheet Se_System Se\ncue Se_System_Button_Decision silence 0.3\n");
        shelf.Put("Voice", "sheet Voice Voice\ncue Voice say 3 plain あああ'あ。\ncue Other silence 0.2\nor mood=glad silence 5\n");
        foreach (string music in (string[])["A", "B"])
        {
            shelf.Put(music + ".acb", $"sheet {music} Bgm\ncue {music} song\n");
            shelf.Put(
                music + ".awb",
                "name 波\ntempo 120\nkey D\nloop A\nform A\nband keys=piano\nroom 1\n\n[A]\nchords | D |\nkeys 1---\n"
            );
        }
        manager = new() { Files = shelf };
    }

    /// <summary>
    /// Kept apart from the constructor, so that a test can hold back or add sheets before the
    /// manager is shown.
    /// </summary>
    void Open()
    {
        new SceneObject("System", manager).Show();
        Settle();
    }

    /// <summary>
    /// The class names IDisposable again, so a call through the interface ends here and not in the
    /// base class. The inner Dispose is the inherited one; it closes the game before the folder
    /// goes.
    /// </summary>
    void IDisposable.Dispose()
    {
        Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Runs frames until files have been loaded. Hardly any time passes.</summary>
    void Settle()
    {
        // At least ten frames run even if no job is waiting yet, as a load may only begin in one
        // of them. Ten frames add up to 0.01 seconds, so a cue of 0.2 seconds is still sounding
        // afterwards.
        for (int i = 0; i < 10 || App.Jobs.Count > 0; i++)
        {
            App.Frame(0.001);
            App.Posts.WaitForPost(TimeSpan.FromMilliseconds(1));
        }
    }

    /// <summary>
    /// The task may end before what waits for it has gone on, so some frames follow.
    /// </summary>
    void Load(Task load)
    {
        RunUntil(load);
        Settle();
    }

    bool IsSounding(string cueSheet) => App.Audio.Playing.Any(one => one.CueSheet == cueSheet && one.State == PlayState.Playing);

    [Fact]
    public void Start_values_are_stored_and_volumes_reach_their_categories()
    {
        Open();
        Assert.Equal((0.25f, 0.5f, 0.5f), (manager.GetVolumeBgm(), manager.GetVolumeSe(), manager.GetVolumeVoice()));
        Assert.Equal(0.25f, LocalPrefs.Instance.Get<float>("BgmVolume"));
        // The zero reaches Se, Env and Voice, while Se_Play stays at 0.5 and Bgm_InGame at 0.25.
        // ReSetVolume then brings Se and Voice back to 0.5.
        manager.SetVolumeDorAzuv(0);
        Assert.Equal([0, 0, 0, 0.5f, 0.25f], new[] { "Se", "Env", "Voice", "Se_Play", "Bgm_InGame" }.Select(App.Audio.VolumeOf));
        manager.ReSetVolume();
        Assert.Equal([0.5f, 0.5f], new[] { "Se", "Voice" }.Select(App.Audio.VolumeOf));
    }

    [Fact]
    public void A_play_waits_for_its_sheet_but_not_for_ever_and_not_beyond_its_scene()
    {
        // Has to stand before Open, or the sheet could be loaded before it is held back.
        shelf.Late["Se_System"] = new();
        Open();
        var played = manager.PlaySe("Se_System", "Se_System_Button_Decision");
        // No file has this name. The wait for it must end within the 200 frames below, while the
        // play of the sheet that is held back goes on waiting.
        var never = manager.PlaySe("Se_Nowhere");
        var scene = new SceneSoundPlayer();
        scene.PlayVoice("Voice");
        // Closing the scene gives up the voice that still waits for its sheet, and what is asked
        // of the scene afterwards loads nothing.
        scene.Close();
        scene.LoadSe("Se_Late").Forget();
        scene.PlaySe("Se_Late");
        Frames(200);
        Assert.False(manager.IsAddCaSheSoundData("Se_Late"));
        Assert.True(never.IsCompletedSuccessfully);
        Assert.False(played.IsCompleted);

        // The play that waited now sounds. The voice stays silent although its sheet arrives too,
        // because the scene that asked for it is closed.
        shelf.Late["Se_System"].SetResult();
        manager.LoadVoice("Voice").Forget();
        Settle();
        Assert.True(IsSounding("Se_System"));
        Assert.False(IsSounding("Voice"));
    }

    [Fact]
    public void Music_has_one_place_and_can_come_back_after_its_scene()
    {
        Open();
        Load(manager.LoadBgm("A"));
        manager.PlayBgm("A").Forget();
        Settle();
        Assert.True(IsSounding("A"));
        // This way of loading leaves A in place beside B. B is then unloaded again, so that
        // LoadBgm has to bring it in itself, which drives out A and stops it.
        Load(manager.LoadDorAzuvBgm("B"));
        Assert.True(manager.IsLoadedBgm("A") && manager.IsLoadedBgm("B"));
        manager.UnloadCueSheet("B");
        Load(manager.LoadBgm("B"));
        Assert.Equal((false, true), (manager.IsLoadedBgm("A"), manager.IsLoadedBgm("B")));
        Assert.False(IsSounding("A"));

        var scene = new SceneSoundPlayer();
        Load(scene.LoadAsyncBgm("A"));
        // Music goes with the scene that loaded it, and a new scene can load the same sheet again.
        scene.UnloadSceneCache();
        Assert.False(manager.IsLoadedBgm("A"));
        Load(new SceneSoundPlayer().LoadAsyncBgm("A"));
        Assert.True(manager.IsLoadedBgm("A"));
    }

    [Fact]
    public void The_last_scene_unloads_a_shared_sheet_and_a_failed_load_may_be_tried_again()
    {
        Open();
        SceneSoundPlayer one = new();
        SceneSoundPlayer other = new();
        Load(one.LoadSe("Se_System"));
        Load(one.LoadAsyncVoice("Voice"));
        Load(other.LoadAsyncVoice("Voice"));
        // Two scenes hold Voice, so it outlives the first unloading and goes with the second.
        // Se_System stays loaded, although a scene had loaded it too.
        one.UnloadSceneCache();
        Assert.True(manager.IsAddCaSheSoundData("Voice"));
        other.UnloadSceneCache();
        Assert.Equal((false, true), (manager.IsAddCaSheSoundData("Voice"), manager.IsAddCaSheSoundData("Se_System")));

        // There is no such file yet, so this load ends without a sheet. The failure must not be
        // remembered: once the file is written, the same call has to find it. Music is put to the
        // same test below.
        Load(one.LoadSe("Late"));
        shelf.Put("Late", "sheet Late Se\ncue Late silence 1\n");
        Load(one.LoadSe("Late"));
        one.PlaySe("Late");
        Settle();
        Assert.True(IsSounding("Late"));

        Load(manager.LoadBgm("Song"));
        shelf.Put("Song.acb", "sheet Song Bgm\ncue Song silence 1\n");
        Load(manager.LoadBgm("Song"));
        manager.PlayBgm("Song").Forget();
        Settle();
        Assert.True(IsSounding("Song"));
    }

    [Fact]
    public void A_voice_moves_the_mouth_and_ends_without_a_sound_device()
    {
        Open();
        Load(manager.LoadVoice("Voice"));
        manager.PlayVoice("Voice", "", "").Forget();
        // True as soon as the play is asked for, before any frame has run.
        Assert.True(manager.IsVoicePlaying);
        Settle();
        Frames(3);
        // Read while the line is being spoken. After 20 more frames the voice has to be over and
        // the mouth shut, though no device has played anything.
        Assert.InRange(manager.GetMorphTargetBlendAmount()[0], 0.5f, 1);
        Assert.InRange(manager.GetMouthInfo(), 0.5f, 1);
        Frames(20);
        Assert.Equal((false, 0), (manager.IsVoicePlaying, manager.GetMouthInfo()));

        // Other lasts 0.2 seconds, but 5 seconds where mood is glad. The last two arguments choose
        // the long variant, which is still playing after these frames.
        manager.PlayVoice("Voice", "Other", "mood", "glad").Forget();
        Settle();
        Frames(10);
        Assert.True(manager.IsVoicePlaying);

        // A line that arrives late is not said over the one after it.
        shelf.Late["Slow"] = new();
        shelf.Put("Slow", "sheet Slow Voice\ncue Slow silence 5\n");
        manager.LoadVoice("Slow").Forget();
        manager.PlayVoice("Slow", "", "").Forget();
        manager.PlayVoice("Voice", "Other", "mood", "glad").Forget();
        // Only now can Slow be loaded. Its play was overtaken by the one for Voice and must not
        // start any more.
        shelf.Late["Slow"].SetResult();
        Settle();
        Assert.Equal((true, false), (IsSounding("Voice"), IsSounding("Slow")));
    }

    [Fact]
    public void Marks_arrive_as_records_and_only_switched_cues_take_a_number()
    {
        // Plain carries a mark and no variable; Switched has a variant that is chosen by the
        // variable tap.
        shelf.Put("Taps", "sheet Taps Se\ncue Plain silence 1\nmark 120 marker beat\ncue Switched silence 1\nor =x silence 1\nby tap\n");
        Open();
        Load(manager.LoadSe("Taps"));
        var heard = new List<SoundExSequencerExtension.AudioSequenceParam>();
        SoundExSequencerExtension.SetEventCallback(heard.Add);
        var source = new SoundSource { CueSheet = "Taps", CueName = "Plain" };
        int id = source.Play().Id;
        Settle();
        Frames(5);
        // The record carries the id of the play that caused it, so a listener can tell two plays
        // of one cue apart.
        Assert.Equal([new(120, 0, (uint)id, "marker", "beat")], heard);
        // Plain depends on no variable, so the number is refused. For Switched it is taken and
        // lands in tap.
        Assert.False(source.SetCurrentCueGameVariableValue(1));
        source.CueName = "Switched";
        Assert.True(source.SetCurrentCueGameVariableValue(1));
        Assert.Equal(1, App.Audio.Variables["tap"]);
    }
}
