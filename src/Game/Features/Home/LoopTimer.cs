namespace QV.Home;

/// <summary>Runs an action again and again, with a period of whole seconds.</summary>
public sealed class LoopTimer(Action action) : Component, IFrame
{
    int? period;
    float counter;

    public void SetTimer(int second) => period = second;

    public void Stop()
    {
        period = null;
        counter = 0;
    }

    public void ReStart() => counter = 0;

    public void Frame()
    {
        if (period == null || (counter += Time.RealDelta) < period)
            return;
        counter = 0;
        action();
    }
}
