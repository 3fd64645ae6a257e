using Engine.Desktop;

namespace Client;

static class Program
{
    static int Main(string[] arguments)
    {
        try
        {
            if (arguments is ["--bench", .. var groups])
                return Bench.Run(groups);
            if (arguments is [TablesBench.LoadOption, var folder])
                return TablesBench.LoadOnce(folder);
            var options = Options.Read(arguments);
            if (options.WantsHelp)
                Console.Write(Options.Help);
            else if (options.WantsServerOnly)
                ServerOnly.Run(options.Port, options.IsDeveloper, options.Faults).GetAwaiter().GetResult();
            else
                Play(options);
            return 0;
        }
        catch (Exception fault) when (fault is OptionException or GraphicsException or SceneException or FontException)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }
    }

    static void Play(Options options)
    {
        using var window = new Window("環湾リーグ", options.Size.Width, options.Size.Height, options.IsHidden);
        using var app = new App(new(window.Renderer, window) { Sound = options.IsHidden ? null : SoundDevice.Open() });
        app.Log.Written += static (kind, text) => Console.Error.WriteLine($"{kind}: {text}");
        Scenes.Register(app, options);
        if (!app.Scenes.Has(options.Scene))
            throw new SceneException($"There is no scene '{options.Scene}'. Known: {string.Join(", ", app.Scenes.Names.Order())}");
        HotReload.Watch(app);
        app.Scenes.Load(options.Scene, LoadMode.Single).Forget();
        if (options.WantsFirstFrame)
            while (app.Drawing.Drawn == 0)
                app.Frame(0.01);
        else if (options.Shot is { } file)
            Host.Shoot(app, file);
        else
            Host.Run(app, window);
    }
}
