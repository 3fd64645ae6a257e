/*
 * Binds four script keywords to their routines: titleAnimation reads its parameters into a new
 * TitleAnimationModel for the presenter, while the caption commands pass the command itself to
 * their model's Update.
 */
namespace QV.ADV;

public sealed class TitleAnimationCommand(AdvTitlePresenter presenter)
    : StageCommand("titleAnimation", data => presenter.UpdateTitleAnimation(TitleAnimationModel.Read(data)));

public sealed class ContinueAnimationCommand(ContinueAnimationModel model) : StageCommand("continueAnimation", model.Update);

public sealed class EndAnimationCommand(EndAnimationModel model) : StageCommand("endAnimation", model.Update);

public sealed class WordTelopCommand(WordTelopModel model) : StageCommand("wordTelop", model.Update);
