/*
 * Ties the five cut-in keywords of a script to the methods of a CutInModel, which reads the
 * command's values and passes them to the presenter.
 */
namespace QV.ADV;

public sealed class CutInOnCommand(CutInModel model) : StageCommand("cutInOn", model.CutInStart);

public sealed class CutInOffCommand(CutInModel model) : StageCommand("cutInOff", model.CutInEnd);

public sealed class CutInLinkOnCommand(CutInModel model) : StageCommand("cutInLinkOn", model.CutInLinkStart);

public sealed class CutInLinkSecondOnCommand(CutInModel model) : StageCommand("cutInLinkSecondOn", model.CutInLinkSecondStart);

public sealed class CutInLinkOffCommand(CutInModel model) : StageCommand("cutInLinkOff", model.CutInLinkEnd);
