/*
 * Plays the cut-in that introduces a special technique. Initialize sets the member's name and
 * begins loading the picture, then Run fits the picture to the screen and plays the one clip. A
 * window opens from a thin slit over the picture while title and name fly in and particles burst.
 * Initialize does not wait for the picture, so it is best called some time before Run.
 */
using static QV.Match.HudKit;

namespace QV.Match;

/// <summary>The cut-in before a special technique: a slit of light tears open on the card's picture.</summary>
public sealed class SpecialSkillPerformer() : ClipPerformer("SpecialSkillPerformer", MatchLayers.CutIn)
{
    /// <summary>
    /// Window is a slit of height 30 from .45 to .6, opens to 840 by .85, holds until 2.3 and grows
    /// to 1500 by 2.6. Still, Glare and the burst are timed to that opening at .6, so these times
    /// belong together.
    /// </summary>
    static readonly KeyClip CutIn = new(
        """
        Window height .25 0 | .45 30 OutCubic | .6 30 | .85 840 OutCubic | 2.3 840 | 2.6 1500 InCubic
        Still scale .6 1.5 | 1 1.12 OutCubic | 2.6 1.05
        Still y 2.3 0 | 2.6 108 InCubic
        Still x .6 260 | 1 0 OutCubic | 2.6 -30
        Glare alpha .6 1 | 1 0
        Title x .85 -2100 | 1.1 0 OutCubic | 2.6 40
        Name x .95 -2100 | 1.2 0 OutCubic | 2.6 25
        event .62 Burst
        """
    );

    readonly ImageLoader charaImage = Picture("Still");
    readonly Label fullName = Line("FullName", "", Face.Head, Tone.Paper, TextAlign.Center);
    readonly CanvasParticles effectParticle = Stars(40, 3600, 150);

    protected override Phase[] Phases => [new("PlayAnimation", CutIn)];

    /// <summary>
    /// The picture has a size of its own and is anchored to the centre, so the growing Window
    /// uncovers it rather than stretching it. The mask cuts off what lies outside, while Rim stands
    /// outside the masked group and remains visible as an edge.
    /// </summary>
    protected override SceneObject Stage() =>
        Group(
            "CutIn",
            Image("Ground", color: Tone.Ink).At(Fill),
            Streaks.Within(1500, SideLook.Of(true).Light, 44, 5200),
            Group(
                    "Window",
                    Image("Rim", color: Tone.Lemon).At(Fill, 0, -12),
                    Group(
                            "Opening",
                            Image("Behind", color: Tone.Deep).At(Fill),
                            charaImage.At(Center, 0, -108, 1920, 1080),
                            Streaks.Within(800, Color.White.Fade(0.45f), 12, 5200),
                            Image("Glare").At(Fill)
                        )
                        .With(new RectMask())
                )
                .At(Center, 0, 0, RibbonLength, 840),
            Headline("Title", Text("MATCH_SPECIAL_SKILL"), 132, Color.White, Gold).Shifted(-480, -306).Turned(5),
            Ground("Name", Parts.Band, Color.White, fullName.At(Fill, 42)).At(Center, -390, -432, 540, 90).Turned(5),
            effectParticle
        );

    /// <summary>Starts loading the card's picture.</summary>
    public void Initialize(BasePlayerData data)
    {
        fullName.Text = data.FullName();
        charaImage.LoadImage(AssetDataLoad.GetCardStillAImagePath(data.CardId, data.IsAwake + 1)).Forget();
    }

    /// <summary>The last picture stays until <see cref="Hide"/>.</summary>
    public Task Run()
    {
        // Widens the picture on screens broader than 1920 and keeps its ratio: a width of 2400
        // gives a factor of 1.25 and 2400 x 1350. Narrower screens keep 1920 x 1080, as the factor
        // does not fall below 1.
        charaImage.Rect.Size = new Vector2(1920, 1080) * Math.Max(Rect.Width / 1920, 1);
        return Play("PlayAnimation");
    }

    /// <summary>
    /// Burst is the clip's only event, so the name is not checked.
    /// </summary>
    protected override void OnClipEvent(string name) => effectParticle.Play();
}
