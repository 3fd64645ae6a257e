/*
 * Shows one of the player's own cards and leads on to enhancement, board, story and the large
 * picture. Initialize builds the model, fills the view through OnInitCardView and only then
 * connects the buttons. The arrows and the change of illustration run OnInitCardView again, which
 * reads the card afresh through the model. The model holds the current card id, and Step copies it
 * into the kept arguments.
 */
using static QV.QVConstants.App.LogGallery;

namespace QV.PlayerCardDetails;

public sealed class PlayerCardDetailsPresenter : PlayerCardDetailsPresenterBase
{
    /// <summary>Tells the card story screens that their back button leads straight here.</summary>
    public const string PLAYER_CARD_TO_STORY = "PLAYER_CARD_TO_STORY";

    readonly PlayerCardDetailsView view;
    CardDetailsArgs args = new();
    PlayerCardDetailsModel model = null!;

    public PlayerCardDetailsPresenter(PlayerCardDetailsView view)
        : base(view) => this.view = view;

    protected override async Task Initialize()
    {
        args = ArgsAs<CardDetailsArgs>();
        // Without a list for the arrows the model gets an empty one, and the arrows are then
        // switched off.
        model = new(args.CardId, args.ArrowCardIds ?? [], args.IsEventDoubles);
        view.EventSkill.IsEventDoubles = args.IsEventDoubles;
        view.SetArrowActive(model.HasArrows);
        await OnInitCardView();
        OnTap(view.LeftArrowButton, () => Step(model.SubCurrentCardIndex));
        OnTap(view.RightArrowButton, () => Step(model.AddCurrentCardIndex));
        OnTap(view.LevelUpButton, () => Go(SceneConstants.CARD_ENHANCE, new CardGrowthArgs(model.CardId)));
        OnTap(view.TrainingBoardButton, () => Go(SceneConstants.CARD_BOARD, new CardGrowthArgs(model.CardId)));
        OnTap(view.StoryButton, OpenStory);
        OnTap(view.AwakeSwitchButton, CardImageEdit);
        OnTap(view.CardImage.Button, ShowBigImage);
        Arrive(args.IsFade, args.IsSubScene);
    }

    void Step(Action step)
    {
        step();
        // The way back from enhancement, board or story leads to the card that was shown last.
        KeepArgs(this, args with { CardId = model.CardId });
        // Not awaited, so the step is over before the new picture has loaded.
        OnInitCardView().Forget();
    }

    async Task OnInitCardView()
    {
        view.TrainingBoardButton.IsInteractable = model.Card != null;
        // Figures are also missing when the player has the card but its table row is not found.
        // The ways onward are then closed, and the view keeps what it showed before.
        if (model is not { Card: { } card, Figures: { } figures })
        {
            view.LevelUpButton.IsInteractable = view.StoryButton.Object.IsActive = view.AwakeSwitchButton.Object.IsActive = false;
            return;
        }
        QVConstants.App.CardAlbum.SetCardListDetailId(card.CardId);
        view.SetUserCardDetail(card, model.CanLevelUp, model.HasStory, PlayerCardDetailsModel.IsUnreadCardStory(figures.Card.CharacterId));
        await view.Show(figures);
    }

    Task OpenStory()
    {
        LocalPrefs.Instance.Set(PLAYER_CARD_TO_STORY, true, autoSave: false);
        // A card without a character opens the story section with 0 for school and character.
        var character = model.Card!.MstChara;
        return Go(
            SceneConstants.STORY_CARD_SECTION,
            new StoryCardSectionArgs(character?.SchoolId ?? 0, character?.Id ?? 0, CardId: model.CardId)
        );
    }

    /// <summary>The picture changes only when the server has stored the choice.</summary>
    async Task CardImageEdit()
    {
        // Started before the request and awaited after it, so both times overlap: the tap lasts as
        // long as the longer of the two, not their sum.
        var pause = Wait.RealSeconds(QVConstants.App.Card.CARD_VIEW_THROTTLE_DURATION, Lifetime);
        await CardImageEditProxy.Instance.CardImageEdit(model.CardId, model.Card!.ImageType == 0 ? 1 : 0, Lifetime);
        await OnInitCardView();
        await pause;
    }

    Task ShowBigImage()
    {
        // The log entry is sent on the side, so the viewer opens without waiting for the server.
        LogGalleryProxy.Instance.LogGallerySent((int)GalleryType.CardDetailBigCard, model.CardId, Lifetime).Forget();
        // Ends when the picture has loaded, but not before the throttle time is over.
        return Task.WhenAll(OpenViewer(model.Figures!), Wait.RealSeconds(QVConstants.App.Card.CARD_VIEW_THROTTLE_DURATION, Lifetime));
    }
}
