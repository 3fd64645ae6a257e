namespace QV.DorAzuv;

/// <summary>Chooses one of the cues in a loaded sheet. All singers sing their part with that name.</summary>
public class OtoToolMusicSelector(DorAzuvMixToolManager dorAzuvMixToolManager, string bgmCueSheetName) : SceneView
{
    readonly SceneObject place = Group("Selector");
    DropDown? dropDown;

    protected DorAzuvMixToolManager Mixer => dorAzuvMixToolManager;

    public bool IsInitialize => dropDown != null;

    protected override SceneObject Build() => place;

    /// <summary>Does nothing when the sheet is empty or not loaded.</summary>
    public void Initialize()
    {
        if (App.Current.Audio.Sheet(bgmCueSheetName)?.Cues is not { Count: > 0 } cues)
            return;
        place.ReplaceChildren([(dropDown = DropDown("Cue", [.. cues.Select(static cue => cue.Name)])).At(Edge.Fill)]);
        On(dropDown.Changes, DropMenuToSelectMusic);
        DropMenuToSelectMusic(0);
    }

    public string GetOptionText(int index) => dropDown?.Choices.ElementAtOrDefault(index) ?? "";

    public virtual void DropMenuToSelectMusic(int index)
    {
        string name = GetOptionText(index);
        Mixer.SetCueName(name, [.. Mixer.CharaTestor.Select(_ => name)]);
    }
}

/// <summary>Alternates between the two recordings of a song: the voice alone, and the crowd.</summary>
public sealed class OtoToolMusicCodecSelector(DorAzuvMixToolManager dorAzuvMixToolManager, string bgmCueSheetName)
    : OtoToolMusicSelector(dorAzuvMixToolManager, bgmCueSheetName)
{
    public const string Solo = "_Solo";
    public const string Gaya = "_Gaya";

    public override void DropMenuToSelectMusic(int index)
    {
        string name = GetOptionText(index);
        Mixer.SetCueName(name, [.. Mixer.CharaTestor.Select((_, i) => name + (i % 2 == 0 ? Solo : Gaya))]);
    }
}
