using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>Lights up the card that it lies behind while that member's skills are presented.</summary>
public class SkillActivePerformer() : ClipPerformer("SkillActive")
{
    static readonly KeyClip Opening = new(
        """
        Halo scale 0 1.5 | .25 1 OutCubic
        Mark y 0 -40 | .3 0 OutBack
        Beams scale 0 .3 | .3 1 OutCubic
        . alpha 0 0 | .12 1
        """
    );
    static readonly KeyClip Closing = new(". alpha 0 1 | .2 0");

    readonly CanvasParticles stars = Stars(14, 900, 70);

    protected override Phase[] Phases => [new("Begin", Opening), new("End", Closing, Hidden)];

    protected override SceneObject Stage() =>
        Group(
            "Light",
            Rays.Around("Beams", Tone.Lemon, 216),
            Image("Halo", Parts.Panel(27, 0), Tone.Lemon).At(Fill, -9, -9),
            Tag("Mark", "SKILL", Tone.Coral).At(Top, 0, -42),
            stars
        );

    public Task Begin()
    {
        stars.Play();
        return Play("Begin");
    }

    public Task End() => Close("End");
}

/// <summary>The same effect by the name under which it is used outside a team's panel.</summary>
public sealed class MatchSkillPerformer : SkillActivePerformer;
