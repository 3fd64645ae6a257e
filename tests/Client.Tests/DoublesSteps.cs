/*
 * Adds to a Journey the steps that the two-on-two tests repeat: answering a dialog, entering a
 * screen, leaving it, choosing a card and clearing dialogs. They wait for the dialog or scene they
 * expect, so a test stops where the game leaves the planned path.
 */
using QV;
using QV.Card;
using QV.CardDeck.CardList;
using Tollbeck;

namespace Client.Tests;

/// <summary>Steps that the journeys of the two-on-two event share.</summary>
static class DoublesSteps
{
    extension(Journey journey)
    {
        public void Read(string words, string answer)
        {
            journey.Until(words, () => DialogManager.Instance.IsShow && journey.Shows(words));
            journey.Settle();
            journey.Shoot(words);
            journey.Tap(answer);
            journey.Frames(0.5);
        }

        public void Visit(string button, string scene, string? picture = null)
        {
            journey.Tap(button);
            journey.See(scene);
            journey.Frames(1);
            if (picture != null)
                journey.Shoot(picture);
        }

        public void Back(string scene)
        {
            journey.Frames(1);
            journey.Press(Key.Escape);
            journey.See(scene);
        }

        /// <summary>Taps a card of the deck's card list by its place.</summary>
        public void Pick(int index)
        {
            journey.See(SceneConstants.EVENT_DOUBLES_DECK_CARD_LIST);
            journey.Frames(0.6);
            // The index counts rows of the list's data, not cells on the screen. The row's card
            // gives the title to tap.
            var row = (DeckCardListCellData)journey.App.Scenes.Find<DeckCardListView>()!.Cards.DataList[index];
            journey.Tap(CardLook.Of(row.UCardDo.MstCard!).Title);
        }

        public void CloseDialogs()
        {
            // Escape is pressed again as long as a dialog shows, so one that follows another is
            // closed too.
            for (journey.Settle(1.5); DialogManager.Instance.IsShow; journey.Frames(1))
                journey.Press(Key.Escape);
        }
    }
}
