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
public sealed class CharacterSkeletonData(SkeletonSource skeletonDataAsset, int schoolId, int charaId, int costumeId)
{
    /// <summary>The owner, and each figure that shows it.</summary>
    int users = 1;

    public SkeletonSource SkeletonDataAsset => skeletonDataAsset;
    public int SchoolId => schoolId;

    /// <summary>The skeleton number, which need not be the id of the character's row.</summary>
    public int CharaId => charaId;
    public int CostumeId => costumeId;
    public required DominantType DominantHand { get; init; }
    public required DominantType DominantFoot { get; init; }
    public required DanceLevel DanceLevel { get; init; }

    /// <summary>Chooses the poses.</summary>
    public required int Personality { get; init; }

    internal Action Release { get; init; } = static () => { };

    public string Id => $"{SchoolId:D2}_{CharaId:D4}_{CostumeId:D2}";

    /// <summary>Keeps the files loaded for a figure, also when the owner unloads them meanwhile.</summary>
    public void KeepUntil(CancellationToken gone)
    {
        users++;
        gone.Register(Unload);
    }

    public void Unload()
    {
        if (--users == 0)
            Release();
    }
}
