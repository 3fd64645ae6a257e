namespace QV.Tools;

/// <summary>Plays a timeline with two tracks that move one template. Each is bound by its name.</summary>
public sealed class TestTimeline : Component
{
    public const string TemplatePath = "Test/Ziradudevo/Ziradudevo_01_l";
    public const string TimelinePath = "InGame/Timeline/testTimeline";
    static readonly string[] Outputs = ["offset_chara01", "offset_chara02"];

    /// <summary>Replaces the built-in timeline.</summary>
    public TimelineAsset? SelectedClipAsset { get; init; }
    public required Director ClipDirector { get; init; }

    protected override void OnStarted()
    {
        if (
            UResources.Load<Template>(TemplatePath) is not { } template
            || (SelectedClipAsset ?? UResources.Load<TimelineAsset>(TimelinePath)) is not { } timeline
        )
            return;
        ClipDirector.Timeline = timeline;
        var instance = template.Make(Object);
        foreach (string name in Outputs)
            if (timeline.Find(name) is { } output)
                output.Binding = instance;
        ClipDirector.Play();
    }
}
