namespace Performances;

/// <summary>Logs its object in cyan when it is switched on, and in magenta when it is switched off.</summary>
public sealed class LogOnSetActive : Component
{
    protected override void OnEnabled() => this.LogCyan();

    protected override void OnDisabled() => this.LogMagenta();
}
