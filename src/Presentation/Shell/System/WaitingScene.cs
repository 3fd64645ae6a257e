namespace QV.Shell;

/// <summary>
/// A placeholder for a scene that the game was started with. The scene itself is made when the tables are loaded and the player is logged
/// in, because views read texts and tables in their fields.
/// </summary>
public sealed class WaitingScene(Func<INode> make) : SceneBase, IBusy
{
    public bool IsBusy => true;

    protected override void OnStarted()
    {
        base.OnStarted();
        Run(Replace);
    }

    async Task Replace(CancellationToken token)
    {
        await Wait.Until(static () => QVSystemScene.GetInstance() is { IsCreateManager: true }, token);
        try
        {
            Object.Scene!.Add(make());
        }
        finally
        {
            Object.Destroy();
        }
    }
}
