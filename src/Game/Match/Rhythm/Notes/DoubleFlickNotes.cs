/*
 * Accepts a flick only once both sides have flicked, remembering each side in a flag that
 * UpdateParameter clears when the time runs out.
 */
namespace QV.DorAzuv;

/// <summary>Both sides must flick, shortly after each other.</summary>
public sealed class DoubleFlickNotes(FlickEffectType way = FlickEffectType.Up)
    : SingleNotes(NotesType.DoubleFlick, NoteSpawnPosition.Double, way, TapCommand.LeftFlick, TapCommand.RightFlick)
{
    const float DoubleTapLimitedTime = 0.15f;
    bool isLeftFlicked;
    bool isRightFlicked;
    float sinceFlick;

    public override void Initialize(float timeInTimeline, JudgeWindows windows, float length)
    {
        isLeftFlicked = isRightFlicked = false;
        base.Initialize(timeInTimeline, windows, length);
    }

    public override void UpdateParameter(float percent)
    {
        base.UpdateParameter(percent);
        if ((sinceFlick += Time.Delta) > DoubleTapLimitedTime)
            isLeftFlicked = isRightFlicked = false;
    }

    /// <summary>
    /// The first flick is refused but remembered, and each accepted flick restarts the time. With
    /// left at 0 s, a right at 0.1 s completes the pair, while one at 0.2 s finds the left
    /// forgotten.
    /// </summary>
    protected override bool Accepts(TapCommand command)
    {
        if (!base.Accepts(command))
            return false;
        isLeftFlicked |= command == TapCommand.LeftFlick;
        isRightFlicked |= command == TapCommand.RightFlick;
        sinceFlick = 0;
        return isLeftFlicked && isRightFlicked;
    }
}
