namespace QV.Timeline;

/// <summary>Shows one instance of an effect, made from its first clip's template, while any of its clips is active.</summary>
public sealed class EffectTrack(string name) : Track(name)
{
    protected override void Mix(Director director) => this.Bound<SceneObject>()?.IsActive = Clips.Exists(static clip => clip.Weight > 0);
}

/// <summary>Effects are made when a cut is bound, so that nothing is instantiated while it plays.</summary>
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
