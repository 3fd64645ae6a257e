namespace Performances;

/// <summary>One row of another sprite's pixels, which extends that sprite above or below. The texture belongs to the other sprite.</summary>
/// <param name="row">The position of the row, as a fraction of the height from the top.</param>
sealed class EdgeSprite(Sprite whole, float row) : Sprite
{
    public override Vector2 Size => whole.Size;

    public override Picture Take(float scale) => whole.Take(scale).Part(new(0, row, 1, 0));
}
