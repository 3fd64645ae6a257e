/*
 * Builds the match overlays, names the assets they need and connects them to the script. The
 * constructor ties the bench and the minimap to the stage's characters. Register then creates the
 * command objects, which reach the presenters directly or through a model. Preloading depends on
 * the script's commands, so a story without a score board does not load its pictures.
 */
namespace QV.ADV;

/// <summary>What a story lays over its stage to tell a match: bench, minimap, score board and 3D cuts.</summary>
public sealed class AdvOverlays : SceneView
{
    public AdvOverlays(AdvStage stage)
    {
        // The bench has to exist first, because the minimap takes it as an argument.
        Bench = new(stage.Characters, stage.Layers);
        MiniMap = new(stage.Characters, Bench);
    }

    public AdvBenchPresenter Bench { get; }
    public MiniMapPresenter MiniMap { get; }
    public AdvScoreBoardPresenter ScoreBoard { get; } = new();
    public PlayCutPresenter PlayCut { get; } = new();

    /// <summary>
    /// The bench is attached as a component and not as a child, since it puts its backdrop under
    /// the layers' own bench root.
    /// </summary>
    protected override SceneObject Build() => Group("Overlays", MiniMap, ScoreBoard, PlayCut).With(Bench);

    /// <summary>The load paths and sound sheets that an overlay command will need.</summary>
    public static IEnumerable<string> GetPreloadAssets(CommandData command) =>
        command.HasMiniMapName() ? [AssetDataLoad.GetAdvMinimapDataNameAssetPath(command.GetMiniMapName())]
        : command.Name.Equals(PlayCutCommand.Keyword, StringComparison.OrdinalIgnoreCase) ? [PlayCutPresenter.SoundSheet]
        : IsScoreBoard(command) ? AdvScoreBoardModel.PicturePaths
        : [];

    /// <summary>
    /// Matches by prefix and ignores case, so one test covers every command whose name begins this
    /// way, for the asset list and for Preload alike.
    /// </summary>
    static bool IsScoreBoard(CommandData command) => command.Name.StartsWith("scoreBoard", StringComparison.OrdinalIgnoreCase);

    /// <summary>Loads the score board's pictures, if the script has a score board.</summary>
    public Task Preload(AdvScript script) => script.Commands.Any(IsScoreBoard) ? ScoreBoard.Preload() : Task.CompletedTask;

    public void Register(IScriptCommandManager registry)
    {
        // All commands of one overlay share a single model, so what one of them changes there is
        // seen by the next.
        var bench = new AdvBenchModel(Bench);
        // This model belongs to the score board's presenter, while those of the bench and the
        // minimap are created here.
        var board = ScoreBoard.AdvScoreBoardModel;
        var map = new MiniMapModel(MiniMap);
        registry.Register(
            new PlayCutCommand(PlayCut),
            new BenchOnCommand(bench),
            new BenchOffCommand(bench),
            new BenchColorCommand(bench),
            new AdvScoreBoradOnCommand(board),
            new AdvScoreBoradOffCommand(board),
            new AdvScoreBoradAnimationCommand(board),
            new MiniMapOnCommand(map),
            new MiniMapOffCommand(map),
            new MiniMapBenchOnCommand(map),
            new MiniMapBenchOffCommand(map),
            new MiniMapArrowOnCommand(map),
            new MiniMapArrowOffCommand(map),
            new MiniMapCharanCommand(map)
        );
    }
}
