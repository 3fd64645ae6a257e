namespace QV.UI;

/// <summary>Tells the player that a part of the game is closed for a while, and leaves that part.</summary>
public sealed class MaintenanceDialog() : FrameDialog(nameof(MaintenanceDialog), buttons: 1)
{
    /// <summary>Handles a refusal that the call left to the screen. Ends when the player has answered.</summary>
    public static Task Tell(Refusal refusal, CancellationToken token) =>
        refusal.Code switch
        {
            ServerCode.FeatureClosed when DialogManager.Instance.GetDialog<MaintenanceDialog>() is { } dialog => dialog.AskAndLeave(token),
            // The whole server is closed, and the maintenance screen is about to open.
            ServerCode.Maintenance or ServerCode.TemporaryMaintenance => Task.CompletedTask,
            _ => ProxyBase.ErrorDialog(refusal.Code, refusal.Message),
        };

    async Task AskAndLeave(CancellationToken token)
    {
        // The tutorial's dark cover would block the button.
        QVSystemScene.GetInstance()?.CloseTutorial();
        await Ask(Text("SCOUT_MAINTENANCE_DIALOG_TITLE"), Text("SCOUT_MAINTENANCE_DIALOG_DESCRIPTION"), [Text("DIALOG_CLOSE")], token);
        var closed = SceneTransitioner.Instance.CurrentScene;
        await PracticeSceneFadeManager.Instance.FadeOut();
        await SceneTransitioner.Instance.PrevScene();
        // The next scene uncovers the screen. If there is no previous scene, this one stays.
        if (closed.Alive() != null)
            await PracticeSceneFadeManager.Instance.FadeIn();
    }
}
