namespace QV.CutScene;

/// <summary>Marks scenes that only play cut scenes, without a match or a story.</summary>
public interface ICutScene;
