namespace QV;

/// <summary>How a drill ended. Voice lines name results by these names.</summary>
public enum PracticeMenuResult
{
    Invalid,
    Fail,
    Success,
    BigSuccess,
    SuperSuccess,
}
