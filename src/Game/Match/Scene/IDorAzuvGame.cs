using QV.Sound;

namespace QV.Match;

/// <summary>The rhythm game, as the cheer runs it. The results are final once <see cref="OnPlayEnd"/> was called.</summary>
public interface IDorAzuvGame
{
    bool IsInitialized { get; }
    Action? OnPlayEnd { get; set; }
    bool IsCheerGaugeOverPhase1 { get; }
    bool IsCheerGaugeOverPhase2 { get; }
    bool IsCheerGaugeMax { get; }
    float ResultScore { get; }
    int NotesComboValue { get; }
    int[] NotesInfo { get; }

    void LoadMusicData(MusicMaster musicMaster);
    void SetSingPeopleAmount(int amount);
    void ChangeDorAzuvSpeed(int speed);
    void ReInitialize(ISoundPlayer soundPlayer, MatchManager matchManager);
    void SetAutoMode(bool isAutoPlay);
    void Play();
    void Pause();
    void Resume();
    float GetRateGaugePercent(bool isUserOriginalValue);
}
