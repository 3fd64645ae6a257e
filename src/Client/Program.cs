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
        // The log has Japanese words, of which the usual encoding of many Windows consoles makes question marks.
        if (OperatingSystem.IsWindows())
            Console.OutputEncoding = System.Text.Encoding.UTF8;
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
        DataFolder folder;
        LocalWorld? started;
        try
        {
            folder = Launch.FolderOf(options);
            folder.Probe();
            bool hasWorld = options.Server == null && options.Scene != nameof(QV.Tools.Sandbox);
            // A made-up player meets the same rivals at each start, so that a match with the same seed is the same again.
            int? seed = options.Player == null ? null : 1;
            started = hasWorld ? new LocalWorld(folder, options, seed) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return TellFault(options, fault);
        }
        using var folderLock = folder.Lock;
        // Close the server after the window, so that the player does not wait until its last files are written.
        await using var local = started;
        int faults = Play(options, folder, local);
        return options.IsHidden && faults > 0 ? 1 : 0;
    }

    /// <summary>Opens a window that tells why the game cannot use its folder. It works in a temporary one, so that the player's files stay.</summary>
    static int TellFault(Options options, Exception fault)
    {
        Console.Error.WriteLine(fault.Message);
        var folder = new DataFolder(Directory.CreateTempSubdirectory("untouched").FullName);
        try
        {
            Play(options, folder, local: null, fault);
        }
        finally
        {
            Directory.Delete(folder.Root, recursive: true);
        }
        return 1;
    }

    /// <summary>Runs the game and returns the number of logged warnings and errors.</summary>
    /// <param name="startFault">Why the game cannot start. The player is told, and the game ends.</param>
    static int Play(Options options, DataFolder folder, LocalWorld? local, Exception? startFault = null)
    {
        // Fonts and colours are read while the system opens the window.
        var fonts = new Fonts().LookAhead();
#pragma warning disable TASK001 // Whoever needs them first meets the fault, if there is one.
        _ = Task.Run(static () => Look.Colors);
#pragma warning restore TASK001
        using var window = new Window("環湾リーグ", options.Size.Width, options.Size.Height, options.IsHidden);
        using var app = new App(new(window.Renderer, window) { Fonts = fonts, Sound = options.IsHidden ? null : new SoundDevice() });
        int faults = 0;
        app.Log.Written += (kind, text) =>
        {
            Console.Error.WriteLine($"{kind}: {text}");
            faults += kind == LogKind.Info ? 0 : 1;
        };
        if (!options.IsHidden && app.Parts.Sound is not SoundDevice { IsReal: true })
            app.Log.Info("There is no sound device: the game plays without sound.");
        Launch.Start(app, options, folder, local);
        if (startFault != null)
            ShellHooks.Instance.ServerReady = token =>
                Trouble.QuitAfterFailedStart(startFault, token, options.Data ?? DataFolder.DefaultRoot());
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
        if (!options.IsHidden)
            ShowIcon(window);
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

    static void ShowIcon(Window window)
    {
        using var icon = Mascot.Icon();
        window.SetIcon(icon);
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
