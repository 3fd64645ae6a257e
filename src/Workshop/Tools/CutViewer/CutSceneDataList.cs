namespace QV.Viewer.CutScene;

/// <summary>An entry of a list of cuts.</summary>
/// <param name="assetName">The cut's number or asset; several, parted by blanks, play one after another.</param>
public sealed record CutSceneDataList(string motionName, string assetName);
