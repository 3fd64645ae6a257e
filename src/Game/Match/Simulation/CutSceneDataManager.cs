namespace QV.Match.CutScene;

/// <summary>Chooses the highlights of a match and makes the cut scenes that show them.</summary>
public sealed partial class CutSceneDataManager(MatchContext context);
