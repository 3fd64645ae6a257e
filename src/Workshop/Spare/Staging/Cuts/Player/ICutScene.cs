namespace QV.CutScene;

/// <summary>Marks what plays cut scenes for their own sake, without a match or a story around them.</summary>
public interface ICutScene;
