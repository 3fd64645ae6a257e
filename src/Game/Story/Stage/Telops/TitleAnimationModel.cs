namespace QV.ADV;

/// <summary>A title as a script asks for it. The story's card uses only the text and the mask.</summary>
public sealed record TitleAnimationModel(string Text, bool IsMask, Vector2 Position, float Delay, float Duration)
{
    const float DEFAULT_DELAY_TIME = 5;
    const float DEDAULT_DURATION_TIME = 2;

    public static TitleAnimationModel Read(CommandData command) =>
        new(
            command.HasText() ? command.GetText() : "",
            !command.HasMask() || command.GetMask(),
            command.OptionalPosition ?? Vector2.Zero,
            command.HasDelay() ? command.GetDelay() : DEFAULT_DELAY_TIME,
            command.HasDuration() ? command.GetDuration() : DEDAULT_DURATION_TIME
        );
}
