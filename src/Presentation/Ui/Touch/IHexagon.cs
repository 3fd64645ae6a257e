namespace QV.UI;

/// <summary>A hexagon with a flat top around a narrower clickable area. The tutorial frames it in the same shape.</summary>
public interface IHexagon;
