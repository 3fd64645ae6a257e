using System.Text.Json;

namespace Client;

/// <summary>The content of the screen, for another program that plays the game in a real window.</summary>
/// <param name="IsGuided">Whether the tutorial blocks touches.</param>
public sealed record ScreenReport(string[] Scenes, ScreenReport.Target[] Buttons, bool IsGuided, int TutorialStep)
{
    const double Interval = 0.25;

    /// <summary>X and Y are pixels from the window's top left.</summary>
    public sealed record Target(string Name, string[] Words, int X, int Y, bool IsEmptyField);

    /// <summary>Writes a line of JSON to the standard output several times a second.</summary>
    public static void Start(App app)
    {
        double next = 0;
        app.FrameEnded += () =>
        {
            if (app.Clock.RealNow < next)
                return;
            next = app.Clock.RealNow + Interval;
            ScreenReport report = new(
                [.. app.Scenes.Loaded.Select(static scene => scene.Name)],
                [.. TapTargets.Buttons.Select(TargetOf)],
                QV.QVSystemScene.GetInstance() is { IsTutorialRunning: true },
                QV.Proxy.ProxyBase.User?.TutorialStep ?? 0
            );
            Console.WriteLine(JsonSerializer.Serialize(report));
        };
    }

    static Target TargetOf(SceneObject button)
    {
        var at = Sight.BoxOf(button).Center;
        return new(
            button.Name,
            [.. TapTargets.WordsOn(button)],
            (int)at.X,
            Screen.Height - (int)at.Y,
            button.Get<InputField>() is { Text: "" }
        );
    }
}
