namespace QV.Shell;

/// <summary>Writes the errors of a run to a file in the data folder, which the player can send to the support.</summary>
public sealed class MyCrashReport : Singleton<MyCrashReport>
{
    /// <summary>The most errors that one run writes. An error that repeats is written once.</summary>
    const int MostFaults = 20;
    readonly HashSet<string> written = [];
    string? file;

    public string UserId { get; set; } = "";

    /// <summary>The report of the last run that had an error.</summary>
    public static string ReportFile => Path.Combine(GameFiles.Folder.Root, "crash-report.txt");

    public void Initialize()
    {
        if (file != null)
            return;
        file = ReportFile;
        App.Current.Faulted += Write;
        AppDomain.CurrentDomain.UnhandledException += OnCrash;
        App.Current.Quitting.Token.Register(() => AppDomain.CurrentDomain.UnhandledException -= OnCrash);
    }

    void OnCrash(object sender, UnhandledExceptionEventArgs crash)
    {
        if (crash.ExceptionObject is Exception fault)
            Write(fault);
    }

    // Exceptions may be reported on any thread.
    void Write(Exception fault)
    {
        lock (written)
        {
            if (written.Count >= MostFaults || !written.Add($"{fault.GetType()} {fault.StackTrace}"))
                return;
            try
            {
                if (written.Count == 1)
                    File.WriteAllText(file!, $"Version {Environments.AppVersion} on {Environment.OSVersion}\n");
                File.AppendAllText(file!, $"\n{TimeProvider.System.GetUtcNow():u} user {UserId}\n{fault}\n");
            }
            catch (Exception failed) when (failed is IOException or UnauthorizedAccessException)
            {
                // The first error is already in the log. A second one would only hide it.
            }
        }
    }
}
