using R3;

namespace QV.PreviewTool;

/// <summary>The state of the viewer: model, camera and light, as changed by drags and buttons. The presenter subscribes to its values.</summary>
public sealed class ModelViewerModel
{
    public enum Operation
    {
        Idle,
        Camera,
        Light,
        Chara,
    }

    public enum CameraDirection
    {
        Front,
        Back,
        SideL,
        SideR,
    }

    /// <summary>The distance from the camera to the point around which it turns.</summary>
    public const float RADIUS = 3;

    /// <summary>The degrees for a drag across the whole window.</summary>
    public const float DRAG_SPEED = 300;

    /// <summary>The initial direction of the light, from behind the camera.</summary>
    static readonly Vector3 INIT_LIGHT_VECTOR = new(50, 180, 0);

    Vector3 initCamPos;
    Quaternion initCamQuaternion = Quaternion.Identity;
    float cameraAngleX;
    float cameraAngleZ;

    /// <summary>The camera's angle around the model, in degrees.</summary>
    public ReactiveProperty<float> CameraAngle { get; } = new();
    public ReactiveProperty<Vector3> CameraPosition { get; } = new();
    public ReactiveProperty<Quaternion> CameraQuaternion { get; } = new(Quaternion.Identity);

    /// <summary>The light's rotation in degrees.</summary>
    public ReactiveProperty<Vector3> LightRotate { get; } = new();
    public ReactiveProperty<Quaternion> LightQuaternion { get; } = new(Quaternion.Identity);
    public ReactiveProperty<float> CharacterAngle { get; } = new();

    /// <summary>The object that a drag moves.</summary>
    public Operation OperationMode { get; set; }

    public void CameraInitialize(Vector3 pos, Quaternion quaternion)
    {
        initCamPos = pos;
        initCamQuaternion = quaternion;
    }

    /// <summary>Handles a finished drag. Only its first and last position are used.</summary>
    /// <param name="positions">In pixels.</param>
    public void Drag(IReadOnlyList<Vector2> positions)
    {
        if (positions is not [var first, ..])
            return;
        var way = (positions[^1] - first) / Screen.Size * DRAG_SPEED;
        switch (OperationMode)
        {
            case Operation.Camera:
                UpdateCameraRotate(way);
                break;
            case Operation.Light:
                // Every drag has to turn the light, even if it is as long as the previous one.
                LightRotate.OnNext(new(way.Y, -way.X, 0));
                break;
            case Operation.Chara:
                CharacterAngle.Value -= way.X;
                break;
        }
    }

    /// <summary>Moves the camera on a sphere around the middle of the model.</summary>
    void UpdateCameraRotate(Vector2 way)
    {
        cameraAngleX += way.X;
        cameraAngleZ += way.Y;
        var (sinX, cosX) = MathF.SinCos(float.DegreesToRadians(cameraAngleX));
        var (sinZ, cosZ) = MathF.SinCos(float.DegreesToRadians(cameraAngleZ));
        CameraPosition.OnNext(new(RADIUS * sinX * cosZ, 1 - RADIUS * sinZ, RADIUS * cosX * cosZ));
    }

    public void SetCameraPosition(CameraDirection direction)
    {
        float angle = direction switch
        {
            CameraDirection.Front => 0,
            CameraDirection.Back => 180,
            CameraDirection.SideL => 90,
            CameraDirection.SideR => 270,
            _ => throw new ArgumentOutOfRangeException(nameof(direction)),
        };
        cameraAngleX = angle;
        cameraAngleZ = 0;
        CameraPosition.OnNext(initCamPos);
        CameraQuaternion.OnNext(initCamQuaternion);
        CameraAngle.OnNext(angle);
    }

    public void Reset()
    {
        SetCameraPosition(CameraDirection.Front);
        CharacterAngle.Value = 0;
        LightQuaternion.OnNext(Angles.ToRotation(INIT_LIGHT_VECTOR));
        OperationMode = Operation.Idle;
    }
}
