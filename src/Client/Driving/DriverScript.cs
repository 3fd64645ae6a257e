/*
 * Turns the text of the option into a list of actions on a Driver and plays them in order. Read
 * parses every step up front, so a misspelt step throws an OptionException before the first one
 * runs. StepOf picks the action by the shape of the words, while names of scenes, buttons and
 * texts are looked up only when the step runs. AddShot serves both the step "shot" and callers
 * that want a further picture after the script.
 */
using System.Globalization;

namespace Client;

/// <summary>The steps of the option <c>--do</c>, separated by semicolons.</summary>
sealed class DriverScript
{
    public const string Help =
        "tap T; hold T [SECONDS]; drag T DX DY; write FIELD TEXT; key KEY; wait SECONDS|SCENE|T|TEXT; shot FILE; drill NAME,COUNT,SIDE,RESULT FILE [FROM TO]; cut FILE OWN,OWN/RIVAL,RIVAL CUT CUT";
    readonly List<Action<Driver>> steps = [];
    /// <summary>
    /// Set by Add after each step: true only if the latest one was a wait with a number. AddShot
    /// reads it before it is updated, so it still describes the step before the shot.
    /// </summary>
    bool endsWithPause;

    public bool HasShots { get; private set; }

    public static DriverScript Read(string text)
    {
        var script = new DriverScript();
        // Empty steps are dropped, so "tap Back;;" gives one step and Add gets at least one word.
        // A semicolon always ends a step and cannot be part of a text.
        foreach (string step in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            script.Add(step.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        return script;
    }

    public void Run(Driver driver) => steps.ForEach(step => step(driver));

    /// <summary>The picture is taken when the screen has settled, or, after a pause, at once.</summary>
    public void AddShot(string file)
    {
        // "wait 0.5; shot a.png" catches a moving screen half a second in; settling first would
        // lose that moment.
        if (!endsWithPause)
            steps.Add(static driver => driver.Settle());
        steps.Add(driver => driver.Shoot(file));
        HasShots = true;
    }

    void Add(string[] words)
    {
        if (words is ["shot", _, ..])
            AddShot(Join(words[1..]));
        else
            steps.Add(StepOf(words));
        // These two steps take a file name of their own, so they count as shots without passing
        // through AddShot.
        HasShots |= words[0] is "drill" or "cut";
        endsWithPause = words is ["wait", var seconds] && Number(seconds) != null;
    }

    /// <summary>
    /// The order of the cases matters: "hold Back 2" must meet the case with a number first, or
    /// "Back 2" would become the target. In the same way "wait 2" is a pause, but "wait Home" waits
    /// for something to appear.
    /// </summary>
    static Action<Driver> StepOf(string[] words) =>
        words switch
        {
            ["tap", _, ..] => driver => Tap(driver, Join(words[1..])),
            ["hold", _, .., var last] when Number(last) is { } seconds => driver => driver.Hold(Join(words[1..^1]), seconds),
            ["hold", _, ..] => driver => driver.Hold(Join(words[1..])),
            ["drag", _, .., var dx, var dy] when (Number(dx), Number(dy)) is ({ } x, { } y) => driver =>
                driver.Drag(Join(words[1..^2]), x, y),
            ["write", var field, _, ..] => driver => driver.Write(field, Join(words[2..])),
            ["key", var name] when Enum.TryParse<Key>(name, ignoreCase: true, out var key) => driver => driver.Press(key),
            ["drill", var what, var file] => driver => DrillStrip.Shoot(driver, what, file, null),
            ["drill", var what, var file, var from, var to] when (Number(from), Number(to)) is ({ } start, { } end) => driver =>
                DrillStrip.Shoot(driver, what, file, (start, end)),
            ["cut", var file, var cast, _, ..] when cast.Contains('/') => driver => CutStrip.Shoot(driver, cast, Join(words[3..]), file),
            ["wait", var time] when Number(time) is { } seconds => driver => driver.Pause(seconds),
            ["wait", _, ..] => driver => WaitFor(driver, Join(words[1..])),
            _ => throw new OptionException($"'{Join(words)}' is no step. Steps: {Help}"),
        };

    /// <summary>
    /// Waits until the screen has settled, because a button may be visible before it works. A screen that never settles, such as a match,
    /// is tapped anyway.
    /// </summary>
    static void Tap(Driver driver, string what)
    {
        const double longest = 20;
        // A pixel such as "640,360" is no button that could appear, so there is nothing to wait
        // for.
        if (TapTargets.PixelOf(what) == null)
            driver.Until($"a button '{what}'", () => driver.Has(what));
        // The limit counts real seconds from the moment the button is there; frames must go on
        // here, or the screen could not settle.
        for (double end = driver.App.Clock.RealNow + longest; !driver.IsSettled && driver.App.Clock.RealNow < end; )
            driver.Frames(0.01);
        driver.Tap(what);
    }

    static void WaitFor(Driver driver, string what)
    {
        // A scene name wins over a button or text that reads the same.
        if (driver.App.Scenes.Has(what))
            driver.See(what);
        else
            driver.Until($"'{what}'", () => driver.Has(what) || driver.Shows(what));
    }

    static string Join(string[] words) => string.Join(' ', words);

    /// <summary>
    /// Null for anything but a finite number, which lets the cases above fall through to the next
    /// one. The invariant culture reads "0.5" alike on every machine.
    /// </summary>
    static float? Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : null;
}
