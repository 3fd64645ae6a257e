namespace Game.Tests;

/// <summary>A run of the game without a window.</summary>
public abstract class GameTest : AppTest;
