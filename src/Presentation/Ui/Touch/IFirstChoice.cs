namespace QV.UI;

/// <summary>One of many things to choose. The keyboard's mark begins on one that can be used now, and not on a locked one.</summary>
public interface IFirstChoice
{
    bool IsFirstChoice { get; }
}

/// <summary>Says it of a button that can always be used.</summary>
public sealed class FirstChoice : Component, IFirstChoice
{
    bool IFirstChoice.IsFirstChoice => true;
}
