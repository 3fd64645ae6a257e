/*
 * Shows one menu's icon, its result stamp and an arrow. GetShowAnimation sets the start state and
 * returns the tween unstarted, so that PracticeResultMenuController can append one element after
 * another.
 */
namespace QV.Practice;

/// <summary>One menu of the finished course with its result, and the arrow to the next.</summary>
sealed class PracticeResultMenuElement(PracticeMenuResultElement data, bool hasArrow) : SceneView
{
    const float DURATION_IMAGE_FADEIN = 0.4f;

    readonly PracticeMenuIcon icon = new();
    readonly MarkImage arrowImage = Icon("Arrow", "right", Tone.Main);
    readonly CanvasGroup group = new() { Alpha = 0 };

    protected override SceneObject Build() =>
        Sized(
                "Menu",
                new(147, 180),
                icon.At(Center, 0, 21, 111, 111),
                arrowImage.At(Center, 74, 21, 27, 27),
                PracticeResultStamp.Of(data.Result).At(Center, 0, -54, 135, 54)
            )
            .With(group);

    public Tween GetShowAnimation()
    {
        icon.Show(data.MenuMaster);
        icon.Transform.LocalScale = new(2, 2, 1);
        arrowImage.Alpha = 0;
        // The last menu has its arrow switched off, but the sequence stays the same, so each
        // element takes 0.4 seconds.
        arrowImage.Object.IsActive = hasArrow;
        // The arrow starts at 0.2 seconds and is complete together with the icon at 0.4.
        return Tween
            .Sequence()
            .Append(group.FadeTo(1, DURATION_IMAGE_FADEIN))
            .Join(icon.ScaleTo(1, DURATION_IMAGE_FADEIN, Ease.OutCubic))
            .Insert(DURATION_IMAGE_FADEIN / 2, arrowImage.FadeTo(1, DURATION_IMAGE_FADEIN / 2));
    }
}
