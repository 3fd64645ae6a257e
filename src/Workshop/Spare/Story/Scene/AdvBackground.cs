namespace QV.ADV;

/// <summary>A background that can zoom towards the viewer quickly.</summary>
public sealed class AdvBackground : Component
{
    public Task OnExpandDirection() => this.ScaleTo(3, 1).Play(Lifetime);
}
