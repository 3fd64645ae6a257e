namespace Tollbeck;

/// <summary>Moves an object towards a local position and slows down on the way. The speed does not depend on the frame rate.</summary>
public sealed class LerpTween : Component, IFrame
{
    const float Near = 0.01f;

    public Vector3 Target { get; private set; }
    public float Strength { get; private set; } = 10;

    public static LerpTween Begin(SceneObject sceneObject, Vector3 position, float strength)
    {
        var tween = sceneObject.Get<LerpTween>() ?? sceneObject.Add<LerpTween>();
        tween.Target = position;
        tween.Strength = strength;
        tween.IsEnabled = true;
        return tween;
    }

    public static void Stop(SceneObject sceneObject) => sceneObject.Get<LerpTween>()?.IsEnabled = false;

    /// <summary>The fraction of the remaining distance for one frame. It is calculated in steps of a millisecond, for a second at most.</summary>
    public static float SpringLerp(float strength, float deltaTime) =>
        1 - MathF.Pow(1 - Math.Clamp(strength * 0.001f, 0, 1), MathF.Round(Math.Min(deltaTime, 1) * 1000));

    public static Vector3 SpringLerp(Vector3 from, Vector3 to, float strength, float deltaTime) =>
        Vector3.Lerp(from, to, SpringLerp(strength, deltaTime));

    public void Frame()
    {
        var next = SpringLerp(Transform.LocalPosition, Target, Strength, Time.Delta);
        IsEnabled = Vector3.Distance(next, Target) >= Near;
        Transform.LocalPosition = IsEnabled ? next : Target;
    }
}
