using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Tollbeck;

/// <summary>Helpers for types by name, digests and tokens.</summary>
public static class SystemUtility
{
    /// <summary>The types in the game's assemblies: this one, and all that reference it.</summary>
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

    /// <summary>Finds a type by its full name in the program or the core library, or by its short name in the program.</summary>
    public static Type? GetType(string name) =>
        Program.FirstOrDefault(type => type.FullName == name)
        ?? typeof(object).Assembly.GetType(name)
        ?? Program.FirstOrDefault(type => type.Name == name);

    /// <summary>All types in the program that derive from the type.</summary>
    public static IReadOnlyList<Type> GetAssemblyTypes(Type type) => [.. Program.Where(one => one != type && type.IsAssignableFrom(one))];

    public static T? GetCustomAttribute<T>(Type type)
        where T : Attribute => type.GetCustomAttributes<T>(inherit: true).FirstOrDefault();

    public static T Clone<T>(T original) => CopyUtils.Copy(original);

    public static string ComputeHashMD5(string? text) => string.IsNullOrEmpty(text) ? "" : ComputeHashMD5(Encoding.UTF8.GetBytes(text));

    /// <summary>The digest in upper-case hexadecimal digits; "Empty" for null.</summary>
    public static string ComputeHashMD5(byte[]? bytes) => bytes == null ? "Empty" : Convert.ToHexString(MD5.HashData(bytes));

    public static string? ComputeHashSHA512(string? text) =>
        string.IsNullOrEmpty(text) ? null : ComputeHashSHA512(Encoding.UTF8.GetBytes(text));

    public static string? ComputeHashSHA512(byte[]? bytes) => bytes is { Length: > 0 } ? Convert.ToHexString(SHA512.HashData(bytes)) : null;

    /// <summary>Two random digits for each byte; null if the length is 0.</summary>
    public static string? CreateToken(int tokenLength) =>
        tokenLength < 1 ? null : Convert.ToHexString(RandomNumberGenerator.GetBytes(tokenLength));

    /// <summary>The path of a file that is shipped with the game.</summary>
    public static string GetLocalPath(string assetPath) => Path.Combine(FileAccessor.ShippedFilesPath, assetPath);
}

/// <summary>Services by their exact type, one for each type.</summary>
public sealed class SystemManager : Singleton<SystemManager>, IDisposable
{
    Dictionary<Type, object>? components = [];

    public bool Add(object? component) => component != null && (components?.TryAdd(component.GetType(), component) ?? false);

    public T? Get<T>()
        where T : class => components?.GetValueOrDefault(typeof(T)) as T;

    /// <summary>Allows the manager to be used again after it was disposed.</summary>
    public void Initialize() => components ??= [];

    public void Dispose() => components = null;
}
