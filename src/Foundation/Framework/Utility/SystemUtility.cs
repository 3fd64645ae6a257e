using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Tollbeck;

/// <summary>Types by name, digests as text, tokens.</summary>
public static class SystemUtility
{
    /// <summary>The types of all assemblies of the game: of this one, and of those that are built on it.</summary>
    static IEnumerable<Type> Program
    {
        get
        {
            var own = typeof(SystemUtility).Assembly;
            return AppDomain
                .CurrentDomain.GetAssemblies()
                .Where(one => one == own || one.GetReferencedAssemblies().Any(other => other.Name == own.GetName().Name))
                .SelectMany(static one => one.GetTypes());
        }
    }

    /// <summary>By the full name, in the program or the core library, or else by the plain name in the program.</summary>
    public static Type? GetType(string name) =>
        Program.FirstOrDefault(type => type.FullName == name)
        ?? typeof(object).Assembly.GetType(name)
        ?? Program.FirstOrDefault(type => type.Name == name);

    /// <summary>Everything in the program that derives from the type.</summary>
    public static IReadOnlyList<Type> GetAssemblyTypes(Type type) => [.. Program.Where(one => one != type && type.IsAssignableFrom(one))];

    public static T? GetCustomAttribute<T>(Type type)
        where T : Attribute => type.GetCustomAttributes<T>(inherit: true).FirstOrDefault();

    public static T Clone<T>(T original) => CopyUtils.Copy(original);

    public static string ComputeHashMD5(string? text) => string.IsNullOrEmpty(text) ? "" : ComputeHashMD5(Encoding.UTF8.GetBytes(text));

    /// <summary>In upper-case digits; "Empty" for no bytes at all.</summary>
    public static string ComputeHashMD5(byte[]? bytes) => bytes == null ? "Empty" : Convert.ToHexString(MD5.HashData(bytes));

    public static string? ComputeHashSHA512(string? text) =>
        string.IsNullOrEmpty(text) ? null : ComputeHashSHA512(Encoding.UTF8.GetBytes(text));

    public static string? ComputeHashSHA512(byte[]? bytes) => bytes is { Length: > 0 } ? Convert.ToHexString(SHA512.HashData(bytes)) : null;

    /// <summary>Two digits for each byte; null when there are none.</summary>
    public static string? CreateToken(int tokenLength) =>
        tokenLength < 1 ? null : Convert.ToHexString(RandomNumberGenerator.GetBytes(tokenLength));

    /// <summary>The path of something that comes with the game.</summary>
    public static string GetLocalPath(string assetPath) => Path.Combine(FileAccessor.ShippedFilesPath, assetPath);
}

/// <summary>Services by their exact type, one of each.</summary>
public sealed class SystemManager : Singleton<SystemManager>, IDisposable
{
    Dictionary<Type, object>? components = [];

    public bool Add(object? component) => component != null && (components?.TryAdd(component.GetType(), component) ?? false);

    public T? Get<T>()
        where T : class => components?.GetValueOrDefault(typeof(T)) as T;

    /// <summary>Opens the manager again after it was let go.</summary>
    public void Initialize() => components ??= [];

    public void Dispose() => components = null;
}
