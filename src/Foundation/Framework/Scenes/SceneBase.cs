namespace Tollbeck;

/// <summary>What the transitioner knows of a scene's root.</summary>
public interface IScene
{
    /// <summary>What the scene was given when it was opened. Only <see cref="QV.UI.Navigation"/> changes it.</summary>
    SceneArgs? Args { get; }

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
    public SceneArgs? Args => Entry.Args;
    public string GetSceneName => scene?.Name ?? "";

    /// <summary>The scene's place on the way back, which keeps its arguments.</summary>
    internal SceneChain Entry { get; private set; } = new();

    /// <summary>The arguments as the scene's record. They hold as long as the scene does.</summary>
    protected T ArgsAs<T>()
        where T : SceneArgs => SceneArgs.Read<T>(Args);

    public virtual void BeforeTransition() { }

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
