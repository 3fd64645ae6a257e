/*
 * Binds the script words that open, close and count up the score board to the model methods doing
 * so.
 */
namespace QV.ADV;

public sealed class AdvScoreBoradOnCommand(AdvScoreBoardModel model) : StageCommand("scoreBoardOn", model.UpdateOpenScoreBoard);

public sealed class AdvScoreBoradOffCommand(AdvScoreBoardModel model) : StageCommand("scoreBoardOff", model.UpdateCloseScoreBoard);

public sealed class AdvScoreBoradAnimationCommand(AdvScoreBoardModel model) : StageCommand("scoreBoardAnimation", model.UpdateAnimation);
