using System.Globalization;

namespace QV.ADV;

/// <summary>Reads the score board's commands, and holds every picture that the board can show.</summary>
public sealed class AdvScoreBoardModel(AdvScoreBoardPresenter presenter)
{
    readonly Dictionary<string, Sprite?> scoreBoardPathDictionary = [];

    /// <summary>A picture that failed to load has an entry without a sprite.</summary>
    public IReadOnlyDictionary<string, Sprite?> ScoreBoardPathDictionary => scoreBoardPathDictionary;

    /// <summary>None in the tutorial, whose assets do not hold them.</summary>
    public static IEnumerable<string> PicturePaths =>
        UserProxy.IsTutorial
            ? []
            : DatabaseManager
                .Instance.SchoolMasterTable.All.SelectMany(static school =>
                    new[] { AssetDataLoad.GetAdvSchoolIconPath(school.Id), AssetDataLoad.GetAdvSchoolBackgroundImagePath(school.Id) }
                )
                .Concat(Enumerable.Range(0, 10).SelectMany(GetConvertDigitScorePath))
                .Distinct();

    /// <summary>One path for each character of the number. That of a minus sign names no picture.</summary>
    public static string[] GetConvertDigitScorePath(int score) =>
        [.. score.ToString(CultureInfo.InvariantCulture).Select(static digit => AssetDataLoad.GetConvertDigitScoreImagePath($"{digit}"))];

    public static string GetPathSchoolTitle(int school) => DatabaseManager.Instance.SchoolMasterTable.FindById(school)?.Name ?? "";

    public async Task Preload(CancellationToken lifetime)
    {
        scoreBoardPathDictionary.Clear();
        foreach (string path in PicturePaths)
            scoreBoardPathDictionary[path] = await AdvSceneController.Instance!.LoadAssetAsyncLoadAssetAsync<Sprite>(path, lifetime);
    }

    public Task UpdateOpenScoreBoard(CommandData command) =>
        presenter.OnUpdateOpenScoreBoard(Sides(command.HasSchoolIds() ? command.GetSchoolIds() : []), Score(command));

    public Task UpdateCloseScoreBoard(CommandData command) => presenter.OnUpdateCloseScoreBoard();

    public Task UpdateAnimation(CommandData command) =>
        presenter.OnUpdateAnimationScoreBoard(Sides(command.HasBeforeScores() ? command.GetBeforeScores() : []), Score(command));

    static (int Left, int Right) Score(CommandData command) => Sides(command.HasScores() ? command.GetScores() : []);

    static (int Left, int Right) Sides(int[] values) => (values.ElementAtOrDefault(0), values.ElementAtOrDefault(1));
}
