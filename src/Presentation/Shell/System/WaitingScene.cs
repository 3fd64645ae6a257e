namespace QV.Shell;

/// <summary>
/// Stands in for a scene that the game was started with, until the tables are loaded and the player is logged in. So a
/// view may read texts and tables in its fields.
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
