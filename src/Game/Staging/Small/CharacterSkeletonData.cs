namespace Performances;

public enum DominantType
{
    Right,
    Left,
}

public enum DanceLevel
{
    Good,
    Normal,
}

/// <summary>Everything that shows one person in one set of clothes as a small figure. Whoever had it made unloads it.</summary>
public sealed record CharacterSkeletonData(SkeletonSource SkeletonDataAsset, int SchoolId, int CharaId, int CostumeId)
{
    public required DominantType DominantHand { get; init; }
    public required DominantType DominantFoot { get; init; }
    public required DanceLevel DanceLevel { get; init; }

    /// <summary>Chooses the poses.</summary>
    public required int Personality { get; init; }

    internal Action Release { get; init; } = static () => { };

    public string Id => $"{SchoolId:D2}_{CharaId:D4}_{CostumeId:D2}";

    public void Unload() => Release();
}
