namespace Engine;

/// <summary>Nobody plays: for tests and runs without a window. What should happen is sent through <see cref="Input.Send"/>.</summary>
public sealed class NoInput : IInputSource
{
    public string Clipboard { get; set; } = "";
    public Rect? TextArea { get; private set; }

    public void Read(List<InputEvent> events) { }

    public void SetTextInput(Rect? area) => TextArea = area;
}
