/*
 * Sends the player's actions on cards to the server: opening training panels, changing the
 * picture, training, and moving cards to or from the waiting room. Each request method packs its
 * arguments into a request object and hands it to a helper of the base with the path, the token
 * and the options. The Answer that comes back has either a value or the reason for its absence, so
 * callers check IsOk first.
 */
namespace QV.Proxy;

/// <summary>The training board of a card.</summary>
public sealed class CardBoardProxy : ProxyBase<CardBoardProxy>
{
    /// <summary>
    /// The conversion takes the panel array out of the response, so callers do not see the wrapper
    /// around it.
    /// </summary>
    public Task<Answer<CardBoardPanelListVO[]>> PanelList(int cardId, CancellationToken token, CallOptions options = 0) =>
        Post(
            "cardboard/panel/list",
            new CardBoardPanelListRequestVO { card_id = cardId },
            static (CardBoardPanelListResponseVO vo) => vo.action.panel_list,
            token,
            options
        );

    public Task<Answer<ResponseBaseVO>> PanelOpen(int cardId, int panelId, CancellationToken token, CallOptions options = 0) =>
        Post("cardboard/panel/open", new CardBoardPanelOpenRequestVO { card_id = cardId, panel_id = panelId }, token, options);

    /// <summary>
    /// Reads the player data already held and sends no request. Without player data the result is
    /// null.
    /// </summary>
    public static UCardDO? CardFindById(int cardId) => Data?.CardOf(cardId);
}

public sealed class CardImageEditProxy : ProxyBase<CardImageEditProxy>
{
    /// <param name="imageType">0 for the normal picture, 1 for the awakened one.</param>
    public Task<Answer<ResponseBaseVO>> CardImageEdit(int cardId, int imageType, CancellationToken token, CallOptions options = 0) =>
        Post("card/image/edit", new CardImageEditRequestVO { card_id = cardId, image_type = imageType }, token, options);
}

public sealed class CardEnhanceProxy : ProxyBase<CardEnhanceProxy>
{
    /// <returns>The quality of the training, from 1 to 3.</returns>
    public Task<Answer<CardEnhanceActionVO>> CardEnhanceRequest(
        CardEnhanceRequestVO request,
        CancellationToken token,
        CallOptions options = 0
    ) => Post("card/enhance", request, static (CardEnhanceResponseVO vo) => vo.action, token, options);
}

/// <summary>Cards in the waiting room do not appear in lists and decks.</summary>
public sealed class WaitRoomProxy : ProxyBase<WaitRoomProxy>
{
    public Task<Answer<UserGetDO>> MoveToWaitRoom(int[] cardIds, CancellationToken token, CallOptions options = 0) =>
        PostForData("card/storage/add", new WaitRoomRequestVO { card_ids = cardIds }, token, options);

    /// <summary>
    /// Uses the same request type as MoveToWaitRoom; only the path decides the direction.
    /// </summary>
    public Task<Answer<UserGetDO>> RemoveFromWaitRoom(int[] cardIds, CancellationToken token, CallOptions options = 0) =>
        PostForData("card/storage/remove", new WaitRoomRequestVO { card_ids = cardIds }, token, options);
}
