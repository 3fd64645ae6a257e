namespace Client.Tests;

/// <summary>The test runner does without an entry point; <see cref="KillTests"/> starts the game that it kills through this one.</summary>
static class Program
{
    static int Main(string[] arguments) =>
        arguments is [var folder, var player, var seed]
            ? DoomedGame.Run(folder, player, int.Parse(seed))
            : throw new ArgumentException("Run the tests with ./test");
}
