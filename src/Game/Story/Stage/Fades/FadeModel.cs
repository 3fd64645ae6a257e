/*
 * Turns the stage's fade commands into calls on FadePresenter. Colour, cross and mask fades store
 * their values here and pass the model itself, so commands that overlap share one set of values.
 * Transition fades go to the presenter's Transition with plain arguments and store only the
 * duration.
 */
namespace QV.ADV;

/// <summary>The values of the last fade command.</summary>
public sealed class FadeModel(FadePresenter presenter)
{
    public enum ETransitionType
    {
        /// <summary>
        /// Stands first because a failed search in TransitionType returns the enum's zero value.
        /// The names are compared with the script's words, case included, so renaming one changes
        /// what scripts can say.
        /// </summary>
        left,
        right,
        up,
        down,
    }

    public float Duration { get; private set; }
    public Color Color { get; private set; }
    public string Path { get; private set; } = "";
    public string BackgroundID { get; private set; } = "";
    public string CrossFadeBackgroundID { get; private set; } = "";
    public Color CrossFadeBackgroundColor { get; private set; }

    public Task Update(CommandData command)
    {
        Duration = command.DurationOrZero;
        // An explicit colour wins and alpha is then ignored; alpha 0.5 alone gives
        // half-transparent black, and neither of them is a fault.
        Color = command.OptionalColor ?? BlackWithAlpha(command);
        return presenter.UpdateFade(this);
    }

    public Task UpdateCrossFade(CommandData command)
    {
        Duration = command.DurationOrZero;
        BackgroundID = command.IdOrEmpty;
        // A missing second id becomes an empty string, which the presenter then looks up like any
        // other id.
        CrossFadeBackgroundID = command.HasCrossBackgroundID() ? command.GetCrossBackgroundID() : "";
        Color = command.OptionalColor ?? BlackWithAlpha(command);
        // Both pictures fall back on the same alpha, so a command with alpha alone must suffice
        // for both, while one with only the first colour faults here.
        CrossFadeBackgroundColor = command.HasCrossBackgroundColor() ? command.GetCrossBackgroundColor() : BlackWithAlpha(command);
        return presenter.UpdateCrossFade(this);
    }

    public Task UpdateMaskFade(CommandData command)
    {
        Path = command.PathOrEmpty;
        Duration = command.DurationOrZero;
        return presenter.UpdateFadeMask(this);
    }

    public Task UpdateMaskFadeOut(CommandData command)
    {
        Path = command.PathOrEmpty;
        Duration = command.DurationOrZero;
        return presenter.UpdateFadeMaskOut(this);
    }

    public Task UpdateTransitionFadeIn(CommandData command) =>
        presenter.Transition.TransitionFadeIn(TransitionType(command), Duration = command.DurationOrZero);

    public Task UpdateTransitionFadeOut(CommandData command) =>
        presenter.Transition.TransitionFadeOut(TransitionType(command), Duration = command.DurationOrZero);

    static Color BlackWithAlpha(CommandData command) =>
        command.HasAlpha()
            ? Color.Black.Fade(command.GetAlpha())
            : throw command.Fault("fadeコマンドにはcolorパラメータかalphaパラメータが必須です");

    /// <summary>Any other word counts as left.</summary>
    static ETransitionType TransitionType(CommandData command) =>
        Array.Find(Enum.GetValues<ETransitionType>(), type => command.HasStrType() && command.GetStrType() == $"{type}");
}
