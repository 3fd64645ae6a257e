namespace Engine;

/// <summary>Cancels and restarts flows that may have to end before their component does.</summary>
public static class Flows
{
    /// <summary>Cancels the flow that runs with this source, and returns the token for a new one.</summary>
    /// <param name="lifetime">Cancels the new flow too.</param>
    public static CancellationToken Restart(ref CancellationTokenSource? flow, CancellationToken lifetime)
    {
        Stop(ref flow);
        flow = CancellationTokenSource.CreateLinkedTokenSource(lifetime);
        return flow.Token;
    }

    /// <summary>Cancels the flow that runs with this source, if there is one.</summary>
    public static void Stop(ref CancellationTokenSource? flow)
    {
        var ended = flow;
        flow = null;
        ended?.Cancel();
        // A linked source stays registered with its lifetime until it is disposed.
        ended?.Dispose();
    }
}
