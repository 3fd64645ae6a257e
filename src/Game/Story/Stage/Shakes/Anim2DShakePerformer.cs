namespace QV.ADV;

/// <summary>Shakes a character; the strength is in stage units.</summary>
public sealed class Anim2DShakePerformer : TwShakePerformer
{
    public enum EShakeType
    {
        Random,

        /// <summary>Holds the horizontal position: up and down only.</summary>
        Hori,

        /// <summary>Holds the vertical position: sideways only.</summary>
        Vec,
    }

    public void Play(ShakeData data, EShakeType type) =>
        Play(data, new Vector2(type == EShakeType.Hori ? 0 : 1, type == EShakeType.Vec ? 0 : 1) * data.Strength * AdvCamera.CanvasUnits);
}
