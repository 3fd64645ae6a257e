/*
 * Supplies MusicClock with its main source alone, whose cue sheet and cue have to be set before
 * Prepare or Play.
 */
namespace QV.DorAzuv;

/// <summary>Plays a song from a single source.</summary>
public sealed class DorAzuvMusicPlayer : MusicClock
{
    protected override IEnumerable<SoundSource> SourcesInUse => [Main];

    public void Initialize(float totalTime) => ResetClock(totalTime);

    public void SetCueName(string musicCueName) => Main.CueName = musicCueName;

    public void SetCueSheetAndCueName(string cueSheet, string cueName)
    {
        Main.CueSheet = cueSheet;
        Main.CueName = cueName;
    }
}
