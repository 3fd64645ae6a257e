using QV.DorAzuv;
using QV.Sound;

namespace QV.GalleryMusic;

/// <summary>Plays one song at a time, and keeps only that song's cue sheets loaded.</summary>
public sealed class GalleryJukebox : Component, IFrame
{
    const double SoundPatience = 60;
    readonly DorAzuvMixPlayer mixPlayer = new();
    string[] loadedCueSheet = [];

    public event Action? Changed;
    public int MusicId { get; private set; }
    public MusicState State { get; private set; }

    /// <summary>Ends when the song is heard. Its first play renders it, which takes seconds.</summary>
    public async Task Begin(MusicData song)
    {
        UnloadCueSheet();
        MusicId = song.Master.Id;
        loadedCueSheet = [.. song.CueSheets];
        Set(MusicState.None);
        var singers = MusicData.SongPeopleCharacterList;
        mixPlayer.Initialize(song.Master, singers, TextResource.Load($"DorAzuv/MixData/mix_{song.Master.CueFile}_{singers.Count}"), 1);
        await Task.WhenAll(loadedCueSheet.Select(RIVudadAroduvo.Instance!.LoadDorAzuvBgm)).WaitAsync(Lifetime);
        await Wait.Within(SoundPatience, mixPlayer.Prepare(), Lifetime);
        mixPlayer.Play();
        Set(MusicState.Play);
    }

    /// <summary>Pauses or resumes the song; after its end it starts again.</summary>
    public void Toggle()
    {
        bool isPausing = State == MusicState.Play;
        if (mixPlayer.IsPlaying)
            mixPlayer.Pause(isPausing);
        else
            mixPlayer.Play();
        Set(isPausing ? MusicState.Stop : MusicState.Play);
    }

    void IFrame.Frame()
    {
        if (!mixPlayer.IsOver)
            return;
        mixPlayer.Stop();
        Set(MusicState.Stop);
    }

    void Set(MusicState state)
    {
        State = state;
        Changed?.Invoke();
    }

    void UnloadCueSheet()
    {
        mixPlayer.Stop();
        foreach (string sheet in loadedCueSheet)
            RIVudadAroduvo.Instance?.UnloadCueSheet(sheet);
    }

    protected override void OnDestroyed() => UnloadCueSheet();
}
