using QV.Sound;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace Performances.Drills;

/// <summary>What is heard of a drill: effects, its own music, and the characters' lines.</summary>
public sealed class DrillSound : Component, IFrame
{
    readonly Dictionary<string, long> lastPlayed = [];

    /// <summary>The music of a drill that has its own. It fades out when the drill ends, which at double speed is in its middle.</summary>
    readonly SoundSource tune = new() { Release = 400 };

    /// <summary>Each character has a source for his cries, since players call at the same time. A second cry of his ends his first.</summary>
    readonly Dictionary<int, SoundSource> throats = [];
    const double LongestRender = 5;
    Task rendering = Task.CompletedTask;
    bool isOver;

    /// <summary>Known as soon as the drill has players.</summary>
    public ISoundPlayer SoundPlayer { get; set; } = null!;
    public bool IsPlayingBallSound { get; set; } = true;
    PracticeVoiceDataReader VoiceDataReader { get; } = new();

    protected override void OnCreated() => Object.Add(tune);

    void IFrame.Frame()
    {
        // The tune stands still with the clock, or the drill would go on without it.
        tune.Pause(Time.Scale == 0);
        foreach (var (characterId, throat) in throats)
            if (throat.Playback is { IsOver: false } && IsSpeaking(characterId))
                throat.Stop();
    }

    /// <summary>The drill has ended: only the result's line is still to be spoken.</summary>
    public void End()
    {
        isOver = true;
        tune.Stop();
    }

    /// <summary>Plays a cue sheet. A name without a prefix is an effect of content/sound/drills.</summary>
    public void PlaySound(string queueName)
    {
        // Players who move in step would multiply the loudness.
        if (lastPlayed.TryGetValue(queueName, out long frame) && frame == Time.Frame)
            return;
        lastPlayed[queueName] = Time.Frame;
        string sheet = queueName is ['S' or 'M', 'e', '_', ..] ? queueName : "Se_Practice_" + queueName;
        SoundPlayer.LoadSe(sheet).Forget();
        SoundPlayer.PlaySe(sheet);
    }

    public void PlayBallSound(string? queueName)
    {
        if (IsPlayingBallSound && queueName != null)
            PlaySound(queueName);
    }

    /// <summary>Renders a tune before the drill runs. The first time takes a second or more, by which it would begin too late.</summary>
    public void PrepareMusic(string sheet) =>
        rendering = RIVudadAroduvo.Instance?.RenderSong(sheet, Showtime, needAwbFile: false) ?? Task.CompletedTask;

    /// <summary>Ends when the tune is rendered, at once when it was before.</summary>
    public Task MusicReady() => rendering.IsCompleted ? Task.CompletedTask : Wait.Within(LongestRender, rendering, Showtime);

    /// <summary>Loads a tune now; later it takes the place of the music that plays, since the two would clash.</summary>
    public void PlayMusic(string sheet, float delay)
    {
        SoundPlayer.LoadSe(sheet).Forget();
        Begin().Forget();

        async Task Begin()
        {
            await TaskUtil.WaitForSeconds(delay, Showtime);
            SoundPlayer.StopBgm();
            tune.CueSheet = sheet;
            tune.Play(sheet);
        }
    }

    // ---- lines

    public void LoadVoices(IEnumerable<int> characterIds)
    {
        foreach (string file in characterIds.SelectMany(VoiceDataReader.GetFileNames))
            SoundPlayer.LoadVoice(file);
    }

    public void PlayVoice(int characterId, string key)
    {
        // The result's own line is not to be cut off by the poses.
        if (isOver)
            return;
        if (VoiceDataReader.GetValue(characterId, key) is { } line)
        {
            if (!throats.TryGetValue(characterId, out var throat))
                throats[characterId] = throat = Object.Add(new SoundSource());
            throat.CueSheet = line.FileName;
            throat.Play(line.CueName);
        }
        else
            App.Current.Log.Info($"Chara ID: {characterId} Skeletonイベントキー: {key} のボイスデータがマスターデータから参照できません。");
    }

    /// <summary>
    /// Whether a character is saying a line of the course, such as that of the start, an item or the result. It ends his cry, and he begins
    /// none.
    /// </summary>
    public bool IsSpeaking(int characterId) =>
        RIVudadAroduvo.Instance is { IsVoicePlaying: true, GetVoiceSource.CueSheet: var sheet }
        && PracticeVoiceDataReader.FindByCharacterId(characterId).Any(line => line.FileName == sheet);

    public void PlayResultVoice(int characterId, ResultType result)
    {
        var kind = result switch
        {
            ResultType.Fail => PracticeMenuResult.Fail,
            ResultType.GreatSuccess => PracticeMenuResult.BigSuccess,
            ResultType.SuperGreatSuccess => PracticeMenuResult.SuperSuccess,
            _ => PracticeMenuResult.Success,
        };
        if (VoiceDataReader.GetValueForResult(characterId, kind) is { } line)
            SoundPlayer.PlayVoice(line.FileName, line.CueName, line.CueSelecta, line.CueSelectaName);
        else
            App.Current.Log.Info($"Chara ID: {characterId} リザルトタイプ: {kind} のボイスデータがマスターデータから参照できません。");
    }
}
