namespace QV.LocalServer;

public sealed record ServerOptions
{
    public required IWorld World { get; init; }

    /// <summary>The port of the calls; 0 takes any free one.</summary>
    public int Port { get; init; }
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Answers the developers' calls too.</summary>
    public bool IsDeveloper { get; init; }

    /// <summary>Hears of faults inside the server; without it they go to the error output.</summary>
    public Action<string>? Failed { get; init; }

    /// <summary>Makes every draw repeatable.</summary>
    public int? Seed { get; init; }
}
