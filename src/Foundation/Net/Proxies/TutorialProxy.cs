namespace QV.Proxy;

/// <summary>Reports the player's progress in the tutorial.</summary>
public sealed class TutorialProxy : ProxyBase<TutorialProxy>
{
    /// <typeparam name="T">Some steps answer more than the bare envelope.</typeparam>
    public Task<Answer<T>> TutorialStep<T>(int nextStep, CancellationToken token, CallOptions options = 0)
        where T : ResponseBaseVO => Post<T>("tutorial/step", new TutorialRequestVO { next_tutorial_step_num = nextStep }, token, options);

    public Task<Answer<ResponseBaseVO>> TutorialStep(int nextStep, CancellationToken token, CallOptions options = 0) =>
        TutorialStep<ResponseBaseVO>(nextStep, token, options);

    public Task<Answer<ResponseBaseVO>> TutorialAllSkip(CancellationToken token) => Post("tutorial/skip", new(), token);

    /// <summary>For developers: sets any step.</summary>
    public Task<Answer<ResponseBaseVO>> DebugTutorialSkip(int step, CancellationToken token) =>
        Post("debug/tutorial/skip", new TutorialSkipRequestVO { tutorial_step = step }, token);
}
