namespace QV.World;

/// <summary>
/// The templates of the parts that are shown over a match. The game builds each part in code, by the name of its template.
/// </summary>
static class MatchTemplates
{
    static readonly string[] names =
    [
        "BeforeMatch/BeforeMatchView",
        "Tension/TensionParticlePerformer_Left",
        "Tension/TensionParticlePerformer_Right",
        "MatchJudgePerformer/MatchJudgePerformer",
        "MatchTimerPerformer/MatchTimerPerformer",
        "ShootUIPerformer/ShootUIPerformer",
        "GoalPerformer/GoalPerformer",
        "CheerSelectPerformer/CheerSelectPerformer",
        "CheerResultPerformer/CheerResultPerformer",
        "AppearStarPlayerPerformer/AppearStarPlayerPerformer",
    ];

    public static IEnumerable<WorldFile> List(WorldContext world) =>
        names.Select(static name => WorldFile.Template($"Templates/Match/{name}.template", name));
}
