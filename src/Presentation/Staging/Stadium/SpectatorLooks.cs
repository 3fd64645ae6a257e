namespace QV.Match;

/// <summary>Chooses the appearance of the spectator on its object when that starts.</summary>
public abstract class SpectatorLooks : Component
{
    /// <summary>The latest start of a spectator's motion in seconds, so that not all move in step.</summary>
    protected const float LatestStart = 5;

    protected static Random Dice => App.Current.Random;

    protected abstract void Dress(Spectator spectator);

    protected override void OnStarted()
    {
        if (Object.Get<Spectator>() is { } spectator)
            Dress(spectator);
    }
}

/// <summary>A spectator who sits still.</summary>
public sealed class AudiencePoseCtrl : SpectatorLooks
{
    public bool AudienceRandomColor { get; init; }

    protected override void Dress(Spectator spectator)
    {
        if (AudienceRandomColor)
            spectator.Hue = Dice.NextSingle();
    }
}

/// <summary>A spectator with one of several motions.</summary>
public sealed class RandomAnim : SpectatorLooks
{
    public IReadOnlyList<CrowdMotion> PositionMats { get; init; } = [];
    public bool RandomColor { get; init; }
    public bool RandomStart { get; init; }

    protected override void Dress(Spectator spectator)
    {
        if (PositionMats.Count == 0)
            return;
        spectator.Motion = PositionMats[Dice.Next(PositionMats.Count)];
        if (RandomColor)
            spectator.Hue = Dice.NextSingle();
        if (RandomStart)
            spectator.TimeOffset = Dice.NextSingle() * LatestStart;
    }
}

public sealed record AnimMatSet(CrowdMotion AudienceAnimMat, bool hasMegahon);

/// <summary>A spectator who may hold a megaphone.</summary>
public sealed class AudienceMegahonCtrl : SpectatorLooks
{
    public IReadOnlyList<AnimMatSet> AnimMatSets { get; init; } = [];

    /// <summary>The probability of a megaphone.</summary>
    public float ShowRadio { get; init; }
    public bool RandomStart { get; init; }
    public bool MegahonRandomColor { get; init; }
    public bool AudienceRandomColor { get; init; }

    protected override void Dress(Spectator spectator)
    {
        if (AnimMatSets.Count == 0)
            return;
        var set = AnimMatSets[Dice.Next(AnimMatSets.Count)];
        spectator.Motion = set.AudienceAnimMat;
        spectator.TimeOffset = RandomStart ? Dice.NextSingle() * LatestStart : 0;
        if (AudienceRandomColor)
            spectator.Hue = Dice.NextSingle();
        if (set.hasMegahon && Dice.NextSingle() <= ShowRadio)
            spectator.MegaphoneHue = MegahonRandomColor ? Dice.NextSingle() : 0;
    }
}
