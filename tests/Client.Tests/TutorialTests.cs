namespace Client.Tests;

public sealed class TutorialTests
{
    [Fact]
    public void Road()
    {
        using var journey = TutorialPupil.AfterPrologue();
        var pupil = new TutorialPupil(journey);
        pupil.PlayToEnd();
    }
}
