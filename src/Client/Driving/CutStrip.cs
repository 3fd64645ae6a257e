using Engine.Desktop;
using QV;
using QV.Tools;
using SkiaSharp;

namespace Client;

/// <summary>Plays a chain of cuts in the test scene, and writes ten frames of each second into one picture.</summary>
static class CutStrip
{
    const int Columns = 8;
    static readonly SKSizeI Cell = new(240, 135);

    /// <param name="cast">The character ids of both sides, the main characters first: "13,24/8,2". "13,24/8,2/2" uses the second camera.</param>
    public static void Shoot(Driver driver, string cast, string chain, string file)
    {
        driver.See(SceneConstants.CUT_SCENE_PLAY_TEST_SCENE);
        var rehearsal = driver.App.Scenes.Find<DebugCutScenePlayer>() ?? throw new DriverException("The scene has not opened.");
        int[][] sides = [.. cast.Split('/').Select(static side => side.Split(',').Select(int.Parse).ToArray())];
        bool isOver = false;
        Await(driver, rehearsal.SetCast(sides[0], sides[1]));
        Await(driver, rehearsal.Play(chain, () => isOver = true, isUserSide: sides.Length < 3));
        SceneObject[] panel = [.. rehearsal.Object.Children.Where(static part => part.IsActive)];
        Array.ForEach(panel, static part => part.IsActive = false);
        List<(double Time, SKImage Image)> frames = [];
        for (bool isLast = false; !isLast; driver.App.Frame(0.1))
        {
            isLast = isOver;
            frames.Add((rehearsal.Player.GetDirector().Time, Host.Capture(driver.App)));
        }
        FrameSheet.Write(frames, Columns, Cell, file);
        frames.ForEach(static frame => frame.Image.Dispose());
        Array.ForEach(panel, static part => part.IsActive = true);
    }

    static void Await(Driver driver, Task loading)
    {
        driver.Until("the cast and its cuts", () => loading.IsCompleted);
        loading.GetAwaiter().GetResult();
    }
}
