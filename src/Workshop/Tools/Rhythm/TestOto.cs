/*
 * Holds the small pieces of state behind the rhythm test's controls: the automatic mode, the
 * number of singers, and the chosen song with its chart. The components subscribe to their
 * controls when they start and keep the latest choice in properties, which RhythmTest reads when a
 * song begins. The automatic mode is kept apart from the view, in an object held by the
 * application.
 */
using QV.DorAzuv;

namespace QV.Tools;

/// <summary>Stores whether the rhythm game in the test scene plays automatically.</summary>
public static class TestOtoStatic
{
    /// <summary>
    /// Wraps the flag in a class so that App.Current.Single can hold it; the static class itself
    /// stores nothing.
    /// </summary>
    sealed class Held
    {
        public bool IsAuto;
    }

    public static bool IsAuto
    {
        get => App.Current.Single<Held>().IsAuto;
        set => App.Current.Single<Held>().IsAuto = value;
    }
}

/// <summary>Switches the automatic play, and shows its state.</summary>
public sealed class TestAuto(QVButton text) : Component
{
    /// <summary>
    /// The flag may have been set before this button existed, so the text is written at the start
    /// and not only on a tap.
    /// </summary>
    protected override void OnStarted() => Show();

    public void ButtonAction()
    {
        TestOtoStatic.IsAuto = !TestOtoStatic.IsAuto;
        Show();
    }

    void Show() => text.Text = $"AUTO：{TestOtoStatic.IsAuto}";
}

/// <summary>Chooses the number of singers.</summary>
public sealed class TestMix(Toggle isMixToggle, DropDown peopleAmountDropDown) : Component
{
    public int SingPeopleAmount { get; private set; } = 1;

    protected override void OnStarted()
    {
        On(isMixToggle.Values, OnToggle);
        On(peopleAmountDropDown.Changes, OnDropDownIndex);
    }

    public void OnToggle(bool isOn)
    {
        peopleAmountDropDown.Object.IsActive = isOn;
        OnDropDownIndex(peopleAmountDropDown.Chosen);
    }

    /// <summary>
    /// List positions start at 0: index 0 means one singer, index 4 means five.
    /// </summary>
    public void OnDropDownIndex(int index) => SingPeopleAmount = index + 1;
}

/// <summary>Chooses a song by its cue, and one of its charts.</summary>
public sealed class TestSoundPullDownList(DropDown musicDropdown, DropDown yubifuDropdown) : Component
{
    /// <summary>
    /// Maps a cue to its chart names. The arrays keep the order offered in the chart list, so a
    /// list index is also an array index.
    /// </summary>
    readonly Dictionary<string, string[]> cueNameYubifuListDic = [];

    public string CurrentMusicName { get; private set; } = "";

    /// <summary>Null for a song without charts.</summary>
    public TextResource? MidiData { get; private set; }

    /// <summary>
    /// Goes from cue to song id in one table, then from id to song in another, on each read. The
    /// result is null if either step finds no row.
    /// </summary>
    public MusicMaster? Music =>
        DatabaseManager.Instance.IdMusicnameMasterTable.All.FirstOrDefault(row => row.CueName == CurrentMusicName) is { } found
            ? DatabaseManager.Instance.MusicMasterTable.FindById(found.MusicId)
            : null;

    protected override void OnStarted()
    {
        // Both handlers are attached before the lists are filled, so a change raised by the
        // filling is not missed.
        On(musicDropdown.Changes, OnSelectMusic);
        On(yubifuDropdown.Changes, OnSetDorAzuvManagerMidiData);
        CreateMusicList();
    }

    public void CreateMusicList()
    {
        cueNameYubifuListDic.Clear();
        foreach (var song in DatabaseManager.Instance.CuenameYubifuMasterTable.All.GroupBy(static row => row.CueName))
            cueNameYubifuListDic[song.Key] = [.. song.Select(static row => row.YubifuName)];
        // An empty table leaves the song list as it is, which keeps OnSelectMusic from indexing
        // into nothing.
        if (cueNameYubifuListDic.Count > 0)
            musicDropdown.Offer([.. cueNameYubifuListDic.Keys]);
    }

    public void CreateYubifuList(string musicName)
    {
        // An unknown cue changes neither the current song nor the chart list.
        if (!cueNameYubifuListDic.TryGetValue(musicName, out var charts))
            return;
        // Must be set before the charts are offered, because the chart handler looks up its names
        // by this value.
        CurrentMusicName = musicName;
        yubifuDropdown.Offer(charts);
    }

    public void OnSelectMusic(int index) => CreateYubifuList(musicDropdown.Choices[index]);

    /// <summary>
    /// An unknown cue or an index outside the array gives null instead of an exception.
    /// </summary>
    public void OnSetDorAzuvManagerMidiData(int index) =>
        MidiData = cueNameYubifuListDic.GetValueOrDefault(CurrentMusicName)?.ElementAtOrDefault(index) is { } name
            ? TextResource.Load($"DorAzuv/Yubifu/{name}")
            : null;
}
