namespace Art.People;

/// <summary>How one face differs from the common one. 0 (or 1) is the common face.</summary>
public sealed record Traits
{
    public float Length { get; init; } // longer lower face
    public float Jaw { get; init; } // broader jaw
    public float EyeSize { get; init; } = 1;
    public float EyeOpen { get; init; } = 1; // height against width
    public float EyeTilt { get; init; } // outer corner up (+) or down (-), in degrees
    public float BrowTilt { get; init; }
    public float BrowWeight { get; init; } = 1;
    public float BrowRise { get; init; }
}
