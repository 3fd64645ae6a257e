namespace Performances;

/// <summary>Holds notices back while it is enabled.</summary>
public sealed class NoticeHold : Component
{
    protected override void OnEnabled() => UiHooks.Current.Celebrations++;

    protected override void OnDisabled() => UiHooks.Current.Celebrations--;
}
