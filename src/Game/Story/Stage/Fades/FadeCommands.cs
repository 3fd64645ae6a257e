/*
 * Binds the script's fade words to methods of the models. Six words go to FadeModel and the two
 * fadeImage words to FadeImageModel; the model reads the command's values and returns its
 * presenter's task. The classes add nothing to StageCommand but a word and a handler.
 */
namespace QV.ADV;

public sealed class FadeCommand(FadeModel model) : StageCommand("fade", model.Update);

public sealed class MaskFadeCommand(FadeModel model) : StageCommand("maskFadeIn", model.UpdateMaskFade);

public sealed class MaskFadeOutCommand(FadeModel model) : StageCommand("maskFadeOut", model.UpdateMaskFadeOut);

public sealed class CrossFadeBackgroundCommand(FadeModel model) : StageCommand("crossFade", model.UpdateCrossFade);

public sealed class TransitionFadeInCommand(FadeModel model) : StageCommand("transFadeIn", model.UpdateTransitionFadeIn);

public sealed class TransitionFadeOutCommand(FadeModel model) : StageCommand("transFadeOut", model.UpdateTransitionFadeOut);

public sealed class FadeImageOnCommand(FadeImageModel model) : StageCommand("fadeImageOn", model.UpdateFadeImageIn);

public sealed class FadeImageOffCommand(FadeImageModel model) : StageCommand("fadeImageOff", model.UpdateFadeImageOut);
