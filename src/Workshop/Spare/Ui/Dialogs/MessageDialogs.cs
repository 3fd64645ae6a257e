namespace QV.Home;

/// <summary>A plain panel that appears and disappears without frame or animation.</summary>
public abstract class UIDialogBase : UIComponentBase
{
    Action? onClose;

    /// <summary>Runs the close action while the panel is still visible.</summary>
    public bool InvokeOnHideCallbackImmediately { get; set; }

    public virtual void OnShow() => Object.IsActive = true;

    public void OnShow(Action onClose)
    {
        this.onClose = onClose;
        OnShow();
    }

    public virtual void OnHide()
    {
        var closed = onClose;
        onClose = null;
        // The callback runs after the panel was hidden, because it may show the panel again.
        if (!InvokeOnHideCallbackImmediately)
            Object.IsActive = false;
        closed?.Invoke();
        if (InvokeOnHideCallbackImmediately)
            Object.IsActive = false;
    }
}

public sealed class MessageDialog : UIDialogBase
{
    readonly Label message = Label("Message", "", Face.Talk, align: TextAlign.Center);

    protected override SceneObject Build() => Panel("MessageDialog", message.At(Fill, 24, 24));

    public void SetMessage(string text) => message.Text = text;
}

/// <summary>A message with one button, which does not close the dialog: the owner has to do that.</summary>
public sealed class QVButtonMessageDialog() : FrameDialog(nameof(QVButtonMessageDialog), buttons: 1)
{
    Action? onClose;

    public void SetOnClose(Action closeAction) => onClose = closeAction;

    public void Tell(string title, string description, string button) => Show(title, description, [button], () => onClose?.Invoke());
}
