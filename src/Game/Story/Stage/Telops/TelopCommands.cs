namespace QV.ADV;

public sealed class TitleAnimationCommand(AdvTitlePresenter presenter)
    : StageCommand("titleAnimation", data => presenter.UpdateTitleAnimation(TitleAnimationModel.Read(data)));

/// <summary>Shows a caption until it is tapped or its time is over, and then lets the message window advance.</summary>
public abstract class CaptionCommand(string keyword, CaptionPresenter presenter, Action advance) : ScriptCommand(keyword)
{
    protected virtual string DefaultText => "";

    protected static string TextOr(string key, string fallback) =>
        TextManager.Instance.GetText(key) is not ("" or "-") and var text ? text : fallback;

    public override async Task Execute(CommandData data, CancellationToken lifetime)
    {
        await presenter.Show(
            data.HasText() ? data.GetText() : DefaultText,
            data.HasDuration() ? data.GetDuration() : QVConstants.ADV.TelopDefaultDuration,
            !data.HasMask() || data.GetMask()
        );
        advance();
    }
}

public sealed class ContinueAnimationCommand(CaptionPresenter presenter, Action advance)
    : CaptionCommand("continueAnimation", presenter, advance)
{
    protected override string DefaultText => TextOr("TO_BE_CONTINUED_TEXT", QVConstants.ADV.ContinueTelopText);
}

public sealed class EndAnimationCommand(CaptionPresenter presenter, Action advance) : CaptionCommand("endAnimation", presenter, advance)
{
    protected override string DefaultText => TextOr("END_TEXT", QVConstants.ADV.EndTelopText);
}

public sealed class WordTelopCommand(CaptionPresenter presenter, Action advance) : CaptionCommand("wordTelop", presenter, advance);
