namespace Client.Tests;

/// <summary>The test runner needs no entry point. <see cref="KillTests"/> uses this one to start the game that it kills.</summary>
static class Program
{
    static int Main(string[] arguments) =>
        arguments is [var folder, var player, var seed]
            ? DoomedGame.Run(folder, player, int.Parse(seed))
            : throw new ArgumentException("Run the tests with ./test");
}
