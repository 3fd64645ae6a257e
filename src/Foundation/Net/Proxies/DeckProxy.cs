/*
 * Sends the creation and edit of a deck and the choice of the main one, by number, through
 * PostForData, so each call answers with a UserGetDO and keeps nothing here.
 */
namespace QV.Proxy;

public sealed class DeckProxy : ProxyBase<DeckProxy>
{
    public Task<Answer<UserGetDO>> DeckCreate(DeckCreateRequestVO deck, CancellationToken token, CallOptions options = 0) =>
        PostForData("deck/create", deck, token, options);

    public Task<Answer<UserGetDO>> DeckEdit(DeckEditRequestVO deck, CancellationToken token, CallOptions options = 0) =>
        PostForData("deck/edit", deck, token, options);

    public Task<Answer<UserGetDO>> DeckMainSet(int number, CancellationToken token, CallOptions options = 0) =>
        PostForData("deck/main/set", new DeckMainSetRequestVO { number = number }, token, options);
}
