using QV.AssetBundle;
using QV.CutScene;
using QV.Timeline;
using R3;

namespace QV.Viewer.CutScene;

/// <summary>
/// For developers: plays any cut of a match with chosen characters, stadium, ball and costumes. This file contains the panel and its lists.
/// </summary>
public sealed partial class CutSceneViewer(CutSceneViewerView view) : QVSceneBase, IUIDirector
{
    public const string SceneName = "CutSceneViewer";
    static readonly int[] StadiumNumbers = [1, 2, 99];
    static readonly int[] BallIds = [50, 99];

    /// <summary>The names of the places for characters, which show how many of each side appear in a cut.</summary>
    const string UserAnchor = QVTimelineUtil.CHARA_OFFSET_TRANSFORM + "0";
    const string OpponentAnchor = QVTimelineUtil.CHARA_OFFSET_TRANSFORM + "1";
    const string UserKeeper = QVTimelineUtil.CHARA_OFFSET_TRANSFORM + "21";
    const string OpponentKeeper = QVTimelineUtil.CHARA_OFFSET_TRANSFORM + "31";

    readonly CutScenePlayer cutScenePlayer = new();
    CancellationTokenSource? cancellationTokenSource;

    static DatabaseManager Tables => DatabaseManager.Instance;

    public CutSceneViewerResourceLoading ResourceLoading { get; } = new(view);
    public CutScenePlayer CutScenePlayer => cutScenePlayer;
    ViewerCast Cast => field ??= Object.Add(new ViewerCast(view, cutScenePlayer));
    CutSceneGeneratorManager Generator => cutScenePlayer.GeneratorManager;
    ViewerCutType CutType => (ViewerCutType)view.CutType.Chosen;
    int CutIndex => view.CutName.Chosen;

    protected override async Task Initialize()
    {
        await AssetManager.Instance.WaitForInitialize();
        Object.Scene!.Add(cutScenePlayer.Open());
        cutScenePlayer.isCache = false;
        cutScenePlayer.PlayingScene = this;
        view.GoalPerformer.Initialize(SoundPlayer);
        view.ShootPerformer.Initialize(SoundPlayer);
        Object.Add(ResourceLoading);
        SetCharaDropDown();
        view.CooperationLevel.Offer(["0", .. Tables.CharacterCombinationLvMasterTable.Rows.ToArray().Select(static row => $"{row.Id}")]);
        // The levels of a pair run from the first row to the last, so low, medium and high lie evenly among them.
        On(
            view.CooperationType.Changes,
            type =>
                view.CooperationLevel.Chosen = type * (view.CooperationLevel.Choices.Count - 1) / (view.CooperationType.Choices.Count - 1)
        );
        On(view.CutType.Changes, _ => SetCutName(CutNames(CutType)));
        On(view.CutName.Changes, _ => TimelineTemplateSetUI().Forget());
        OnTap(view.Play, PlayCutScene);
        OnTap(view.CacheClear, OnClickCacheClear);
        BindTimeline();
        Cast.SetupMatchDataManger();
        SetCutName(CutNames(CutType));
        PracticeSceneFadeManager.Instance.FadeIn().Forget();
        LoadAll().Forget();
    }

    // ---- lists

    /// <summary>Entry 0 of a row is any character. Entry 0 of the other lists leaves the choice to the cut.</summary>
    void SetCharaDropDown()
    {
        string[] names = [.. Cast.Characters.Select(static character => character.FullName)];
        foreach (var row in view.MainTeam.Rows.Concat(view.OpponentTeam.Rows))
            row.Character.Offer(["ランダム", .. names]);
        foreach (var choice in new[] { view.Passer, view.Receiver, view.IntroReply })
            choice.Offer(["デフォルト", .. names]);
        view.MainTeam.Rows[0].Character.Chosen = 1;
    }

