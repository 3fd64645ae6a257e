/*
 * Draws the short summary of a school's story points: the team badge, the points missing to the
 * next threshold and a gauge. SetUp fills it from rewards that were computed beforehand, so it has
 * to be called again after the points change. The panel and the round button beside it act as one,
 * since their taps are merged and they are enabled and disabled together.
 */
using R3;

namespace QV.Story;

/// <summary>Shows the points that are missing to a school's next reward or episode, and opens the list of all of them.</summary>
public sealed class StoryRewardButton : SceneView
{
    readonly ImageLoader teamBadge = Picture("Badge");
    readonly Label storyPointText = Line("Missing", "", Face.Title, align: TextAlign.Right);
    readonly Gauge storyPointSlider = Gauge("Progress");
    readonly QVButton button = new();
    readonly QVButton signalButton = Round("RewardSignal", "up");

    public Observable<Unit> Taps => button.Taps.Merge(signalButton.Taps);

    protected override SceneObject Build() =>
        Group(
            "SchoolPoints",
            Panel(
                    "Rewards",
                    teamBadge.At(Left, 21, 0, 96, 96),
                    Line("Heading", Text("STORY_TOP_NEXT_REWARD"), Face.Small, Tone.Deep).At(Left, 132, 18, 168, 42),
                    storyPointText.At(Right, 33, 21, 234, 54),
                    storyPointSlider.At(Left, 135, -27, 396, 18)
                )
                .At(Left, 0, 0, 570, 120)
                .With(button),
            signalButton.At(Right, 0, 0, 78, 78)
        );

    public void SetUp(SchoolPointRewards school)
    {
        // The picture loads in the background, so text and gauge are set without waiting for it.
        teamBadge.LoadImage(AssetDataLoad.GetCommonTeamlogoMediumImagePath(school.SchoolId)).Forget();
        storyPointText.Text = $"{school.Missing:N0}<size=24> Pt</size>";
        // With 120 points and thresholds at 100 and 150, 30 are missing and the gauge stands at 20
        // / 50 = 0.4.
        storyPointSlider.Value = school.Progress;
    }

    /// <summary>
    /// Needs the button's Body to exist already; a null Body would throw here.
    /// </summary>
    public void OnChangeBtnText(bool isActive) => signalButton.Body!.Icon.Mark = Parts.Icon(isActive ? "down" : "up");

    /// <summary>Ignores taps for a moment after the panel has closed.</summary>
    public async Task OnSetTouchFlag()
    {
        SetEnabled(false);
        await Wait.Seconds(QVConstants.Story.TouchAvailableTime, Lifetime);
        SetEnabled(true);
    }

    void SetEnabled(bool isEnabled)
    {
        button.SetButtonEnable(isEnabled);
        signalButton.IsInteractable = isEnabled;
    }
}
