namespace QV.ADV;

/// <summary>Opens and closes the backlog with a single button. The story's own menu does that differently, because it also stops the voice.</summary>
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
