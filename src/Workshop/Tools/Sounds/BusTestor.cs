/*
 * Controls one mixer bus, named in the constructor, through two sliders: its own volume and the
 * level at which it is sent to a second bus. A slider's value goes to the application's audio and
 * to the number beside it. The properties touch only the sliders, so a value set from code takes
 * the same path as one set by hand.
 */
namespace QV.Tools;

/// <summary>A bus of the mixer: its volume, and its send level to another bus.</summary>
public sealed class BusTestor(string busName, string sendToBusName) : SceneView
{
    readonly Slider volumeSlider = Slider("Volume", 1);
    readonly Slider sendBusLevelSlider = Slider("Send", 1);
    readonly Label volumeText = Label("VolumeText", "", Face.Small, align: TextAlign.Right);
    readonly Label sendBusValueText = Label("SendText", "", Face.Small, align: TextAlign.Right);

    public string BusName => busName;
    public string SendToBusName => sendToBusName;
    public float Volume
    {
        get => volumeSlider.Value;
        set => volumeSlider.Value = value;
    }
    public float SendBusLevel
    {
        get => sendBusLevelSlider.Value;
        set => sendBusLevelSlider.Value = value;
    }

    protected override SceneObject Build() =>
        Group(
            busName,
            Line("BusName", busName, Face.Small).At(Left, 0, 0, 300, 60),
            volumeSlider.At(Left, 312, 0, 300),
            volumeText.At(Left, 630, 0, 78, 60),
            Line("SendToBusName", $"→ {sendToBusName}", Face.Small).At(Left, 750, 0, 300, 60),
            sendBusLevelSlider.At(Left, 1062, 0, 300),
            sendBusValueText.At(Left, 1380, 0, 78, 60)
        );

    /// <summary>
    /// Until these subscriptions exist, the sliders have no effect on the audio.
    /// </summary>
    protected override void OnStarted()
    {
        On(volumeSlider.Values, SetVolume);
        On(sendBusLevelSlider.Values, SetSendBusLevel);
    }

    public void SetVolume(float volume)
    {
        // The bus is looked up by name on each call, so this row keeps no reference to it.
        App.Current.Audio.Bus(busName).Volume = volume;
        volumeText.Text = $"{volume:0.##}";
    }

    public void SetSendBusLevel(float value)
    {
        // The level belongs to the pair of buses, so both names are needed.
        App.Current.Audio.SetSend(busName, sendToBusName, value);
        sendBusValueText.Text = $"{value:0.##}";
    }
}
