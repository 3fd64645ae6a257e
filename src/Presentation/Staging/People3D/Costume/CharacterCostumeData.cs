using Art.World3D;

namespace QV.Costume;

/// <summary>
/// One character in one costume. Prints and skin are colours of the vertices, so the costume contains the whole body in the character's own
/// size; the shirt's number is a texture.
/// </summary>
public sealed record CharacterCostumeData(
    Skeleton Skeleton,
    Model Near,
    Model Far,
    Lazy<Model> Close,
    Model CaptainMark,
    Jacket Jacket,
    Color TeamColor
) : IDisposable
{
    public void Dispose() => Near.Dispose();
}

/// <summary>The school's jacket, and the figure without the shirt that it replaces.</summary>
public sealed record Jacket(Model Model, Lazy<Model> CloseModel, Model Near, Model Far, Lazy<Model> Close);
