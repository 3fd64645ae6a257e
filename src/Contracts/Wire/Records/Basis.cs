namespace QV.Proxy;

/// <summary>Marks a field that every answer contains. An answer without it is invalid.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AlwaysAttribute : Attribute;

/// <summary>Base of all requests. The public fields are the keys of the JSON, in the same order.</summary>
public class RequestBaseVO;

/// <summary>Base of all answers: common data, and the result of the request.</summary>
public class ResponseBaseVO
{
    [Always]
    public ResponseCommonVO common = null!;

    /// <summary>The result of the request; only valid if the code in <see cref="common"/> is 0.</summary>
    public int code;
    public string? error_message;
}

/// <summary>A row of the player's data. -1 and null mean that a value was not sent.</summary>
public abstract class UserBaseVO
{
    public int id = -1;
}
