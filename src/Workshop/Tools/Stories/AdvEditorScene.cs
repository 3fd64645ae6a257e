/*
 * Lets a writer pick a script by category and read it in the story scene. A tab fills the list
 * through SetScenarioScrollView, a tapped row goes through OnSelectText, and the read button
 * stores the choice in the shared StoryDataController before it changes the scene. Paths are kept
 * without the "ADV/" prefix and without an extension.
 */
using QV.ADV;
using QV.Story;

namespace QV.Tools;

/// <summary>Lists the scripts in the writers' folder, and plays their current versions.</summary>
public sealed class AdvEditorScene(AdvEditorSceneView view) : ToolScene("台本")
{
    /// <summary>
    /// The values are indexes into Categories, so both must keep the same order. MAX has no entry
    /// there.
    /// </summary>
    public enum EDebugStory
    {
        School1,
        School2,
        School3,
        School4,
        School5,
        Character,
        Cross,
        Event,
        Other,
        TestCommand,
        OtherTwo,
        MAX,
    }

    const string Assets = "ADV/";

    /// <summary>The tabs in the order of <see cref="EDebugStory"/>, with the files that they list.</summary>
    public static readonly (string Name, string Folder, string Files)[] Categories =
    [
        ("凪浜", "Manuscripts/School", "school_1*.txt"),
        ("白樺", "Manuscripts/School", "school_2*.txt"),
        ("鉄橋", "Manuscripts/School", "school_3*.txt"),
        ("星見", "Manuscripts/School", "school_4*.txt"),
        ("朱雀館", "Manuscripts/School", "school_5*.txt"),
        ("カード", "Manuscripts/Card", "*.txt"),
        ("クロス", "Manuscripts/Cross", "*.txt"),
        ("イベント", "Manuscripts/Event", "*.txt"),
        ("序章", "Manuscripts/Prologue", "*.txt"),
        ("コマンド", "Manuscripts/Test/commandTest", "*.txt"),
        ("序章2", "Manuscripts/Prologue02", "*.txt"),
    ];

    string selectFilePath = "";

    static StoryDataController State => StoryDataController.Instance;

    protected override async Task Initialize()
    {
        await base.Initialize();
        SetScenarioScrollView(EDebugStory.School1);
        On(view.Categories.Chosen, category => SetScenarioScrollView((EDebugStory)category));
        OnTap(view.Scripts.Tapped, row => OnSelectText(row.ReadPath));
        OnTap(view.AdvSceneButton, OnLoadAdvScene);
        OnTap(view.DebugLogViewerButton, () => AdvDebugLogView.Toggle(view.Viewer));
        // After a script, the same one can be chosen again.
        OnSelectText(State.ReadStoryMode == StoryManager.Mode.None ? PathOf(State.SelectEpisodePath) : "");
    }

    /// <summary>
    /// "ADV/Manuscripts/Card/a_txt" becomes "Manuscripts/Card/a". A path without the prefix is
    /// returned unchanged.
    /// </summary>
    static string PathOf(string episode) =>
        episode.StartsWith(Assets, StringComparison.Ordinal) ? episode[Assets.Length..].Replace("_txt", "") : episode;

    /// <summary>
    /// Compares the path with the folder, a slash and the part of the pattern before the star.
    /// "Manuscripts/School/school_2_1" gives index 1, School2. The slash keeps Prologue from
    /// matching Prologue02. Without a match the result is -1, which is no school.
    /// </summary>
    static EDebugStory CategoryOf(string path) =>
        (EDebugStory)
            Array.FindIndex(
                Categories,
                category => path.StartsWith($"{category.Folder}/{category.Files.Split('*')[0]}", StringComparison.Ordinal)
            );

    public static bool IsTypeSchool(EDebugStory debugStory) => debugStory is >= EDebugStory.School1 and <= EDebugStory.School5;

    public void SetScenarioScrollView(EDebugStory debugStory)
    {
        var (_, folder, files) = Categories[(int)debugStory];
        view.Scripts.Show(
            from file in ScriptFolder.List(folder, files)
            // Windows also finds file extensions in capitals.
            where file.EndsWith(".txt", StringComparison.Ordinal)
            let path = file[..^4]
            select new AdvScenarioCellData(path[(folder.Length + 1)..], path)
        );
    }

    /// <summary>
    /// An empty text clears the selection and disables the read button, so OnLoadAdvScene is not
    /// tapped without a path.
    /// </summary>
    public void OnSelectText(string text)
    {
        selectFilePath = view.SelectScenarioTitleText.Text = text;
        view.AdvSceneButton.IsInteractable = text != "";
    }

    Task OnLoadAdvScene()
    {
        bool isLocal = view.Local.IsOn;
        State.SetEditorEpisode(1, isLocal ? selectFilePath : AssetDataLoad.GetAdvStoryInfoScriptPath(Assets + selectFilePath));
        State.TransitionDebugScene();
        State.IsAdvVoicePlay = true;
        State.IsLocalRead = isLocal;
        State.IsLocalAnim2D = view.LocalAnim2D.IsOn;
        var category = CategoryOf(selectFilePath);
        // School1 is 0 in the enum but school ids start at 1, so School2 gives 2. Scripts outside
        // the schools get 0.
        State.LocalSchoolId = IsTypeSchool(category) ? (int)category + 1 : 0;
        return Go(SceneConstants.ADVSCENE);
    }
}
