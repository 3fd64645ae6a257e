using System.Security.Cryptography;
using System.Text.Json;

namespace QV.Master.Database;

/// <summary>Downloads files of the master data. A file that cannot be read counts as a failed download.</summary>
sealed class MasterDownload
{
    const int Tries = 5;
    const double Pause = 0.5;

    /// <summary>After this many seconds nothing is tried again: the server does not answer, and the player waits.</summary>
    const double LongestTrying = 25;

    /// <summary>The progress of the running downloads in percent, by path.</summary>
    public Dictionary<string, int> Progress { get; } = [];

    public static string Address => ProxyBase.Master.TrimEnd('/');

    /// <param name="name">The key for the progress.</param>
    /// <param name="read">Parses the file on a worker thread. If it throws because of the content, the attempt has failed.</param>
    /// <returns>Null when all attempts have failed.</returns>
    public async Task<T?> Get<T>(string path, string name, Func<byte[], T> read, CancellationToken token)
        where T : class
    {
        double end = Time.RealNow + LongestTrying;
        for (int i = 0; i < Tries && Time.RealNow < end; i++)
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
