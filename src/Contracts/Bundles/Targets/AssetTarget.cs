namespace Tarnwick;

/// <summary>One hand-made file that goes into the catalogue.</summary>
/// <param name="AssetPath">Its path below the project's root.</param>
public sealed record AssetTarget(string LoadPath, string AssetPath, int EncryptionType);
