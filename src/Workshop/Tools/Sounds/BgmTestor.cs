/*
 * Joins a sound source to a row of controls for mute, volume, pan and send level. The sliders and
 * the toggle hold the state: the properties read and write them, and the subscriptions made in
 * OnStarted carry their values to the source and to the number beside each slider. Volume and mute
 * both decide the source's volume, so SetVolume and OnMute each take the other control into
 * account.
 */
namespace QV.Tools;

/// <summary>A sound source as a row of a mixer: mute, volume, pan and the send level to a bus.</summary>
public sealed class BgmTestor : SceneView
{
    public const float Height = 66;

    /// <summary>The largest angle to either side, in degrees.</summary>
    const float SliderMax = 90;

    readonly Label label = Line("Name", "", Face.Small);
    readonly Label volumeText = Value("VolumeText");
    readonly Label panValueText = Value("PanText");
    readonly Label sendBusValueText = Value("SendText");
    readonly Toggle muteToggle = Choice("Mute", "ミュート");
    readonly Slider volumeSlider = Slider("Volume", 1);
    /// <summary>
    /// Half of the range is the centre, which SetPan turns into an angle of 0.
    /// </summary>
    readonly Slider panSlider = Slider("Pan", 0.5f);
    readonly Slider sendBusLevelSlider = Slider("Send", 1);

    public SoundSource Source { get; } = new();

    /// <summary>The bus to which the source is sent.</summary>
    public string SendBusName { get; set; } = "";
    public string Label
    {
        set => label.Text = value;
    }
    public bool Mute
    {
        get => muteToggle.IsOn;
        set => muteToggle.IsOn = value;
    }
    public float Volume
    {
        get => volumeSlider.Value;
        set => volumeSlider.Value = value;
    }
    public float Pan
    {
        get => panSlider.Value;
        set => panSlider.Value = value;
    }
    public float SendBusLevel
    {
        get => sendBusLevelSlider.Value;
        set => sendBusLevelSlider.Value = value;
    }

    /// <summary>The angle that was set last.</summary>
    public float PanValue { get; private set; }

    static Label Value(string name) => Kit.Label(name, "", Face.Small, align: TextAlign.Right);

    protected override SceneObject Build()
    {
        var row = Group(
            "Testor",
            label.At(Left, 0, 0, 270, 60),
            muteToggle.At(Left, 282, 0, 174, 57),
            Icon("VolumeIcon", "sound").At(Left, 486, 0, 36, 36),
            volumeSlider.At(Left, 534, 0, 246),
            volumeText.At(Left, 804, 0, 84, 60),
            Kit.Label("PanName", "左右", Face.Small).At(Left, 918, 0, 54, 60),
            panSlider.At(Left, 978, 0, 246),
            panValueText.At(Left, 1248, 0, 84, 60),
            Kit.Label("SendName", "送り", Face.Small).At(Left, 1362, 0, 54, 60),
            sendBusLevelSlider.At(Left, 1422, 0, 246),
            sendBusValueText.At(Left, 1680, 0, 78, 60)
        );
        // The source becomes a component of the row, so it belongs to the same object as the
        // controls.
        row.Add(Source);
        return row;
    }

    protected override void OnStarted()
    {
        On(muteToggle.Values, OnMute);
        On(volumeSlider.Values, SetVolume);
        On(panSlider.Values, SetPan);
        On(sendBusLevelSlider.Values, SetSendBusLevel);
    }

    /// <summary>
    /// For outside listeners, in addition to the row's own reaction in OnMute.
    /// </summary>
    public void AddMuteToggleListener(Action<bool> callback) => On(muteToggle.Changes, callback);

    /// <summary>A muted source stays silent when its slider moves.</summary>
    public void SetVolume(float volume)
    {
        // The text shows the slider's value even when muted: at 0.5 the source gets 0 and the
        // label says 0.5. OnMute reads the slider again when the mute ends, so a move made in the
        // meantime takes effect then.
        Source.Volume = Mute ? 0 : volume;
        volumeText.Text = $"{volume:0.##}";
    }

    public void OnMute(bool mute) => Source.Volume = mute ? 0 : Volume;

    public void SetPan(float sliderValue)
    {
        // Maps 0 to 1 onto -90 to 90 degrees: 0.75 gives 0.25 × 2 × 90 = 45, and 0 gives -90.
        Source.PanAngle = PanValue = (sliderValue - 0.5f) * 2 * SliderMax;
        panValueText.Text = $"{PanValue:0.#}";
    }

    public void SetSendBusLevel(float sliderValue)
    {
        if (SendBusName != "")
            Source.SetSend(SendBusName, sliderValue);
        sendBusValueText.Text = $"{sliderValue:0.##}";
    }
}
