namespace QV.Practice;

/// <summary>A button that acts in every frame while it is held.</summary>
public sealed class PushingButton : Button, IFrame
{
    public Action? OnPushing { get; init; }

    public void Frame()
    {
        if (IsPressed)
            OnPushing?.Invoke();
    }
}
