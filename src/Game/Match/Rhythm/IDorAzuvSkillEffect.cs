using QV.Match;

namespace QV.DorAzuv;

/// <summary>What the cheered character adds to the gauge.</summary>
public interface IDorAzuvSkillEffect
{
    /// <summary>The share by which each hit counts more.</summary>
    float GetCheerUpValue();

    /// <summary>The share of the gauge that is filled at the start.</summary>
    float GetCheerInitGaugeUpValue();
}

/// <summary>The match, as far as the rhythm game needs it.</summary>
public interface IDorAzuvMatch : IDorAzuvSkillEffect
{
    BasePlayerData? CheerCharacter { get; }
    bool IsDorAzuvSoundLoaded { get; }

    /// <summary>The gauge has reached a third (1), two thirds (2) or its end (3).</summary>
    void PlayCheerBuffEffect(int level);
}
