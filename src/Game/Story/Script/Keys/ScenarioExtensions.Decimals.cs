/*
 * Reads single decimal numbers from the parameters of a script command. The methods come in pairs:
 * Has asks whether the command carries the key, Get takes the text under the same key and converts
 * it with ToFloat. Get indexes Parameters directly and throws when the key is missing, so callers
 * ask Has first and choose their own default. Nothing is cached or range-checked here; the text is
 * converted at each call. Some keys are also read by the integer and vector methods of this
 * partial class, and there the caller's choice of method decides how the text is understood.
 */
namespace Scenario.Scripts.Commands;

public static partial class ScenarioExtensions
{
    extension(CommandData command)
    {
        public bool HasDuration() => command.Has(Duration);

        public float GetDuration() => command.Parameters[Duration].ToFloat();

        public bool HasAlpha() => command.Has(Alpha);

        public float GetAlpha() => command.Parameters[Alpha].ToFloat();

        public bool HasLipSyncValue() => command.Has(LipSyncValue);

        public float GetLipSyncValue() => command.Parameters[LipSyncValue].ToFloat();

        // The kanji spacing is one number, while CspaceRuby is read as a list of floats by
        // GetCspaceRuby.
        public bool HasCspaceKanji() => command.Has(CspaceKanji);

        public float GetCspaceKanji() => command.Parameters[CspaceKanji].ToFloat();

        public bool HasStartSpace() => command.Has(StartSpace);

        public float GetStartSpace() => command.Parameters[StartSpace].ToFloat();

        public bool HasEndSpace() => command.Has(EndSpace);

        public float GetEndSpace() => command.Parameters[EndSpace].ToFloat();

        public bool HasMouth() => command.Has(Mouth);

        public float GetMouth() => command.Parameters[Mouth].ToFloat();

        public bool HasAudioGameParameter() => command.Has(AudioGameParameter);

        public float GetAudioGameParameter() => command.Parameters[AudioGameParameter].ToFloat();

        public bool HasDeviation() => command.Has(Deviation);

        public float GetDeviation() => command.Parameters[Deviation].ToFloat();

        public bool HasMean() => command.Has(Mean);

        public float GetMean() => command.Parameters[Mean].ToFloat();

        public bool HasTimeScale() => command.Has(TimeScale);

        public float GetTimeScale() => command.Parameters[TimeScale].ToFloat();

        public bool HasValue() => command.Has(Value);

        public float GetValue() => command.Parameters[Value].ToFloat();

        // AudioPitch and AudioVolume are keys apart from Pitch and Volume below. Neither pair
        // falls back on the other, so a command class has to ask for the one its scripts use.
        public bool HasAudioPitch() => command.Has(AudioPitch);

        public float GetAudioPitch() => command.Parameters[AudioPitch].ToFloat();

        public bool HasAudioVolume() => command.Has(AudioVolume);

        public float GetAudioVolume() => command.Parameters[AudioVolume].ToFloat();

        public bool HasDelay() => command.Has(Delay);

        public float GetDelay() => command.Parameters[Delay].ToFloat();

        // Scale may hold one, two or three numbers, so this asks for one part where most pairs
        // here ask just for the key. HasScale2 and HasScale3 cover the longer forms, and a caller
        // that accepts several forms tests them in turn.
        public bool HasScale() => command.HasParts(Scale, 1);

        public float GetScale() => command.Parameters[Scale].ToFloat();

        // This asks for the key without counting parts, unlike HasRotationInt, which wants one
        // part, and HasRotation3, which wants three. A caller that also takes the three-part form
        // should test HasRotation3 before this.
        public bool HasRotation() => command.Has(Rotation);

        public float GetRotation() => command.Parameters[Rotation].ToFloat();

        // Time is a parameter key here, not the engine's clock. The wait commands call this before
        // GetTime and use 0 when it is false.
        public bool HasTime() => command.Has(Time);

        public float GetTime() => command.Parameters[Time].ToFloat();

        // Width is shared with HasWidth2 and HasWidth3 in the same way as Scale, so the number of
        // parts tells the forms apart.
        public bool HasWidth() => command.HasParts(Width, 1);

        public float GetWidth() => command.Parameters[Width].ToFloat();

        public bool HasInterval() => command.Has(Interval);

        public float GetInterval() => command.Parameters[Interval].ToFloat();

        // The minimum, the maximum and the plain Interval are independent keys. Any of them may be
        // missing, and nothing here checks that the minimum is not above the maximum.
        public bool HasMinInterval() => command.Has(MinInterval);

        public float GetMinInterval() => command.Parameters[MinInterval].ToFloat();

        public bool HasMaxInterval() => command.Has(MaxInterval);

        public float GetMaxInterval() => command.Parameters[MaxInterval].ToFloat();

        public bool HasAvoidArea() => command.Has(AvoidArea);

        public float GetAvoidArea() => command.Parameters[AvoidArea].ToFloat();

        public bool HasSpeed() => command.Has(Speed);

        public float GetSpeed() => command.Parameters[Speed].ToFloat();

        // As with the intervals, the two bounds are read separately from Speed and are not
        // compared with each other.
        public bool HasMinSpeed() => command.Has(MinSpeed);

        public float GetMinSpeed() => command.Parameters[MinSpeed].ToFloat();

        public bool HasMaxSpeed() => command.Has(MaxSpeed);

        public float GetMaxSpeed() => command.Parameters[MaxSpeed].ToFloat();

        public bool HasDarkness() => command.Has(Darkness);

        public float GetDarkness() => command.Parameters[Darkness].ToFloat();

        public bool HasPitch() => command.Has(Pitch);

        public float GetPitch() => command.Parameters[Pitch].ToFloat();

        public bool HasVolume() => command.Has(Volume);

        public float GetVolume() => command.Parameters[Volume].ToFloat();

        // The start and end of the cut are independent as well: a command may give one without the
        // other, and their order is not checked.
        public bool HasCutStartTime() => command.Has(CutStartTime);

        public float GetCutStartTime() => command.Parameters[CutStartTime].ToFloat();

        public bool HasCutEndTime() => command.Has(CutEndTime);

        public float GetCutEndTime() => command.Parameters[CutEndTime].ToFloat();

        public bool HasCutSceneCameraDepth() => command.Has(CutSceneCameraDepth);

        public float GetCutSceneCameraDepth() => command.Parameters[CutSceneCameraDepth].ToFloat();
    }
}
