using Tarnwick;
using Tollbeck.Sound;

namespace QV.Sound;

/// <summary>Reads single sounds in bundles. The entry contains a cue sheet, whose first cue is the sound.</summary>
public static class PlainSoundReader
{
    public static void Register(AssetReaders readers) =>
        readers.Register(
            static (_, entry) => entry.Kind == EntryKind.Sound ? new AudioClip(Path.GetFileName(entry.Name), () => Make(entry.Text)) : null
        );

    static async Task<Clip> Make(string sheet) =>
        App.Current.Single<SheetReader>().Read(sheet, "").Cues is [var cue, ..]
            ? await cue.Tracks[0].Make()
            : throw new InvalidDataException("A sound has no cue");
}