    string[] CutNames(ViewerCutType type) =>
        type switch
        {
            ViewerCutType.Common => [.. Tables.TechniqueCutMasterTable.All.Select(static cut => cut.CutName)],
            ViewerCutType.Special => [.. Tables.TechniqueSpecialMasterTable.All.Select(static technique => technique.Name)],
            ViewerCutType.Highlight => [.. Tables.CHighlightMasterTable.All.Select(static highlight => $"{highlight.Id}")],
            ViewerCutType.IntroChara or ViewerCutType.GoalChara => [.. Cast.Characters.Select(static character => character.FullName)],
            _ => [.. CutSceneViewerConstants.ListOf(type)?.Select(static cut => cut.Name) ?? []],
        };

    /// <summary>Updates the rows even if the first cut of the new list is the same.</summary>
    void SetCutName(IReadOnlyList<string> names) => view.CutName.Offer(names);

    // ---- the chosen cut

    /// <summary>Null when the list is empty.</summary>
    public CutSceneInfo? CreateCutSceneInfo()
    {
        if (view.CutName.Choices.Count == 0)
            return null;
        return CutType switch
        {
            ViewerCutType.Common => Motion(Tables.TechniqueCutMasterTable.All.ElementAt(CutIndex).Id),
            ViewerCutType.Special => new SkillCutSceneInfo(Tables.TechniqueSpecialMasterTable.All.ElementAt(CutIndex).ResourceName),
            ViewerCutType.Highlight => new CutSceneInfo(Tables.CHighlightMasterTable.All.ElementAt(CutIndex)),
            ViewerCutType.IntroChara => Motion(Cast.Characters[CutIndex].Id),
            ViewerCutType.GoalChara => Motion(CutSceneViewerConstants.EMOTE_INDIVIDUAL_START + Cast.Characters[CutIndex].Id),
            var type => Motion(CutSceneViewerConstants.ListOf(type)![CutIndex].Motion),
        };

        static CutSceneInfo Motion(int id) => new SimpleCutSceneInfo(id, CutMotionType.Motion);
    }

    /// <summary>The asset of the first motion; empty when the cut has none.</summary>
    string CreateTechniqueCutMotionName(CutSceneInfo? info) =>
        info?.CutMotionList.FirstOrDefault() is not { } motion ? ""
        : motion.AssetFileName != "" ? motion.AssetFileName
        : motion.GetMotionAssetName(
            Tables.TechniqueCutMasterTable.FindById(motion.TechniqueCutId)?.IsLeagueDistribute == 1,
            StadiumNumbers[view.Stadium.Chosen]
        );

    // ---- the rows that the cut has a use for

    /// <summary>Ignores a template that was loaded too late, after another cut was chosen.</summary>
    async Task TimelineTemplateSetUI()
    {
        cancellationTokenSource?.Cancel();
        using var loading = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        cancellationTokenSource = loading;
        view.IsLoading = true;
        try
        {
            if (await LoadTimelineTemplate(loading.Token) is { } template && !loading.IsCancellationRequested)
                SetCharaSelectUI(template);
        }
        catch (OperationCanceledException) { }
        finally
        {
            if (cancellationTokenSource == loading)
            {
                cancellationTokenSource = null;
                if (!IsDestroyed)
                    view.IsLoading = ResourceLoading.IsLoading;
            }
        }
    }

    async Task<Template?> LoadTimelineTemplate(CancellationToken token) =>
        CreateTechniqueCutMotionName(CreateCutSceneInfo()) is { Length: > 0 } name
            ? await SceneAssetManager!.LoadImmediatelyAsync<Template>(name, token)
            : null;

    void SetCharaSelectUI(Template template)
    {
        int user = view.MainTeam.Rows.Length;
        int opponent = view.OpponentTeam.Rows.Length;
        if (CutType != ViewerCutType.Highlight)
        {
            var root = template.Make();
            (user, opponent) = CountAnchors(root.Children.Select(static child => child.Name));
            root.Destroy();
        }
        view.MainTeam.ShowRows(user);
        view.OpponentTeam.ShowRows(opponent);
    }

    public static (int User, int Opponent) CountAnchors(IEnumerable<string> names)
    {
        int user = 0;
        int opponent = 0;
        foreach (string name in names)
            if (name == UserKeeper || name.StartsWith(UserAnchor, StringComparison.Ordinal))
                user++;
            else if (name == OpponentKeeper || name.StartsWith(OpponentAnchor, StringComparison.Ordinal))
                opponent++;
        return (user, opponent);
    }
}
