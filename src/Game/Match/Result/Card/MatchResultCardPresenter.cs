/*
 * Leads the reliability phase of the match result from the first sound to the tap that ends it.
 * Initialized compares the standings before and after the match and fills the view, and it must be
 * finished before StartUiAnimation, which reads the same cardList. The animation brings in the
 * cards, moves the gauges, shows a dialog for each card that has just reached its maximum, and
 * then waits for the player.
 */
using Performances;
using QV.Sound;
using static QV.QVConstants.MatchResult;

namespace QV.MatchResult;

/// <summary>The first phase of the result: the reliability that the starters gained.</summary>
public sealed class MatchResultCardPresenter(MatchResultCardView view, MatchResultManager manager) : Component
{
    const float BarAnimationTime = 3;

    IReadOnlyList<CardReliabilityData> cardList = [];

    ISoundPlayer Sound => manager.SoundPlayer;

    public Task Initialized()
    {
        var deck = manager.Match.Deck;
        // OfType drops the ids for which the card table has no row.
        var cards = deck.CardIds.Select(static id => DatabaseManager.Instance.CardMasterTable.FindById(id)).OfType<CardMaster>();
        cardList = MatchResultCardModel.GetReliabilityData(cards, manager.Before, manager.After);
        view.SetTeamName(deck.Name);
        return view.SetCards(cardList, deck.CaptainNumber);
    }

    /// <summary>Ends when the player has left the phase.</summary>
    public async Task StartUiAnimation()
    {
        Sound.PlaySe(MATCH_RESULT_SE_CUE_SHEET, RELIABILITY_GAUGE_CUE_NAME);
        await Task.WhenAll(view.Show(), view.ShowCards());
        await ReliabilityAnimationRoutine();
        // Awaited in turn, so several full cards show their dialogs one after another.
        foreach (var card in cardList.Where(static card => card.ReachedMax))
            await ClosenessDialogAnimationRoutine(card.Card);
        if (manager.IsTutorial)
            QVSystemScene.GetInstance()!.NextTutorial();
        await view.ShowTapToNext();
        await view.Hide();
    }

    /// <summary>The gauges run only when every card has gained.</summary>
    async Task ReliabilityAnimationRoutine()
    {
        // Read once, because the property builds a new list each time. Its order is that of
        // cardList, from which the view made its slots, so one index serves both.
        var bars = view.ClosenessBar;
        void ShowAt(float part)
        {
            for (int i = 0; i < bars.Count; i++)
                bars[i].Value = float.Lerp(cardList[i].Step.From, cardList[i].Step.To, part);
        }
        // With gains of 5 and 0 the animation is left out and both gauges jump to their end.
        if (cardList.All(static card => card.GetValue > 0))
        {
            Sound.PlaySe(MATCH_RESULT_SE_CUE_SHEET, INCREASE_GAUGE_CUE_NAME);
            await Tweens.Value(0, 1, BarAnimationTime, ShowAt, Ease.Linear).PlayUntilTap(Lifetime);
        }
        // Sets the final values in either case: after a tap has cut the animation short, or when
        // none was played.
        ShowAt(1);
        view.ShowTotals();
        await Wait.Frame(Lifetime);
        Sound.FadeOutSe();
    }

    async Task ClosenessDialogAnimationRoutine(CardMaster card)
    {
        // There may be no line for the character. The dialog then appears with empty words, and no
        // voice is loaded.
        var line = new MaxReliabilityVoiceDataReader(card.CharacterId).GetRandomValue();
        if (line is { HasVoice: true })
            Sound.LoadVoice(line.FileName);
        string still = card.GetCardNameStillA(CardMaster.GetUserCardDO(card.Id));
        var performer = view.TrustMaxPerformer;
        performer.Initialize(await manager.SceneAssetManager!.LoadImmediatelyAsync<Sprite>(still, Lifetime), Sound, line?.VoiceWords ?? "");
        Sound.PlayVoiceByCharacterVoiceMaster(line);
        await performer.Run();
        // The tap is awaited after the voice has ended, so the player can't close the dialog in
        // the middle of the line.
        await Wait.While(() => Sound.IsVoicePlaying, Lifetime);
        await performer.WaitForTap();
        await performer.End();
    }
}
