/*
 * Changes one axis of a position, scale or rotation and leaves the other two components as they
 * were read. The single-axis setters read the whole vector, replace one component and write the
 * vector back, while the Add methods add a multiple of a unit vector. World angles have no direct
 * property here, so those methods share the private WorldAngles, which converts from and to the
 * rotation.
 */
namespace Scenario.Scripts.Extensions;

/// <summary>Sets single parts of a transform. Angles are in degrees.</summary>
public static class TransformExtension
{
    extension(Transform transform)
    {
        public void SetLocalPosition(float x, float y, float z) => transform.LocalPosition = new(x, y, z);

        public void SetPosition(float x, float y, float z) => transform.Position = new(x, y, z);

        public void SetLocalScale(float x, float y, float z) => transform.LocalScale = new(x, y, z);

        // Resets only the local values, so the object then coincides with its parent instead of
        // moving to the world's origin.
        public void ResetTransform()
        {
            transform.LocalPosition = Vector3.Zero;
            transform.LocalRotation = Quaternion.Identity;
            transform.LocalScale = Vector3.One;
        }

        // Keeps the world Y and Z. Under a rotated parent this can change more than one local
        // coordinate.
        public void SetPositionX(float x) => transform.Position = transform.Position with { X = x };

        public void SetPositionY(float y) => transform.Position = transform.Position with { Y = y };

        public void SetPositionZ(float z) => transform.Position = transform.Position with { Z = z };

        public void SetLocalPositionX(float x) => transform.LocalPosition = transform.LocalPosition with { X = x };

        public void SetLocalPositionY(float y) => transform.LocalPosition = transform.LocalPosition with { Y = y };

        public void SetLocalPositionZ(float z) => transform.LocalPosition = transform.LocalPosition with { Z = z };

        // Moves along the parent's axis, not along the object's own rotated one.
        public void AddLocalPositionX(float x) => transform.LocalPosition += Vector3.UnitX * x;

        public void AddLocalPositionY(float y) => transform.LocalPosition += Vector3.UnitY * y;

        public void AddLocalPositionZ(float z) => transform.LocalPosition += Vector3.UnitZ * z;

        public void SetLocalScaleX(float x) => transform.LocalScale = transform.LocalScale with { X = x };

        public void SetLocalScaleY(float y) => transform.LocalScale = transform.LocalScale with { Y = y };

        public void SetLocalScaleZ(float z) => transform.LocalScale = transform.LocalScale with { Z = z };

        public void SetLocalEulerAnglesX(float x) => transform.LocalAngles = transform.LocalAngles with { X = x };

        public void SetLocalEulerAnglesY(float y) => transform.LocalAngles = transform.LocalAngles with { Y = y };

        public void SetLocalEulerAnglesZ(float z) => transform.LocalAngles = transform.LocalAngles with { Z = z };

        // Adds to one angle and does not turn about an axis: (10, 20, 30) plus 5 becomes (15, 20,
        // 30).
        public void AddLocalEulerAnglesX(float x) => transform.LocalAngles += Vector3.UnitX * x;

        public void AddLocalEulerAnglesY(float y) => transform.LocalAngles += Vector3.UnitY * y;

        public void AddLocalEulerAnglesZ(float z) => transform.LocalAngles += Vector3.UnitZ * z;

        public void SetEulerAnglesX(float x) => transform.WorldAngles = transform.WorldAngles with { X = x };

        public void SetEulerAnglesY(float y) => transform.WorldAngles = transform.WorldAngles with { Y = y };

        public void SetEulerAnglesZ(float z) => transform.WorldAngles = transform.WorldAngles with { Z = z };

        public void AddEulerAnglesX(float x) => transform.WorldAngles += Vector3.UnitX * x;

        public void AddEulerAnglesY(float y) => transform.WorldAngles += Vector3.UnitY * y;

        public void AddEulerAnglesZ(float z) => transform.WorldAngles += Vector3.UnitZ * z;

        // The Add methods use both accessors: get converts the rotation to angles, set converts
        // the sum back. The next read can therefore return other numbers for the same rotation.
        Vector3 WorldAngles
        {
            get => Angles.Of(transform.Rotation);
            set => transform.Rotation = Angles.ToRotation(value);
        }
    }
}
