/*
 * Loads the pictures that an opponent list needs and keeps them for lookup while the rows are
 * built. MatchUserCardIconPreload must have finished before the getters find anything; it first
 * gathers all paths for one preload, then sorts the sprites into two maps by user id. Each run
 * replaces the contents of both maps.
 */
using QV.Loading;
using QV.Match.Lobby;
using Tarnwick;

namespace QV.MatchBattleSelect;

/// <summary>The icons of the opponents on offer. They are kept by user id, so a later answer finds those of an earlier one.</summary>
public abstract class MatchBattleSelectModelBase : CountdownModel
{
    readonly Dictionary<int, Dictionary<int, (Sprite? Frame, Sprite? Face)>> matchUserCardIcon = [];
    readonly Dictionary<int, Sprite?> captainSkillIcon = [];

    public Sprite? CaptainSkillIconSmall { get; private set; }

    public async Task MatchUserCardIconPreload(
        SceneAssetManager assetManager,
        IReadOnlyList<LeagueTargetVO> targets,
        CancellationToken token
    )
    {
        var preloader = new CardSmallIconPreloader(assetManager);
        foreach (var card in targets.SelectMany(static target => target.starting_cards))
            preloader.AppendIconImage(card.card_id, isUseUserCard: false, card.image_type);
        preloader.AppendImage([.. targets.Select(SkillIconPath), LobbyKit.CaptainIconPath]);
        await preloader.Preload(token);

        // Cleared only after the preload, so a cancelled or failed load up to here leaves the
        // former pictures in place.
        matchUserCardIcon.Clear();
        captainSkillIcon.Clear();
        foreach (var target in targets)
        {
            // A user id that occurs twice shares one inner map, and the first picture of a card
            // wins.
            matchUserCardIcon.TryAdd(target.user_id, []);
            foreach (var card in target.starting_cards)
                if (
                    await Task.WhenAll(preloader.IconPreloadTasks(card.card_id, false, card.image_type, true, token))
                    is [var frame, var face]
                )
                    matchUserCardIcon[target.user_id].TryAdd(card.card_id, (frame, face));
            captainSkillIcon.TryAdd(target.user_id, await preloader.PreloadTask(SkillIconPath(target), token));
        }
        // The same for all opponents, so it is fetched again only while it is still null.
        CaptainSkillIconSmall ??= await preloader.PreloadTask(LobbyKit.CaptainIconPath, token);
    }

    /// <summary>
    /// Without a captain among the starters, the path is made for skill id 0.
    /// </summary>
    static string SkillIconPath(LeagueTargetVO target) => LobbyKit.SkillIconPath(target.CaptainCard?.captain_skill_id ?? 0);

    /// <summary>The pictures of an opponent's starters by card id.</summary>
    public IReadOnlyDictionary<int, (Sprite? Frame, Sprite? Face)>? GetMatchUserIcon(LeagueTargetVO target) =>
        matchUserCardIcon.GetValueOrDefault(target.user_id);

    public Sprite? GetCaptainSkillIcon(LeagueTargetVO target) => captainSkillIcon.GetValueOrDefault(target.user_id);
}
