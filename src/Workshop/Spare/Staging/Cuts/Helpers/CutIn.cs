namespace QV.CutScene;

/// <summary>Marks the object of a cut-in over a cut scene, so that the code that ends the cut can find it.</summary>
public sealed class CutIn : Component;
