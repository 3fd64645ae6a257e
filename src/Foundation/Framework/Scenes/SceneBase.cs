namespace Tollbeck;

/// <summary>What the transitioner knows of a scene's root.</summary>
public interface IScene
{
    /// <summary>What the scene was given when it was opened.</summary>
    object[]? Args { get; set; }

    /// <summary>False for a scene that stays when all others are replaced.</summary>
    bool IsReplace { get; }
    string GetSceneName { get; }

    /// <summary>Called before the scene is left.</summary>
    void BeforeTransition();
}

/// <summary>The root component of every scene: it registers with the transitioner and hears the back key.</summary>
public abstract class SceneBase : Component, IScene, IFrame
{
    Scene? scene;

    public bool IsReplace { get; protected set; } = true;
    public object[]? Args
    {
        get => SceneTransitioner.Instance.Args;
        set => SceneTransitioner.Instance.Args = value;
    }
    public string GetSceneName => scene?.Name ?? "";

    /// <summary>The arguments as the scene's record. Read them in the set-up: the next change of scene replaces them.</summary>
    protected T ArgsAs<T>()
        where T : SceneArgs => SceneArgs.Read<T>(Args);

    public virtual void BeforeTransition() { }

    protected override void OnStarted()
    {
        scene = Object.Scene;
        SceneTransitioner.Instance.Register(this);
    }

    public virtual void Frame()
    {
        if (App.Current.Input.WentDown(Key.Escape))
            OnAndroidBackKey();
    }

    protected virtual void OnAndroidBackKey() { }
}
