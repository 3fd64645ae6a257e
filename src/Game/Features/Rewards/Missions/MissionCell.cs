/*
 * Draws one mission as a list row that acts as a single button. Show refills it for each mission
 * and derives from the state whether a tap can claim it, jump to its scene or do nothing. The row
 * only presents these choices; the taps are exposed through MainButton and Reward.
 */
using QV.Common.ResIcon;

namespace QV.Home.Mission;

/// <summary>One mission of a tab. The whole row is its button.</summary>
sealed class MissionCell : Cell<MissionCellData>
{
    public static readonly Vector2 Size = new(948, 147);
    readonly Image ground = Image("Ground", Parts.Panel(24, 1));
    readonly Image end = Image("End", Parts.RowEnd);
    readonly Label description = Line("Description", "", Face.Lead);
    readonly MissionProgress progress = new();
    readonly TextPlate action = Tag("Action", "", Tone.Main);
    readonly Stamp received = new();
    readonly MissionSparkle sparkle = new(Size);
    readonly QVButton button = new() { IsAutoAnimationScale = false, IsScaleForcePivotCenter = false };

    public RewardResIcon Reward { get; } = new();
    public override QVButton MainButton => button;

    protected override SceneObject Build()
    {
        // Lets the background catch taps, so the button answers across the whole row and not just
        // on its texts.
        ground.TakesHits = true;
        var face = Group(
            "Mission",
            ground.At(Fill),
            end.At(Left, w: 60),
            sparkle,
            description.At(TopLeft, 186, 21, 570, 48),
            progress.At(BottomLeft, 186, 24, 540, 42),
            action.At(Right, 21, 0, 165, 54),
            received.At(Right, 42, 0, 114, 114)
        );
        // The reward icon is a sibling of the button's group, not a child, which keeps its own
        // taps apart from those of the row.
        return Group("MissionCell", face.With(button), Reward.At(Left, 66, 0, 102, 126));
    }

    protected override void Show(MissionCellData row)
    {
        // An open mission whose action leads to no scene cannot be jumped to. Its row then shows
        // no action tag and its button is disabled.
        bool canJump = row is { State: MissionState.Challenge, TransitionScene: not null };
        Reward.SetData(row.Rewards[0]);
        description.Text = row.Master.Description;
        progress.Show(row);
        (ground.Color, end.Color) = MissionProgress.ColorsOf(row.State);
        // The button's object is named after what a tap would do now, so the name changes with the
        // state when the row is refilled.
        button.Object.Name =
            row.IsComplete ? "Receive"
            : canJump ? "Challenge"
            : "Mission";
        button.SetButtonEnable(row.IsComplete || canJump);
        button.SetAnimationEnable(false);
        // The tag and the stamp share the right edge but never appear together: the tag needs a
        // completed or open mission, the stamp a claimed one. The tag's text is set even while it
        // is hidden.
        action.Object.IsActive = row.IsComplete || canJump;
        (action.Text, action.Color) = row.IsComplete ? (Text("MISSION_GET"), Tone.Coral) : (Text("MISSION_CHALLENGE"), Tone.Deep);
        received.Object.IsActive = row.State == MissionState.AlreadyGet;
        sparkle.PlayShiny(row.IsComplete);
    }
}
