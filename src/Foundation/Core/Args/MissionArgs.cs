namespace QV;

/// <summary>The tab on which the missions open. It counts only when <paramref name="Scene"/> is the scene's name.</summary>
public sealed record MissionArgs(string Scene = "", int MissionType = 0, int PeriodId = 0) : SceneArgs;
