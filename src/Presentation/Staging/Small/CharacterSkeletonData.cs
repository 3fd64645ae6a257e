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

/// <summary>Everything that shows one character in one costume as a small figure. The code that had it made has to unload it.</summary>
public sealed class CharacterSkeletonData(SkeletonSource skeletonDataAsset, int schoolId, int skeletonNumber, int costumeId)
{
    /// <summary>The number of users: the owner, and each figure that shows it.</summary>
    int users = 1;

    public SkeletonSource SkeletonDataAsset => skeletonDataAsset;
    public int SchoolId { get; } = schoolId;

    /// <summary>The character's id in the tables; the skeleton number for a figure that was made by its file names alone.</summary>
    public int CharaId { get; internal set; } = skeletonNumber;
    public int CostumeId { get; } = costumeId;
    public required DominantType DominantHand { get; init; }
    public required DominantType DominantFoot { get; init; }
    public required DanceLevel DanceLevel { get; init; }

    /// <summary>Decides the character's poses.</summary>
    public required int Personality { get; init; }

    internal Action Release { get; init; } = static () => { };

    public string Id { get; } = $"{schoolId:D2}_{skeletonNumber:D4}_{costumeId:D2}";

    /// <summary>Keeps the files loaded for a figure until the token is cancelled, even if the owner unloads them earlier.</summary>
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
