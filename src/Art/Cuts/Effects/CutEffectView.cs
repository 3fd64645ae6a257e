/*
 * Plays a CutEffect as a small tree of scene objects: Make puts the view on the root and adds one
 * child for each shower. Simulate takes the age of the effect, not the time since the last frame,
 * and passes it to the particles; Draw then gives the same age to the strokes.
 */
using Engine;

namespace Art.Cuts;

/// <summary>Shows an effect at the position of its object. The picture depends only on the age.</summary>
public sealed class CutEffectView : Visual, IParticleSystem
{
    readonly CutEffect effect;
    readonly Color team;
    readonly Particles[] showers;
    float age;

    CutEffectView(CutEffect effect, Color team)
    {
        this.effect = effect;
        this.team = team;
        // The colours are resolved on a copy of each kind, because the cut and its effects are
        // shared by everything that plays them.
        showers = Array.ConvertAll(
            effect.Showers,
            shower => new Particles(shower.Kind with { Colors = Array.ConvertAll(shower.Colors, color => color.For(team)) })
        );
    }

    public static SceneObject Make(CutEffect effect, Color team)
    {
        var view = new CutEffectView(effect, team);
        var root = new SceneObject(effect.Name, view);
        foreach (var (particles, shower) in view.showers.Zip(effect.Showers))
        {
            root.AddChild(new SceneObject("Shower", particles));
            particles.Transform.LocalPosition = shower.At;
        }
        return root;
    }

    public void Simulate(float seconds)
    {
        Change(ref age, seconds);
        for (int i = 0; i < showers.Length; i++)
        {
            showers[i].Simulate(seconds);
            // The angle comes from the whole age, so a jump in time needs no earlier frames.
            showers[i].Transform.LocalRotation = Bearings.Rotation(effect.Showers[i].Whirl * seconds);
        }
    }

    protected override void Draw(WorldView view)
    {
        foreach (var stroke in effect.Strokes)
            stroke.Draw(view, Transform, age, team);
    }
}
