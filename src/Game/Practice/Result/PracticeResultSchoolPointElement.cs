/*
 * Draws one row with a school's pennant, name, progress bar and gained points.
 * GetSchoolGetPointAnimation writes the remaining points at once but hides them, then returns a
 * sequence in which bar and gain start together and the remainder fades in after the count. The
 * durations of bar and gain come from the summary panel, which uses them for the rank too.
 */
using Performances;
using static QV.Practice.PracticeResultUserInformationDialog;

namespace QV.Practice;

/// <summary>One school's way to its next story.</summary>
sealed class PracticeResultSchoolPointElement(PracticeResultSchoolPointData data) : SceneView
{
    const float DURATION_FADEIN_RESET_POINT = 1;

    readonly Gauge gauge = Gauge("Bar", hasBall: false, SchoolNames.Of(data.School).Colors().Main.ToColor());
    readonly Label restExpText = Line("Remain", "", Face.Ruby, Tone.Muted, TextAlign.Right);
    readonly Label getExpText = Line("Gain", "", Face.Number, SchoolNames.Of(data.School).Colors().Deep.ToColor(), TextAlign.Right);

    protected override SceneObject Build()
    {
        var school = SchoolNames.Of(data.School).Colors();
        return Sized(
            $"School{data.School}",
            new(564, 84),
            Image("Pennant", Parts.Pennant(school.Id)).At(Left, 0, 0, 73, 66),
            Line("Name", school.Name, Face.Body).At(TopLeft, 87, 6, 150, 36),
            restExpText.At(TopLeft, 237, 12, 198, 30),
            gauge.At(TopLeft, 84, 48, 351, 21),
            getExpText.At(Right, 0, 0, 120, 54)
        );
    }

    public Tween GetSchoolGetPointAnimation()
    {
        restExpText.Text = ResultTexts.RemainToStory(data.RestPoint);
        restExpText.Alpha = 0;
        // The bar takes 0.4 s for a whole level, so 2.5 to 4 runs for 0.6 s. The remainder waits
        // for the count's 1 s, whatever the bar needs.
        return Tween
            .Sequence()
            .Append(gauge.GetGaugeAnimation(data.PrevRank, data.NextRank, DURATION_GAUGE_MAX))
            .Join(getExpText.Count(0, data.GetPoint, DURATION_GET_POINT_UP, static gain => $"+ {gain:n0}"))
            .Insert(DURATION_GET_POINT_UP, restExpText.FadeTo(1, DURATION_FADEIN_RESET_POINT));
    }
}
