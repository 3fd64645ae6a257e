using R3;

namespace QV.CardList;

/// <summary>Shows a card's whole illustration over the screen. A tap closes it, or first changes to the awakened illustration.</summary>
public sealed class CardListFullScreenViewer : UIComponentBase
{
    readonly QVButton clickButton = Area("Viewer");
    readonly ImageLoader viewImage = Picture("Still");
    readonly HashSet<string> loaded = [];
    SceneObject cover = null!;
    int cardId;

    /// <summary>The album shows the awakened illustration of every awakened card, whichever one the player chose for it.</summary>
    public bool IsCardAlbumScene { get; set; }

    /// <summary>The next tap shows the awakened illustration instead of closing.</summary>
    public bool IsAwakeView { get; private set; }

    public bool IsOpen => cover.IsActive;

    public Observable<Unit> OnClickAsObservable() => clickButton.Taps;

    protected override SceneObject Build()
    {
        viewImage.Image!.KeepsRatio = true;
        cover = Group(
            "Cover",
            Image("Background", null, Tone.Ink).At(Fill),
            Image("Waiting", Parts.Mascot(), Color.White.Fade(0.25f)).At(Center),
            viewImage.At(Fill),
            clickButton.At(Fill)
        );
        cover.IsActive = false;
        clickButton.SetAnimationEnable(false);
        OnTap(
            clickButton,
            async () =>
            {
                if (IsAwakeView)
                    await SetLargeAlbumCardImage(cardId);
                else
                    OnCanvasActive(false);
            }
        );
        return Group("FullScreenViewer", cover).With(new Canvas { Order = CanvasOrder.Tutorial - 1 });
    }

    public void OnCanvasActive(bool isActive)
    {
        cover.IsActive = isActive;
        IsAwakeView &= isActive;
        App.Current.Input.Pointers.IgnoreRepeat();
    }

    /// <summary>Returns false when it was not open.</summary>
    public bool TryClose()
    {
        bool wasOpen = IsOpen;
        if (wasOpen)
            OnCanvasActive(false);
        return wasOpen;
    }

    /// <summary>The illustration that the player chose for the card.</summary>
    public Task SetLargeCardImage(int requestCardId)
    {
        IsAwakeView = false;
        return SetLargeCardImage(requestCardId, CardMaster.GetUserCardDO(requestCardId)?.ImageType ?? 0);
    }

    /// <summary>Shows the card's first illustration. A second call for an awakened card shows the awakened one.</summary>
    public Task SetLargeAlbumCardImage(int requestCardId)
    {
        var card = CardMaster.GetUserCardDO(requestCardId);
        int last = (IsCardAlbumScene ? card?.IsAwake : card?.ImageType) ?? 0;
        bool showsLast = IsAwakeView && requestCardId == cardId;
        IsAwakeView = !showsLast && last > 0;
        return SetLargeCardImage(requestCardId, showsLast ? last : 0);
    }

    public async Task SetLargeCardImage(int requestCardId, int imageType)
    {
        if (requestCardId != cardId)
            UnloadCardImage();
        cardId = requestCardId;
        if (DatabaseManager.Instance.CardMasterTable.FindById(cardId) is not { } card)
            return;
        string path = AssetDataLoad.GetCardStillAImagePath(card.GetResourceName(imageType));
        // The card's other illustration, which was looked at before, must not stand in while this one is loaded.
        if (!IsOpen)
            viewImage.SetSpriteDirectly(null);
        await viewImage.LoadImage(path);
        if (requestCardId == cardId && viewImage is { IsDestroyed: false, IsLoaded: true, LoadFail: false })
            loaded.Add(path);
    }

    /// <summary>Releases all illustrations of the card that was shown last.</summary>
    public void UnloadCardImage()
    {
        viewImage.SetSpriteDirectly(null);
        foreach (string path in loaded)
            viewImage.Unload(path);
        loaded.Clear();
    }
}
