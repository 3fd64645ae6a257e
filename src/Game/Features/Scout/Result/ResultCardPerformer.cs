/*
 * Animates one result from hidden to idle. Build stacks aura, card, sparkle and mark under one
 * root and chains the animator states: Hidden, Wait, Begin for the turn, Begin_Limit for the mark,
 * then Idle, whose start calls RunItems. The item icons have animators of their own that wait for
 * that call.
 */
namespace Performances;

/// <summary>Turns a result face up, then shows its mark, then its items. Rare cards keep a glow.</summary>
/// <param name="place">Later places wait a little longer.</param>
public sealed class ResultCardPerformer(INode card, INode mark, INode items, int rarity, int place) : SceneView
{
    const float Lead = 0.3f;
    /// <summary>
    /// The delay repeats every ten places: place 3 waits 0.3 + 3 × 0.07 = 0.51 seconds, place 12
    /// waits 0.44 like place 2.
    /// </summary>
    const float Stagger = 0.07f;

    static readonly KeyClip Hidden = new("Turn,Aura,Mark alpha 0 0");
    static readonly KeyClip Begin = new(
        """
        Turn,Aura alpha 0 0 | .1 1
        Turn scaleX 0 0 | .3 1 OutBack
        Turn y 0 50 | .3 0 OutCubic
        Aura scale 0 .6 | .2 1.35 OutCubic | .4 1
        event .15 Sparkle
        """
    );
    static readonly KeyClip Limit = new(
        """
        Mark alpha 0 0 | .1 1
        Mark scale 0 1.25 | .2 1 OutBack
        """
    );

    static readonly ParticleKind Twinkle = new(SparkShape.Star, 9, 1.3f, Color.White, GachaLights.Gold)
    {
        Loops = true,
        Room = new(280, 370, 0),
        Speed = new(0, 30, 0),
        Size = 66,
        LastSize = 12,
    };

    protected override SceneObject Build()
    {
        // Rarity 3 tints the plain aura gold, 4 and above take the rainbow one untinted, and below
        // 3 the aura is switched off.
        var aura = Image(
            "Aura",
            rarity >= 4 ? GachaLights.Shared.RainbowAura : GachaLights.Shared.Aura,
            rarity == 3 ? GachaLights.Gold : Color.White
        );
        aura.AddsLight = true;
        aura.IsEnabled = rarity >= 3;
        var stars = Make(
            "Stars",
            new CanvasParticles(Twinkle)
            {
                AddsLight = true,
                IsPlaying = false,
                Seed = place,
                IsEnabled = rarity >= 4,
            }
        );
        var root = Group(
            "Result",
            aura.At(Center, 0, 0, 374, 474),
            Group("Turn", card.At(Fill)),
            Group("Sparkle", stars.At(Center, 0, 0, 1, 1)),
            Group("Mark", mark)
        );
        // As children of the card, the items move and scale with it while it turns.
        card.Object.AddChild(items);
        var animator = new Animator();
        animator.Add("Hidden", Hidden, root).Then("Wait").Add("Wait", Lead + Stagger * (place % 10)).Then("Begin");
        animator.Add("Begin", Begin, root, _ => stars.Play()).Then("Begin_Limit");
        animator.Add("Begin_Limit", Limit, root).Then("Idle").Add("Idle", tag: "Idle").At(0, RunItems);
        return root.With(animator);
    }

    void RunItems()
    {
        // An empty group of items, as a drawn item passes in, simply leaves nothing to run.
        foreach (var item in items.Object.GetAllBelow<ResultItemIconPerformer>())
            item.Run();
    }
}
