/*
 * Supplies the opening and main clips for a school message, and starts it with the school's name
 * and the text, which must be prepared before the run.
 */
namespace Performances;

/// <summary>A school's message to the manager, without pictures.</summary>
public sealed class CallManagerPerformer() : SchoolMessagePerformer("CallManager")
{
    /// <summary>
    /// Also sets the plate's alpha to 0, so that it stays hidden until the main clip fades it in.
    /// </summary>
    static readonly KeyClip FadeIn = new(
        """
        Stage alpha 0 0 | .3 1
        MessagePlate alpha 0 0
        """
    );
    static readonly KeyClip Call = new(
        """
        MessagePlate alpha 0 0 | .2 1
        MessagePlate x 0 -600 | .4 0 OutCubic
        MessagePlate y 0 360
        event .1 OnCircleParticle
        event .3 OnTwinkleParticle
        """
    );

    protected override KeyClip Opening => FadeIn;
    protected override KeyClip Main => Call;

    public Task StartCallManager(int schoolId, string message)
    {
        Prepare(SchoolNames.Of(schoolId), message);
        return Run();
    }
}
