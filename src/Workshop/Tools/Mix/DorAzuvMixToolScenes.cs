/*
 * Connects a mixer, a cue selector and two buttons into a tool for listening to a cheer song in
 * parts. The view is built first, with a fixed number of singer rows; the scene then loads the
 * sheets and gives each row its name and sheet. The selector sets the cue names, and Play starts
 * the rows that are not muted. The codec scene reuses all this with two rows for each singer, by
 * overriding PartsOf and registering sheets of its own.
 */
using QV.Sound;
using QV.Tools;

namespace QV.DorAzuv;

public sealed class DorAzuvMixToolView : SceneView
{
    public readonly DorAzuvMixToolManager Manager;
    public readonly OtoToolMusicSelector MusicSelector;
    public readonly QVButton PlayButton = Button("Play", "再生", "play", Kind.Go);
    public readonly QVButton StopButton = Button("Stop", "停止", "close");

    /// <param name="bandSheet">The sheet whose cues can be chosen.</param>
    public DorAzuvMixToolView(int singers, string bandSheet, Func<DorAzuvMixToolManager, string, OtoToolMusicSelector> select)
    {
        // The selector is made by a callback because it needs this manager, which does not exist
        // before.
        Manager = new(singers);
        MusicSelector = select(Manager, bandSheet);
    }

    protected override SceneObject Build() =>
        Page(
            "DorAzuvMixTool",
            Manager,
            // Above the page, since its list opens downwards.
            MusicSelector.At(TopRight, 0, -90, 480, 72),
            Foot(Across(18, PlayButton.WithSize(330, 96), StopButton.WithSize(240, 84)).Aligned(0))
        );
}

/// <summary>Tunes the mix of the common cheer song: the band and five singers side by side.</summary>
public class DorAzuvSingMixToolScene(DorAzuvMixToolView view, string title = "応援歌のミックス") : ToolScene(title)
{
    /// <summary>
    /// Character numbers, in the order of the rows. The view's row count comes from its length.
    /// </summary>
    protected static readonly int[] Choir = [3, 7, 13, 18, 24];

    public static DorAzuvMixToolView View() =>
        new(Choir.Length, new CheerSheets(Choir).Band, static (manager, sheet) => new OtoToolMusicSelector(manager, sheet));

    protected override async Task Initialize()
    {
        await base.Initialize();
        var sheets = Object.Add(new CheerSheets(Choir));
        // The sheets must be loaded before the selector is initialized, which otherwise finds no
        // cues and stays empty.
        await sheets.Load().WaitAsync(Lifetime);
        // PartsOf runs here, so sheets that an override registers exist before the selector sets
        // cue names.
        view.Manager.Initialize(sheets.Band, PartsOf(sheets));
        view.MusicSelector.Initialize();
        view.Manager.AddAudibleListener(isAudible => view.PlayButton.IsInteractable = isAudible);
        OnTap(view.PlayButton, view.Manager.PlayMusic);
        OnTap(view.StopButton, view.Manager.StopMusic);
    }

    /// <summary>The mixer rows for the singers.</summary>
    protected virtual IReadOnlyList<(string Name, string Sheet)> PartsOf(CheerSheets song) => [.. Choir.Select(NameOf).Zip(song.Singers)];

    protected static string NameOf(int character) => Art.People.Cast.People[character].Name;
}

/// <summary>Compares each singer's own recording with the crowd's, two rows for each.</summary>
public sealed class DorAzuvCodecCheckScene(DorAzuvMixToolView view) : DorAzuvSingMixToolScene(view, "応援歌の聞きくらべ")
{
    const string Prefix = "CodecCheck_";

    /// <summary>
    /// Five singers give 10 rows. With the base class's view there would be 5, and the mixer would
    /// drop the remaining parts.
    /// </summary>
    public static new DorAzuvMixToolView View() =>
        new(2 * Choir.Length, new CheerSheets(Choir).Band, static (manager, sheet) => new OtoToolMusicCodecSelector(manager, sheet));

    /// <summary>Uses the sheets that contain both recordings, under the names that the selector uses.</summary>
    protected override IReadOnlyList<(string Name, string Sheet)> PartsOf(CheerSheets song)
    {
        var audio = App.Current.Audio;
        string gaya = song.Cue + OtoToolMusicCodecSelector.Gaya;
        // The crowd cue is read once and put into every singer's sheet.
        var crowd = App.Current.Single<SheetReader>().Read($"sheet {gaya} Bgm_InGame\ncue {gaya} crowd cheer\nloops", "").Cues;
        foreach (string singer in song.Singers)
        {
            // Renames copies, so the singer's own sheet keeps its cue names. A sheet that is not
            // loaded adds no solo cues.
            var solo = audio.Sheet(singer)?.Cues.Select(static cue => cue with { Name = cue.Name + OtoToolMusicCodecSelector.Solo }) ?? [];
            audio.Add(Prefix + singer, new CueSheet([.. solo, .. crowd]));
        }
        // Solo must come before crowd for each singer, since the selector gives even rows the solo
        // cue and odd rows the crowd's.
        return
        [
            .. from part in base.PartsOf(song) from kind in new[] { "ソロ", "ガヤ" } select ($"{part.Name} {kind}", Prefix + part.Sheet),
        ];
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // The audio sheets belong to the app and would outlive the scene. The array is needed
        // because removing changes the collection being searched.
        foreach (
            string sheet in App.Current.Audio.Sheets.Where(static sheet => sheet.StartsWith(Prefix, StringComparison.Ordinal)).ToArray()
        )
            App.Current.Audio.Remove(sheet);
    }
}
