namespace QV.ADV;

/// <summary>Tells characters how far a voice opens their mouths.</summary>
public interface ILipsyncInfoter
{
    bool IsPlayingVoice { get; }

    /// <summary>The gain of the mouth's opening.</summary>
    float LipSyncValue { get; }

    /// <summary>The level of the voice for this character; negative when he does not speak it.</summary>
    float GetLipSyncHeight(string id);
}
