namespace Engine;

/// <summary>What differs between bodies: how long legs and back are, how broad the frame is, where a tail of hair is tied.</summary>
public sealed record SkeletonBuild(float Legs = 1, float Back = 1, float Wide = 1, float TieX = -90, float TieY = 60);
