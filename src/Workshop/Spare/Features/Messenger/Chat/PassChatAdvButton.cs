namespace QV.PassChat;

/// <summary>A button with only one action: a new one replaces the old one.</summary>
public sealed class PassChatAdvButton(QVButton button) : Component
{
    Action? onClick;

    public void SetOnClickListener(Action callback) => onClick = callback;

    protected override void OnCreated() => OnTap(button, () => onClick?.Invoke());
}
