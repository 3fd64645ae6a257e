/*
 * Assembles the enhancement scene from the card panel, the item selection and the result, and adds
 * a white flash and a skip area over the full size. It holds no flow of its own: its parts are
 * public, so that other code can drive them.
 */
namespace QV.CardEnhance;

/// <summary>The card panel, and below it either the items or the result.</summary>
public sealed class CardEnhanceSceneView : SceneView
{
    public readonly CardEnhanceView Card = new();
    public readonly CardEnhanceItemSelectView ItemSelect = new();
    public readonly CardEnhanceResultView Result = new();
    public readonly QVButton SkipButton = Area("Skip");

    readonly Image whiteTransitonImage = Image("Flash", null, Color.White.Fade(0));

    protected override SceneObject Build()
    {
        SkipButton.SetAnimationEnable(false);
        // The skip area fills the scene, so it stays inactive until a caller switches it on.
        SkipButton.Object.IsActive = false;
        return Group(
            "CardEnhance",
            Page("Page", Card, ItemSelect, Result),
            whiteTransitonImage.At(Fill),
            SkipButton.At(Fill),
            Card.LargeCardImage
        );
    }

    public void PlayTransitonWhiteAnimation(float animationTime)
    {
        // Full white is set at once and only the way back is animated, so each call starts a
        // complete flash.
        whiteTransitonImage.Alpha = 1;
        whiteTransitonImage.FadeTo(0, animationTime).Start();
    }
}
