namespace QV.UI;

/// <summary>A round object that is not a button. The tutorial shows it through a round hole.</summary>
public interface IRound;
