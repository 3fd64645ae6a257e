/*
 * Extends CommandData with properties that test whether a script gave a parameter before reading
 * it, so that a getter runs only after its Has check. An omitted parameter becomes an empty
 * string, zero, false or null; the nullable ones let a caller tell an omitted value from a given
 * zero. RequiredId alone refuses, by throwing what Fault builds.
 */
namespace QV.ADV;

/// <summary>The parameters that many stage commands read with the same default.</summary>
static class StageParameters
{
    extension(CommandData command)
    {
        public string IdOrEmpty => command.HasId() ? command.GetId() : "";
        public string RequiredId =>
            command.HasId() ? command.GetId() : throw command.Fault($"{command.Name}コマンドにidは必ず指定して下さい。");
        public string PathOrEmpty => command.HasPath() ? command.GetPath() : "";
        public float DurationOrZero => command.HasDuration() ? command.GetDuration() : 0;
        public float DelayOrZero => command.HasDelay() ? command.GetDelay() : 0;
        public float ValueOrZero => command.HasValue() ? command.GetValue() : 0;
        public float TimeScaleOrZero => command.HasTimeScale() ? command.GetTimeScale() : 0;
        public bool IsInverted => command.HasInversion() && command.GetInversion();
        public Vector2? OptionalPosition => command.HasPosition2() ? command.GetPosition2() : null;
        public float? OptionalScale => command.HasScale() ? command.GetScale() : null;
        public float? OptionalRotation => command.HasRotation() ? command.GetRotation() : null;
        public Color? OptionalColor => command.HasColor() ? command.GetColor() : null;

        // An omitted duration becomes -1 here, not the 0 of DurationOrZero, so it stays distinct
        // from a given 0.
        public ShakeData Shake =>
            new(
                command.HasWidth() ? command.GetWidth() : 7,
                command.HasDuration() ? command.GetDuration() : -1,
                command.HasInterval() ? command.GetInterval() : 0.07f,
                command.DelayOrZero,
                command.HasLoop() && command.GetLoop()
            );

        // Only builds the exception, with the command attached; the caller has to throw it.
        public ScenarioException Fault(string message) => new(command, message);
    }
}
