using System.Security.Cryptography;
using System.Text.Json;

namespace QV.Master.Database;

/// <summary>Brings in files of the master data. A file that does not read counts as not fetched.</summary>
sealed class MasterDownload
{
    const int Tries = 5;
    const double Pause = 0.5;

    /// <summary>Percent of each download under way, by its path.</summary>
    public Dictionary<string, int> Progress { get; } = [];

    public static string Address => ProxyBase.Master.TrimEnd('/');

    /// <param name="name">Under which the progress is told.</param>
    /// <param name="read">Runs on a worker. What it throws about the content makes the try a failed one.</param>
    /// <returns>None when no try succeeded.</returns>
    public async Task<T?> Get<T>(string path, string name, Func<byte[], T> read, CancellationToken token)
        where T : class
    {
        for (int i = 0; i < Tries; i++)
        {
            if (await Try(path, name, read, token) is { } result)
                return result;
            await Wait.Seconds(Pause, token);
        }
        return null;
    }

    async Task<T?> Try<T>(string path, string name, Func<byte[], T> read, CancellationToken token)
        where T : class
    {
        Progress[name] = 0;
        try
        {
            var answer = await AccessManager.Instance.Fetch(Address + path, token, new Progress<float>(part => Tell(name, part)));
            if (answer is { IsSuccess: true, Body: { } body })
                return await App.Current.Jobs.Run(() => read(body), token);
            App.Current.Log.Warn($"Master data {name}: {answer.End} {answer.Status} {answer.ErrorText}");
        }
        catch (Exception fault) when (IsAboutContent(fault))
        {
            App.Current.Log.Warn($"Master data {name} does not read: {fault.Message}");
        }
        finally
        {
            Progress.Remove(name);
        }
        return null;
    }

    // A late report must not list a finished download again.
    void Tell(string name, float part)
    {
        if (Progress.ContainsKey(name))
            Progress[name] = (int)(part * 100);
    }

    public static bool IsAboutContent(Exception fault) =>
        fault
            is CryptographicException
                or JsonException
                or FormatException
                or OverflowException
                or InvalidDataException
                or InvalidOperationException;
}
