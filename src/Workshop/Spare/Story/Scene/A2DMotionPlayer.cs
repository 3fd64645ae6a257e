namespace QV.ADV;

/// <summary>Repeats a motion of the figure on its object at a tenth of the speed, for inspection.</summary>
public sealed class A2DMotionPlayer : Component
{
    public void PlayMotion(string motion) => Object.Get<Figure>()?.Motions.Play(motion, loops: true, speed: 0.1f).Forget();
}
