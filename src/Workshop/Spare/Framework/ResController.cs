using QV.Practice;
using QV.Sound;
using Tarnwick;

namespace QV;

/// <summary>Makes built-in components by their class. The template of each class is loaded once.</summary>
public sealed class ResController : Singleton<ResController>
{
    readonly Dictionary<Type, string> paths = [];
    readonly Dictionary<string, object> resCache = [];

    public ResController()
    {
        AddView("Practice/PracticeMenuResultGetItem", static () => new PracticeMenuResultGetItem());
        AddView("Practice/PracticeMenuResultViewer", static () => new PracticeMenuResultPresenter());
        AddView("Practice/PracticeChangeJoinPlayerDialog", static () => new PracticeChangeJoinPlayerPresenter());
        AddView("Practice/PracticeSceneFade", static () => new PracticeSceneFadePresenter());
        AddView("Practice/Result/PracticeResultTeamInforDialog", static () => new PracticeResultTeamInforDialog(LatestGains));
        AddView(
            "Practice/Result/PracticeResultUserInformationDialog",
            static () => new PracticeResultUserInformationDialog(LatestGains, new SceneSoundPlayer(), new())
        );
        AddView("Practice/Result/PracticeResultCooperationUpDialog", MakeCooperationUp);
        AddView("Debug/DebugMenuPanel", static () => new DebugMenuPanelPresenter());
    }

    /// <summary>What the server's last answer has changed, without new stories: a template has no dialog to tell of them.</summary>
    static PracticeResultData LatestGains
    {
        get
        {
            // After the first answer of all, there is nothing to compare it with.
            if (ProxyBase.PrevData!.UserData == null)
                ProxyBase.PrevData.UpdateGetData(new() { u_user = [ProxyBase.User!.VO] });
            return PracticeResultModel.CreatePracticeResult([]) with
            {
                ReleaseStoryList = [],
                ReleaseEventStoryList = [],
                ReleaseCombinationStoryList = [],
            };
        }
    }

    /// <summary>Shows the first two of the set when no pair has risen.</summary>
    static PracticeResultCooperationUpDialog MakeCooperationUp()
    {
        var gains = LatestGains;
        var set = PracticeTmpIngameDeck.Instance.GetUseDeckCharaList();
        var pair = PracticeResultData.GetCooperationPair(gains.TeamInfoDataList) ?? new(set[0], set[1], 0, 1);
        return new(pair, gains, new SceneSoundPlayer(), new());
    }

    void AddView<T>(string path, Func<T> make)
        where T : SceneView
    {
        AddTemplatePath<T>(path);
        TemplateFactories.Instance.Register(paths[typeof(T)], _ => make().Open());
    }

    public IEnumerable<Type> Types => paths.Keys;

    /// <summary>If a class gets several paths, the first one is used.</summary>
    public void AddTemplatePath<T>(string path) => paths.TryAdd(typeof(T), $"Templates/{path}");

    /// <summary>Null when the class has no template, or when the template does not contain it.</summary>
    public T? Instantiate<T>(SceneObject parent)
        where T : class => Instantiate(typeof(T), parent)?.Get<T>();

    /// <summary>Ends in the next frame. Null when the class has no template.</summary>
    public async Task<SceneObject?> InstantiateAsync(Type type, SceneObject parent, CancellationToken token)
    {
        await Wait.Frames(1, token);
        return Instantiate(type, parent);
    }

    SceneObject? Instantiate(Type type, SceneObject parent)
    {
        if (!paths.TryGetValue(type, out string? path) || LoadRes<Template>(path) is not { } template)
            return null;
        var made = template.Make(parent);
        made.Name = template.Name;
        return made;
    }

    public T? LoadRes<T>(string path)
        where T : class
    {
        var found = resCache.GetValueOrDefault(path) as T ?? UResources.Load<T>(path);
        if (found != null)
            resCache[path] = found;
        return found;
    }

    public void ClearResCache() => resCache.Clear();

    public void ClearParticularResCache(string path) => resCache.Remove(path);
}
