namespace QV.Timeline;

/// <summary>Shows one instance of an effect while any of the track's clips is active. The instance is made from the first clip's template.</summary>
public sealed class EffectTrack(string name) : Track(name)
{
    protected override void Mix(Director director) => this.Bound<SceneObject>()?.IsActive = Clips.Exists(static clip => clip.Weight > 0);
}

/// <summary>Makes the effects when a cut is bound, so that nothing is instantiated while it plays.</summary>
public static class TimelineHelper
{
    public static void CreateAllEffectInstance(Director director)
    {
        foreach (var track in director.Timeline.Tracks.OfType<EffectTrack>())
            track.Binding ??= (track.Clips.FirstOrDefault() as EffectClip)?.CreateTemplateInstance(director.Object);
    }

    public static void DeleteAllEffectInstance(Director director)
    {
        foreach (var track in director.Timeline.Tracks.OfType<EffectTrack>())
        {
            track.Bound<SceneObject>()?.Destroy();
            track.Binding = null;
        }
    }
}
