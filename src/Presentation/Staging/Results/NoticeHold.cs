namespace Performances;

/// <summary>While it is enabled, notices wait.</summary>
public sealed class NoticeHold : Component
{
    protected override void OnEnabled() => UiHooks.Current.Celebrations++;

    protected override void OnDisabled() => UiHooks.Current.Celebrations--;
}
