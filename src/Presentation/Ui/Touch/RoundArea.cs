namespace QV.UI;

/// <summary>Marks an empty area around a figure or a thing as round.</summary>
public sealed class RoundArea : Component, IRound;
