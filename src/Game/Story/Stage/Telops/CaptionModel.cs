namespace QV.ADV;

/// <summary>A caption, as the last command asked for it.</summary>
/// <param name="advance">Lets the message window go on when the caption has left.</param>
public abstract class CaptionModel(CaptionPresenter presenter, Action advance)
{
    public string Description { get; private set; } = "";
    public float Duration { get; private set; }
    public bool IsMask { get; private set; }

    protected virtual string DefaultText => "";

    protected static string TextOr(string key, string fallback) =>
        TextManager.Instance.GetText(key) is not ("" or "-") and var text ? text : fallback;

    /// <summary>Shows the caption until it is tapped or its time is over.</summary>
    public async Task Update(CommandData command)
    {
        Description = command.HasText() ? command.GetText() : DefaultText;
        Duration = command.HasDuration() ? command.GetDuration() : QVConstants.ADV.TelopDefaultDuration;
        IsMask = !command.HasMask() || command.GetMask();
        await presenter.Show(Description, Duration, IsMask);
        advance();
    }
}

public sealed class ContinueAnimationModel(CaptionPresenter presenter, Action advance) : CaptionModel(presenter, advance)
{
    protected override string DefaultText => TextOr("TO_BE_CONTINUED_TEXT", QVConstants.ADV.ContinueTelopText);
}

public sealed class EndAnimationModel(CaptionPresenter presenter, Action advance) : CaptionModel(presenter, advance)
{
    protected override string DefaultText => TextOr("END_TEXT", QVConstants.ADV.EndTelopText);
}

public sealed class WordTelopModel(CaptionPresenter presenter, Action advance) : CaptionModel(presenter, advance);
