using Art.Interface;
using Engine.Desktop;
using QV;
using QV.Contracts;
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
            if (arguments is [RankingBench.PassageOption])
                return RankingBench.GoThrough();
            var options = Options.Read(arguments);
            if (options.WantsHelp)
                Console.Write(Options.Help);
            else if (options.Sheet is { } sheet)
                WriteSheet(sheet, options.SheetFile);
            else if (options.WantsServerOnly)
                await ServerOnly.Run(Launch.FolderOf(options), options);
            else
                return await Play(options);
            return 0;
        }
        catch (QV.LocalServer.DataInUseException fault)
        {
            Console.Error.WriteLine($"{fault.Message}. End it, or choose another folder with --data.");
            return 1;
        }
        catch (Exception fault) when (QVConstants.App.File.IsStorageFull(fault) || QVConstants.App.File.IsNotWritable(fault))
        {
            Console.Error.WriteLine(
                $"{fault.Message.TrimEnd('.')}. Make the folder writable and free some space, or choose another one with --data."
            );
            return 1;
        }
        catch (Exception fault)
            when (fault is OptionException or GraphicsException or SceneException or FontException or DriverException or IOException)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }
    }

    static async Task<int> Play(Options options)
    {
        var folder = Launch.FolderOf(options);
        using var folderLock = folder.Lock;
        bool hasWorld = options.Server == null && options.Scene != nameof(QV.Tools.Sandbox);
        // Close the server after the window, so that the player does not wait until its last files are written.
        // A made-up player meets the same rivals at each start, so that a match with the same seed is the same again.
        int? seed = options.Player == null ? null : 1;
        await using var local = hasWorld ? new LocalWorld(folder, options, seed) : null;
        int faults = Play(options, folder, local);
        return options.IsHidden && faults > 0 ? 1 : 0;
    }

    /// <summary>Runs the game and returns the number of logged warnings and errors.</summary>
    static int Play(Options options, DataFolder folder, LocalWorld? local)
    {
        // Fonts and colours are read while the system opens the window.
        var fonts = new Fonts().LookAhead();
#pragma warning disable TASK001 // Whoever needs them first meets the fault, if there is one.
        _ = Task.Run(static () => Look.Colors);
#pragma warning restore TASK001
        using var window = new Window("環湾リーグ", options.Size.Width, options.Size.Height, options.IsHidden);
        using var app = new App(new(window.Renderer, window) { Fonts = fonts, Sound = options.IsHidden ? null : SoundDevice.Open() });
        int faults = 0;
        app.Log.Written += (kind, text) =>
        {
            Console.Error.WriteLine($"{kind}: {text}");
            faults += kind == LogKind.Info ? 0 : 1;
        };
        if (!options.IsHidden && app.Parts.Sound is not SoundDevice { IsReal: true })
            app.Log.Info("There is no sound device: the game plays without sound.");
        Launch.Start(app, options, folder, local);
        HotReload.Watch(app);
        ShellHooks.Instance.CallPlayer = window.AskForAttention;
        if (!options.IsHidden)
            Wiring.ConnectPictures();
        Window.AllowScreenSaver(true);
        ScreenSaver.Instance.Allow = Window.AllowScreenSaver;
        // Start the server after the first frame, so that it does not delay the window.
        app.Frame(0);
        if (options.WantsFirstFrame)
            return faults;
        local?.Start();
        if (options.WantsReport)
            ScreenReport.Start(app);
        app.Drawing.IsHidden = options.IsHidden;
        if (options.Script is { } script)
        {
            var driver = new Driver { IsStarting = () => local is { IsStarting: true } };
            // The first scene may be late, because the world and the server start before it.
            driver.Until($"the scene '{options.Scene}'", () => app.Scenes.Find(options.Scene) is { IsLoaded: true });
            script.Run(driver);
        }
        if (!options.IsHidden)
            Host.Run(app, window);
        return faults;
    }

    static void WriteSheet(string sheet, string file)
    {
        try
        {
            var words = sheet.Split(':', ',');
            Art.Sheets.ModelSheet.Write(
                words[0],
                file,
                [.. words[1..].Select(int.Parse)],
                static () => File.ReadAllText(Path.Combine(QV.World.Content.Delivered, "cards", "cards.tsv"))
            );
        }
        catch (Exception fault) when (fault is FormatException or KeyNotFoundException or IOException)
        {
            throw new OptionException($"The sheet '{sheet}' cannot be drawn: {fault.Message}");
        }
    }
}
