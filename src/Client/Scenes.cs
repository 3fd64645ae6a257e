using QV.Tools;

namespace Client;

/// <summary>Every scene of the game, one line each.</summary>
static class Scenes
{
    static readonly Dictionary<string, Func<Options, INode>> Table = new()
    {
        ["Sandbox"] = static options => Scene(new Sandbox(options.Page)),
        ["AssetTest"] = static _ => Scene(new QV.AssetBundle.Test.Tester()),
    };

    public static void Register(App app, Options options)
    {
        foreach (var (name, make) in Table)
            app.Scenes.Register(name, () => make(options));
    }

    /// <summary>A screen on a canvas of its own, with the presenter that runs it.</summary>
    static SceneObject Scene<T>(T view, Func<T, Component>? present = null)
        where T : SceneView
    {
        var root = SceneObject.Flat(view.GetType().Name, new Canvas());
        root.AddChild(view.Open());
        if (present != null)
            root.Add(present(view));
        return root;
    }
}
