namespace QV.StoryEvent;

/// <summary>The points that are missing to the next reward or episode, or the word that all are reached.</summary>
sealed class EventGoalView(string name, string titleKey) : SceneView
{
    readonly Label point = Line("Point", "", Face.Title, Tone.Coral, TextAlign.Right);
    readonly Label complete = Line("Complete", Text("EVENT_STORY_TOP_POINT_COMPLETE_TEXT"), Face.Lead, Tone.Good, TextAlign.Right);
    SceneObject progress = null!;

    protected override SceneObject Build()
    {
        progress = Group(
            "Progress",
            Line("At", Text("EVENT_STORY_TOP_NEXT_POINT_AT_TEXT"), Face.Small, Tone.Muted).At(Right, 228, -6, 60, 36),
            point.At(Right, 48, 0, 174, 60),
            Line("Unit", Text("EVENT_STORY_TOP_NEXT_POINT_PT_TEXT"), Face.Tag, Tone.Muted).At(Right, 0, -6, 42, 36)
        );
        return Group(
            name,
            Line("Title", Text(titleKey), Face.Tag, Tone.Deep).At(Left, 0, 0, 234, 36),
            progress,
            complete.At(Right, 0, 0, 273, 48)
        );
    }

    /// <param name="missing">0 when nothing is left to reach.</param>
    public void Show(int missing)
    {
        point.Text = missing.ToStringThousandSeparator();
        progress.IsActive = missing > 0;
        complete.Object.IsActive = missing <= 0;
    }
}
