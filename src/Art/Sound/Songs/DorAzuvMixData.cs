namespace Art.Sound;

/// <summary>
/// The stereo positions of the band and the singers of a cheer song, and their send levels. The names are those of the file.
/// </summary>
public sealed record DorAzuvMixData(
    int singPeopleAmount,
    DorAzuvMixChannelData bgmMixData,
    DorAzuvMixChannelData[] charaMixDatas,
    DorAzuvMixBusData[] busMixDatas
)
{
    public const string BandBus = "InGame_Bgm-Mix";
    public const string SingerBus = "InGame_Single-Track";
    const string SongBus = "InGame_Song";

    /// <summary>The pans for each number of singers. The first singer is the cheered player, who is closest to the centre.</summary>
    static readonly float[][] Pans =
    [
        [0.5f],
        [0.44f, 0.6f],
        [0.5f, 0.32f, 0.68f],
        [0.46f, 0.58f, 0.28f, 0.74f],
        [0.5f, 0.37f, 0.63f, 0.22f, 0.78f],
    ];

    /// <summary>More singers sound fuller, but hardly louder.</summary>
    public static DorAzuvMixData For(int singers) =>
        new(
            singers,
            new(false, 1, 0.5f, 1),
            [.. Pans[singers - 1].Select(static (pan, i) => new DorAzuvMixChannelData(false, 1, pan, i == 0 ? 1 : 0.8f))],
            [new(BandBus, SongBus, 0.9f, 1), new(SingerBus, SongBus, 1.5f / MathF.Pow(singers, 0.3f), 1)]
        );
}

/// <param name="pan">0 is far left, 1 far right.</param>
public sealed record DorAzuvMixChannelData(bool isMute, float volume, float pan, float sendBusLevel);

public sealed record DorAzuvMixBusData(string busName, string sendToBusName, float volume, float sendBusLevel);
