namespace QV.LocalServer;

/// <summary>Ends a call that the rules do not allow. Its changes are discarded.</summary>
sealed class Refusal(int code, string message) : Exception(message)
{
    public int Code => code;
}
