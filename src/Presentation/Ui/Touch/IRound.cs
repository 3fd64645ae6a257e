namespace QV.UI;

/// <summary>A round object that is not a button. The tutorial gives it a round frame, or one with round ends if it is taller than wide.</summary>
public interface IRound;
