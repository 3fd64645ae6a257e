/*
 * Places the player's team and an opponent's next to each other, with captain, rates and captain
 * skill. Tell fills both columns from one SuccessRates and then waits until the dialog is closed.
 */
using QV.Match.Lobby;

namespace QV.MatchBattleSelect;

/// <summary>Compares the chances of the player's team with those of an opponent.</summary>
public sealed class MatchUserInfoDialog() : FrameDialog(nameof(MatchUserInfoDialog), DialogSize.Large, buttons: 1)
{
    readonly RatesColumn user = new("USER_INFO_DIALOG_YOU", Tone.Deep);
    readonly RatesColumn rival = new("USER_INFO_DIALOG_RIVAL", Tone.Coral);
    readonly GradeMark grade = new();

    protected override float? ContentHeight => 558;

    protected override IReadOnlyList<INode> Content() => [user.At(TopLeft, w: 702), rival.At(TopRight, w: 702), grade.At(TopRight, 6)];

    public Task Tell(LeagueTargetVO target, UDeckDO deck, AssistResponseVO assist, CancellationToken token)
    {
        SetMatchUserInfo(target, deck, assist);
        return Ask(Text("USER_INFO_DIALOG_TITLE"), "", [Text("DIALOG_CLOSE")], token);
    }

    void SetMatchUserInfo(LeagueTargetVO target, UDeckDO deck, AssistResponseVO assist)
    {
        // Calculated once for both columns, since each rate is a pair that depends on both teams.
        var rates = SuccessRates.Of(deck.StartingMemberCardIdList, deck.BenchMemberCaredIdList, assist, target);
        RatesColumn.ShowRates(user, rival, rates);

        // Can be null if the player has no such card. The views then get 0 for card and level.
        var captain = CardMaster.GetUserCardDO(deck.CaptainCardId);
        user.ShowTeam(ProxyBase.User?.Name ?? "", ProxyBase.User?.Rank ?? 0, rates.UserPower);
        user.Captain.InitWithLevel(captain?.CardId ?? 0, captain?.CardLevel ?? 0, 0);
        user.Skills[0].InitUserData(QVConstants.App.Skill.SkillType.CAPTAIN, captain?.CardId ?? 0);

        var other = target.CaptainCard;
        // The opponent's power is shown as it was delivered, while the player's UserPower above is
        // the sum of his deck plus the four values of the assist card.
        rival.ShowTeam(target.user_name, target.user_rank, target.power);
        rival.Captain.InitWithLevel(other?.card_id ?? 0, other?.card_level ?? 0, other?.image_type ?? 0);
        rival.Skills[0].ShowCaptainSkill(other);
        grade.Show(target.target_grade);
    }
}
