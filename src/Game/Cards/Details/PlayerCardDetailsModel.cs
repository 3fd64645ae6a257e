using QV.Story;
using Tarnwick;

namespace QV.PlayerCardDetails;

/// <summary>The own card that the details show, and the list that the arrows step through.</summary>
/// <param name="arrowCardIds">Zeros are empty deck slots.</param>
public sealed class PlayerCardDetailsModel(int cardId, IReadOnlyList<int> arrowCardIds, bool isEventDoubles = false)
    : PlayerCardDetailsModelBase
{
    readonly List<int> cards = [.. arrowCardIds.Where(static id => id > 0)];

    public int CardId { get; private set; } = cardId;

    public UCardDO? Card => CardMaster.GetUserCardDO(CardId);

    public override CardFigures? Figures => Card is { MstCard: { } row } card ? CardFigures.OfOwn(row, card, isEventDoubles) : null;

    public bool HasArrows { get; } = arrowCardIds.Count > 1;

    public bool CanLevelUp => Card is { } card && card.CardLevel != CardMaster.GetMaxCardLevel(CardId);

    public bool HasStory => StoryMaster.GetStoryCardMasterList(CardId) is [var first, ..] && TimeUtility.IsOpen(first.OpenAt);

    public void SubCurrentCardIndex() => Step(-1);

    public void AddCurrentCardIndex() => Step(1);

    void Step(int way)
    {
        if (cards.Count > 0)
            CardId = cards[(Math.Max(cards.IndexOf(CardId), 0) + way + cards.Count) % cards.Count];
    }

    /// <summary>The large pictures of the arrows' cards by card id, up to the first card that the player does not own.</summary>
    public async Task<Dictionary<int, Sprite>> CardListPreload(IAssetManager assets, CancellationToken token)
    {
        var sprites = new Dictionary<int, Sprite>();
        foreach (var card in cards.Select(CardMaster.GetUserCardDO).TakeWhile(static card => card?.MstCard != null))
            if (await assets.LoadImmediatelyAsync<Sprite>(card!.MstCard!.GetCardNameLarge(card), token) is { } sprite)
                sprites[card.CardId] = sprite;
        return sprites;
    }

    /// <summary>Whether any card of the character has an episode that the player may read and has not.</summary>
    public static bool IsUnreadCardStory(int charaId) =>
        StoryMaster
            .GetCardMaster(charaId)
            .SelectMany(static card => StoryMaster.GetStoryCardMasterList(card.Id))
            .Any(static episode =>
                TimeUtility.IsOpen(episode.OpenAt)
                && CardMaster.GetUserCardDO(episode.CardId) is { } card
                && card.CardReliability >= episode.ReleaseCardReliability
                && card.IsAwake >= episode.IsAwake
                && StoryDataController.Instance.IsReadCardStory(episode.Id)
                && !ProxyBase.Data!.StoryCard.Values.Any(row => row.StoryCardId == episode.Id && row.IsRead > 0)
            );
}
