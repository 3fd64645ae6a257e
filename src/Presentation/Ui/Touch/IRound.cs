namespace QV.UI;

/// <summary>Something round that is no button: the guide's opening around it is a circle, too.</summary>
public interface IRound;
