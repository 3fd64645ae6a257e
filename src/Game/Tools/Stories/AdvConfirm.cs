/*
 * Lists story scripts and opens the one that is tapped. Initialize joins two sources: files under
 * TestFolder, which go straight to the story scene with their path, and database episodes, which
 * go through Read and StoryManager. The view also holds a page of story parts in the same place,
 * and Switch swaps which of the two is active.
 */
using QV.AssetBundle;
using QV.Story;

namespace QV.Tools;

public sealed class AdvConfirmView : SceneView
{
    public readonly ListView<AdvScenarioCellData> Scripts = List("Scripts", static () => new AdvScenarioCell(), new(570, 66), columns: 3);
    public readonly QVButton Switch = Button("Switch", "台本 / 部品", "swap"),
        Leave = Button("Leave", "戻る", "back");
    public readonly StoryPartsPage Samples = new();

    protected override SceneObject Build()
    {
        // Starts hidden, so that one of the two pages is active; Switch only exchanges the two
        // flags and relies on this.
        Samples.Open().IsActive = false;
        return Page("AdvConfirm", Scripts.At(Fill), Samples, Foot(Across(18, Leave, Switch).Aligned(0)));
    }
}

/// <summary>A developer scene that opens any script: the command tests directly, the episodes through their voice question.</summary>
public sealed class AdvConfirm(AdvConfirmView view) : MenuSceneBase
{
    const string TestFolder = "ADV/Manuscripts/Test/";

    protected override Task Initialize()
    {
        // The extension is cut because the scene is handed the path without it.
        var tests = AssetManager
            .Instance.GetLoadAssets(TestFolder)
            .Select(static item => Path.ChangeExtension(item.AssetPath, null))
            .Order()
            .Select(static path => new AdvScenarioCellData(Path.GetFileName(path), () => Go(SceneConstants.ADVSCENE, [path])));
        // Chats are left out. An episode that fails the read check only gets a mark and can still
        // be opened. The casts need StoryType and StoryManager.Mode to agree in their numbers.
        var episodes =
            from type in Enum.GetValues<StoryType>()
            from episode in DatabaseManager.Instance.Episodes(type)
            where !episode.IsChat
            let mark = StoryMasterNextModelGenerator.CheckReadTheScenario((StoryManager.Mode)type, episode.Id) ? "" : "（pt不足）"
            select new AdvScenarioCellData(
                $"{episode.Id}{mark} {(type == StoryType.Cross ? "クロスストーリー" : episode.Title)}",
                () => Read(type, episode.Id)
            );
        OnTap(view.Leave, GoBack);
        view.Scripts.Show(tests.Concat(episodes));
        OnTap(view.Scripts.Tapped, static row => row.Open());
        OnTap(
            view.Switch,
            () =>
                (view.Scripts.Object.IsActive, view.Samples.Object.IsActive) = (view.Samples.Object.IsActive, view.Scripts.Object.IsActive)
        );
        return Task.CompletedTask;
    }

    protected override bool EnableIngameAndroidBackKey()
    {
        view.Leave.Click();
        return true;
    }

    Task Read(StoryType type, int id)
    {
        // DoADV is not told which episode to play, so the selection has to come first.
        StoryDataController.Instance.Select((StoryManager.Mode)type, id);
        return StoryManager.Instance.DoADV(Lifetime);
    }
}
