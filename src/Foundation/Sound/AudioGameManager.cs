namespace QV.Sound;

/// <summary>Registers a mix file from the program's folder. The game itself uses a downloaded one.</summary>
public sealed class AudioGameManager : SingletonComponent<AudioGameManager>
{
    /// <summary>Relative to the program's folder.</summary>
    public string AcfPath { get; init; } = "content/sound/mix.txt";

    public Task Initialize() => RegisterMix(Path.Combine(AppContext.BaseDirectory, AcfPath), Lifetime);

    /// <summary>Reads a mix, which sets the relative volume of each category: a name and a factor in each line.</summary>
    internal static async Task RegisterMix(string path, CancellationToken token)
    {
        foreach (string line in await App.Current.Jobs.Run(() => File.ReadAllLines(path), token))
            if (line.Split(' ') is [var category, var gain])
                App.Current.Audio.SetGain(category, float.Parse(gain));
    }
}
