/*
 * Supplies two screens of card stories: the characters of a school with their new marks, and the
 * episodes of one character's cards with their locks. Both lists go through OpenEpisodes, so an
 * episode appears in neither before its opening time. Args carries the selection from scene to
 * scene. A row from CreateCardEpisodeCellDataList holds a callback to Start, which stores the
 * route and the selection and then plays the episode.
 */
using static QV.QVConstants.Story.Card;
using Mode = QV.Story.StoryManager.Mode;

namespace QV.Story;

/// <summary>The characters of a school and the episodes of a character's cards, with their locks.</summary>
public sealed class StoryCardEpisodeModel
{
    public const string TABSELECT_STORYCARD = "TABSELECT_STORYCARD";

    public int SchoolId { get; set; }
    public int CharacterId { get; set; }

    /// <summary>0 for all rarities.</summary>
    public int CardRarity { get; set; }
    public int CardId { get; set; }

    /// <summary>The screen that the player came from, where it decides the way back from an episode.</summary>
    public string PrevScene { get; set; } = "";

    /// <summary>
    /// Builds a new copy on each read, so whoever keeps the arguments must read it again after a
    /// change. The values are matched by position, and the order must be the same in both
    /// accessors.
    /// </summary>
    public StoryCardSectionArgs Args
    {
        get => new(SchoolId, CharacterId, CardRarity, CardId);
        init => (SchoolId, CharacterId, CardRarity, CardId) = value;
    }

    static StoryDataController State => StoryDataController.Instance;

    /// <summary>
    /// A rarity below 1 lets all cards through; 3 keeps only cards of rarity 3. The query is lazy,
    /// so the opening times are checked when the result is read.
    /// </summary>
    static IEnumerable<StoryCardMaster> OpenEpisodes(int characterId, int rarity) =>
        StoryMaster
            .GetCardMaster(characterId)
            .Where(card => rarity < 1 || card.Rarity == rarity)
            .SelectMany(static card => StoryMaster.GetStoryCardMasterList(card.Id))
            .Where(static episode => TimeUtility.IsOpen(episode.OpenAt));

    /// <summary>
    /// The new marks cover all rarities whatever CardRarity is, because IsNew passes 0.
    /// </summary>
    public List<StoryEpisodeCellData> GetStoryEpisodeCellDataList() =>
        [
            .. StoryRoutes
                .CharactersOf(SchoolId)
                .Select(static who => new StoryEpisodeCellData(who.Id, AssetDataLoad.GetCharacterListImagePath(who.Id), IsNew(who.Id))
                {
                    Caption = who.FullName,
                }),
        ];

    /// <summary>Each card has a chain of its own, so any unread episode counts.</summary>
    static bool IsNew(int characterId) =>
        OpenEpisodes(characterId, 0).Any(static episode => IsReached(episode) && !State.IsReadStory(Mode.Player, episode.Id));

    /// <summary>
    /// A card that the player does not own ends the test at once, before its reliability and
    /// awakening are needed.
    /// </summary>
    static bool IsReached(StoryCardMaster episode) =>
        CardMaster.GetUserCardDO(episode.CardId) is { } card
        && StoryRules.IsReached(episode, card.CardReliability, card.IsAwake, ServerClock.Instance.Now)
        && State.IsReadCardStory(episode.Id);

    public IEnumerable<StorySectionCellBaseData> CreateCardEpisodeCellDataList() => OpenEpisodes(CharacterId, CardRarity).Select(RowOf);

    /// <summary>
    /// The null test comes first in IsLock because the later ones read the card. An episode with
    /// IsAwake 1 stays locked while the card's IsAwake is 0, and after that until State has a
    /// record of it. Episodes with IsAwake 0 skip both conditions.
    /// </summary>
    StoryCharacterEpisodeCellData RowOf(StoryCardMaster episode)
    {
        var card = CardMaster.GetUserCardDO(episode.CardId);
        bool isPrevRead = State.IsReadCardStory(episode.Id);
        return new(episode, token => Start(episode, token))
        {
            IsLock =
                card == null
                || !isPrevRead
                || (episode.IsAwake >= 1 && (card.IsAwake < episode.IsAwake || !State.HasRecord(Mode.Player, episode.Id))),
            IsNew = !State.IsReadStory(Mode.Player, episode.Id),
            ReleaseText = card == null ? Text("STORY_CARD_NOT_HAVE_DESCRIPTION") : ReleaseText(episode, card, isPrevRead),
            RewardGroupId = episode.RewardGroupId,
        };
    }

    static string ReleaseText(StoryCardMaster episode, UCardDO card, bool isPrevRead)
    {
        // Missing reliability is named first. With 1500 needed and 250 reached, missing is 1250,
        // and the text also mentions awakening if that is lacking. At zero or below, awakening
        // comes next, then the previous episode; with nothing lacking the text is empty.
        int missing = episode.ReleaseCardReliability - card.CardReliability;
        bool needsAwakening = episode.IsAwake >= 1 && card.IsAwake < 1;
        return missing > 0 ? Text(needsAwakening ? "STORY_CARD_AWAKE_RELIABILITY_PT" : "STORY_CARD_RELIABILITY_PT", $"{missing:N0}")
            : needsAwakening ? Text("STORY_CARD_NOT_AWAKE_CAUTION")
            : isPrevRead ? ""
            : Text("PREV_STORY_SCENARIO_CAUTION");
    }

    public void KeepRoute() =>
        StoryRoutes.Keep(
            (ROUTE_STORY_CARD_SCHOOL_ID, SchoolId),
            (ROUTE_STORY_CARD_CHARACTER_ID, CharacterId),
            (ROUTE_STORY_CARD_RARITY, CardRarity)
        );

    Task<bool> Start(StoryCardMaster episode, CancellationToken token)
    {
        // The route and the selection have to be stored before DoADV, which is given nothing but
        // the token.
        KeepRoute();
        State.Select(Mode.Player, episode.Id, CharacterId);
        // Only the card details screen is recorded; for another value the stored name is left as
        // it is.
        if (PrevScene == SceneConstants.PLAYER_CARD_DETAILS)
            State.SetReadStoryInfoPrevSceneName(PrevScene);
        return StoryManager.Instance.DoADV(token);
    }
}
