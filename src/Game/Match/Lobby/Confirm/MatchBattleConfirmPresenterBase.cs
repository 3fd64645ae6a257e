using QV.Match.Lobby;
using QV.Temporary;
using R3;

namespace QV.MatchBattleConfirm;

/// <summary>The confirmation of league and event: the two start buttons, the MP check and the card details.</summary>
public abstract class MatchBattleConfirmPresenterBase(MatchBattleConfirmViewBase view) : LobbySceneBase
{
    MatchBattleConfirmModelBase? model;
    bool isStarting;

    /// <summary>Reads the arguments. None when they make no match: the screen then leads back.</summary>
    protected abstract MatchBattleConfirmModelBase? CreateModel();

    /// <summary>Fills the view, after the preload.</summary>
    protected abstract Task InitializeView();

    protected override async Task Initialize()
    {
        if ((model = CreateModel()) is not { } teams)
        {
            await GoBack();
            return;
        }
        await PreloadAsset(teams.GetPreloadPaths(SceneAssetManager!));
        await InitializeView();
        TemporaryVariable.Match.IsMatchSkip = false;
        OnTap(view.BattleButton.Taps.Select(static _ => false).Merge(view.MatchSkipButton.Taps.Select(static _ => true)), Start);
        OnTap(view.User.Starters.Held.Where(_ => !isStarting), ShowOwnCard);
        OnTap(view.Rival.Starters.Held.Where(_ => !isStarting), ShowRivalCard);
        view.PlayEntrance().Forget();
        LobbyFlow.NextTutorial();
    }

    static bool IsEventDoubles => TemporaryVariable.Match.MatchType == Api.MatchType.EVENT_DOUBLES;

    Task ShowRivalCard(int slot) => LobbyFlow.ShowOtherCard(model!.Rival.starting_cards[slot], IsEventDoubles);

    Task ShowOwnCard(int slot)
    {
        var deck = model!.CurrentDeckInfo;
        return Go(
            SceneConstants.PLAYER_CARD_DETAILS,
            new CardDetailsArgs(
                deck.StartingMemberCardIdList[slot],
                ArrowCardIds: deck.StartingMemberCardIdList,
                IsEventDoubles: IsEventDoubles
            )
        );
    }

    async Task Start(bool isSkip)
    {
        if (!MatchBattleConfirmModelBase.CheckBattleStart())
        {
            await view.ShowMpLuckDialog(Lifetime);
            return;
        }
        isStarting = true;
        TemporaryVariable.Match.IsMatchSkip = isSkip;
        view.PlayStart();
        try
        {
            await LobbyFlow.StartMatch(model!.GetSceneTransitionParams(), model.GetUserCharacterVoiceMaster(), Lifetime);
        }
        finally
        {
            isStarting = false;
        }
    }

    /// <summary>No second change of scene may begin while the voice line of the start is loading.</summary>
    protected override Task GoBack() => isStarting ? Task.CompletedTask : base.GoBack();
}
