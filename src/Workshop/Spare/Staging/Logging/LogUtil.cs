using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Performances;

/// <summary>Coloured log lines for debugging, with the frame, the object and the calling method.</summary>
public static class LogUtil
{
    public enum Type
    {
        None,
        Warning,
        Error,
    }

    /// <param name="stackFrameOffset">The number of callers between this method and the one that the line names.</param>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void Log(Type type, Color color, int stackFrameOffset, object context, params object?[] message)
    {
        string owner = context switch
        {
            Component component => $"{component.Object.Scene?.Name}@{component.Object.Name}",
            SceneObject node => node.Name,
            _ => $"{context}",
        };
        string line =
            $"<color=#{Hex(color.R)}{Hex(color.G)}{Hex(color.B)}>[frame:{Time.Frame}] {owner}@{context.GetType().Name}."
            + $"{new StackFrame(stackFrameOffset).GetMethod()?.Name}()\n{string.Join(" | ", message.Select(static value => value ?? "null"))}</Color>";
        var log = App.Current.Log;
        if (type == Type.None)
            log.Info(line);
        else if (type == Type.Warning)
            log.Warn(line);
        else if (type == Type.Error)
            log.Error(line);
    }

    static string Hex(float channel) => $"{(int)MathF.Round(Math.Clamp(channel, 0, 1) * 255):X2}";
}
