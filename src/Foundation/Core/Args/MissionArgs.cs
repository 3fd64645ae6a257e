namespace QV;

/// <summary>The tab on which the missions open.</summary>
public sealed record MissionArgs(int MissionType = 0, int PeriodId = 0) : SceneArgs;
