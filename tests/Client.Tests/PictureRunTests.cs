/*
 * Starts the client as a separate process with a new temporary data folder and checks both its
 * exit code and whether it left a picture.
 */
using System.Diagnostics;

namespace Client.Tests;

/// <summary>The program as scripts start it: it leaves a picture and ends.</summary>
public sealed class PictureRunTests
{
    [Theory]
    [InlineData(0, "--player", "veteran", "--do", "tap News; tap 閉じる")]
    [InlineData(1, "--player", "veteran", "--do", "tap Nowhere")]
    [InlineData(1, "--fault", "user/auth=broken")]
    public void A_picture_run_ends_and_tells_by_its_exit_code_whether_all_went_well(int exitCode, params string[] options)
    {
        var folder = Directory.CreateTempSubdirectory("shot");
        string picture = Path.Combine(folder.FullName, "home.png");
        using var game = Process.Start(
            "dotnet",
            [typeof(Driver).Assembly.Location, "--data", folder.FullName, "--scene", "Home", "--shot", picture, .. options]
        );
        game.WaitForExit();
        // A failed tap ends the run without a picture, but a broken answer gives exit code 1 and
        // still leaves one, so both are compared together.
        Assert.Equal((exitCode, !options.Contains("tap Nowhere")), (game.ExitCode, File.Exists(picture)));
        folder.Delete(recursive: true);
    }
}
