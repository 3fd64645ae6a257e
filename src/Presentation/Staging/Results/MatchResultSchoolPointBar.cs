/*
 * Lays out a pennant, a gauge with its captions and the gained points for one school. Build leaves
 * the gauge at the start of its first step, and SchoolStoryPointBarRoutine later runs it through
 * the same steps.
 */
namespace Performances;

/// <summary>One school's progress to its next episode. It needs at least 480 x 84 units.</summary>
public sealed class MatchResultSchoolPointBar(SchoolInfo info) : SceneView
{
    readonly Gauge sliderBar = Gauge("Bar", hasBall: false, SchoolNames.Of(info.SchoolId).Colors().Main.ToColor());

    protected override SceneObject Build()
    {
        var school = SchoolNames.Of(info.SchoolId).Colors();
        string gain = info.GainPoint > 0 ? ResultTexts.Gain(info.GainPoint) : "";
        sliderBar.Prepare(info.Steps);
        var middle = Group(
            "Way",
            Line("Name", school.Name, Face.Body).At(TopLeft, 3, 6, 150, 36),
            Line("Remain", ResultTexts.RemainToStory(info.RemainPoint), Face.Ruby, Tone.Muted, TextAlign.Right)
                .At(TopRight, 0, 12, 180, 30),
            sliderBar.At(Top, 0, 48, h: 21)
        );
        // Keeps the middle clear of its neighbours: 84 on the left for the 73-wide pennant, 105 on
        // the right for the 99-wide gain.
        middle.Rect.Insets = (84, 0, 105, 0);
        return Group(
            $"School{info.SchoolId}",
            Image("Pennant", Parts.Pennant(school.Id)).At(Left, 0, 0, 73, 66),
            middle,
            Line("Gain", gain, Face.Title, school.Deep.ToColor(), TextAlign.Right).At(Right, 0, 0, 99, 54)
        );
    }

    /// <summary>
    /// With steps 0.8 to 1 and 0 to 0.3, a tap during the first jumps straight to 0.3.
    /// </summary>
    public Task SchoolStoryPointBarRoutine() => sliderBar.RunSteps(info.Steps, Lifetime, tapEndsAll: true);
}
