/*
 * Sets the player's pair and an opponent side by side, each in a RatesColumn with power, captain
 * and skills. Tell fills both columns from the deck, the assist data and the target before it
 * opens the dialog, and its task is that of the question.
 */
using QV.Match.Lobby;
using QV.MatchBattleSelect;
using static QV.QVConstants.EventDoubles;

namespace QV.EventDoublesBattleSelect;

/// <summary>Compares the chances of the player's pair with those of an opponent.</summary>
public sealed class EventDoublesMatchUserInfoDialog() : FrameDialog(nameof(EventDoublesMatchUserInfoDialog), DialogSize.Large, buttons: 1)
{
    readonly RatesColumn user = new("USER_INFO_DIALOG_YOU", Tone.Deep, skills: 2);
    readonly RatesColumn rival = new("USER_INFO_DIALOG_RIVAL", Tone.Coral, skills: 2);
    readonly EventDoublesNpcNameController rivalName = new();
    readonly GradeMark grade = new();

    protected override IReadOnlyList<INode> Content() =>
        [user.At(TopLeft, w: 702), rival.At(TopRight, w: 702), rivalName.At(TopRight, 114, 45, 468, 60), grade.At(TopRight, 6)];

    public Task Tell(LeagueTargetVO target, UEventDoublesDeckDO deck, AssistResponseVO assist, ENpcType npcType, CancellationToken token)
    {
        SetMatchUserInfo(target, deck, assist, npcType);
        return Ask(Text("USER_INFO_DIALOG_TITLE"), "", [Text("DIALOG_CLOSE")], token);
    }

    void SetMatchUserInfo(LeagueTargetVO data, UEventDoublesDeckDO deck, AssistResponseVO assist, ENpcType npcType)
    {
        var rates = SuccessRates.Of(deck.StartingMemberCardIdList, deck.BenchMemberCaredIdList, assist, data);
        RatesColumn.ShowRates(user, rival, rates);

        // The first starter is shown as captain, so the deck needs at least one starter; an empty
        // list throws here. If the card is not found, zeros are shown.
        var first = CardMaster.GetUserCardDO(deck.StartingMemberCardIdList[0]);
        user.ShowTeam(ProxyBase.User?.Name ?? "", rates.Deck.Sum + assist.captain_card_info.Power);
        user.Captain.InitWithLevel(first?.CardId ?? 0, first?.CardLevel ?? 0, 0);
        // Zip stops at the shorter list, so starters beyond the available skill places are left
        // out.
        foreach (var (skill, cardId) in user.Skills.Zip(deck.StartingMemberCardIdList))
            skill.InitUserData(QVConstants.App.Skill.SkillType.CAPTAIN, cardId);

        var other = data.starting_cards.FirstOrDefault();
        // The column gets no name, because rivalName lies over it and shows the name together with
        // the NPC type.
        rival.ShowTeam("", data.power);
        rivalName.SetData(data.user_name, npcType);
        // Unlike the player's deck, an opponent without cards is accepted: other is then null and
        // the captain gets zeros.
        rival.Captain.InitWithLevel(other?.card_id ?? 0, other?.card_level ?? 0, other?.image_type ?? 0);
        foreach (var (skill, card) in rival.Skills.Zip(data.starting_cards))
            skill.ShowCaptainSkill(card);
        grade.Show(data.target_grade);
    }
}
