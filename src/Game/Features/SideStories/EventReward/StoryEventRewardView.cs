/*
 * Places the point rewards of an event on the left and a speaking character on the right. The
 * presenter calls Initialize to fill the list, and uses the public parts for taps, the item dialog
 * and the speaker.
 */
namespace QV.StoryEventReward;

public sealed class StoryEventRewardView : SceneView
{
    public readonly EventPointRewardList Points = new();
    public readonly EventRewardSpeaker Speaker = new();
    public readonly PracticeItemDetailDialog ItemDialog = new();

    readonly Label pointText = Line("Point", "", Face.Title, Tone.Lemon, TextAlign.Right);

    /// <summary>
    /// The strip with the player's points ends at 84 and the description runs from 90 to 132, so
    /// the list starts at 135. A taller header needs that offset raised too.
    /// </summary>
    protected override SceneObject Build() =>
        Page(
            "StoryEventReward",
            Speaker.At(Right, w: 660),
            Group(
                    "Lists",
                    Ground(
                            "OwnPoint",
                            Parts.Glass,
                            Color.White,
                            Line("Title", Text("EVENT_STORY_REWARD_MY_SCORE_TITLE"), Face.Number, Tone.Paper).At(Left, 48, 0, 360, 48),
                            pointText.At(Right, 48, 0, 480, 60)
                        )
                        .At(TopLeft, 0, 0, 1068, 84),
                    Line("Description", Text("EVENT_STORY_REWARD_SCORE_DESCRIPTION"), Face.Body, Tone.Deep).At(TopLeft, 18, 90, 1032, 42),
                    Points.At(Fill).Below(135)
                )
                .At(Left, w: EventPointRewardList.Width),
            ItemDialog
        );

    /// <summary>
    /// The text and the list take the same score, so they can't disagree.
    /// </summary>
    public void Initialize(int eventId, int scorePoint)
    {
        pointText.Text = Text("EVENT_STORY_REWARD_MY_SCORE_VALUE", scorePoint);
        Points.Show(eventId, scorePoint);
    }
}
