namespace QV.UI;

/// <summary>A hexagon with a flat top around a narrower clickable area. The tutorial shows it through a hole of the same shape.</summary>
public interface IHexagon;
