/*
 * Makes one instance of the effect when the graph starts and hangs it, switched off, below the
 * chosen bone. Each start of the clip shows it and restarts its particles, and each end hides it
 * again. The instance lives until the graph stops, which destroys it.
 */
namespace QV.Chara;

/// <summary>Attaches an effect to a bone of a character for the duration of the clip.</summary>
public sealed class CharaBoneAsset : TimelineClip
{
    public enum CharaBones
    {
        /// <summary>
        /// The member names are looked up as text by GetTransform, so renaming one changes which
        /// bone is sought.
        /// </summary>
        Hips_C,
        Head_C,
        Hand_L,
        Hand_R,
    }

    SceneObject? effect;

    /// <summary>The character, or the slot with the character.</summary>
    public required SceneObject? OffsetChara { get; init; }
    public required Template EffectTemplate { get; init; }
    public CharaBones AimBones { get; init; }
    public Vector3 AimOffset { get; init; }

    protected override void OnGraphStart(Director director)
    {
        // Without a character or bone, effect stays null and the later callbacks do nothing.
        if (OffsetChara == null || CharacterUtilities.GetTransform(OffsetChara.Transform, AimBones.ToString()) is not { } aim)
            return;
        effect = EffectTemplate.Make();
        effect.Name = EffectTemplate.Name;
        // Switched off before it joins the bone, so it stays hidden until OnStart.
        effect.IsActive = false;
        effect.Transform.LocalPosition = AimOffset;
        aim.Object.AddChild(effect);
    }

    protected override void OnStart(Director director)
    {
        effect?.IsActive = true;
        effect?.GetBelow<Particles>()?.Restart();
    }

    protected override void OnEnd(Director director) => effect?.IsActive = false;

    protected override void OnGraphStop(Director director)
    {
        effect?.Destroy();
        effect = null;
    }
}
