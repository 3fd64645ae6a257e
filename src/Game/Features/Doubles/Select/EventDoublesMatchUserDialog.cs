/*
 * Shows an opponent's name, power, starters, skills and bench in a dialog with one button. Tell
 * fills all parts through SetPlayerInfo and then waits for the answer; Open is the short way to it
 * with a plain closing label. Holding a starter hides the dialog and opens that card. MpCheck
 * stands apart: it uses another dialog to start the match from the confirmation.
 */
using QV.Common;
using QV.EventDoublesBattleConfirm;
using QV.EventDoublesCardDeck;
using QV.Match.Lobby;
using QV.MatchBattleSelect;
using QV.Temporary;
using static QV.QVConstants.App.Skill;
using static QV.QVConstants.EventDoubles;

namespace QV.EventDoublesBattleSelect;

/// <summary>All about one opponent of the event. Holding a starter opens his card.</summary>
public sealed class EventDoublesMatchUserDialog() : FrameDialog(nameof(EventDoublesMatchUserDialog), DialogSize.Large, buttons: 1)
{
    readonly EventDoublesNpcNameController nameController = new();
    readonly PowerPlate power = new("MATCH_USER_DIALOG_TOTAL", "D8", isDark: true);
    readonly StarterRow starters = new("Starter", 180, QVConstants.EventDoubles.CardDeck.TEAM_MEMBER_MAX);
    readonly SkillDataView[] skills = [new(), new()];
    readonly EventDoublesSkillDataView[] eventSkills = [new("EventSkill1"), new("EventSkill2")];
    readonly StatusValues statuses = new(StatusValues.DialogKeys, 900, LobbyKit.WhiteZeros);
    readonly BenchPips bench = new("MATCH_USER_DIALOG_BENCH", Match.MatchResourceAccesor.GetBenchMemberMax(Api.MatchType.EVENT_DOUBLES));
    /// <summary>
    /// Kept from the last fill, so that ShowCard can turn a held slot back into a card.
    /// </summary>
    LeagueTargetVO targetParameter = new();

    protected override float? ContentHeight => 522;

    public static Task Open(LeagueTargetVO target, int npcType, CancellationToken token) =>
        Dialogs.Open(new EventDoublesMatchUserDialog(), dialog => dialog.Tell(target, (ENpcType)npcType, Text("DIALOG_CLOSE"), token));

    /// <summary>Asks for the MP to spend on a match against an opponent, and leaves for it unless the player cancels.</summary>
    public static async Task MpCheck(EventDoublesBattleConfirmModel teams, CancellationToken token)
    {
        // No value means that the player cancelled, and nothing has been changed by then.
        if (await Dialogs.Open(new MpCheckDialog(), dialog => dialog.Choose(token)) is not { } mode)
            return;
        TemporaryVariable.Match.CurrentDeckNo = teams.CurrentDeckInfo.Number;
        // The choice counts from 0 and the match's MP mode from 1, so the first choice is sent as
        // 1.
        await LobbyFlow.StartMatch(teams.MatchArgs(mpMode: mode + 1), teams.GetUserCharacterVoiceMaster(), token);
    }

    /// <summary>
    /// Skills with index 0 stand to the left of the starters and those with index 1 to the right,
    /// each captain skill above the event skill of the same card.
    /// </summary>
    protected override IReadOnlyList<INode> Content() =>
        [
            nameController.At(TopLeft, 0, 6, 720, 84),
            power.At(TopRight, 0, 9, 420, 78),
            starters.At(Top, 0, 132, 390, 258),
            skills[0].At(TopLeft, 0, 114, 510, 138),
            eventSkills[0].At(TopLeft, 0, 270, 510, 138),
            skills[1].At(TopRight, 0, 114, 510, 138),
            eventSkills[1].At(TopRight, 0, 270, 510, 138),
            statuses.At(TopLeft, 0, 432),
            bench.At(TopRight, 0, 432, 510, 72),
        ];

    protected override void OnCreated() => OnTap(starters.Held, ShowCard);

    Task ShowCard(int slot)
    {
        // The dialog gives way before the card is shown.
        Hide();
        return LobbyFlow.ShowOtherCard(targetParameter.starting_cards[slot], isEventDoubles: true);
    }

    /// <summary>
    /// The parts are filled before the question is asked, so the dialog opens with its content. The
    /// task ends with the player's answer.
    /// </summary>
    public Task<int> Tell(LeagueTargetVO target, ENpcType npcType, string closeLabel, CancellationToken token)
    {
        SetPlayerInfo(target, npcType);
        return Ask(Text("EVENT_DOUBLES_BATTLESELECT_MATCH_USER_TITLE"), "", [closeLabel], token);
    }

    void SetPlayerInfo(LeagueTargetVO data, ENpcType npcType)
    {
        targetParameter = data;
        nameController.SetData(data.user_name, npcType);
        power.Show(data.power);
        starters.Show(data.starting_cards, captainCardId: 0);
        for (int i = 0; i < skills.Length; i++)
        {
            // The first two starters supply the skills. With fewer than two, card is null and the
            // event skill below is set up with card 0 and limit break 0.
            var card = data.starting_cards.ElementAtOrDefault(i);
            // Both views are emptied before they are filled, so that they start from the same
            // state for every card.
            skills[i].ShowEmpty(SkillType.CAPTAIN, "");
            skills[i].ShowCaptainSkill(card);
            eventSkills[i].ShowEmpty();
            eventSkills[i].InitMasterData(SkillType.SPECIAL, card?.card_id ?? 0, card?.limit_break_count ?? 0);
        }
        statuses.Show(data.Statuses);
        bench.Show(data.bench_cards.Select(static card => card.card_id));
    }
}
