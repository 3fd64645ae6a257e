using System.Security.Cryptography;
using System.Text.Json;

namespace QV.Contracts;

/// <summary>
/// The keys that client and server share, and the one that guards this installation's preferences. They are drawn at the
/// first start and live in a settings file, never in the source. To play on another server, its file is put in place.
/// </summary>
public sealed record SharedSecrets
{
    /// <summary>Enciphers the bodies of calls: 32 letters and digits.</summary>
    public required string BodyKey { get; init; }

    /// <summary>Goes into the signature of a registration.</summary>
    public required string RegistrationSecret { get; init; }

    /// <summary>Key and vector of master data files: 64 and 32 hexadecimal digits.</summary>
    public required string MasterKey { get; init; }
    public required string MasterVector { get; init; }

    /// <summary>Key and vector of enciphered asset files: 16 letters and digits each.</summary>
    public required string AssetKey { get; init; }
    public required string AssetVector { get; init; }
    public required string AssetMask { get; init; }

    /// <summary>Key and vector of the player's preferences: 32 and 16 letters and digits.</summary>
    public required string StoreKey { get; init; }
    public required string StoreVector { get; init; }

    public static SharedSecrets Load(DataFolder folder)
    {
        string path = Path.Combine(folder.Root, "secrets.json");
        if (!File.Exists(path))
            DrawInto(path, DrawFor(folder));
        return JsonSerializer.Deserialize<SharedSecrets>(File.ReadAllText(path)) ?? throw new InvalidDataException($"{path} is empty");
    }

    /// <summary>Who shares another folder's world takes its asset keys: with keys of his own he would replace the files that others play with.</summary>
    static SharedSecrets DrawFor(DataFolder folder) =>
        Path.GetDirectoryName(folder.World) is { } home && home != folder.Root ? Draw().WithAssetKeysOf(Load(new(home))) : Draw();

    /// <summary>Two games may be started for the first time at once: the keys of the first one count.</summary>
    static void DrawInto(string path, SharedSecrets drawn)
    {
        string own = $"{path}.{Environment.ProcessId}";
        SafeFile.Write(own, JsonSerializer.Serialize(drawn));
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(own, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        try
        {
            File.Move(own, path);
        }
        catch (IOException) when (File.Exists(path))
        {
            File.Delete(own);
        }
    }

    public static SharedSecrets Draw()
    {
        static string Letters(int count) =>
            RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789", count);
        return new()
        {
            BodyKey = Letters(32),
            RegistrationSecret = Letters(32),
            MasterKey = RandomNumberGenerator.GetHexString(64, lowercase: true),
            MasterVector = RandomNumberGenerator.GetHexString(32, lowercase: true),
            AssetKey = Letters(16),
            AssetVector = Letters(16),
            AssetMask = Letters(26),
            StoreKey = Letters(32),
            StoreVector = Letters(16),
        };
    }

    public SharedSecrets WithAssetKeysOf(SharedSecrets other) =>
        this with
        {
            AssetKey = other.AssetKey,
            AssetVector = other.AssetVector,
            AssetMask = other.AssetMask,
        };

    public override string ToString() => nameof(SharedSecrets);
}
