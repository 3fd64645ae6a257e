namespace QV.CutScene;

/// <summary>Marks the object of a cut-in that was laid over a cut scene, so that whoever ends the cut finds it.</summary>
public sealed class CutIn : Component;
