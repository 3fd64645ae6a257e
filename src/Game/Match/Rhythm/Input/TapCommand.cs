/*
 * Names what each half of the screen can send, and ZoneCommands.Of bundles one side's four
 * commands so that input code is written once for both sides.
 */
namespace QV.DorAzuv;

public enum TapCommand
{
    LeftTapDown,
    LeftFlick,

    /// <summary>Sent at every fixed step while the zone is held.</summary>
    LeftTapping,
    LeftTapUp,
    RightTapDown,
    RightFlick,
    RightTapping,
    RightTapUp,
}

public enum TapZoneType
{
    Left,
    Right,
}

/// <summary>The commands of one side.</summary>
public readonly record struct ZoneCommands(
    TapCommand TapDownCommand,
    TapCommand FlickCommand,
    TapCommand TappingCommand,
    TapCommand TapUpCommand
)
{
    /// <summary>
    /// Left is the only value tested, so every other value gets the right-hand set.
    /// </summary>
    public static ZoneCommands Of(TapZoneType side) =>
        side == TapZoneType.Left
            ? new(TapCommand.LeftTapDown, TapCommand.LeftFlick, TapCommand.LeftTapping, TapCommand.LeftTapUp)
            : new(TapCommand.RightTapDown, TapCommand.RightFlick, TapCommand.RightTapping, TapCommand.RightTapUp);
}
