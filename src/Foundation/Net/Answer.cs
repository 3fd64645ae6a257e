using System.Diagnostics.CodeAnalysis;

namespace QV.Proxy;

/// <summary>Why a request has no value.</summary>
public enum Failure
{
    None,

    /// <summary>The server refused it with a code.</summary>
    Refused,

    /// <summary>There is no network, or no answer came in time.</summary>
    Offline,

    /// <summary>The same request is already running.</summary>
    Duplicate,
    Cancelled,

    /// <summary>
    /// The answer is not one of a game server. The server may have carried out the request, so the player's data are requested again before
    /// the call ends.
    /// </summary>
    Unreadable,
}

/// <summary>The server's code for a refusal, and its message for the player.</summary>
/// <param name="IsStay">The player may stay on the screen.</param>
public sealed record Refusal(long Code, string Message, bool IsStay = false);

/// <summary>
/// The result of a request. Without a value, the player has already been told why, unless <see cref="Refusal"/> contains what the caller
/// has to show.
/// </summary>
public sealed record Answer<T>(T? Value, Failure Failure = Failure.None, Refusal? Refusal = null)
    where T : class
{
    [MemberNotNullWhen(true, nameof(Value))]
    public bool IsOk => Value != null;

    /// <summary>Returns the value, or throws if there is none.</summary>
    public T Demand() => Value ?? throw new CallException(Failure, Refusal);

    /// <summary>The same result with the value converted.</summary>
    public Answer<TOther> As<TOther>(Func<T, TOther> wrap)
        where TOther : class => new(IsOk ? wrap(Value) : null, Failure, Refusal);
}

/// <summary>A request has failed whose value is required.</summary>
public sealed class CallException(Failure failure, Refusal? refusal) : Exception($"A call that is needed failed: {failure} {refusal?.Code}")
{
    /// <summary>The server's message for the player, if any.</summary>
    public Refusal? Refusal => refusal;
}

[Flags]
public enum CallOptions
{
    None = 0,

    /// <summary>Does not show the waiting sign.</summary>
    NoLoading = 1,

    /// <summary>Sends no bearer token.</summary>
    NoSignature = 2,

    /// <summary>The caller shows refusals itself, except those that concern the whole game.</summary>
    OwnErrors = 4,

    /// <summary>Sends a GET request with the fields in the address.</summary>
    Get = 8,
}
