using System.Security.Cryptography;
using System.Text.Json;

namespace QV.Contracts;

/// <summary>
/// The keys that client and server share, and the key for this installation's preferences. They are generated at the first start and stored
/// in a settings file, never in the source. To play on another server, replace the file by that server's. A copy is stored beside it,
/// because without these keys the player's account is lost.
/// </summary>
public sealed record SharedSecrets
{
    /// <summary>The key for the bodies of requests: 32 letters and digits.</summary>
    public required string BodyKey { get; init; }

    /// <summary>A part of the signature of registrations.</summary>
    public required string RegistrationSecret { get; init; }

    /// <summary>The key and vector of the master data files: 64 and 32 hexadecimal digits.</summary>
    public required string MasterKey { get; init; }
    public required string MasterVector { get; init; }

    /// <summary>The key and vector of enciphered asset files: 16 letters and digits each.</summary>
    public required string AssetKey { get; init; }
    public required string AssetVector { get; init; }
    public required string AssetMask { get; init; }

    /// <summary>The key and vector of the player's preferences: 32 and 16 letters and digits.</summary>
    public required string StoreKey { get; init; }
    public required string StoreVector { get; init; }

    public static SharedSecrets Load(DataFolder folder)
    {
        string path = Path.Combine(folder.Root, "secrets.json");
        string copy = path + ".copy";
        SharedSecrets? secrets;
        try
        {
            secrets = Read(path);
        }
        catch (UnreadableFileException)
        {
            // The file may be whole, so it stays, and the copy serves this run.
            if (TryRead(copy) is { } kept)
                return kept;
            throw;
        }
        if (secrets == null)
        {
            SetAside(path);
            PutInto(path, Read(copy) ?? DrawFor(folder), overwrite: false);
            secrets = Read(path) ?? throw new InvalidDataException($"{path} cannot be read");
        }
        try
        {
            if (Read(copy) != secrets)
                PutInto(copy, secrets, overwrite: true);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // On a full disk the game still starts. The next start makes the copy.
        }
        return secrets;
    }

    /// <summary>Null when the file is missing or damaged.</summary>
    static SharedSecrets? Read(string path)
    {
        try
        {
            return File.Exists(path) ? JsonSerializer.Deserialize<SharedSecrets>(File.ReadAllText(path)) : null;
        }
        catch (JsonException)
        {
            return null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            throw new UnreadableFileException(path, fault);
        }
    }

    static SharedSecrets? TryRead(string path)
    {
        try
        {
            return Read(path);
        }
        catch (UnreadableFileException)
        {
            return null;
        }
    }

    static void SetAside(string path)
    {
        int number = 1;
        while (File.Exists($"{path}.unreadable{number}"))
            number++;
        if (File.Exists(path))
            File.Move(path, $"{path}.unreadable{number}");
    }

    /// <summary>
    /// Generates new keys. A folder that shares the content of another one uses its asset keys; otherwise it would replace files that other
    /// players need.
    /// </summary>
    static SharedSecrets DrawFor(DataFolder folder) =>
        Path.GetDirectoryName(folder.World) is { } home && home != folder.Root ? Draw().WithAssetKeysOf(Load(new(home))) : Draw();

    /// <summary>Writes the keys, unless another game has written its own in the meantime.</summary>
    static void PutInto(string path, SharedSecrets secrets, bool overwrite)
    {
        string own = $"{path}.{Environment.ProcessId}";
        SafeFile.Write(own, JsonSerializer.SerializeToUtf8Bytes(secrets), isPrivate: true);
        try
        {
            File.Move(own, path, overwrite);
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
