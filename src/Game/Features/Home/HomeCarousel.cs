using R3;

namespace QV.Home;

/// <summary>The player's home cards, one at a time over the whole screen.</summary>
public sealed class HomeCarousel : SceneView
{
    readonly CardChange cardChange = new() { Duration = 0.5f };
    readonly SwipeDetector swipes = new();
    readonly SceneObject room = Group("Cards");
    HomeCharacterCard[] cards = [];

    /// <summary>Cards are being built, turned or flipped. Further requests are ignored meanwhile.</summary>
    public bool IsLoading { get; private set; }
    public int CardAmount => cards.Length;
    public HomeCharacterCard? GetCurrentCard => cards.ElementAtOrDefault(cardChange.CurrentIndex);
    public int[] GetCardCharacterIds => [.. cards.Select(static card => card.CharacterId)];
    public Observable<Swipe> Swipes => swipes.Swipes;

    protected override SceneObject Build() =>
        Ground("Carousel", null, Tone.Deep, Make("Area", new HitArea()).At(Fill), room.With(cardChange)).With(swipes);

    /// <summary>Builds the cards anew from the player's data, and shows the first.</summary>
    public Task CardSetup(bool isAnim2D) =>
        Alone(async () =>
        {
            cards = [.. HomePlace.All.Select(static place => new HomeCharacterCard(place))];
            room.ReplaceChildren(cards.Select(static card => card.At(Fill)));
            cardChange.SetCurrentIndex(0);
            await (GetCurrentCard?.ChangeCardType(isAnim2D, isImmediate: true) ?? Task.CompletedTask);
        });

    /// <returns>False when there is no other card, or the carousel is busy.</returns>
    public async Task<bool> ChangeCard(bool toNext)
    {
        if (IsLoading || CardAmount < 2)
            return false;
        var old = GetCurrentCard!;
        var coming = cards[toNext ? cardChange.NextIndex : cardChange.PrevIndex];
        await Alone(async () =>
        {
            // It loads unseen, so that it does not slide in empty.
            (coming.Object.Get<CanvasGroup>() ?? coming.Object.Add(new CanvasGroup())).Alpha = 0;
            coming.Object.IsActive = true;
            await coming.ChangeCardType(old.IsAnim2D, isImmediate: true);
            await (toNext ? cardChange.Next() : cardChange.Prev());
            // The player may have left meanwhile.
            old.Alive()?.Release();
        });
        return true;
    }

    public Task ChangeCardType(bool isAnim2D) =>
        Alone(() => GetCurrentCard?.ChangeCardType(isAnim2D, isImmediate: false) ?? Task.CompletedTask);

    async Task Alone(Func<Task> change)
    {
        await Wait.While(() => IsLoading, Lifetime);
        IsLoading = true;
        try
        {
            await change();
        }
        finally
        {
            IsLoading = false;
        }
    }
}
