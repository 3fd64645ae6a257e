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
public sealed class CharacterSkeletonData(SkeletonSource skeletonDataAsset, int schoolId, int skeletonNumber, int costumeId)
{
    /// <summary>The owner, and each figure that shows it.</summary>
    int users = 1;

    public SkeletonSource SkeletonDataAsset => skeletonDataAsset;
    public int SchoolId { get; } = schoolId;

    /// <summary>The character's row. Figures that were made by their names alone have the skeleton number here.</summary>
    public int CharaId { get; internal set; } = skeletonNumber;
    public int CostumeId { get; } = costumeId;
    public required DominantType DominantHand { get; init; }
    public required DominantType DominantFoot { get; init; }
    public required DanceLevel DanceLevel { get; init; }

    /// <summary>Chooses the poses.</summary>
    public required int Personality { get; init; }

    internal Action Release { get; init; } = static () => { };

    public string Id { get; } = $"{schoolId:D2}_{skeletonNumber:D4}_{costumeId:D2}";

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
