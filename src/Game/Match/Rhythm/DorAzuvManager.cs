using QV.Sound;

namespace QV.DorAzuv;

/// <summary>
/// Runs the cheer's rhythm game. The match hands it a song, sets a run up, and reads the results when
/// <see cref="OnPlayEnd"/> is called. Notes follow the music's playback time; there is no timer.
/// </summary>
public sealed partial class DorAzuvManager : Component, IFrame
{
    public const string ROOT_NAME = "DorAzuvTemplate";
    const int Order = 10;
    const int FastestSpeed = 20;

    /// <summary>The judge windows to each side of a note, in sixtieths of a second.</summary>
    const float PerfectFrame = 4;
    const float GoodFrame = 7;
    const float MissFrame = 10;
    MusicMaster? targetMusicMaster;
    TextResource? midiJson;
    string cueName = "";
    int singPeopleAmount = 1;
    bool isDetectPlayEnd;
    bool isAwaitingSounds;
    bool isPaused;
    bool hasMuted;

    DorAzuvManager(DorAzuvView view)
    {
        View = view;
        Timeline = new(DorAzuvPlayer, view);
        view.LeftZoneButton.JudgeArea = view.RightZoneButton.JudgeArea = Timeline.JudgeArea;
        view.Hud.Follow(DorAzuvPlayer);
    }

    /// <summary>The root of the game's scene. It shows nothing until a run is set up.</summary>
    public static SceneObject Create()
    {
        var view = new DorAzuvView();
        view.Open().IsActive = false;
        return SceneObject
            .Flat(ROOT_NAME, new Canvas { Order = Order }, new CameraOrthoSizeAdjust(), new DorAzuvManager(view))
            .AddChild(view);
    }

    public DorAzuvView View { get; }
    public DorAzuvTimeline Timeline { get; }
    public DorAzuvPlayer DorAzuvPlayer { get; } = new();
    public DorAzuvMixPlayer MixMusicPlayer { get; } = new();
    public DorAzuvMusicPlayer MusicPlayer { get; } = new();

    /// <summary>Plays the band alone and takes its time from there, in place of the mix with the singers.</summary>
    public bool UsesSingleSource { get; set; }

    /// <summary>Milliseconds that a note takes for the whole lane.</summary>
    public float TimeStartpointToEndpoint { get; set; } = 4400;

    /// <summary>Milliseconds that are added to the start of every note.</summary>
    public long AdjustTime { get; set; }

    /// <summary>Called once, when the song has ended or cannot be played.</summary>
    public Action? OnPlayEnd { get; set; }
    public bool IsInitialized { get; private set; }
    public float ResultScore => DorAzuvPlayer.ResultGauge.CurrentValue;
    public int NotesPerfectValue => DorAzuvPlayer.Perfect;
    public int NotesGoodValue => DorAzuvPlayer.Good;
    public int NotesBadValue => DorAzuvPlayer.Bad;
    public int NotesMissValue => DorAzuvPlayer.Miss;

    /// <summary>The best combo of the run.</summary>
    public int NotesComboValue => DorAzuvPlayer.MaxCombo;
    public int[] NotesInfo => DorAzuvPlayer.NotesInfo;
    MusicClock Music => UsesSingleSource ? MusicPlayer : MixMusicPlayer;

    public float GetRateGaugePercent(bool isUserOriginalValue) => DorAzuvPlayer.GetRateGaugePercent(isUserOriginalValue);

    public void LoadMusicData(MusicMaster? musicMaster)
    {
        targetMusicMaster = musicMaster;
        cueName = musicMaster?.CueFile ?? "";
        midiJson = TextResource.Load($"DorAzuv/Yubifu/Yubifu_{musicMaster?.Id}");
    }

    /// <summary>Lets a tool play another chart, with the cue that belongs to it.</summary>
    public void SetMidiData(TextResource? midiData)
    {
        if (midiData == null)
            return;
        midiJson = midiData;
        cueName =
            midiData.Name == "QV_YB_M1(QuarterNote)"
                ? "Bgm_Support_PlayForWin"
                : DorAzuvMasterData.FindMusicNameByMidiName(midiData.Name) ?? cueName;
    }

    public void SetSingPeopleAmount(int amount) => singPeopleAmount = amount;

    public void ChangeDorAzuvSpeed(int speed) => TimeStartpointToEndpoint = 7100 - 300 * Math.Min(speed, FastestSpeed);

    public void SetAutoMode(bool isAutoPlay)
    {
        Timeline.IsAuto = isAutoPlay;
        SetZonesActive(!isAutoPlay);
    }

    void SetZonesActive(bool isActive)
    {
        View.LeftZoneButton.SetButtonActive(isActive);
        View.RightZoneButton.SetButtonActive(isActive);
    }

    /// <summary>Starts the song. Outside the tutorial the set-up does so by itself.</summary>
    public void Play()
    {
        if (RIVudadAroduvo.Instance is { } sound)
        {
            sound.StopBgm();
            sound.SetVolumeDorAzuv(0);
            hasMuted = true;
        }
        Music.Play();
        Music.Pause(isPaused);
    }

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    void SetPaused(bool paused)
    {
        isPaused = paused;
        Music.Pause(paused);
        // A dialog covers the zones for the pointer, but not for the keys.
        View.LeftZoneButton.IsPaused = View.RightZoneButton.IsPaused = paused;
    }

    public void Hide() => View.Hud.HideUIs();

    public void Frame()
    {
        View.Hud.ShowSongWait(isAwaitingSounds || Music.GetStatus() == PlayState.Preparing);
        if (!IsInitialized)
            return;
        var judgeArea = Timeline.JudgeArea;
        judgeArea.NoInputCounterDown();
        if (isDetectPlayEnd && Music.IsOver)
            End();
        if (Music.GetStatus() != PlayState.Playing || isPaused)
            return;
        Timeline.SetInTimelineNotesPosition(Music.GetCurrentTimeSynced());
        if (UserProxy.IsTutorial && Timeline.IsFinished)
            DorAzuvPlayer.SetTutorialGaugeValue();
        judgeArea.CheckContinueNotesNull();
        judgeArea.CheckRepeatNotesNull();
        View.Hud.SetMusicBarProgress(Music.PlayProcessPercent);
    }

    void End()
    {
        isDetectPlayEnd = false;
        OnPlayEnd?.Invoke();
    }

    protected override void OnDestroyed()
    {
        MixMusicPlayer.Stop();
        MusicPlayer.Stop();
        // The match may be abandoned in the middle of the song.
        if (hasMuted && RIVudadAroduvo.Instance is { } sound)
        {
            sound.ReSetVolumeSe();
            sound.ReSetVolumeVoice();
        }
    }
}
