using Art.Interface;
using Engine.Desktop;
using QV;
using QV.Contracts;
using QV.Proxy;
using QV.Shell;

namespace Client;

static class Program
{
    static async Task<int> Main(string[] arguments)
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
                await ServerOnly.Run(FolderOf(options), options);
            else
                await Play(options);
            return 0;
        }
        catch (Exception fault) when (fault is OptionException or GraphicsException or SceneException or FontException)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }
    }

    static DataFolder FolderOf(Options options)
    {
        var usual = DataFolder.Default();
        // A world takes a while to build: all data folders of a machine share one.
        return options.Data is { } folder ? new DataFolder(folder) { World = usual.World } : usual;
    }

    static async Task Play(Options options)
    {
        var folder = FolderOf(options);
        bool hasWorld = options.Server == null && options.Scene != nameof(QV.Tools.Sandbox);
        // Ends after the window: nobody watches it write its last files.
        await using var local = hasWorld ? new LocalWorld(folder, options) : null;
        Play(options, folder, local);
    }

    static void Play(Options options, DataFolder folder, LocalWorld? local)
    {
        // Fonts and colours are read while the system opens the window.
        var fonts = new Fonts().LookAhead();
        _ = Task.Run(static () => Look.Colors);
        using var window = new Window("環湾リーグ", options.Size.Width, options.Size.Height, options.IsHidden);
        using var app = new App(new(window.Renderer, window) { Fonts = fonts, Sound = options.IsHidden ? null : SoundDevice.Open() });
        app.Log.Written += static (kind, text) => Console.Error.WriteLine($"{kind}: {text}");
        app.SetSingle(folder);
        if (options.Server is { } server)
            Environments.SetEntryPoint(Environments.DefaultEntryPointName, server);
        Scenes.Register(app, options);
        if (!app.Scenes.Has(options.Scene))
            throw new SceneException($"There is no scene '{options.Scene}'. Known: {string.Join(", ", app.Scenes.Names.Order())}");
        HotReload.Watch(app);
        Wiring.Connect(app, local);
        ShellHooks.Instance.CallPlayer = window.Call;
        Window.AllowScreenSaver(true);
        ScreenSaver.Instance.Allow = Window.AllowScreenSaver;
        app.Scenes.Load(options.Scene, LoadMode.Single).Forget();
        // The first picture has the processor for itself.
        app.Frame(0);
        if (options.WantsFirstFrame)
            return;
        local?.Start();
        if (options.Shot is { } file)
            Host.Shoot(app, file);
        else
            Host.Run(app, window);
    }
}
