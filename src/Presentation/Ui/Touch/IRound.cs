namespace QV.UI;

/// <summary>A round object that is not a button. The tutorial shows it through a round hole, or one with round ends if it is taller than wide.</summary>
public interface IRound;
