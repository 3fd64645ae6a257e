/*
 * Turns cut-in commands into plain values and hands itself to the presenter, which reads them
 * while it animates. Starting commands go through Read, which fills in both panels and the linked
 * values and then the slide; ending commands go through ReadSlide alone. There is only this one
 * set of values, so a later command overwrites it in place, also for an animation that still reads
 * it.
 */
namespace QV.ADV;

/// <summary>The values of the last cut-in command.</summary>
public sealed class CutInModel(CutInPresenter presenter)
{
    public enum EAnimationType
    {
        /// <summary>The characters slide in.</summary>
        Vertical,

        /// <summary>The panels slide in.</summary>
        Horizontal,
    }

    public enum EViewType
    {
        Left,
        Right,
        Both,
    }

    /// <param name="CharaPos">Where the character rests, in stage units.</param>
    public readonly record struct Panel(string CharaId, string Animation, Color BgColor, string Path, Vector2 CharaPos);

    public Panel Left { get; private set; }
    public Panel Right { get; private set; }
    public EAnimationType AnimationType { get; private set; }
    public float Duration { get; private set; }
    public Color BackgroundColor { get; private set; }

    /// <summary>The side, the character and the motion of a linked cut-in.</summary>
    public EViewType ViewType { get; private set; }
    public string CharacterId { get; private set; } = "";
    public string Animation { get; private set; } = "";

    public Task CutInStart(CommandData command) => presenter.CutInStart(Read(command));

    public Task CutInEnd(CommandData command) => presenter.CutInEnd(ReadSlide(command));

    public Task CutInLinkStart(CommandData command) => presenter.CutInLinkStart(Read(command));

    public Task CutInLinkSecondStart(CommandData command) => presenter.CutInLinkSecondStart(Read(command));

    public Task CutInLinkEnd(CommandData command) => presenter.CutInLinkEnd(ReadSlide(command));

    /// <summary>
    /// Replaces only the duration and the slide type, so an ending command leaves the panels and
    /// the linked values as they were. A missing type becomes 0, which is Vertical.
    /// </summary>
    CutInModel ReadSlide(CommandData command)
    {
        Duration = command.DurationOrZero;
        AnimationType = (EAnimationType)(command.HasCutInType() ? command.GetCutInType() : 0);
        return this;
    }

    /// <summary>
    /// Replaces every value, so nothing carries over from the command before: a missing id, motion
    /// or path becomes empty, a missing panel colour white and a missing place (0, 0).
    /// </summary>
    CutInModel Read(CommandData command)
    {
        Left = new(
            command.HasLeftCharaId() ? command.GetLeftCharaId() : "",
            command.HasLeftAnimation() ? command.GetLeftAnimation() : "",
            command.HasLeftColor() ? command.GetLeftColor() : Color.White,
            command.HasLeftPath() ? command.GetLeftPath() : "",
            command.HasLeftCharaPos() ? command.GetLeftCharaPos().AsVector2() : Vector2.Zero
        );
        Right = new(
            command.HasRightCharaId() ? command.GetRightCharaId() : "",
            command.HasRightAnimation() ? command.GetRightAnimation() : "",
            command.HasRightColor() ? command.GetRightColor() : Color.White,
            command.HasRightPath() ? command.GetRightPath() : "",
            command.HasRightCharaPos() ? command.GetRightCharaPos().AsVector2() : Vector2.Zero
        );
        BackgroundColor = command.OptionalColor ?? Color.Black;
        CharacterId = command.IdOrEmpty;
        // A missing value is 0, which is Left. The cast also lets numbers outside the enum
        // through; the presenter takes everything but Left as the right side.
        ViewType = (EViewType)(command.HasCutInViewType() ? command.GetCutInViewType() : 0);
        Animation = command.HasAnimation() ? command.GetAnimation() : "";
        return ReadSlide(command);
    }
}
