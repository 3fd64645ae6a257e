namespace Performances.Drills;

/// <summary>Marks the canvas over a drill, on which the practice run opens the menu's result.</summary>
public sealed class PracticeCanvas : Component;
