namespace QV.Proxy;

/// <summary>Marks what the server sends with every answer: an answer without it is broken.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AlwaysAttribute : Attribute;

/// <summary>Base of all requests. Public fields, in their order, are the keys of the JSON.</summary>
public class RequestBaseVO;

/// <summary>Base of all answers: an envelope, and the result of this very call.</summary>
public class ResponseBaseVO
{
    [Always]
    public ResponseCommonVO common = null!;

    /// <summary>The call's own result, read while that of the envelope is 0.</summary>
    public int code;
    public string? error_message;
}

/// <summary>A row of the player's data. -1 and null mean "never sent".</summary>
public abstract class UserBaseVO
{
    public int id = -1;
}
