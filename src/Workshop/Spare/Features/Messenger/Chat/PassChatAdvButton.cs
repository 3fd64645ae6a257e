namespace QV.PassChat;

/// <summary>A button with one action, which a later one replaces.</summary>
public sealed class PassChatAdvButton(QVButton button) : Component
{
    Action? onClick;

    public void SetOnClickListener(Action callback) => onClick = callback;

    protected override void OnCreated() => OnTap(button, () => onClick?.Invoke());
}
