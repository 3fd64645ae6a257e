using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Client;
using Engine.Desktop;
using QV.Contracts;
using QV.Proxy;
using QV.UI;

namespace Client.Tests;

/// <summary>
/// Plays the whole game as a person would, in a window that nobody sees, or without one: looks for a button by its words or name, taps
/// where it is, and waits for what should come. With JOURNEY_PICTURES set to a folder each step leaves a picture there;
/// JOURNEY_SIZE tells how large.
/// </summary>
public sealed class Journey : IDisposable
{
    const double LongestWait = 180;
    static readonly string? pictures = Environment.GetEnvironmentVariable("JOURNEY_PICTURES");
    readonly Options options;
    readonly DataFolder data;
    readonly Window? window;
    readonly string folder = Directory.CreateTempSubdirectory("journey").FullName;
    readonly List<string> faults = [];
    int picture;

    /// <param name="faults">What the server does wrong on purpose, as on the command line.</param>
    internal Journey(string scene, params IEnumerable<string> faults)
    {
        options = Options.Read([.. faults.SelectMany(static fault => new[] { "--fault", fault })]);
        // The world is built once for all journeys, beside the game's own.
        data = new DataFolder(folder) { World = DataFolder.Default().World };
        (Width, Height) = Options.Read(["--size", Environment.GetEnvironmentVariable("JOURNEY_SIZE") ?? "1280x720"]).Size;
        // Drawing takes most of the time, and without pictures nobody looks.
        window = pictures == null ? null : new("Journey", Width, Height, isHidden: true);
        Open(scene);
    }

    [MemberNotNull(nameof(Local), nameof(App))]
    void Open(string scene)
    {
        Local = new(data, options);
        Local.Start();
        App = new(window == null ? new(new RecordingRenderer(Width, Height), new NoInput()) : new(window.Renderer, window))
        {
            Random = new(1),
        };
        App.Log.Written += (kind, text) => this.faults.Add($"{kind}: {text}");
        App.SetSingle(data);
        Scenes.Register(App, options);
        Wiring.Connect(App, Local);
        App.Scenes.Load(scene, LoadMode.Single).Forget();
    }

    int Width { get; }
    int Height { get; }
    internal LocalWorld Local { get; private set; }
    public App App { get; private set; }

    /// <summary>What the game wrote to its log.</summary>
    public IReadOnlyList<string> Faults => faults;

    public void Frames(double seconds)
    {
        for (double end = App.Clock.RealNow + seconds; App.Clock.RealNow < end; )
            App.Frame(1 / 30.0);
    }

    /// <summary>Plays on until something is seen, and fails when it never is.</summary>
    public void Until(string what, Func<bool> isSeen)
    {
        var watch = Stopwatch.StartNew();
        while (true)
        {
            App.Frame(1 / 30.0);
            if (isSeen())
                return;
            // The first journey builds the world, on a busy machine for minutes.
            if (!Local.Ready.IsCompleted)
                watch.Restart();
            if (watch.Elapsed.TotalSeconds > LongestWait)
            {
                Shoot("lost");
                throw new TimeoutException($"Never saw {what}. On the screen: {Seen}. Log:\n{string.Join('\n', faults.TakeLast(12))}");
            }
            // Drawing must not take the processor from those who are waited for.
            Thread.Sleep(10);
        }
    }

    public void See(string scene) => Until($"the scene '{scene}'", () => App.Scenes.Find(scene) is { IsLoaded: true } && App.IsSettled);

    /// <summary>Taps a button that carries these words or this name, as soon as it can be tapped.</summary>
    public void Tap(string button)
    {
        // What still moves is not tapped: the finger would come too late.
        var (before, at) = (Vector2.Zero, Vector2.Zero);
        Until(
            $"a button '{button}'",
            () =>
            {
                (before, at) = (at, Find(button) ?? Vector2.Zero);
                return at != Vector2.Zero && at == before && !App.Input.Pointers.IsRepeat(at);
            }
        );
        Press(at);
    }

    /// <summary>The same when it can be tapped now; false when not.</summary>
    public bool TryTap(string button)
    {
        if (Find(button) is not { } at)
            return false;
        Press(at);
        return true;
    }

    void Press(Vector2 at)
    {
        App.Input.Send(new(InputKind.PointerDown) { Pointer = Input.Mouse, Position = at });
        Frames(0.1);
        App.Input.Send(new(InputKind.PointerUp) { Pointer = Input.Mouse, Position = at });
        Frames(0.1);
    }

    public bool Has(string button) => Find(button) != null;

    Vector2? Find(string button) =>
        App.Scenes.FindAll<Button>().Where(b => IsMeant(b, button)).Select(PointOf).FirstOrDefault(static at => at != null);

    public void Write(string field, string text)
    {
        InputField? Find() => App.Scenes.FindAll<InputField>().FirstOrDefault(f => f.Object.Name == field);
        Until($"a field '{field}'", () => Find() != null);
        Find()!.Focus();
        Frames(0.1);
        App.Input.Send(new(InputKind.Text) { Text = text });
        Frames(0.1);
        App.Input.Send(new(InputKind.KeyDown) { Key = Key.Enter });
        Frames(0.1);
    }

    public void Press(Key key)
    {
        App.Input.Send(new(InputKind.KeyDown) { Key = key });
        Frames(0.1);
        App.Input.Send(new(InputKind.KeyUp) { Key = key });
        Frames(0.1);
    }

    static bool IsMeant(Button button, string words) =>
        button.Object.Name == words || button.Object.GetAllBelow<Label>().Any(label => label.Text == words);

    /// <summary>Where a finger would touch it; none while it is locked, covered or out of sight.</summary>
    static Vector2? PointOf(Button button)
    {
        if (!button.CanReact || button.Object.GetAbove<Canvas>() == null)
            return null;
        var at = ScreenPoint(button);
        if (at.X < 0 || at.Y < 0 || at.X >= Screen.Width || at.Y >= Screen.Height)
            return null;
        for (var hit = Screen.ObjectAt(at); hit != null; hit = hit.Parent)
            if (hit == button.Object)
                return at;
        return null;
    }

    static Vector2 Flat(Vector3 point) => new(point.X, point.Y);

    static Vector2 ScreenPoint(Button button)
    {
        var middle = button.Rect.Area.Center;
        return button.Object.GetAbove<Canvas>()!.ToScreen(Flat(button.Object.Transform.ToWorld(new(middle, 0))));
    }

    string Seen =>
        string.Join(
            ", ",
            App.Scenes.FindAll<Label>().Where(static l => l.Text != "").Select(static l => l.Text.ReplaceLineEndings(" ")).Take(40)
        );

    /// <summary>Leaves a picture for people who look on.</summary>
    public void Shoot(string name)
    {
        if (pictures == null)
            return;
        var file = Path.Combine(Directory.CreateDirectory(pictures).FullName, $"{++picture:D2}-{name}");
        Host.Save(App, file + ".png");
        if (faults.Count > 0)
            File.WriteAllLines(file + ".txt", faults);
    }

    /// <summary>Ends the game wherever it is, and starts it again on the same device.</summary>
    public void Restart()
    {
        Close();
        Open("Splash");
    }

    void Close()
    {
        App.Dispose();
        Task.Run(async () => await Local.DisposeAsync()).GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        Close();
        window?.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
