namespace QV.CutScene;

/// <summary>What a cut scene needs to know about someone who takes part. Spawned characters are kept by member reference.</summary>
public interface ICutSceneMember
{
    int CardId { get; }
    int CharacterId { get; }
    bool IsGoleiro { get; }
    bool IsCaptain { get; }
    int IsAwake { get; }

    /// <summary>The 3D costume.</summary>
    int UniformId { get; }
    int TeamId { get; }
}
