/*
 * Plays the burst and the message of a panel release at a given position. The figure's view adds
 * it to the board and calls SetSound once, before the first message. Both Play methods move the
 * same Rect, so the burst and the message of one release must be given the same position.
 */
using Performances;
using QV.Sound;
using static QV.QVConstants.App.CardBoard;

namespace QV.Card.CardBoard;

/// <summary>The burst and the caption of one released panel. They stay at the panel when the figure goes on.</summary>
public sealed class CardBoardSdCharacterEffect : SceneView
{
    readonly SpecialTrainingCharaEffect footEffect = new();
    readonly PanelStatusMessagePerformer textEffect = new();

    protected override SceneObject Build() => Group("Effect", footEffect, textEffect).At(BottomLeft, 0, 0, 1, 1);

    public void SetSound(ISoundPlayer soundPlayer) => textEffect.InitializeSe(soundPlayer);

    public void PlayFootEffect(int schoolId, Vector2 anchoredPosition)
    {
        Rect.AnchoredPosition = anchoredPosition;
        footEffect.Initialize(SchoolNames.Of(schoolId), isAutoPlay: true);
    }

    public void PlayTextEffect(Vector2 anchoredPosition, IconType iconType)
    {
        Rect.AnchoredPosition = anchoredPosition;
        // The message runs on without being awaited, so the caller continues at once.
        textEffect.Run(MessageOf(iconType)).Forget();
    }

    /// <summary>
    /// An icon type without a case of its own is announced as a raised status.
    /// </summary>
    static PanelStatusMessageType MessageOf(IconType iconType) =>
        iconType switch
        {
            IconType.SkillGet => PanelStatusMessageType.SKILL_LEARNING,
            IconType.SkillEnhance => PanelStatusMessageType.SKILL_LEVEL_UP,
            IconType.SkillEvolution => PanelStatusMessageType.SKILL_EFFECT_UP,
            IconType.CostumeGet or IconType.CostumeGetA2D => PanelStatusMessageType.COSTUME,
            _ => PanelStatusMessageType.STATUS_UP,
        };
}
