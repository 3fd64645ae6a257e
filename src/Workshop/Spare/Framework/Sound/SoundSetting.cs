namespace Tollbeck.Sound;

/// <summary>The named sounds, with a group for each player.</summary>
[Settings("サウンド", "名前で鳴らす音とプレイヤーごとの上限", 10)]
public sealed class SoundSetting : TollbeckDataAsset<SoundSetting>
{
    public sealed record SoundGroupData(string type)
    {
        /// <summary>The folder for sounds that are loaded by file name.</summary>
        [DisplayName("リソースのフォルダー")]
        public string resourceDirectory { get; init; } = "";

        [DisplayName("優先度")]
        public int priority { get; init; } = SoundManager.LowestPriority;

        /// <summary>The largest number of sounds at once; 0 means no limit.</summary>
        [DisplayName("同時に鳴る数")]
        public int soundLimit { get; init; }

        [DisplayName("サウンド")]
        public SoundData[] sounds { get; init; } = [];
    }

    readonly Dictionary<string, SoundGroupData> groupData = [];
    readonly Dictionary<(string Type, string Name), SoundData> soundData = [];

    public SoundGroupData[] groups { get; init; } = [];

    /// <summary>If a name is used several times, the first group and the first sound with it are used.</summary>
    protected override void OnLoaded()
    {
        groupData.Clear();
        soundData.Clear();
        foreach (var group in groups)
            if (groupData.TryAdd(group.type, group))
                foreach (var sound in group.sounds)
                    if (sound.SoundName != "")
                        soundData.TryAdd((group.type, sound.SoundName), sound);
        ApplySetting();
    }

    public void ApplySetting()
    {
        if (SoundManager.Instance is not { } manager)
            return;
        foreach (var group in groupData.Values)
            if (group.soundLimit > 0)
                manager.GetPlayer(group.type).SoundLimit = group.soundLimit;
    }

    public static SoundData? GetSoundData(string soundType, string soundName) =>
        Instance?.soundData.GetValueOrDefault((soundType, soundName));

    public static SoundGroupData? GetGroupData(string soundType) => Instance?.groupData.GetValueOrDefault(soundType);

    public static IReadOnlyList<string> GroupNames => [.. (Instance?.groups ?? []).Select(static group => group.type)];
}
