namespace QV;

/// <summary>The outcome of a drill. The table of voice lines uses these names.</summary>
public enum PracticeMenuResult
{
    Invalid,
    Fail,
    Success,
    BigSuccess,
    SuperSuccess,
}
