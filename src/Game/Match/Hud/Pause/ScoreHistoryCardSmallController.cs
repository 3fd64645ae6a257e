/*
 * Draws a small card with up to two marks on its right edge. The two Initialize methods only
 * choose which marks are wanted and pass them to Show, which loads the card first and then shows
 * the marks only if a card was found.
 */
using QV.Card;

namespace QV.Match;

/// <summary>A card in the history, with marks for a goal, a cheer and a special technique.</summary>
public sealed class ScoreHistoryCardSmallController : SceneView
{
    readonly CardImageSmallController card = new();
    readonly Image goalObject = Image("Goal", Parts.Ball);
    readonly SceneObject cheerEffectObject = Mark("Cheer", "spirit", Tone.Coral);
    readonly SceneObject specialSkillObject = Mark("Technique", "star", HudKit.Dusk);

    static SceneObject Mark(string name, string icon, Color color) =>
        Group(name, Image("Disc", Parts.Dot, color).At(Fill), Icon("Icon", icon, Tone.Lemon, Tone.Paper).At(Fill, 5, 5));

    /// <summary>
    /// The cheer and technique marks share the same place at the top right, so they must not be
    /// shown together; the Initialize methods each rule one of them out.
    /// </summary>
    protected override SceneObject Build() =>
        Sized(
            "HistoryCard",
            CardImageSmallController.SizeFor(66),
            card.At(Fill).With(new CanvasGroup { TakesHits = false }),
            goalObject.At(BottomRight, -15, -3, 36, 36),
            cheerEffectObject.At(TopRight, -15, -3, 36, 36),
            specialSkillObject.At(TopRight, -15, -3, 36, 36)
        );

    public void InitializeScoreCard(int cardId, int isAwake, bool isGoal, bool isCheerEffect) =>
        Show(cardId, isAwake, isGoal, isCheerEffect, isSpecialSkill: false);

    public void InitializeSpecialSkillCard(int cardId, int isAwake, bool isGoal) =>
        Show(cardId, isAwake, isGoal, isCheerEffect: false, isSpecialSkill: true);

    void Show(int cardId, int isAwake, bool isGoal, bool isCheerEffect, bool isSpecialSkill)
    {
        card.Init(cardId, isUseUserCard: false, isAwake);
        // ShownCard is read after Init, which sets the card. Without a card all marks stay hidden,
        // even when the caller asked for them.
        bool isKnown = card.ShownCard != null;
        goalObject.Object.IsActive = isKnown && isGoal;
        cheerEffectObject.IsActive = isKnown && isCheerEffect;
        specialSkillObject.IsActive = isKnown && isSpecialSkill;
    }
}
