/*
 * Fills the offsets of a timeline with instances of the given templates. SetTemplates finds each
 * offset through its track's binding, Replace swaps the content, and for a new character the
 * matching animator track is bound again. Playback starts last, when the bindings are in place.
 */
using Art.World3D;

namespace QV.CutScene;

/// <summary>Replaces the backdrop, ball and characters of the timeline on its object. Their parents are bound to tracks named "offset_…".</summary>
public sealed class SceneTemplateChange : Component
{
    const string FLAG_OFFSET = "offset_";
    const string FLAG_ANIMATOR = "_anim";

    Director Director => Object.Get<Director>()!;

    /// <summary>If an offset already contains an instance of its template, that one stays.</summary>
    public void SetTemplates(Template? background, Template? ball, IEnumerable<Template> charas, bool playOverLoad)
    {
        var timeline = Director.Timeline;
        Replace(timeline.Find(FLAG_OFFSET + "background"), background);
        Replace(timeline.Find(FLAG_OFFSET + "ball"), ball);
        // Tracks that share a name count as one slot, so a repeated name does not use up a second
        // character.
        var slots = timeline
            .Tracks.Where(static track => track.Name.StartsWith(FLAG_OFFSET + "chara", StringComparison.Ordinal))
            .DistinctBy(static track => track.Name);
        // Slots and characters pair up in track order, and a surplus on either side is ignored.
        // For "offset_chara1" the middle part gives the animator track "chara1_anim".
        foreach (var (slot, template) in slots.Zip(charas))
            if (Replace(slot, template) is { } character)
                timeline
                    .Find(slot.Name.Split('_')[1] + FLAG_ANIMATOR)
                    ?.Binding = (Component?)character.GetBelow<BodyAnimator>() ?? character.GetBelow<Animator>();
        if (playOverLoad)
            PlayTimeLine();
    }

    public void PlayTimeLine() => Director.Play();

    /// <summary>
    /// Returns the new instance, or null if nothing was replaced, in which case the caller leaves
    /// the animator binding as it is.
    /// </summary>
    static SceneObject? Replace(Track? track, Template? template)
    {
        if (
            template == null
            || track?.Binding is not SceneObject offset
            || offset.Children.Any(child => child.Name.Replace(Template.Suffix, "") == template.Name)
        )
            return null;
        offset.DestroyChildObject();
        var instance = template.Make();
        instance.SetParentKeepingPlace(offset);
        return instance;
    }
}
