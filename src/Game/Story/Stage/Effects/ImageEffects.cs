namespace QV.ADV;

/// <summary>A colour effect on a camera of the stage.</summary>
public abstract class ImageEffectBase(Matrix4x4 matrix) : ColorFilter(matrix);

public sealed class SepiaTone() : ImageEffectBase(Sepia);

public sealed class Grayscale() : ImageEffectBase(Gray);

public sealed class NegapojiEffect() : ImageEffectBase(Negative);

public sealed class BlackOut() : ImageEffectBase(Black);
