using QV.AssetBundle;
using Tarnwick;

namespace Performances.Drills;

/// <summary>Finds the drill of a practice menu, loads its place and props, and puts it on the stage.</summary>
public static class PracticeTemplates
{
    const string CommonKit = "PracticeCommon";

    /// <summary>A drill's class has the name that menus give as their scene.</summary>
    static readonly IReadOnlyDictionary<string, Type> drills = SystemUtility
        .GetAssemblyTypes(typeof(PracticeBase))
        .Where(static type => !type.IsAbstract && type != typeof(BackgroundPractice))
        .ToDictionary(static type => type.Name);

    public static IEnumerable<string> SceneNames => drills.Keys.Order(StringComparer.Ordinal);

    /// <summary>
    /// Shows the empty field of a drill below <paramref name="parent"/>; <see cref="PracticeBase.Initialize"/> brings the
    /// characters. Destroying the drill's object releases what was loaded here.
    /// </summary>
    /// <param name="joinCount">How many characters take part; 0 for a backdrop.</param>
    public static async Task<PracticeBase> Load(string sceneName, int joinCount, SceneObject parent, CancellationToken token)
    {
        bool isKnown = drills.TryGetValue(sceneName, out var type);
        if (!isKnown)
            App.Current.Log.WarnOnce($"There is no drill '{sceneName}'");
        var drill = isKnown ? (PracticeBase)Activator.CreateInstance(type!)! : new BackgroundPractice();
        var layout = drill.Choose(Math.Clamp(joinCount, 1, QVConstants.Practice.JOIN_TRIO));
        var root = Placement.Group(sceneName);
        var assets = root.Add(new SceneAssetManager());
        assets.Initialize(AssetManager.Instance.AssetBundleManager!);
        parent.AddChild(root);
        try
        {
            var place = Need<TrainingPlace>(AssetDataLoad.GetTrainingPlacePath(layout.Place));
            var props = Need<SkeletonPage>(AssetDataLoad.GetSkeletonPropImagePath());
            var common = Need<DrillKit>(AssetDataLoad.GetPracticeTemplatePath(CommonKit));
            var own = isKnown ? Need<DrillKit>(AssetDataLoad.GetPracticeTemplatePath(sceneName)) : common;
            await Task.WhenAll(place, props, common, own);
            root.Add(drill).Build(await place, await props, await common, await own);
            return drill;
        }
        catch
        {
            root.Destroy();
            throw;
        }

        async Task<T> Need<T>(string path)
            where T : class =>
            await assets.LoadImmediatelyAsync<T>(path, token) ?? throw new InvalidDataException($"'{path}' is no {typeof(T).Name}");
    }
}
