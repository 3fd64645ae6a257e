using Engine.Desktop;

namespace Client;

static class Program
{
    static int Main(string[] args)
    {
        if (args is ["--bench", .. var groups])
            return Bench.Run(groups);
        bool isHidden = args.Contains("--shot") || args.Contains("--first-frame");
        using var window = new Window("環湾リーグ", 1280, 720, isHidden);
        using var app = new App(new(window.Renderer, window) { Sound = isHidden ? null : SoundDevice.Open() });
        app.Log.Written += (kind, text) => Console.Error.WriteLine($"{kind}: {text}");
        app.Scenes.Register("Sandbox", Sandbox.Make);
        app.Scenes.Load("Sandbox", LoadMode.Single);
        if (args.Contains("--first-frame"))
        {
            while (app.Drawing.Drawn == 0)
                app.Frame(0.01);
            return 0;
        }
        int shot = Array.IndexOf(args, "--shot");
        if (shot >= 0)
            Host.Shoot(app, args[shot + 1]);
        else
            Host.Run(app, window);
        return 0;
    }
}

sealed class Sandbox : SceneView
{
    readonly Label title = Make(new Label { Text = "環湾リーグ　第3節", Size = 60, Leans = true, Weight = FontWeight.Black, Outline = 5 });
    readonly Label body = Make(
        new Label
        {
            Text = "<ruby=きょう>今日</ruby>はいい風ですよ。<color=#DE2448>赤い字</color>と<size=150%>大きい字</size>、マネージャー、おはようございます！ The quick brown fox.",
            Color = Color.Parse("#10203F"),
        }
    );
    readonly Image box = Make(new Image { Color = Color.Parse("#FFE02E") });

    static T Make<T>(T component)
        where T : Component
    {
        SceneObject.Flat(typeof(T).Name, component);
        return component;
    }

    protected override SceneObject Build() =>
        Group("Sandbox", Make(new Image { Color = Color.Parse("#EAF2FA") }).At(Fill), box.At(TopLeft, 40, 40, 900, 160), title.At(TopLeft, 80, 60, 800, 100), body.At(TopLeft, 80, 240, 700, 300));

    public static INode Make()
    {
        var view = new Sandbox();
        var root = SceneObject.Flat("Canvas", new Canvas());
        root.AddChild(view.Open());
        return root;
    }
}
