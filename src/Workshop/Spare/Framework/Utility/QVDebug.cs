/*
 * Passes messages to the log of the current App as information, warnings or errors. The colour
 * methods put tags around the text and go through Log, so they write information only. The
 * variants with a format build their text first and then call the plain method.
 */
using System.Diagnostics;
using System.Globalization;

namespace QV.Common.Log;

/// <summary>Short log methods for developers.</summary>
public static class QVDebug
{
    /// <summary>
    /// Looked up at each call, so it follows a change of App.Current.
    /// </summary>
    static Engine.Log Target => App.Current.Log;

    /// <summary>Switches the whole log on or off, for all code.</summary>
    public static void EnableLogger(bool enable) => Target.IsEnabled = enable;

    /// <summary>
    /// The interpolation turns null into an empty text.
    /// </summary>
    public static void Log(object? msg) => Target.Info($"{msg}");

    public static void LogEditor(object? msg) => Log(msg);

    /// <summary>
    /// The value is passed on as one argument, so an array fills only {0}.
    /// </summary>
    public static void LogFormat(string format, object? obj) => Log(Format(format, obj));

    public static void LogWarning(object? msg) => Target.Warn($"{msg}");

    public static void LogError(object? msg) => Target.Error($"{msg}");

    public static void LogErrorFormat(string format, params object?[] args) => LogError(Format(format, args));

    /// <summary>A place for a breakpoint; nothing is written.</summary>
    public static void LogAssertion(object? msg) { }

    /// <summary>A place for a breakpoint; nothing is written.</summary>
    public static void LogWait(object? msg) { }

    /// <summary>Stops in the debugger, if one is attached.</summary>
    public static void Break()
    {
        // Lets a call stay in the code without effect when no debugger is attached.
        if (Debugger.IsAttached)
            Debugger.Break();
    }

    /// <summary>
    /// The tags are part of the message, so a reader of the log that does not interpret them sees
    /// them as text.
    /// </summary>
    public static void LogBlack(string str) => Log($"<color=black>{str}</color>");

    public static void LogRed(string str) => Log($"<color=red>{str}</color>");

    public static void LogGreen(string str) => Log($"<color=green>{str}</color>");

    public static void LogBlue(string str) => Log($"<color=#0082ff>{str}</color>");

    public static void LogGrey(string str) => Log($"<color=grey>{str}</color>");

    public static void LogYellow(string str) => Log($"<color=yellow>{str}</color>");

    public static void LogOrange(string str) => Log($"<color=#faae00>{str}</color>");

    public static void LogBlackFormat(string format, params object?[] args) => LogBlack(Format(format, args));

    public static void LogRedFormat(string format, params object?[] args) => LogRed(Format(format, args));

    public static void LogGreenFormat(string format, params object?[] args) => LogGreen(Format(format, args));

    public static void LogBlueFormat(string format, params object?[] args) => LogBlue(Format(format, args));

    public static void LogGreyFormat(string format, params object?[] args) => LogGrey(Format(format, args));

    public static void LogYellowFormat(string format, params object?[] args) => LogYellow(Format(format, args));

    public static void LogOrangeFormat(string format, params object?[] args) => LogOrange(Format(format, args));

    /// <summary>
    /// The invariant culture writes 1.5 with a point on every machine. Literal braces must be
    /// doubled, and an index without an argument throws a FormatException.
    /// </summary>
    static string Format(string format, params object?[] args) => string.Format(CultureInfo.InvariantCulture, format, args);
}
