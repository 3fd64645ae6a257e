namespace Tarnwick;

/// <summary>A file in the store.</summary>
public readonly record struct AssetFileInfo(string FileName, string StorePath, long Size);
