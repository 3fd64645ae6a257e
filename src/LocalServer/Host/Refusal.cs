namespace QV.LocalServer;

/// <summary>Ends a call that the rules forbid. Whatever it has changed so far is forgotten.</summary>
sealed class Refusal(int code, string message) : Exception(message)
{
    public int Code => code;
}
