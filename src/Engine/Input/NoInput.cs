namespace Engine;

/// <summary>Provides no input, for tests and runs without a window. <see cref="Input.Send"/> adds some.</summary>
public sealed class NoInput : IInputSource
{
    public string Clipboard { get; set; } = "";
    public Rect? TextArea { get; private set; }

    public void Read(List<InputEvent> events) { }

    public void SetTextInput(Rect? area) => TextArea = area;
}
