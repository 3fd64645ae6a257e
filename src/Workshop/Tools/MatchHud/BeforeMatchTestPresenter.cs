/*
 * Plays the versus view and six skill effects on demand and logs the start and end of each phase.
 * The view lays out the parts, and the presenter connects four buttons to them through Logged. The
 * versus view gets a sound player but no team data.
 */
using QV.Match;

namespace QV.Tools;

/// <summary>The versus view without teams, and the skill effects alone.</summary>
public sealed class BeforeMatchTestView : SceneView
{
    public readonly BeforeMatchView Versus = new();
    /// <summary>
    /// Positions 0 to 3 are MatchSkillPerformer, 4 and 5 the plain SkillActivePerformer, so both
    /// kinds can be compared side by side.
    /// </summary>
    public readonly SkillActivePerformer[] Effects =
    [
        .. Enumerable.Range(0, 6).Select(static i => i < 4 ? new MatchSkillPerformer() : new SkillActivePerformer()),
    ];
    public readonly QVButton Begin = Button("Begin", "Begin");
    public readonly QVButton End = Button("End", "End");
    public readonly QVButton BeginSkill = Button("BeginSkill", "Begin Skill");
    public readonly QVButton EndSkill = Button("EndSkill", "End Skill");

    /// <summary>
    /// Subtracting 2.5 centres the six effects: their offsets run from -675 to 675 in steps of 270.
    /// </summary>
    protected override SceneObject Build() =>
        Group(
            "BeforeMatchTest",
            [
                Image("Ground", Parts.Ground).At(Fill),
                Band("Title", "BeforeMatchTest").At(TopLeft, 84, 30, h: 66),
                .. Effects.Select(static (effect, i) => effect.At(Center, (i - 2.5f) * 270, 0, 154, 220)),
                Versus,
                Across(24, Begin, End, BeginSkill, EndSkill).At(Bottom, 0, 48, h: 96).With(new Canvas { Order = CanvasOrder.Bars }),
            ]
        );
}

public sealed class BeforeMatchTestPresenter(BeforeMatchTestView view) : QVSceneBase
{
    protected override Task Initialize()
    {
        // Comes before the buttons are connected, so Begin cannot be tapped on an uninitialised
        // view.
        view.Versus.Initialize(SoundPlayer);
        OnTap(view.Begin, () => Logged("Begin 0", view.Versus.Begin));
        OnTap(view.End, () => Logged("End 0", view.Versus.End));
        // All six effects start together, and the closing log line waits for the slowest.
        OnTap(view.BeginSkill, () => Logged("Begin", () => Task.WhenAll(view.Effects.Select(static effect => effect.Begin()))));
        OnTap(view.EndSkill, () => Logged("End", () => Task.WhenAll(view.Effects.Select(static effect => effect.End()))));
        return Task.CompletedTask;
    }

    /// <summary>
    /// Takes a function instead of a running task, so that the phase is logged before its animation
    /// starts. If the animation fails, the Comp line is not written.
    /// </summary>
    static async Task Logged(string phase, Func<Task> play)
    {
        App.Current.Log.Info(phase);
        await play();
        App.Current.Log.Info($"{phase} Comp");
    }
}
