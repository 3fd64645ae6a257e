/*
 * Lets the player pick a captain among the starters and saves the choice on confirmation. Choose
 * fills the cells, totals and skill panel from the deck it is given, then marks the present
 * captain. Each tap moves the mark and swaps the skill text, while SelectCaptainIndex remembers
 * the slot. The deck itself is not altered, so a choice that is not confirmed is forgotten when
 * Choose runs again.
 */
using QV.Common;
using static QV.CardDeck.CardDeckMessage;
using static QV.QVConstants.App.Skill;

namespace QV.CardDeck;

/// <summary>Shows the starters of a deck; the one that is tapped is to be captain.</summary>
public sealed class ChangeCaptainDialog() : FrameDialog(nameof(ChangeCaptainDialog), DialogSize.Large)
{
    readonly Label teamName = Line("TeamName", "", Face.Title, Tone.Deep);
    readonly CardDeckCellController[] mainCards =
    [
        .. Enumerable.Range(1, DECK_MAX_MAIN_CARD).Select(static slot => new CardDeckCellController($"Captain{slot}")),
    ];
    readonly SkillDataView skill = new();
    readonly DeckTotalsView totals = new(PARAM_ZERO_COLOR_CODE, PARAM_COLOR_COD_WHITE, isDark: false);

    /// <summary>
    /// Counts from 0, unlike CaptainNumber, which counts from 1: captain 3 is index 2 here.
    /// </summary>
    public int SelectCaptainIndex { get; private set; }

    protected override IReadOnlyList<INode> Content()
    {
        // Players write the deck names themselves, so tags in a name must appear as plain
        // characters.
        teamName.HasMarkup = false;
        return
        [
            teamName.At(TopLeft, 123, -9, 600, 57),
            Line("Body", Text("CHANGE_CAPTAIN_DIALOG_BODY"), Face.Body, align: TextAlign.Right).At(TopRight, 123, -3, 600, 48),
            Across(42, mainCards).At(Top, 0, 66, h: 300),
            Tag("SkillTag", Text(CAPTAIN_SKILL_EFFECT), Tone.Deep).At(TopLeft, 129, 384, h: 30),
            skill.At(Top, 0, 417, 1218, 138),
            totals.At(Top, 0, 567),
        ];
    }

    /// <summary>Ends when the new captain is saved, or when the player goes back.</summary>
    /// <param name="save">Gets the captain's slot from 1, and returns false when the server refuses.</param>
    public Task Choose(CurrentDeckParameter deck, Func<int, Task<bool>> save, CancellationToken token)
    {
        teamName.Text = deck.Name;
        totals.Show(DeckUtility.CalcParameter(deck.StartingCards, deck.BenchCards));
        skill.InitUserData(SkillType.CAPTAIN, deck.CaptainCardId);
        foreach (var (i, cell) in mainCards.Index())
            cell.CaptainDialogInit(deck.CaptainNumber, new(CardMaster.GetUserCardDO(deck.StartingCards[i]), i, deck.Number - 1), Tap);
        // Needed on each opening, because the dialog is reused and would otherwise keep the index
        // of the last choice.
        SetSelect(deck.CaptainNumber - 1);
        // The index is read when save runs, not when the dialog opens, so the last tap counts.
        // Index 2 is sent as captain 3.
        return AskToDo(
            Text("CHANGE_CAPTAIN_DIALOG_TITLE"),
            [Text(CARD_DECK_DONE_BUTTON), Text(CARD_DECK_RETURN_BUTTON)],
            () => save(SelectCaptainIndex + 1),
            token
        );

        void Tap(int index)
        {
            skill.UpdateCaptainSkillDescription(CardMaster.GetUserCardDO(deck.StartingCards[index])!);
            SetSelect(index);
        }

        // Goes through all the cells, so that the mark and captain icon leave the former choice as
        // they reach the new one. The icon therefore shows the pending captain, not the saved one.
        void SetSelect(int index)
        {
            SelectCaptainIndex = index;
            foreach (var (i, cell) in mainCards.Index())
            {
                cell.SetSelect(i == index);
                cell.SetShowCaptainIcon(i == index);
            }
        }
    }
}
