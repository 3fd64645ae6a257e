namespace Engine.Tests;

/// <summary>An app with a canvas and a finger, and a list of the hooks that were called.</summary>
public abstract class EngineTest : AppTest
{
    protected readonly List<string> Heard = [];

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
}
