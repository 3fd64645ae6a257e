namespace QV.UI;

/// <summary>Marks an empty area around a figure or a thing as round.</summary>
public sealed class RoundArea : Component, IRound
{
    /// <summary>What the player sees there. The tutorial shows it without a frame.</summary>
    public SceneObject? Figure { get; set; }
}
