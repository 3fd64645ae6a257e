/*
 * Runs the rhythm game by acting as its IDorAzuvMatch, while a cut-scene player loops behind it.
 * Initialize wires the buttons and prepares the stadium and cast before it offers the songs. Play
 * then loads the game scene, configures it through SetUp, loads the sound sheets, waits for the
 * end of the song, shows the counts and unloads the scene. The game field is set only by Play, and
 * the Auto, Again, Paused and tap sound handlers all work on it.
 */
using System.Text.Json;
using QV.Common;
using QV.DorAzuv;
using QV.Match;
using QV.Sound;
using QV.Temporary;

namespace QV.Tools;

/// <summary>Plays any cheer song over repeating cuts, without a match.</summary>
public sealed class RhythmTest(RhythmTestView view) : QVSceneBase, IDorAzuvMatch
{
    const string Cuts = "4101 4102";
    const int MatchSpeed = 9;
    static readonly int[] Choir = [3, 7, 13, 19, 24];
    readonly DebugCutScenePlayer rehearsal = new();
    DorAzuvManager? game;
    /// <summary>
    /// Zero-based index into TapVariants; the button shows it plus one.
    /// </summary>
    int tapSound;

    public BasePlayerData? CheerCharacter => null;
    /// <summary>
    /// Stays false from the start of Play until each sheet has loaded. The game receives this
    /// object in SetUp, before loading begins, so the flag tells it when the sound is there.
    /// </summary>
    public bool IsDorAzuvSoundLoaded { get; private set; }

    public float GetCheerUpValue() => 0;

    public float GetCheerInitGaugeUpValue() => 0.1f;

    public void PlayCheerBuffEffect(int level) => App.Current.Log.Info($"The cheer has reached level {level}");

    protected override async Task Initialize()
    {
        OnTap(
            view.Auto,
            () =>
            {
                view.AutoPlay.ButtonAction();
                game.Alive()?.SetAutoMode(TestOtoStatic.IsAuto);
            }
        );
        OnTap(view.Again, StartAgain);
        // Without a matching song the tap completes at once and does nothing.
        OnTap(view.PlayChart, () => view.Charts.Music is { } song ? Play(song, view.Charts.MidiData) : Task.CompletedTask);
        view.Again.Object.IsActive = false;
        On(view.Paused.Changes, Pause);
        OnTap(view.TapSound, NextTapSound);
        view.TapSound.Object.IsActive = false;
        Object.Add(rehearsal);
        await Wait.Until(() => rehearsal.IsInitialized, Lifetime);
        await rehearsal.SetStadium(1);
        await rehearsal.SetCast([3, 1, 2, 4, 5], [21, 22, 23, 24, 25]);
        // Offered last, so a song picked here finds the stadium and cast already set.
        view.Songs.ReplaceChildren(QVConstants.App.Music.GetCheerMusic().Select(SongButton));
        await PracticeSceneFadeManager.Instance.FadeIn();
    }

    QVButton SongButton(MusicMaster song)
    {
        var button = Button($"Song{song.Id}", song.Name, "music");
        OnTap(button, () => Play(song));
        return button;
    }

    void NextTapSound()
    {
        // Wraps round at the end: with 3 variants the index runs 0, 1, 2, 0 and the button shows
        // 1, 2, 3, 1.
        tapSound = (tapSound + 1) % DorAzuvSeManager.TapVariants.Count;
        view.TapSound.Text = $"タップ音 {tapSound + 1}";
        var sounds = game!.View.Sounds;
        // The choice goes to the cue that was played last.
        sounds.PlayEmptyTap();
        sounds.SelectTapSe(tapSound);
    }

    void Pause(bool isPaused)
    {
        // Time stops even when no song is running; the game is paused as well if there is one. The
        // field is not cleared after a song, hence the Alive check.
        Time.Scale = isPaused ? 0 : 1;
        if (game.Alive() is { } running)
            (isPaused ? running.Pause : (Action)running.Resume)();
    }

    /// <summary>Restarts the song, beginning with its title.</summary>
    void StartAgain()
    {
        game!.ReInitialize(SoundPlayer, this);
        game.SetAutoMode(TestOtoStatic.IsAuto);
    }

    /// <param name="chart">Replaces the song's own chart.</param>
    async Task Play(MusicMaster song, TextResource? chart = null)
    {
        // The song buttons and PlayChart sit inside the menu, so hiding it also keeps a second
        // song from being started during this one.
        view.Menu.IsActive = IsDorAzuvSoundLoaded = false;
        // The returned value goes back to SetFps in the finally block.
        int frameRate = ScreenController.SetFps(60);
        var scene = await App.Current.Scenes.Load(SceneConstants.DOR_AZUV_CONNECT_SCENE);
        game = scene.RootObjects[0].Get<DorAzuvManager>()!;
        bool isOver = false;
        // Attached before SetUp starts the game, so that an early end is not missed.
        game.OnPlayEnd = () => isOver = true;
        SetUp(game, song, chart);
        view.TapSound.Object.IsActive = view.Again.Object.IsActive = true;
        // Not awaited, so the cuts run beside the song; the game's own lifetime bounds the loop.
        LoopCuts(game.Lifetime).Forget();
        string[] sheets = [DorAzuvMixPlayer.BandSheetOf(song), .. DorAzuvMixPlayer.SingerSheetsOf(song, Choir)];
        try
        {
            await Task.WhenAll(sheets.Select(RIVudadAroduvo.Instance!.LoadDorAzuvBgm));
            IsDorAzuvSoundLoaded = true;
            await Wait.Until(() => isOver, Lifetime);
            // Must come before the unload, because the counts are read from the game itself.
            await ShowResult(game);
            await App.Current.Scenes.Unload(scene);
        }
        finally
        {
            // The developer may leave in the middle of the song.
            sheets.Foreach(RIVudadAroduvo.Instance!.UnloadCueSheet);
            ScreenController.SetFps(frameRate);
        }
        view.Menu.IsActive = true;
    }

