namespace Tollbeck;

/// <summary>The names and types of the runtime values for labels and fields.</summary>
public sealed class RuntimeValueSetting : TollbeckDataAsset<RuntimeValueSetting>
{
    public enum ValueType
    {
        Int,
        Float,
        String,
        Bool,
        Enum,
        Object,
    }

    public sealed record ValueData(int id, string name = "", ValueType type = default, string description = "")
    {
        public string[] enumList { get; init; } = [];
    }

    public ValueData[] builtInValues =
    [
        new(-1, "Device", ValueType.Enum, "動いている機種") { enumList = ["PC", "ANDROID", "IOS"] },
        new(-2, "Version", ValueType.Int, "バージョン。1.2.3は1002003"),
    ];
    public ValueData[] values = [];

    static IEnumerable<ValueData> All => Instance is { } setting ? setting.builtInValues.Concat(setting.values) : [];

    public static ValueData? Find(int id) => All.FirstOrDefault(value => value.id == id);

    public static ValueData? Find(string name) => All.FirstOrDefault(value => value.name == name);

    public static bool Contains(string name) => Find(name) != null;

    public static int Convert(string name) => Find(name)?.id ?? RuntimeValue.Keys.Unknown;

    public static string? Convert(int id) => Find(id)?.name;

    /// <summary>The values of these types that this game defines; all of them if no type is given.</summary>
    public static IReadOnlyList<int> GetTypeKeys(params ReadOnlySpan<ValueType> types)
    {
        var keys = new List<int>();
        foreach (var value in Instance?.values ?? [])
            if (types.IsEmpty || types.Contains(value.type))
                keys.Add(value.id);
        return keys;
    }

    /// <summary>Writes each part with three decimal digits: 1.2.3 is 1002003.</summary>
    public static int VersionNumber(Version version) => (version.Major * 1000 + version.Minor) * 1000 + Math.Max(version.Build, 0);
}
