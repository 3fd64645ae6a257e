namespace Engine.Tests;

/// <summary>An app without a window, whose clock the test moves. Faults stop the test at the end of their frame.</summary>
public abstract class EngineTest : IDisposable
{
    protected readonly RecordingRenderer Renderer = new(1920, 1080);
    protected readonly App App;
    protected readonly List<string> Heard = [];

    protected EngineTest() => App = new(new(Renderer, new NoInput())) { IsStrict = true, Random = new(1) };

    protected void Frames(int count = 1, double seconds = 0.1)
    {
        for (int i = 0; i < count; i++)
            App.Frame(seconds);
    }

    protected string Told
    {
        get
        {
            var told = string.Join(" ", Heard);
            Heard.Clear();
            return told;
        }
    }

    /// <summary>A canvas in the running scene, one unit a pixel.</summary>
    protected static SceneObject Canvas(params ReadOnlySpan<INode> children)
    {
        var canvas = SceneObject.Flat("Canvas", new Canvas());
        foreach (var child in children)
            canvas.AddChild(child);
        return canvas.Show();
    }

    /// <summary>Taps a point of the screen, over two frames as a player would.</summary>
    protected void Tap(float x, float y)
    {
        App.Input.Send(new(InputKind.PointerDown) { Pointer = Input.Mouse, Position = new(x, y) });
        Frames();
        App.Input.Send(new(InputKind.PointerUp) { Pointer = Input.Mouse, Position = new(x, y) });
        Frames();
    }

    public void Dispose()
    {
        App.Dispose();
        GC.SuppressFinalize(this);
    }
}
