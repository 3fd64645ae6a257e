/*
 * Packs a card recipe into a bundle in memory, reads it back through the game's asset reader and
 * compares the sprite's size with the one expected for the card shape.
 */
using Art.Cards;
using Tarnwick;

namespace Game.Tests.Assets;

public sealed class PaintedCardTests : GameTest
{
    /// <summary>Large pictures are stored as recipes, so the reader must understand the builder's words.</summary>
    [Theory]
    [InlineData(CardShape.Whole, 1920, 1079)]
    [InlineData(CardShape.Large, 420, 600)]
    public void A_recipe_becomes_a_sprite_of_its_natural_size(CardShape shape, int width, int height)
    {
        var recipe = new CardRecipe(3, 4, true, 7, "beach jersey wave dusk | determined, AngleX 16 | 640 560 1.6 8 | 1 back | 200 600 110");
        var bundle = Bundle.Open(new BundleWriter().Template("card.png", "Card", recipe.For(shape)).ToBytes());
        // The path must match the one the recipe was packed under.
        var sprite = Assert.IsAssignableFrom<Sprite>(AssetReaders.Instance.Read(bundle, "card.png", typeof(Sprite)));
        Assert.Equal((width, height), ((int)sprite.Size.X, (int)sprite.Size.Y));
    }
}
