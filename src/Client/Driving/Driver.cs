using System.Diagnostics;
using System.Numerics;
using Engine.Desktop;
using QV;
using QV.Shell;
using Tollbeck;

namespace Client;

/// <summary>
/// Controls the running game like a player: finds a button by its name or text, taps it, and waits for the effect. The game's clock runs as
/// fast as possible, but at normal speed while jobs or requests are running, and always when it is heard.
/// </summary>
public class Driver
{
    const double FrameSeconds = 1 / 30.0;
    const double LongestHeardFrame = 0.1;

    /// <summary>A wait fails after this many seconds of game time without any running job, or of real time.</summary>
    const double LongestIdleWait = 90;
    const double LongestRealWait = 180;
    long lastFrame = Stopwatch.GetTimestamp();

    public App App => App.Current;

    /// <summary>True while the content is built or the server starts. This time does not count for a wait.</summary>
    public Func<bool> IsStarting { get; set; } = static () => false;

    bool IsWorking => App.Jobs.Count > 0 || IsStarting();

    /// <summary>True when nothing is loading, or when a dialog waits for an answer.</summary>
    public bool IsSettled => App.IsSettled || (App.Jobs.Count == 0 && App.Scenes.IsSettled && DialogManager.Instance.IsShow);

    protected virtual void Frame()
    {
        double seconds = FrameSeconds;
        if (IsWorking || App.Audio.HasOutput)
        {
            App.Posts.WaitForPost(TimeSpan.FromSeconds(FrameSeconds) - Stopwatch.GetElapsedTime(lastFrame));
            seconds = Math.Min(Stopwatch.GetElapsedTime(lastFrame).TotalSeconds, App.Audio.HasOutput ? LongestHeardFrame : FrameSeconds);
        }
        lastFrame = Stopwatch.GetTimestamp();
        App.Frame(seconds);
    }

    public void Frames(double seconds)
    {
        for (double end = App.Clock.RealNow + seconds; App.Clock.RealNow < end; )
            Frame();
    }

    /// <summary>Waits for a time in a script.</summary>
    public virtual void Pause(double seconds) => Frames(seconds);

    /// <summary>Runs the game until a condition is true; throws if that takes too long.</summary>
    public void Until(string what, Func<bool> isSeen)
    {
        var watch = Stopwatch.StartNew();
        double idle = 0;
        for (Frame(); !isSeen(); Frame())
        {
            if (IsStarting())
                watch.Restart();
            idle += IsWorking ? 0 : FrameSeconds;
            // Work that is not tracked as a job gets a few real seconds.
            if ((idle > LongestIdleWait && watch.Elapsed.TotalSeconds > 20) || watch.Elapsed.TotalSeconds > LongestRealWait)
                Fail($"Never saw {what}.\n{TapTargets.Describe()}");
        }
    }

    protected virtual void Fail(string reason) => throw new DriverException(reason);

    /// <summary>Runs the game until the screen has not changed for a while, so that all entrance animations have ended.</summary>
    public void Settle(double seconds = 1)
    {
        double since = App.Clock.RealNow;
        Until(
            "the screen come to rest",
            () =>
            {
                if (!IsSettled)
                    since = App.Clock.RealNow;
                return App.Clock.RealNow - since >= seconds;
            }
        );
    }

    public virtual void See(string scene) => Until($"the scene '{scene}'", () => App.Scenes.Find(scene) is { IsLoaded: true } && IsSettled);

    /// <summary>Whether a button with this name or text can be tapped now. <see cref="TapTargets"/> lists all forms.</summary>
    public bool Has(string button) => TapTargets.Find(button) != null;

    /// <summary>Whether a text on the screen contains these words.</summary>
    public bool Shows(string words) => TapTargets.Texts.Any(text => text.Contains(words, StringComparison.Ordinal));

    /// <summary>Taps a button as soon as that is possible. The tap is repeated if the button was moved or covered before the release.</summary>
    public void Tap(string button)
    {
        const int tries = 3;
        for (int i = 0; i < tries; i++)
        {
            var at = Aim(button);
            bool hasArrived = TapTargets.PixelOf(button) != null || !Sight.Ancestors(Screen.ObjectAt(at)).Any(TapTargets.TakesTaps);
            void Note(SceneObject _) => hasArrived = true;
            App.Input.Pointers.Tapped += Note;
            Press(at, 0.1);
            App.Input.Pointers.Tapped -= Note;
            if (hasArrived)
                return;
        }
    }

