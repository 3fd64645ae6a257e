using QV.Chara;

namespace QV.CutScene;

/// <summary>Fits a camera and ball that were animated for a body of standard height to the main character.</summary>
sealed class HeightCorrection
{
    const float SamePlace = 1e-5f;
    CharaBody? body;
    Vector3? writtenCamera;
    Vector3? writtenBall;

    public void Follow(CharaBody? main)
    {
        body = main;
        writtenCamera = null;
    }

    public void Apply(Transform camera, Transform? ball)
    {
        if (body.Alive() is not { HeightAjustScale: var scale })
            return;
        Scale(camera, scale, ref writtenCamera);
        if (ball != null)
            Scale(ball, scale, ref writtenBall);
    }

    /// <summary>A position that differs from the one written last comes from the timeline, so each is scaled exactly once.</summary>
    static void Scale(Transform transform, float scale, ref Vector3? written)
    {
        var place = transform.LocalPosition;
        if (written is not { } last || Vector3.Distance(place, last) >= SamePlace)
            written = transform.LocalPosition = place with { Y = place.Y * scale };
    }
}
