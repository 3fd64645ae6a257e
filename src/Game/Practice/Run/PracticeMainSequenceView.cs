/*
 * Creates the parts of the course scene and stacks them, while PracticeMainSequence drives them
 * through the public fields. The children are listed from back to front, and two of them get a
 * canvas order here: the operation group, and the pause veil, which has to rise above the cover.
 * PauseVeil is set only by Build, whereas the other parts exist from construction.
 */
namespace QV.Practice;

/// <summary>The drill at the back; above it the operation menu or the results.</summary>
public sealed class PracticeMainSequenceView : SceneView
{
    const int MenuOrder = 10;

    public readonly SceneObject DrillRoot = Group("DrillRoot");
    public readonly PracticeMenuSequenceDialog Overview = new();
    public readonly PracticeMotivationUpEffectManager MotivationUpEffect = new();
    public readonly PracticeClearItemView ClearItemView = new();
    public readonly PracticeOprationMenuView OprationMenu = new();
    public readonly PracticeResultManager Results = new();
    public readonly PracticeChangeJoinPlayerPresenter ChangeDialog = new();
    public readonly StoryUnlockDialog StoryUnlock = new();
    public readonly QVButton ResumeBtn = Button("Resume", Text("PRACTICE_RUN_RESUME"), "play", Kind.Go);

    /// <summary>Lies above the cover, because a pause can come during a fade.</summary>
    public SceneObject PauseVeil { get; private set; } = null!;

    protected override SceneObject Build()
    {
        PauseVeil = Ground("Pause", null, Tone.Veil, ResumeBtn.At(Center, 0, 0, 420, 120))
            .At(Fill)
            .With(new Canvas { Order = CanvasOrder.Cover + 1 });
        // Starts hidden. ResumeBtn is a child of the veil, so switching the veil on or off does
        // the same for the button.
        PauseVeil.IsActive = false;
        return Group(
            "PracticeMenuSequence",
            DrillRoot,
            Group("Operation", MotivationUpEffect, Overview, OprationMenu, ClearItemView).With(new Canvas { Order = MenuOrder }),
            Results,
            PauseVeil,
            DialogLayer(ChangeDialog, StoryUnlock)
        );
    }
}