    async Task ShowResult(DorAzuvManager game)
    {
        const double hideTime = 2;
        view.Result.Text =
            $"PERFECT {game.NotesPerfectValue}　GOOD {game.NotesGoodValue}　BAD {game.NotesBadValue}　MISS {game.NotesMissValue}　"
            + $"COMBO {game.NotesComboValue}　{game.GetRateGaugePercent(true):P0}";
        // The label lies in the hidden menu, so the text becomes visible when Play shows the menu
        // again. The wait leaves the game two seconds to hide before its scene is unloaded.
        game.Hide();
        view.TapSound.Object.IsActive = view.Again.Object.IsActive = false;
        await Wait.Seconds(hideTime, Lifetime);
    }

    /// <summary>
    /// Hands over all settings before ReInitialize, and sets the automatic mode after it, as
    /// StartAgain does. A null chart means that the caller has chosen none.
    /// </summary>
    void SetUp(DorAzuvManager manager, MusicMaster song, TextResource? chart)
    {
        TemporaryVariable.Match.SongCharacters = [.. Choir];
        manager.LoadMusicData(song);
        manager.SetMidiData(chart);
        manager.SetSingPeopleAmount(view.Mix.SingPeopleAmount);
        manager.ChangeDorAzuvSpeed(MatchSpeed);
        manager.UsesSingleSource = view.BandAlone.IsOn;
        // Runs after SetMidiData above and calls it again, so this choice wins over a chart picked
        // in the list.
        if (view.AllKinds.IsOn)
            ShowAllKinds(manager, song);
        manager.ReInitialize(SoundPlayer, this);
        manager.SetAutoMode(TestOtoStatic.IsAuto);
        if (view.Polled.IsOn || view.PolledMouse.IsOn)
            Poll(manager);
    }

    /// <summary>Replaces the buttons by zones that read the input devices themselves.</summary>
    void Poll(DorAzuvManager manager)
    {
        var canvas = manager.Object.Get<Canvas>();
        // The mouse wins when both toggles are on.
        IInput input = view.PolledMouse.IsOn ? new MouseInput(canvas) : new TouchInput(canvas);
        manager.Object.AddChild(new RhythmProbe(manager, input).At(Edge.TopLeft, 30, 120, 450, 180));
        // The buttons lose their judge area before the zones receive it, so one tap is not judged
        // by both.
        manager.View.LeftZoneButton.JudgeArea = manager.View.RightZoneButton.JudgeArea = null;
        foreach (var side in Enum.GetValues<TapZoneType>())
            manager.Object.Add(new TapZone(side, manager.Timeline.JudgeArea, input));
    }

    /// <summary>Plays a chart with all kinds of notes, and shows a small grade over each one.</summary>
    void ShowAllKinds(DorAzuvManager manager, MusicMaster song)
    {
        // Kinds run from 1 to 14 and then repeat. Note 0 has kind 1 at 3,000,000, and note 14 has
        // kind 1 again at 21,200,000. A length of 900,000 leaves 400,000 free before the next
        // note.
        const int ids = 14;
        const int first = 3_000_000;
        const int gap = 1_300_000;
        const int length = 900_000;
        var own = DorAzuvMasterData.FindMidiDataRandom(DorAzuvMasterData.GetMusicCueNameByMusicId(song.Id)!)!;
        var chart = DorAzuvDataFromJson.Parse(own.Text)!;
        // Integer division drops the last partial gap: a timeLength of 10,000,000 gives 5 notes,
        // the last at 8,200,000. A timeLength of 1,700,000 or less makes the count negative, and
        // Range throws.
        var notes = Enumerable
            .Range(0, (chart.timeLength - first) / gap)
            .Select(static i => new NotesDataFromJson(i % ids + 1, first + i * gap, length));
        // Only the note list is replaced; the other values of the song's own chart, such as
        // timeLength, are kept.
        manager.SetMidiData(own with { Text = JsonSerializer.Serialize(chart with { dataList = [.. notes] }) });
        manager.Timeline.UsesChartKinds = true;
        var popups = new JudgeResultEffector();
        manager.Object.AddChild(popups.Open());
        popups.Initialize(TestOtoStatic.IsAuto);
        manager.Timeline.JudgeArea.Judged += (result, note) =>
        {
            popups.UpdateAllFollowingEffect();
            popups.PlayEffect(result, note);
        };
    }

    async Task LoopCuts(CancellationToken token)
    {
        // Has no exit of its own and relies on the token to break the wait. A fresh isOver in each
        // round keeps the end of one cut from counting for the next.
        while (true)
        {
            bool isOver = false;
            await rehearsal.Play(Cuts, () => isOver = true);
            await Wait.Until(() => isOver, token);
        }
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The page may be left while paused, and a scale of zero would otherwise remain.
        Time.Scale = 1;
        App.Current.Scenes.Unload(SceneConstants.DOR_AZUV_CONNECT_SCENE).Forget();
    }
}
