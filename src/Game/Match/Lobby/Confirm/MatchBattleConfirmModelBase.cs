/*
 * Joins the opponent, the chosen assist and the player's deck into what the confirmation screen
 * shows and what the start of the match needs. The presenter first feeds the result of
 * GetPreloadPaths to its preload; the view then reads names, powers, statuses and leaders from
 * here. Nothing is cached, so each read computes its value again from the three objects given to
 * the constructor.
 */
using QV.Loading;
using QV.Match.Lobby;
using Tarnwick;

namespace QV.MatchBattleConfirm;

/// <summary>The two teams of a match that is about to start.</summary>
public abstract class MatchBattleConfirmModelBase(LeagueTargetVO rival, AssistResponseVO assist, DisplayDeckInfo deck)
{
    public const int MatchConsumeMp = 1;

    public LeagueTargetVO Rival => rival;
    public AssistResponseVO Assist => assist;
    public DisplayDeckInfo CurrentDeckInfo => deck;

    /// <summary>With the assist.</summary>
    public int UserPower => deck.Power + assist.captain_card_info.Power;

    /// <summary>Offense, defense, physical and mental, with the assist.</summary>
    public int[] UserStatuses
    {
        // The order must stay that of the opponent's Statuses, because the comparison pairs the
        // two lists by index. Mental counts in full here, so the four need not add up to
        // UserPower.
        get
        {
            var card = assist.captain_card_info;
            return
            [
                deck.Offense + card.status_offense,
                deck.Defense + card.status_defense,
                deck.Physical + card.status_physical,
                deck.Mental + card.CorrectMental,
            ];
        }
    }

    /// <summary>The cards whose characters stand for the two teams.</summary>
    public (int User, int Rival) Leaders =>
        (deck.StartingMemberCardIdList.ElementAtOrDefault(Math.Max(deck.CaptainNumber - 1, 0)), rival.captain_card_id);

    /// <summary>What the loading scene gets.</summary>
    public abstract SceneArgs GetSceneTransitionParams();

    /// <summary>
    /// Leaders turns the captain's number into an index: 3 gives the third starter, and -1, a deck
    /// without a captain, is raised to the first. A deck without starters gives card 0.
    /// </summary>
    public virtual CharacterVoiceMaster? GetUserCharacterVoiceMaster() => LobbyFlow.VoiceOf(Leaders.User);

    /// <summary>
    /// Without a user the comparison is with null and gives false, so the start is refused as if MP
    /// were lacking.
    /// </summary>
    public static bool CheckBattleStart() => ProxyBase.User?.NowMp >= MatchConsumeMp;

    public IReadOnlyList<string> GetPreloadPaths(SceneAssetManager assetManager)
    {
        var preloader = new CardSmallIconPreloader(assetManager);
        foreach (var card in rival.starting_cards)
        {
            preloader.AppendIconImage(card.card_id, isUseUserCard: false, card.image_type);
            preloader.AppendImage(LobbyKit.SkillIconPath(card.captain_skill_id));
        }
        foreach (int cardId in deck.StartingMemberCardIdList)
        {
            preloader.AppendIconImage(cardId);
            // A card the player's data does not return counts as skill 0.
            preloader.AppendImage(LobbyKit.SkillIconPath(CardMaster.GetUserCardDO(cardId)?.CaptainSkillId ?? 0));
        }
        preloader.AppendImage(
            LobbyKit.CaptainIconPath,
            AssetDataLoad.GetEventDoublesPlayerLabelImagePath(1),
            AssetDataLoad.GetEventDoublesPlayerLabelImagePath(2),
            LobbyKit.StadiumPath,
            CaptainFigure.PathOf(Leaders.User),
            CaptainFigure.PathOf(Leaders.Rival)
        );
        return preloader.PreloadPaths;
    }
}
