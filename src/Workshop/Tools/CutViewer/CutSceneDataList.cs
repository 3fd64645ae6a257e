namespace QV.Viewer.CutScene;

/// <summary>An entry of a list of cuts.</summary>
/// <param name="assetName">The number or asset of the cut. Several, separated by spaces, play one after another.</param>
public sealed record CutSceneDataList(string motionName, string assetName);
