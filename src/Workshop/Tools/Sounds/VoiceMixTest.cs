/*
 * Plays one cheer song as separate voices, a band and up to ten singers, so that a developer can
 * hear how panning, volume and bus sends change the mix. VoiceMixTest creates the sheets, passes
 * their names to the manager with SetCues, waits for the load and only then connects the two
 * buttons. The manager owns the sound sources: Play starts the chosen pairs together with the
 * band, while Frame reads the keys, refreshes the labels and writes the send of the first pair.
 */
namespace QV.Tools;

/// <summary>The band of a cheer song with up to five pairs of singers, and the two buses for the first pair.</summary>
public sealed class VoiceMixTestManager : SceneView, IFrame
{
    const string BusName_VoiceMix = "InGame_Voice-Mix";
    const string BusName_Master = "MasterOut";
    const int Pairs = 5;

    readonly SoundSource bgmSource = new();
    /// <summary>
    /// Two neighbours form a pair: indexes 0 and 1 are the first pair, 8 and 9 the fifth.
    /// </summary>
    readonly SoundSource[] charaSource = [.. Enumerable.Range(0, 2 * Pairs).Select(static _ => new SoundSource())];
    readonly Label bgmText = Line("BgmText", "", Face.Lead);
    readonly Label[] charaText = [.. Enumerable.Range(0, 2 * Pairs).Select(static i => Line($"CharaText{i}", "", Face.Body))];
    readonly Slider singPeople = Slider("SingPeople", Pairs, 0, Pairs, isWhole: true);
    readonly Label singPeopleText = Label("SingPeopleText", "", Face.Lead, align: TextAlign.Right);
    readonly Label busSendText = Label("BusSend", "", Face.Lead);
    float busSend;

    public int SingPeopleAmount
    {
        get => (int)singPeople.Value;
        set => singPeople.Value = value;
    }

    public float BusSend => busSend;

    protected override SceneObject Build()
    {
        var texts = Grid(2, new(840, 48), 6, [.. charaText]);
        return Group(
            "VoiceMix",
            bgmText.At(TopLeft, 54, 30, 840, 54),
            texts.At(Top, 0, 96, 1700, 270),
            Label("PairsName", "歌う組", Face.Lead).At(TopLeft, 54, 396, 150, 60),
            singPeople.At(TopLeft, 204, 396, 360),
            singPeopleText.At(TopLeft, 564, 396, 60, 60),
            busSendText.At(TopLeft, 750, 396, 1000, 60),
            new BusTestor(BusName_VoiceMix, BusName_Master).At(TopLeft, 54, 492, 1500, 66),
            new BusTestor(BusName_Master, "Master").At(TopLeft, 54, 564, 1500, 66)
        );
    }

    protected override void OnStarted() => On(singPeople.Values, count => singPeopleText.Text = $"{count:0}");

    /// <summary>Sets the cues of the band and of each singer.</summary>
    public void SetCues(string bgmSheet, IReadOnlyList<string> singerSheets, string cue)
    {
        bgmSource.CueSheet = bgmSheet;
        bgmSource.CueName = cue;
        // Zip ends with the shorter list, so with fewer than ten sheets the remaining sources keep
        // the cues they had.
        foreach (var (source, sheet) in charaSource.Zip(singerSheets))
        {
            source.CueSheet = sheet;
            source.CueName = cue;
        }
    }

    public void Play()
    {
        // Stops all ten singers, not just the chosen ones. After a change from 5 pairs to 2,
        // sources 4 to 9 would otherwise play on over the new start.
        Stop();
        // One call for all sources, so that the voices start in time with the band. 3 pairs give 1
        // + 6 sources, and 0 pairs give the band alone.
        SoundSource.PlayTogether([bgmSource, .. charaSource.Take(2 * SingPeopleAmount)]);
    }

    public void Stop()
    {
        bgmSource.Stop();
        foreach (var source in charaSource)
            source.Stop();
    }

    public void Frame()
    {
        bgmText.Text = $"伴奏　{bgmSource.State}";
        for (int i = 0; i < charaText.Length; i++)
            charaText[i].Text = $"{i + 1}　{charaSource[i].CueSheet}　{charaSource[i].State}";
        var input = App.Current.Input;
        if (input.WentDown(Key.Enter))
            ApplyStandardMix();
        if (input.WentDown(Key.A))
            AddToBusSend(-0.1f);
        if (input.WentDown(Key.S))
            AddToBusSend(0.1f);
        busSendText.Text = $"A・S：最初の組の送り {busSend:0.0}　　Enter：基本のミックス";
        // Written again in each frame, after the keys, so a new value applies in the same frame
        // and a send set elsewhere for this pair and bus lasts only until the next one.
        foreach (var source in charaSource[..2])
            source.SetSend(BusName_Master, busSend);
    }

    public void AddToBusSend(float amount) => busSend = Math.Clamp(busSend + amount, 0, 1);

    public void ApplyStandardMix()
    {
        bgmSource.Volume = 0.3f;
        // The two angles limit Zip to the first pair. The other singers keep their settings, and
        // busSend stays as the A and S keys left it.
        foreach (var (source, angle) in charaSource.Zip([-30f, -90f]))
        {
            source.PanAngle = angle;
            source.PanDistance = 1;
            source.SetSend(BusName_VoiceMix, 0);
        }
        App.Current.Audio.SetSend(BusName_VoiceMix, BusName_Master, 1);
    }

    protected override void OnDestroyed() => Stop();
}

public sealed class VoiceMixTestView : SceneView
{
    public readonly VoiceMixTestManager Manager = new();
    public readonly QVButton PlayButton = Button("Play", "再生", "play", Kind.Go);
    public readonly QVButton StopButton = Button("Stop", "停止", "close");

    protected override SceneObject Build() =>
        Page(
            "VoiceMixTest",
            Panel("Panel", Manager),
            Foot(Across(18, PlayButton.WithSize(330, 96), StopButton.WithSize(240, 84)).Aligned(0))
        );
}

public sealed class VoiceMixTest(VoiceMixTestView view) : ToolScene("歌声のミックス")
{
    CheerSheets? sheets;

    protected override async Task Initialize()
    {
        await base.Initialize();
        sheets = Object.Add(new CheerSheets([1, 2, 3, 4, 5, 7, 13, 18, 19, 24]));
        view.Manager.SetCues(sheets.Band, sheets.Singers, sheets.Cue);
        // Lifetime cancels the wait, not the load itself. The buttons are then never connected.
        await sheets.Load().WaitAsync(Lifetime);
        OnTap(view.PlayButton, view.Manager.Play);
        OnTap(view.StopButton, view.Manager.Stop);
    }
}
