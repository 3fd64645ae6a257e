namespace Tarnwick;

/// <summary>A file of the asset tree that is added to the catalogue.</summary>
/// <param name="AssetPath">The path below the project's root.</param>
public sealed record AssetTarget(string LoadPath, string AssetPath, int EncryptionType);
