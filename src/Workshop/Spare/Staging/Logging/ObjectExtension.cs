/*
 * Gives objects and components one short log call for each pairing of severity and colour. Every
 * method forwards to LogUtil.Log with its severity, a colour from ColorUtil, the shared frame
 * offset, the node itself and the caller's values. Log then builds the line and picks the log's
 * Info, Warn or Error. The static usings let the bodies say None, Cyan or Log without a type name.
 * The call depth is part of the contract: the logging code must call these methods directly, and
 * they must call Log directly.
 */
using System.Runtime.CompilerServices;
using static System.Runtime.CompilerServices.MethodImplOptions;
using static Performances.ColorUtil;
using static Performances.LogUtil;
using static Performances.LogUtil.Type;

namespace Performances;

/// <summary>
/// Short forms of <see cref="Log"/> for objects and components. They must not be inlined, because the line would name the wrong method.
/// </summary>
public static class ObjectExtension
{
    /// <summary>
    /// Counted from inside LogUtil.Log: frame 0 is Log, frame 1 is the short method here, frame 2
    /// is the code that called it. When LogOnSetActive.OnEnabled calls LogCyan, the line therefore
    /// names OnEnabled. A further helper between a short method and Log would need 3.
    /// </summary>
    const int Caller = 2;

    /// <summary>
    /// The values array is handed on as it is, not wrapped in a second one, so LogCyan(3, null)
    /// prints "3 | null". Without values the line ends after the method name and a line break.
    /// </summary>
    [MethodImpl(NoInlining)]
    public static void LogCyan(this INode on, params object?[] values) => Log(None, Cyan, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogGrey(this INode on, params object?[] values) => Log(None, Grey, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogMagenta(this INode on, params object?[] values) => Log(None, Magenta, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogRed(this INode on, params object?[] values) => Log(None, Red, Caller, on, values);

    /// <summary>
    /// Yellow's channels 1, 235/255 and 4/255 give the tag #FFEB04.
    /// </summary>
    [MethodImpl(NoInlining)]
    public static void LogYellow(this INode on, params object?[] values) => Log(None, Yellow, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogBlack(this INode on, params object?[] values) => Log(None, Black, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogWhite(this INode on, params object?[] values) => Log(None, White, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogGreen(this INode on, params object?[] values) => Log(None, Green, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogBlue(this INode on, params object?[] values) => Log(None, Blue, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogOrange(this INode on, params object?[] values) => Log(None, Orange, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogPurple(this INode on, params object?[] values) => Log(None, Purple, Caller, on, values);

    /// <summary>
    /// Another spelling of LogGrey: it passes the same Grey, so both give the same tag.
    /// </summary>
    [MethodImpl(NoInlining)]
    public static void LogGray(this INode on, params object?[] values) => Log(None, Grey, Caller, on, values);

    /// <summary>
    /// From here the severity is Warning, which sends the line to the log's Warn. The colour only
    /// changes the tag in the text, not the severity.
    /// </summary>
    [MethodImpl(NoInlining)]
    public static void LogWarningCyan(this INode on, params object?[] values) => Log(Warning, Cyan, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogWarningGrey(this INode on, params object?[] values) => Log(Warning, Grey, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogWarningMagenta(this INode on, params object?[] values) => Log(Warning, Magenta, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogWarningRed(this INode on, params object?[] values) => Log(Warning, Red, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogWarningYellow(this INode on, params object?[] values) => Log(Warning, Yellow, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogWarningBlack(this INode on, params object?[] values) => Log(Warning, Black, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogWarningWhite(this INode on, params object?[] values) => Log(Warning, White, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogWarningGreen(this INode on, params object?[] values) => Log(Warning, Green, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogWarningBlue(this INode on, params object?[] values) => Log(Warning, Blue, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogWarningOrange(this INode on, params object?[] values) => Log(Warning, Orange, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogWarningPurple(this INode on, params object?[] values) => Log(Warning, Purple, Caller, on, values);

    /// <summary>
    /// Uses Grey as LogWarningGrey does; a change to that colour reaches both spellings.
    /// </summary>
    [MethodImpl(NoInlining)]
    public static void LogWarningGray(this INode on, params object?[] values) => Log(Warning, Grey, Caller, on, values);

    /// <summary>
    /// From here the severity is Error, which sends the line to the log's Error. It only writes a
    /// line: nothing is thrown, and the caller carries on.
    /// </summary>
    [MethodImpl(NoInlining)]
    public static void LogErrorCyan(this INode on, params object?[] values) => Log(Error, Cyan, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogErrorGrey(this INode on, params object?[] values) => Log(Error, Grey, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogErrorMagenta(this INode on, params object?[] values) => Log(Error, Magenta, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogErrorRed(this INode on, params object?[] values) => Log(Error, Red, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogErrorYellow(this INode on, params object?[] values) => Log(Error, Yellow, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogErrorBlack(this INode on, params object?[] values) => Log(Error, Black, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogErrorWhite(this INode on, params object?[] values) => Log(Error, White, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogErrorGreen(this INode on, params object?[] values) => Log(Error, Green, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogErrorBlue(this INode on, params object?[] values) => Log(Error, Blue, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogErrorOrange(this INode on, params object?[] values) => Log(Error, Orange, Caller, on, values);

    [MethodImpl(NoInlining)]
    public static void LogErrorPurple(this INode on, params object?[] values) => Log(Error, Purple, Caller, on, values);

    /// <summary>
    /// Calls Log directly instead of LogErrorGrey, because one more frame in between would make the
    /// line name this method.
    /// </summary>
    [MethodImpl(NoInlining)]
    public static void LogErrorGray(this INode on, params object?[] values) => Log(Error, Grey, Caller, on, values);
}
