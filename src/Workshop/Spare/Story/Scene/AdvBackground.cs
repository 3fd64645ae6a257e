namespace QV.ADV;

/// <summary>A background that can rush towards the viewer.</summary>
public sealed class AdvBackground : Component
{
    public Task OnExpandDirection() => this.ScaleTo(3, 1).Play(Lifetime);
}
