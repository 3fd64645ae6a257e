/*
 * Gives UI tests their canvas and finger: Show puts a node on a new canvas, and Send and Tap pass
 * pointer events to it.
 */
namespace Game.Tests.Ui;

/// <summary>A canvas of 1920 x 1080 units, one pixel each, and a finger.</summary>
public abstract class UiTest : GameTest
{
    protected T Show<T>(T node)
        where T : INode
    {
        var root = SceneObject.Flat("Canvas", new Canvas());
        root.AddChild(node is SceneView view ? view.Open() : node);
        root.Show();
        // One frame lets the new nodes start before the test touches them.
        Frames();
        return node;
    }

    protected void Send(InputKind kind, Vector2 at, int pointer = 0)
    {
        App.Input.Send(new(kind) { Position = at, Pointer = pointer });
        // The short frame handles each event before the test goes on.
        Frames(seconds: 0.01);
    }

    protected void Tap(Vector2 at, int pointer = 0)
    {
        Send(InputKind.PointerDown, at, pointer);
        Send(InputKind.PointerUp, at, pointer);
    }
}
