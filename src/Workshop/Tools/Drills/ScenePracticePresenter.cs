using Performances;
using Performances.Drills;
using ResultType = QV.QVConstants.Practice.ResultType;

namespace QV.Tools;

/// <param name="Drill">The name of its scene, with or without the prefix "Practice"; empty shows only the panel.</param>
/// <param name="IsAutoPlay">If false, the characters wait among the litter.</param>
public sealed record PracticePreviewArgs(
    string Drill = "",
    int Count = 3,
    StartType Side = StartType.Center,
    ResultType Result = ResultType.Success,
    bool IsAutoPlay = true
) : SceneArgs;

/// <summary>For developers: plays the drill that was chosen on the panel or in the scene's arguments.</summary>
public sealed class ScenePracticePresenter(SimpleSceneNavigator view) : QVSceneBase
{
    /// <summary>The name of the scene.</summary>
    public const string Preview = "PracticePreview";
    const string Prefix = "Practice";
    const float PanelDelay = 4;

    SampleData sampleData = null!;

    public PracticeBase? Practice { get; private set; }

    protected override async Task Initialize()
    {
        sampleData = new(SceneAssetManager!);
        view.SetCharacterList(CharacterList());
        OnTap(view.DrillTaps, name => GoForwardAsync(view.Choice(name)));
        On(view.TimeScales, static scale => Time.Scale = scale);
        if (ArgsAs<PracticePreviewArgs>() is { Drill: not "" } args)
            await GoForwardAsync(args);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Time.Scale = 1;
    }

    static string[] CharacterList() =>
        [
            .. from costume in DatabaseManager.Instance.CostumeSdMasterTable.All
            let person = DatabaseManager.Instance.CharacterMasterTable.FindById(costume.CharacterId)
            where int.TryParse(person?.SkeletonPath, out _) && int.TryParse(costume.SkeletonPath, out _)
            select $"{person.SchoolId:00}_{int.Parse(person.SkeletonPath):0000}_{int.Parse(costume.SkeletonPath):00}",
        ];

    /// <summary>Replaces the current drill. Ends when the characters have appeared.</summary>
    public async Task<PracticeBase> GoForwardAsync(PracticePreviewArgs args)
    {
        string name = args.Drill.StartsWith(Prefix, StringComparison.Ordinal) ? args.Drill : Prefix + args.Drill;
        int count = Math.Clamp(args.Count, 1, QVConstants.Practice.JOIN_TRIO);
        // Remove the old drill after the load, so that pictures that both use are not loaded again.
        var practice = await PracticeTemplates.Load(name, count, view.Stage, Lifetime);
        Practice?.Object.Destroy();
        Practice = practice;
        var starter = new DebugPracticeStart
        {
            SampleData = sampleData,
            StartType = args.Side,
            ResultType = args.Result,
            IsAutoPlay = args.IsAutoPlay,
            ItemNum = args.IsAutoPlay ? view.ClearItemCount : 5,
        };
        await practice.Object.Add(starter).Begin(view.CharacterIds.Take(count), SoundPlayer);
        On(practice.OnCompletedAsObservable, () => view.EnableUi(PanelDelay));
        view.DisableUi();
        return practice;
    }
}
