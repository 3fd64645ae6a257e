namespace QV.LocalServer;

public sealed record ServerOptions
{
    public required IWorld World { get; init; }

    /// <summary>The port of the calls; 0 uses any free one.</summary>
    public int Port { get; init; }
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Whether the developers' calls are allowed.</summary>
    public bool IsDeveloper { get; init; }

    /// <summary>Receives the errors of the server. Without it they are written to the error output.</summary>
    public Action<string>? Failed { get; init; }

    /// <summary>Makes all draws repeatable.</summary>
    public int? Seed { get; init; }
}
