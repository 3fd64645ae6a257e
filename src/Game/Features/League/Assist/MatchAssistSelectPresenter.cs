/*
 * Runs the screen where the player borrows another player's captain card. Initialize settles the
 * match type, requests the assists, preloads their images, shows the list and wires the taps last.
 * The model holds and sorts the assists; each new order or new list goes through UpdateView.
 * Choose then opens the battle selection that fits the match type held in TemporaryVariable, and
 * passes the assist on in its arguments.
 */
using QV.League;
using QV.Loading;
using QV.Match.Lobby;
using QV.Temporary;
using R3;

namespace QV.MatchAssisitSelect;

/// <summary>The choice of the card that the player borrows for a league or two-on-two match.</summary>
public sealed class MatchAssistSelectPresenter(MatchAssistSelectView view) : LobbySceneBase
{
    const string RenewKey = "ASSIST_SELECT_UPDATE_DIALOG_";
    static readonly RefreshTexts RefreshTexts = new(
        RenewKey + "TITLE",
        RenewKey + "DESCRIPTION_DISABLE",
        "DIALOG_OK",
        RenewKey + "DESCRIPTION_ENABLE",
        "DIALOG_OK",
        "DIALOG_CANCEL"
    );
    MatchAssistSelectModel model = null!;
    ListRefresh refresh = null!;

    static bool IsEventDoubles => TemporaryVariable.Match.MatchType == Api.MatchType.EVENT_DOUBLES;
    static MatchAssistSelectProxy Proxy => MatchAssistSelectProxy.Instance;

    /// <summary>
    /// Needs the model, because HasBonus is part of loading the sort. It is loaded anew at each
    /// use, and so follows the last UpdateView.
    /// </summary>
    AssistSort SavedSort => AssistSort.Load(model.HasBonus);

    protected override async Task Initialize()
    {
        // The menu may have led to the other kind of match since the player left this screen.
        var match = TemporaryVariable.Match;
        // Arguments without a type leave the current one in place. This must come before the model
        // is made, since IsEventDoubles reads the shared value, and the kept arguments then carry
        // the settled type.
        match.MatchType = ArgsAs<MatchAssistSelectArgs>().MatchType ?? match.MatchType;
        KeepArgs(this, new MatchAssistSelectArgs(match.MatchType));
        model = new(IsEventDoubles);
        if (IsEventDoubles)
            DoublesEvent.Watch(this);
        model.Assists = DemandOrLeave(await Proxy.MatchAssistSelectRequest(Lifetime, CallOptions.NoLoading | CallOptions.OwnErrors));
        int interval = Tables.LeagueSetting("refresh_assists_interval", 60);
        refresh = new(view.UpdateButton, model, QVConstants.MatchAssistSelect.ASSIST_SELECT_REFRESH_KEY, interval, RefreshTexts);
        // Takes its paths from model.Assists, so it follows the request, and it is awaited before
        // UpdateView so that the first rows find their images loaded.
        await PreloadAsset(PreloadPaths());
        view.Assists.IsFixed = UserProxy.IsTutorial;
        UpdateView(SavedSort);
        LobbyFlow.NextTutorial();

        // The card picture has a button of its own within the row, so its clicks are merged with
        // the taps of the row and both choose the assist.
        OnTap(view.Assists.Tapped.Merge(view.Assists.Each<AssistUserInfo>(static cell => cell.Card.OnClickAsObservable())), Choose);
        if (!UserProxy.IsTutorial)
            OnTap(view.Assists.Each<AssistUserInfo>(static cell => cell.Card.OnButtonLongPressAsObservable()), ShowCard);
        OnTap(view.Sort.SortButton, ChooseSort);
        OnTap(view.Sort.OrderButton, () => UpdateView(SavedSort.Reversed()));
        OnTap(view.UpdateButton.Button, Refresh);
    }

    /// <summary>
    /// Gathers the images that the rows will show: the card, its captain skill, the friend icon and
    /// the parts of the title. An image that does not exist for an assist is passed as an empty
    /// path instead of null, and a trophy id of 0 counts as no trophy.
    /// </summary>
    IReadOnlyList<string> PreloadPaths()
    {
        var preloader = new CardSmallIconPreloader(SceneAssetManager!);
        preloader.AppendImage(LobbyKit.CaptainIconPath);
        foreach (var assist in model.Assists)
        {
            var card = assist.captain_card_info;
            preloader.AppendIconImage(card.card_id, isUseUserCard: false, card.image_type);
            preloader.AppendImage(
                LobbyKit.SkillIconPath(card.captain_skill_id),
                AssetDataLoad.GetFriendIconPath(assist.friend_status) ?? "",
                assist.title_trophy_id == 0 ? "" : AssetDataLoad.GetTrophyIconPath(assist.title_trophy_id),
                QVConstants.Images.UserTitle.GetUserLabelImageName(assist.title_label_id, assist.title_label_number) ?? ""
            );
        }
        return preloader.PreloadPaths;
    }

    /// <summary>
    /// Saving is part of showing: the order button reverses SavedSort, and Refresh sorts by it, so
    /// an order shown without being saved would be lost at the next tap.
    /// </summary>
    void UpdateView(AssistSort sort)
    {
        sort.Save();
        view.Show(model.SortAssistList(sort), sort);
    }

    async Task ChooseSort()
    {
        if (await view.SortDialog.Choose(model.HasBonus, Lifetime) is { } sort)
            UpdateView(sort);
    }

    async Task Refresh()
    {
        // Without a new list the old assists and their order stay on the screen.
        if (await refresh.Ask(() => Proxy.MatchAssistSelectRefreshRequest(Lifetime), Lifetime) is not { } assists)
            return;
        model.Assists = assists;
        UpdateView(SavedSort);
    }

    static Task Choose(AssistResponseVO assist)
    {
        LobbyFlow.NextTutorial();
        return Go(
            IsEventDoubles ? SceneConstants.EVENT_DOUBLES_BATTLE_SELECT : SceneConstants.MATCH_BATTLE_SELECT,
            new MatchBattleSelectArgs(assist)
        );
    }

    static Task ShowCard(AssistResponseVO assist) => LobbyFlow.ShowOtherCard(assist.captain_card_info, IsEventDoubles);

    protected override void OnDestroyed()
    {
        // The scene can be destroyed before Initialize has made the model, for example while an
        // earlier step fails, so the field may still be null here.
        model?.Release();
        base.OnDestroyed();
    }
}
