namespace Tollbeck;

/// <summary>The part of a scene's root that the transitioner uses.</summary>
public interface IScene
{
    /// <summary>The arguments with which the scene was opened. Only <see cref="QV.UI.Navigation"/> changes them.</summary>
    SceneArgs? Args { get; }

    /// <summary>False for a scene that stays when all others are replaced.</summary>
    bool IsReplace { get; }
    string GetSceneName { get; }

    /// <summary>Called before the scene is left.</summary>
    void BeforeTransition();
}

/// <summary>The root component of every scene. It registers with the transitioner and receives the back key.</summary>
public abstract class SceneBase : Component, IScene, IFrame
{
    Scene? scene;

    public bool IsReplace { get; protected set; } = true;
    public SceneArgs? Args => Entry.Args;
    public string GetSceneName => scene?.Name ?? "";

    /// <summary>The scene's entry on the way back, which keeps its arguments.</summary>
    internal SceneChain Entry { get; private set; } = new();

    /// <summary>The arguments as the scene's record. They do not change while the scene is open.</summary>
    protected T ArgsAs<T>()
        where T : SceneArgs => SceneArgs.Read<T>(Args);

    public virtual void BeforeTransition() =>
        Entry.ListPlaces = [.. Lists.Select(ListPlace.Of).Where(static place => place.Offset != default)];

    /// <summary>The lists that keep their place. The screen itself turns lists of pages to the right one.</summary>
    IEnumerable<ScrollView> Lists =>
        scene?.RootObjects.SelectMany(static root => root.GetAllBelow<ScrollView>()).Where(static list => !list.HasPages) ?? [];

    /// <summary>Scrolls the lists back to where they were when the player left. A list with more or fewer rows stays.</summary>
    protected async Task RestoreListPlaces(CancellationToken token)
    {
        var places = Entry.ListPlaces;
        if (places.Length == 0)
            return;
        Entry.ListPlaces = [];
        // Lists that were filled in this frame take their size in the next.
        await Wait.Frame(token);
        foreach (var list in Lists)
            if (Array.Find(places, place => place with { Offset = list.Offset } == ListPlace.Of(list)) is { Name: not null } place)
                list.Offset = place.Offset;
    }

    protected override void OnStarted()
    {
        scene = Object.Scene;
        Entry = SceneTransitioner.Instance.Register(this);
    }

    public virtual void Frame()
    {
        if (App.Current.Input.WentDown(Key.Escape))
            OnAndroidBackKey();
    }

    protected virtual void OnAndroidBackKey() { }
}
