namespace Engine;

/// <summary>The proportions of a body: length of legs and back, width of the frame, and the place where a ponytail is tied.</summary>
public sealed record SkeletonBuild(float Legs = 1, float Back = 1, float Wide = 1, float TieX = -90, float TieY = 60);
