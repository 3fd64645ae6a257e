namespace QV.UI;

/// <summary>One of many things to choose. The keyboard's mark begins on one that can be used now, and not on a locked one.</summary>
public interface IFirstChoice
{
    bool IsFirstChoice { get; }
}

/// <summary>Says it of a single button, always or under a condition.</summary>
public sealed class FirstChoice(Func<bool>? condition = null) : Component, IFirstChoice
{
    bool IFirstChoice.IsFirstChoice => condition?.Invoke() ?? true;
}

/// <summary>
/// One of several things of which one is chosen. The chosen one need not be pressed again, so Enter goes on from there to the yellow
/// button, or else to what can be chosen next.
/// </summary>
public interface IChosen
{
    bool IsChosen { get; }
}

/// <summary>Has keys of its own, so the arrow keys never mark it.</summary>
public interface IKeyed;

/// <summary>
/// Marks a button that is seldom meant, such as one that skips much. The keyboard's mark never begins on it, and the arrow keys only lead
/// there when nothing else lies in their direction.
/// </summary>
public sealed class LastChoice : Component;

/// <summary>
/// Marks a button beside what is read, which changes something at once. Only the arrow keys and Tab lead there, so that Enter pressed once
/// too often changes nothing.
/// </summary>
public sealed class SideChoice : Component;
