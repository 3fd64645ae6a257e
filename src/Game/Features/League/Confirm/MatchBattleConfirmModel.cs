/*
 * Adds the class-up flag to the shared confirmation model and hands it on, with deck, assist and
 * rival, in the arguments for the next scene.
 */
using QV.Match.Lobby;

namespace QV.MatchBattleConfirm;

public sealed class MatchBattleConfirmModel(LeagueTargetVO target, AssistResponseVO assist, UDeckDO deck, bool isClassUp)
    : MatchBattleConfirmModelBase(target, assist, new(deck))
{
    public bool IsClassUp => isClassUp;

    public override SceneArgs GetSceneTransitionParams() => LobbyFlow.LeagueArgs(deck, Assist, Rival, MatchConsumeMp, isClassUp);
}
