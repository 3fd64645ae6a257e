namespace Performances;

/// <summary>One row of another sprite's pixels, which continues it above or below. It does not own the picture.</summary>
/// <param name="row">From the top, as a part of the height.</param>
sealed class EdgeSprite(Sprite whole, float row) : Sprite
{
    public override Vector2 Size => whole.Size;

    public override Picture Take(float scale) => whole.Take(scale).Part(new(0, row, 1, 0));
}
