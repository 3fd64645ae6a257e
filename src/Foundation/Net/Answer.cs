using System.Diagnostics.CodeAnalysis;

namespace QV.Proxy;

/// <summary>Why a call brought nothing.</summary>
public enum Failure
{
    None,

    /// <summary>The server answered with a code.</summary>
    Refused,

    /// <summary>No network, or no answer in time.</summary>
    Offline,

    /// <summary>The same call is under way already.</summary>
    Duplicate,
    Cancelled,

    /// <summary>
    /// What came is no answer of a game server, which may have done what was asked. The player's data are fetched again before the
    /// call ends, so they tell.
    /// </summary>
    Unreadable,
}

/// <summary>What the server refuses, and how it says so to the player.</summary>
public sealed record Refusal(long Code, string Message);

/// <summary>
/// How a call ended. Without a value the player has been told why, unless <see cref="Refusal"/> says what the caller has to
/// show itself.
/// </summary>
public sealed record Answer<T>(T? Value, Failure Failure = Failure.None, Refusal? Refusal = null)
    where T : class
{
    [MemberNotNullWhen(true, nameof(Value))]
    public bool IsOk => Value != null;

    /// <summary>For steps that cannot go on without it.</summary>
    public T Demand() => Value ?? throw new CallException(Failure, Refusal);

    /// <summary>The same end with the value in another form.</summary>
    public Answer<TOther> As<TOther>(Func<T, TOther> wrap)
        where TOther : class => new(IsOk ? wrap(Value) : null, Failure, Refusal);
}

/// <summary>A call failed without which nothing goes on.</summary>
public sealed class CallException(Failure failure, Refusal? refusal) : Exception($"A call that is needed failed: {failure} {refusal?.Code}")
{
    /// <summary>What the server wants the player to know.</summary>
    public Refusal? Refusal => refusal;
}

[Flags]
public enum CallOptions
{
    None = 0,

    /// <summary>No waiting sign.</summary>
    NoLoading = 1,

    /// <summary>No bearer token.</summary>
    NoSignature = 2,

    /// <summary>The caller shows refusals itself; only those that concern the whole game are shown for it.</summary>
    OwnErrors = 4,

    /// <summary>Sent as GET, with the request in the address.</summary>
    Get = 8,
}
