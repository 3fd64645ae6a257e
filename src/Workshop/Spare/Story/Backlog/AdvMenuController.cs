namespace QV.ADV;

/// <summary>Opens the backlog, and closes it again, from a single control. The story's menu has its own way, which also stops the voice.</summary>
public sealed class AdvMenuController(ADVLogDialog logDialog) : Component
{
    public void OnShowLogDialog()
    {
        if (logDialog.IsShow)
            logDialog.Hide();
        else
            logDialog.Tell(static _ => { }, Lifetime).Forget();
    }
}
