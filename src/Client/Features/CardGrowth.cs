/*
 * Builds the feature for enhancing a card and for its board, plus a developer scene for their
 * parts. Both real scenes need to know which card they show, so their sample arguments name the
 * shared SampleCard.
 */
using QV;
using QV.Card.CardBoard;
using QV.CardEnhance;
using QV.Tools;

namespace Client;

static partial class Scenes
{
    static Feature CardGrowth =>
        new(
            Row<CardEnhanceSceneView>(SceneConstants.CARD_ENHANCE, static view => new CardEnhanceController(view)) with
            {
                SampleArgs = static () => new CardGrowthArgs(SampleCard),
            },
            Row<CardBoardView>(SceneConstants.CARD_BOARD, static view => new CardBoardPresenter(view)) with
            {
                SampleArgs = static () => new CardGrowthArgs(SampleCard),
            },
            Row<GrowthTestView>("GrowthTest", static view => new GrowthTestPresenter(view)).ForDevelopers("カード育成の部品")
        );
}
