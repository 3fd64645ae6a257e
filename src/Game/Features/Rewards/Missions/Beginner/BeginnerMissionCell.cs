/*
 * Draws one beginner mission with its first reward, its progress and whatever its state allows: a
 * button to play it, a button to claim it, or a stamp. The squares are reused, so Initialize sets
 * each part that depends on the mission again. The presenter subscribes to the buttons once and
 * reads Data when a tap arrives.
 */
using QV.Common.ResIcon;

namespace QV.Home.Mission;

/// <summary>One square of a sheet.</summary>
public sealed class BeginnerMissionCell : SceneView
{
    public static readonly Vector2 Size = new(576, 228);
    readonly Image ground = Image("Ground", Parts.Panel(24, 1));
    readonly Image end = Image("End", Parts.RowEnd);
    readonly RewardResIcon icon = new();
    readonly Label missionText = Line("Name", "", Face.Lead);
    readonly MissionProgress progress = new();
    readonly Stamp alreadyGet = new();
    readonly MissionSparkle sparkle = new(Size);

    public QVButton MissionButton { get; } = Button("Challenge", Text("MISSION_CHALLENGE"));
    public QVButton CanPickedUpButton { get; } = Button("Receive", Text("MISSION_GET"), kind: Kind.Go);
    /// <summary>
    /// Null until the first Initialize. Tap handlers read it at the time of the tap, so replacing
    /// it is enough to point both buttons at the new mission.
    /// </summary>
    public MissionCellData Data { get; private set; } = null!;

    protected override SceneObject Build() =>
        Group(
            "Square",
            ground.At(Fill),
            end.At(Left, w: 75),
            sparkle,
            icon.At(Left, 69, 0, 120, 150).With(new CanvasGroup { TakesHits = false }),
            missionText.At(TopLeft, 207, 18, 351, 48),
            progress.At(TopLeft, 201, 75, 357, 42),
            MissionButton.At(BottomRight, 24, 21, 252, 75),
            CanPickedUpButton.At(BottomRight, 24, 21, 252, 75),
            alreadyGet.At(BottomRight, 90, 3, 114, 114)
        );

    public void Initialize(MissionCellData data)
    {
        Data = data;
        icon.Object.IsActive = data.Rewards.Count > 0;
        // Only the first reward is shown, even if there are more. The list pattern yields null for
        // an empty list instead of failing on an index.
        icon.SetData(data.Rewards is [var first, ..] ? first : null);
        missionText.Text = data.Master.Name;
        progress.Show(data);
        (ground.Color, end.Color) = MissionProgress.ColorsOf(data.State);
        // Both buttons share one place, so at most one may be active. This one needs an open
        // mission with a scene to go to, the other a completed one; an open mission without a
        // scene shows neither.
        MissionButton.Object.IsActive = data is { State: MissionState.Challenge, TransitionScene: not null };
        CanPickedUpButton.Object.IsActive = data.IsComplete;
        alreadyGet.Object.IsActive = data.State == MissionState.AlreadyGet;
        sparkle.PlayShiny(data.IsComplete);
    }
}
