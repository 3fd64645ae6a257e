namespace QV.Proxy;

public sealed class TutorialRequestVO : RequestBaseVO
{
    /// <summary>Step reached, a value of <c>TutorialStep</c>.</summary>
    public int next_tutorial_step_num;
}

public sealed class TutorialPresentResponseVO : ResponseBaseVO
{
    [Always]
    public TutorialPresentActionVO action = null!;
}

public sealed class TutorialPresentActionVO
{
    [Always]
    public TutorialPresentResultVO result = null!;
}

public sealed class TutorialPresentResultVO
{
    /// <summary>What the step gave.</summary>
    [Always]
    public PresentVO[] received_presents = null!;

    /// <summary>What could not be given.</summary>
    public PresentReceiveFailVO[]? failed_presents;
}

public sealed class TutorialMatchResultResponseVO : ResponseBaseVO
{
    [Always]
    public TutorialMatchResultVO action = null!;
}

public sealed class TutorialMatchResultVO
{
    /// <summary>Event_rewards is ignored here.</summary>
    [Always]
    public MatchResultVO result = null!;
}

public sealed class TutorialSkipRequestVO : RequestBaseVO
{
    /// <summary>Step to set.</summary>
    public int tutorial_step;
}

public sealed class DebugPracticeTutorialRequestVO : RequestBaseVO
{
    /// <summary>Value for u_practice.is_tutorial_finish.</summary>
    public int is_tutorial_finish;
}
