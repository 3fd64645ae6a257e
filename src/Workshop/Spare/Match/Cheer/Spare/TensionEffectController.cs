/*
 * Keeps the tension effects in step with the current level: UpdateEffect ends the pair of the old
 * level and runs that of the new one.
 */
using Performances;
using QV.Sound;
using static QV.Match.MatchConst;

namespace QV.Match.Cheer;

/// <summary>Shows one pair of tension effects for each level but the highest.</summary>
public sealed class TensionEffectController : SceneView
{
    readonly TensionEffect[][] pairs =
    [
        .. Enumerable.Range(0, (int)TensionLevel.Max).Select(static _ => new TensionEffect[] { new(isLeft: true), new(isLeft: false) }),
    ];
    ISoundPlayer? soundPlayer;
    /// <summary>
    /// Max lies one past the last pair, so ActiveEffects is empty for it. As the start value it
    /// means that no effect is running.
    /// </summary>
    TensionLevel current = TensionLevel.Max;

    TensionEffect[] ActiveEffects => pairs.ElementAtOrDefault((int)current) ?? [];

    protected override SceneObject Build() => Group("TensionEffects", [.. pairs.SelectMany(static pair => pair)]);

    public void Initialize(ISoundPlayer? argSoundPlayer) => soundPlayer = argSoundPlayer;

    public void UpdateEffect(TensionLevel level)
    {
        if (level == current)
            return;
        // Must come before current changes, because ActiveEffects looks up the pair by current.
        Array.ForEach(ActiveEffects, static effect => effect.End().Forget());
        current = level;
        if (ActiveEffects.Length > 0)
            soundPlayer.PlayMatchSe("Se_UI_Match_Tension");
        Array.ForEach(ActiveEffects, static effect => effect.Run().Forget());
    }
}
