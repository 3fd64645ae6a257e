/*
 * Gathers the opponent, assist, type and deck of a doubles match and packs them into the arguments
 * for the next scene.
 */
using QV.MatchBattleConfirm;
using static QV.QVConstants.EventDoubles;

namespace QV.EventDoublesBattleConfirm;

public sealed class EventDoublesBattleConfirmModel(
    LeagueTargetVO target,
    AssistResponseVO assist,
    ENpcType npcType,
    UEventDoublesDeckDO deck
) : MatchBattleConfirmModelBase(target, assist, new(deck))
{
    public ENpcType NpcType => npcType;

    /// <summary>
    /// Uses the model's own MatchConsumeMp, while callers of MatchArgs can pass another mode for
    /// the same match.
    /// </summary>
    public override SceneArgs GetSceneTransitionParams() => MatchArgs(MatchConsumeMp);

    /// <summary>Scores, seed and flags of the request stay 0: the loading scene fills them in.</summary>
    public DoublesMatchArgs MatchArgs(int mpMode) =>
        new(
            deck,
            DeckUtility.GetCombinationLvList(deck),
            Assist,
            new()
            {
                npc_type = (int)npcType,
                assist_id = Assist.id ?? "",
                deck_number = deck.Number,
                mp_mode = mpMode,
            },
            Rival
        );
}
