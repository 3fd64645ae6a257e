using QV.CardList;
using QV.Shell;
using QV.Social;
using Saved = QV.Options.ManagerBusinessCard.ManagerBusinessCardModel;

namespace QV.Options.ManagerBusinessCard;

/// <summary>The player's own profile card: its top panel and sharing. The two editors are in files of their own.</summary>
public sealed partial class ManagerBusinessCardPresenter(ManagerBusinessCardView view) : CardListPresenterBase
{
    const string SaveFailed = "PROFILE_EDIT_SAVE_ERROR_TITLE";

    /// <summary>Pixels of a shared picture for one card unit.</summary>
    const int ShareScale = 2;

    ProfileCardController Card => view.Card;

    /// <summary>The saved card. A profile block that was switched in the designer stays so until a reset or a save.</summary>
    ProfileCardInfo ShownCard => Saved.ProfileCardInfo with { IsShowProfile = design.IsShowProfile };

    protected override async Task Initialize()
    {
        design = EditDesignPanelModel.Of(Saved.ProfileCardInfo);
        // One order loads its pictures side by side; the views would ask for them one after another.
        var pictures = this.PreloadPictures([
            ProfileCardController.BackgroundPath(design.ManagerBackgroundId),
            .. Saved.DesignCardInfoList.Select(static slot => slot.StillPath(isOwn: true)),
            .. UserProfileInfoView.PicturesOf(
                Saved.ProfileUserInfo,
                Saved.DesignCardInfoList.Select(static slot => slot.ArtName(isOwn: true))
            ),
        ]);
        OnTap(view.TopPanel.EditProfile, EnterProfilePanel);
        OnTap(view.TopPanel.EditDesign, EnterDesignPanel);
        OnTap(view.TopPanel.Share, Share);
        SubscribeProfilePanel();
        SubscribeDesignPanel();
        await pictures;
        BackToTop();
        await Wait.Until(() => Card.IsLoaded, Lifetime);
        Run(PreloadBackgrounds);
    }

    /// <summary>Loads what the choice of a background shows, as soon as the curtain is open.</summary>
    async Task PreloadBackgrounds(CancellationToken token)
    {
        await Wait.While(static () => PracticeSceneFadeManager.Instance.IsFading, token);
        await this.PreloadPictures(
            Saved.Backgrounds.Select(static item => AssetDataLoad.GetCardBusinessSmallImagePath(item.Id)),
            isShortLoading: false
        );
    }

    protected override async Task GoBack()
    {
        if (view.IsBlocked)
            return;
        // A comment that is still being typed counts as a change. An emptied one is refused, and the panel stays open.
        bool isEmptied = view.ProfilePanel.Comment.Value == "" && edited.Comment != "";
        view.ProfilePanel.Comment.Field.Blur();
        if (isEmptied)
            return;
        if (view.CurrentPanelType == PanelType.ProfileTop)
            await base.GoBack();
        else if (await MayLeave())
            BackToTop();
    }

    protected override async Task<bool> MayLeave()
    {
        bool isChanged = view.CurrentPanelType switch
        {
            PanelType.EditProfile => IsProfileChanged,
            PanelType.EditDesign => IsPictureChanged,
            _ => false,
        };
        return !isChanged || await ConfirmDiscard();
    }

    Task<bool> ConfirmDiscard() =>
        Dialogs.Confirm(
            Text("PROFILE_EDIT_CONFIRMATION_DIALOG_TITLE"),
            Text("PROFILE_EDIT_CONFIRMATION_DIALOG_DESCRIPTION"),
            Lifetime,
            Text("DIALOG_OK"),
            Text("DIALOG_CANCEL"),
            isDestructive: true
        );

    void ShowPanel(PanelType panel)
    {
        view.ShowPanel(panel);
        Card.SetEditMode(panel == PanelType.EditDesign);
        SystemScene.SetLabel(view.HeaderLabel);
    }

    void BackToTop()
    {
        ShowPanel(PanelType.ProfileTop);
        design = EditDesignPanelModel.Of(ShownCard);
        Card.InitializeView(Saved.ProfileUserInfo, ShownCard, Saved.DesignCardInfoList);
    }

    /// <summary>Returns to the top after an accepted save. A refused one leaves the panel open with its changes.</summary>
    async Task Finish(Task<Answer<ResponseBaseVO>> save)
    {
        if (!await save.Succeeds(SaveFailed, Lifetime))
            return;
        await Dialogs.Tell(
            Text("PROFILE_EDIT_SAVE_DIALOG_TITLE"),
            Text("PROFILE_EDIT_SAVE_DIALOG_DESCRIPTION"),
            Lifetime,
            Text("DIALOG_OK")
        );
        BackToTop();
    }

    async Task Share()
    {
        var copy = new ProfileCardController();
        var root = ProfileCardController.Root("ScreenShotCard", ShareScale, copy);
        view.Darkroom.AddChild(root);
        copy.InitializeView(Saved.ProfileUserInfo, ShownCard, Saved.DesignCardInfoList);
        copy.SetSSMode(design.IsShowProfile);
        await Wait.Until(() => copy.IsLoaded, Lifetime);
        var size = ProfileCardController.Size * ShareScale;
        if (await ScreenShotCapture.Capture(root, (int)size.X, (int)size.Y, Lifetime) is { } picture)
            SocialManager.Instance.Share(null, picture, Saved.ShareText, "");
    }
}
