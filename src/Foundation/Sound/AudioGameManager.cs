namespace QV.Sound;

/// <summary>Registers a mix that lies beside the program. The game itself uses the downloaded one.</summary>
public sealed class AudioGameManager : SingletonComponent<AudioGameManager>
{
    /// <summary>Relative to the program's folder.</summary>
    public string AcfPath { get; init; } = "content/sound/mix.txt";

    public Task Initialize() => RegisterMix(Path.Combine(AppContext.BaseDirectory, AcfPath), Lifetime);

    /// <summary>A mix says how loud each category is beside the others, a name and a factor a line.</summary>
    internal static async Task RegisterMix(string path, CancellationToken token)
    {
        foreach (string line in await App.Current.Jobs.Run(() => File.ReadAllLines(path), token))
            if (line.Split(' ') is [var category, var gain])
                App.Current.Audio.SetGain(category, float.Parse(gain));
    }
}
