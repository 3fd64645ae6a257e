/*
 * Drives the event's deck view with sample decks. Initialize prepares the teams, gives each page
 * its deck with callbacks that do nothing, and puts the screen's own buttons to other uses: the
 * arrows move the content between two positions, the team button puts marks on a card, and the
 * auto-deck button opens a dialog with values from the skill views.
 */
using QV.Common;
using QV.EventDoublesCardDeck;
using QV.Match.Lobby;
using static QV.QVConstants.App.Skill;

namespace QV.Tools;

/// <summary>The event's deck screen, with buttons for operations that it does not use itself.</summary>
public sealed class DoublesDeckTest(EventDoublesCardDeckView view) : MenuSceneBase
{
    protected override async Task Initialize()
    {
        // Has to finish first, because it fills deck 1 if that is incomplete, and the pages below
        // are built from the decks.
        await DoublesSamples.Teams(Lifetime);
        foreach (var (page, deck) in view.CardDecks.Zip(DoublesDeck.All))
            page.CardDeckDataViewInit(deck, static (_, _, _) => { }, static (_, _) => { });
        view.SetPageSync(1, isMain: false);
        view.MainTeamButton.Text = "マーク";
        view.AutoDeckButton.Text = "スキルの値";
        view.LeftArrowButton.IsInteractable = true;
        OnTap(view.LeftArrowButton, () => view.SetContentPos(0));
        OnTap(view.RightArrowButton, () => view.SetContentPos(-EventDoublesCardDeckDataViewController.Width));
        OnTap(view.MainTeamButton, ShowMarks);
        OnTap(view.AutoDeckButton, TellSkillValues);
    }

    /// <summary>
    /// The card in the event's first row; the event needs at least one.
    /// </summary>
    static int EventCard => DatabaseManager.Instance.EventEffectiveCardMasterTable.FindByEventId(DoublesEvent.Id)[0].CardId;

    void ShowMarks()
    {
        view.CardDecks[0].ChangeCaptainSkill(1);
        var cell = view.CardDecks[0].Object.GetBelow<EventDoublesCardDeckCellController>()!;
        cell.SetPositionIcon();
        cell.SetBonusIcon(EventCard);
    }

    Task TellSkillValues()
    {
        var skills = view.GetEventDoublesSkillInfo(0);
        foreach (var skill in skills)
            skill.InitMasterData(SkillType.SPECIAL, EventCard, limitBreakCount: 2);
        // Only the second skill view gets a captain's text. The dialog reads the first, which
        // keeps the event card set in the loop.
        skills[1].UpdateCaptainSkillDescription(CardMaster.GetUserCardDO(DoublesDeck.Of(1).StartingCards[1])!);
        int group = DatabaseManager.Instance.CardSkillEffectGroupMasterTable.Rows[0].Id;
        return Dialogs.Tell(
            skills[0].GetCardSkillMaster()?.Name ?? "",
            $"Lv.3 {skills[0].GetCardSkillEffectiveData(3)?.EffectValue}　ひとつ前 {skills[0].GetCardSkillEffectiveData()?.EffectValue}\n"
                + $"グループ{group}の効果 {EventDoublesSkillDataView.GetCardSkillGroupMaster(group)?.SkillEffectId}\n"
                + $"最後のキャプテンスキル {SkillDataView.GetMaxSkillId(SkillType.CAPTAIN, EventCard)}",
            Lifetime
        );
    }
}
