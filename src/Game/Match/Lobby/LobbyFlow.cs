using QV.Sound;
using QV.Temporary;
using static QV.QVConstants.App.CardDetail;

namespace QV.Match.Lobby;

/// <summary>The ways that lead out of the screens and dialogs before a match.</summary>
public static class LobbyFlow
{
    public static void NextTutorial()
    {
        if (UserProxy.IsTutorial)
            QVSystemScene.GetInstance()?.NextTutorial();
    }

    public static Task ShowOtherCard(LeagueCardInfoVO card, bool isEventDoubles) =>
        Go(
            SceneConstants.PLAYER_CARD_DETAILS_OTHER,
            new CardDetailsOtherArgs(card.card_id, Type: CardDetailOtherType.OtherPlayer, CardInfo: card, IsEventDoubles: isEventDoubles)
        );

    /// <summary>Scores, seeds and flags of the request stay 0: the loading scene fills them in.</summary>
    public static LeagueMatchArgs LeagueArgs(UDeckDO deck, AssistResponseVO assist, LeagueTargetVO target, int mpMode, bool isClassUp) =>
        new(
            deck,
            DeckUtility.GetCombinationLvList(deck),
            assist,
            new()
            {
                target_grade = target.target_grade,
                assist_id = assist.id ?? "",
                deck_number = deck.Number,
                consume_mp_mode = mpMode,
            },
            isClassUp,
            target
        );

    /// <summary>What the character of a card says before a match, if he has such a line.</summary>
    public static CharacterVoiceMaster? VoiceOf(int cardId) =>
        DatabaseManager.Instance.CardMasterTable.FindById(cardId) is { } card
            ? new MatchBattleSelectVoiceDataReader(card.CharacterId).GetValue()
            : null;

    /// <summary>Starts the voice line and leaves for the loading scene.</summary>
    public static async Task StartMatch(SceneArgs args, CharacterVoiceMaster? voice, CancellationToken token)
    {
        // An error may have led to the title before the last match had ended.
        TemporaryVariable.Match.LeagueMatchResumeDo = null;
        TemporaryVariable.Match.tipsType = QVConstants.TipsLoading.TipsMatchType.Before;
        // The line plays as a sound effect, because a scene stops its voices when it closes.
        if (voice is { HasVoice: true } && RIVudadAroduvo.Instance is { } sound)
        {
            await sound.LoadVoice(voice.FileName).WaitAsync(token);
            await sound.PlaySe(voice.FileName, voice.CueName, token: token);
        }
        // Another button may have led away while the line was loading. Going on would cost MP for a match that nobody plays.
        if (PracticeSceneFadeManager.Instance.IsFading)
            return;
        await Go(SceneConstants.TIPS_LOADING, args);
        NextTutorial();
    }
}
