using System.Security.Cryptography;
using System.Text;
using Art.Sound;
using QV.Contracts;

namespace QV.Sound;

/// <summary>
/// Renders the sounds of cues on worker threads. Songs take seconds and much memory, so only two are rendered at a time, and the result is
/// stored in a file. Without a sound device only the length is calculated.
/// </summary>
sealed class SoundStudio(SoundLibrary library)
{
    readonly SoundMaker maker = new(library);
    readonly SemaphoreSlim songs = new(2);

    /// <summary>Rendered songs that have not been played for this long are deleted. In a development checkout they become outdated quickly.</summary>
    static readonly TimeSpan Life = TimeSpan.FromDays(DataFolder.Checkout() == null ? 14 : 1);
    static readonly TimeSpan LongestRender = TimeSpan.FromHours(1);
    bool isTidied;

    /// <summary>The running renderings by file, so that further callers wait for the same one.</summary>
    readonly Dictionary<string, Task> renders = [];
    readonly string folder = Path.Combine(GameFiles.Folder.World, "songs");

    public Task<Clip> Make(string recipe, Song? score, string text)
    {
        bool isHeard = App.Current.Audio.HasOutput;
        if (SoundMaker.IsSong(recipe))
            return isHeard ? Stream(recipe, score, text) : Task.FromResult(Silence(recipe, score));
        // The game waits for the end of spoken lines, so they need the right length even without a sound device.
        if (isHeard || recipe.StartsWith("say", StringComparison.Ordinal) || recipe.StartsWith("silence", StringComparison.Ordinal))
            return App.Current.Jobs.Run<Clip>(() => ToClip(maker.Make(recipe, score)));
        return Task.FromResult(Clip.Silence(0.5));
    }

    static MemoryClip ToClip(MadeSound made) => new(made.Left, made.Right) { Lips = made.Lips, Loop = made.Loop };

    Clip Silence(string recipe, Song? score)
    {
        var (seconds, loop) = maker.Measure(recipe, score);
        return Clip.Silence(seconds, loop);
    }

    async Task<Clip> Stream(string recipe, Song? score, string text)
    {
        string name = recipe.Replace(' ', '-');
        string source = text == "" ? library.SongText(recipe.Split(' ')[1]) : text;
        string path = Path.Combine(folder, $"{name}-{Fingerprint(source)}.sound");
        if (!renders.TryGetValue(path, out var render))
            renders[path] = render = Render(path, recipe, score);
        await render;
        return await App.Current.Jobs.Run<Clip>(() => new FileClip(path));
    }

    async Task Render(string path, string recipe, Song? score)
    {
        await songs.WaitAsync(App.Current.Quitting.Token);
        try
        {
            // This is no job of the app, because a screen is ready without its music.
            await Task.Run(() =>
            {
                if (!IsWhole(path))
                    Write(path, maker.Make(recipe, score));
                Tidy(path);
            });
        }
        finally
        {
            songs.Release();
            renders.Remove(path);
        }
    }

    /// <summary>False for a file of zeros, which a power failure may leave.</summary>
    static bool IsWhole(string path)
    {
        if (!File.Exists(path))
            return false;
        try
        {
            using var clip = new FileClip(path);
            return true;
        }
        catch (Exception fault) when (fault is InvalidDataException or IOException)
        {
            return false;
        }
    }

    /// <summary>Marks a song as played. Once in a run it also deletes old songs and incomplete files of interrupted runs.</summary>
    void Tidy(string played)
    {
        try
        {
            File.SetLastWriteTimeUtc(played, DateTime.UtcNow);
            if (Interlocked.Exchange(ref isTidied, true))
                return;
            foreach (var file in new DirectoryInfo(folder).GetFiles())
                if (DateTime.UtcNow - file.LastWriteTimeUtc > (file.Extension == ".sound" ? Life : LongestRender))
                    file.Delete();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // The sound can be played even if the cache cannot be tidied.
        }
    }

    /// <summary>Writes the file under a temporary name, because another run of the game may render the same song.</summary>
    void Write(string path, MadeSound made)
    {
        Directory.CreateDirectory(folder);
        string part = $"{path}.{Environment.ProcessId}";
        try
        {
            FileClip.Write(part, made.Left, made.Right, made.Loop);
            File.Move(part, path, overwrite: true);
        }
        finally
        {
            // On a full disk, half a song would take the room that the player's data needs.
            File.Delete(part);
        }
    }

    string Fingerprint(string source) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{SoundMaker.Version}\n{library.Rhythms}\n{source}")))[..16];
}
