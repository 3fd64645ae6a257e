/*
 * SetStoryPoints gives the performer one logo and points text per school and widens the tap area
 * to match. A tap runs the performer, and the button stays off until the callback passed to Run is
 * called. When the performer signals OnComplete, the whole view is hidden.
 */
using Performances;

namespace QV.PassChat;

/// <summary>The story points that a read has brought. Each tap collects those of one school.</summary>
public sealed class PassChatGetStoryPointButton : SceneView
{
    const int SchoolAmount = 5;

    /// <summary>The room of the mascot with one school's points, and that of each further school.</summary>
    const float Width = 336;
    const float SchoolWidth = 66;

    readonly QVButton button = Area("StoryPoints");
    readonly StoryPointPerformer storyPointPerformer = new();

    protected override SceneObject Build()
    {
        button.ButtonSeType = QVConstants.App.Se.SystemSeType.ButtonDecision;
        OnTap(button, OnGetStoryPoint);
        On(storyPointPerformer.OnComplete, () => Object.IsActive = false);
        var hint = Tag("Hint", Text("PRESENT_BOX_GET"), Tone.Coral);
        return Group(
            "StoryPointButton",
            storyPointPerformer.At(Fill),
            hint.At(Bottom, -24, 0),
            button.At(Left, w: Width).With(new FirstChoice())
        );
    }

    public void SetStoryPoints(IReadOnlyList<(int SchoolId, int Points)> gains)
    {
        // The first school is part of the base width, so three gains give 336 + 2 * 66 = 468. The
        // clamp keeps an empty list at 336 and stops growth at 600.
        button.Rect.Width = Width + SchoolWidth * (Math.Clamp(gains.Count, 1, SchoolAmount) - 1);
        if (gains.Count <= SchoolAmount)
            storyPointPerformer.Initilaize([
                .. gains
                    .Where(static gain => gain.SchoolId is >= 1 and <= SchoolAmount)
                    .OrderBy(static gain => gain.SchoolId)
                    .Select(static gain =>
                        (AssetDataLoad.GetCommonTeamlogoLargeImagePath(gain.SchoolId), Text("PASSCHAT_GET_STORY_POINT", gain.Points))
                    ),
            ]);
    }

    void OnGetStoryPoint()
    {
        // Locked during the run, so that a second tap cannot start another one on top of it.
        button.IsInteractable = false;
        storyPointPerformer.Run(() => button.IsInteractable = true);
    }
}