    /// <summary>Taps a button if that is possible now.</summary>
    public bool TryTap(string button)
    {
        if (TapTargets.Find(button) is not { } at || !TakesTapAt(at))
            return false;
        Press(at, 0.1);
        return true;
    }

    public void Hold(string button, double seconds = 1) => Press(Aim(button), seconds);

    /// <summary>Drags from the middle of a list, slider or button by this many pixels. Positive y is up.</summary>
    public void Drag(string target, float x, float y)
    {
        const int steps = 10;
        var from = Aim(target);
        Send(InputKind.PointerDown, from);
        for (int i = 1; i <= steps; i++)
            Send(InputKind.PointerMove, from + new Vector2(x, y) * i / steps);
        Send(InputKind.PointerUp, from + new Vector2(x, y));
    }

    /// <summary>Types into a field and confirms with Enter.</summary>
    public void Write(string field, string text)
    {
        InputField? Find() => App.Scenes.FindAll<InputField>().FirstOrDefault(f => f.Object.Name == field);
        Until($"a field '{field}'", () => Find() != null);
        Find()!.Focus();
        Frames(0.1);
        App.Input.Send(new(InputKind.Text) { Text = text });
        Frames(0.1);
        // Enter would also submit the form.
        Find()?.Blur();
        Frames(0.1);
    }

    /// <summary>
    /// Presses a key as soon as the game accepts it. The game ignores the back key during requests and while the screen is covered.
    /// </summary>
    public void Press(Key key)
    {
        const double longest = 30;
        const double arrival = 0.6;
        static bool IsIgnoringKeys() => AccessManager.Instance.IsRequesting || PracticeSceneFadeManager.Instance.IsFading;
        if (IsIgnoringKeys())
        {
            for (var watch = Stopwatch.StartNew(); IsIgnoringKeys() && watch.Elapsed.TotalSeconds < longest; )
                Frame();
            // Wait until the effect of the answer, such as a dialog, has appeared.
            Frames(arrival);
        }
        Strike(key);
    }

    public void Strike(Key key)
    {
        App.Input.Send(new(InputKind.KeyDown) { Key = key });
        Frames(0.1);
        App.Input.Send(new(InputKind.KeyUp) { Key = key });
        Frames(0.1);
    }

    /// <summary>Runs the steps of the option <c>--do</c>: "tap GetAll; tap 閉じる".</summary>
    public void Do(string steps) => DriverScript.Read(steps).Run(this);

    /// <summary>Saves a picture of the screen.</summary>
    public virtual void Shoot(string file) => Host.Save(App, file);

    /// <summary>Waits until the target can be touched and has stopped moving. Returns its position.</summary>
    Vector2 Aim(string target)
    {
        // Measure the time, not the frames: while jobs run, two frames can be so close that a dropping dialog seems to have stopped.
        const double restSeconds = 0.045;
        const float restPixels = 1.5f;
        Vector2? rest = null;
        Vector2? at = null;
        double since = 0;
        Until(
            $"a button '{target}'",
            () =>
            {
                at = TapTargets.Find(target);
                if (at is { } now && rest is { } then && Vector2.Distance(now, then) < restPixels)
                    return App.Clock.RealNow - since >= restSeconds && TakesTapAt(now);
                rest = at;
                since = App.Clock.RealNow;
                return false;
            }
        );
        return at!.Value;
    }

    /// <summary>False while the game ignores taps: during the second half of a double click, before the login and during requests.</summary>
    bool TakesTapAt(Vector2 at) =>
        !App.Input.Pointers.IsRepeat(at)
        && (DialogManager.Instance.IsShow || (!AccessManager.Instance.IsRequesting && App.Scenes.Find<WaitingScene>() == null));

    void Press(Vector2 at, double seconds)
    {
        Send(InputKind.PointerDown, at);
        Frames(seconds);
        Send(InputKind.PointerUp, at);
        Frames(0.1);
    }

    public void Send(InputKind kind, Vector2 at)
    {
        App.Input.Send(new(kind) { Pointer = Input.Mouse, Position = at });
        Frame();
    }
}

public sealed class DriverException(string message) : Exception(message);
