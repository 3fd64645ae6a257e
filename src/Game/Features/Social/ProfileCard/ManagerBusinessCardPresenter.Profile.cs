/*
 * Edits the profile block on an unsaved copy, held in edited. Controls produce a changed copy and
 * pass it to Edit, which stores it and redraws both the panel and the block on the card.
 * SaveProfile sends a changed comment in a request of its own, then the remaining changes, and
 * returns to the top panel.
 */
using QV.Social;
using Saved = QV.Options.ManagerBusinessCard.ManagerBusinessCardModel;

namespace QV.Options.ManagerBusinessCard;

// The editor of the profile block.
public sealed partial class ManagerBusinessCardPresenter
{
    const string CommentFailed = "PROFILE_EDIT_COMMENT_ERROR_DIALOG_TITLE";
    const float PauseAfterComment = 1;

    /// <summary>The card as the panel has it, unsaved.</summary>
    ProfileCardInfo edited = new();

    bool IsProfileChanged => edited != Saved.ProfileCardInfo;

    void SubscribeProfilePanel()
    {
        var panel = view.ProfilePanel;
        foreach (var (layout, button) in panel.LayoutButtons)
            OnTap(button, () => Edit(edited with { LayoutType = (int)layout }));
        // A toggle sends a function from card to card. Applying it to the current copy keeps the
        // edits made before.
        foreach (var toggle in panel.Toggles)
            On(toggle.Edits, change => Edit(change(edited)));
        On(panel.Comment.Field.Ends, EndComment);
        OnTap(panel.FirstData, ShowFirstData);
        OnTap(panel.Reset, () => Edit(Saved.ProfileCardInfo));
        OnTap(panel.Save, SaveProfile);
    }

    void EnterProfilePanel()
    {
        ShowPanel(PanelType.EditProfile);
        // Starts from the saved card, so edits discarded at the last visit do not come back.
        Edit(Saved.ProfileCardInfo);
        // The block is what is edited here, also on a card that hides it.
        Card.SetUserProfileViewActive(true);
    }

    void Edit(ProfileCardInfo card)
    {
        edited = card;
        view.ProfilePanel.Show(card);
        Card.UserProfileView.Initialize(Saved.ProfileUserInfo, card);
    }

    void RestoreComment() => Edit(edited with { Comment = Saved.ProfileCardInfo.Comment });

    async Task EndComment(string comment)
    {
        // The field can also end its input when the panel is no longer shown or the text is the
        // same; neither is an edit.
        if (view.CurrentPanelType != PanelType.EditProfile || comment == edited.Comment)
            return;
        if (comment != "")
        {
            Edit(edited with { Comment = comment });
            return;
        }
        // Falls back to the saved comment, not to the last one typed, and keeps the other edits.
        RestoreComment();
        await Dialogs.Tell(Text(CommentFailed), Text("PROFILE_EDIT_COMMENT_ERROR_DIALOG_DESCRIPTION"), Lifetime);
    }

    /// <summary>
    /// Fills the copy with default values but saves nothing. The background and IsShowProfile keep
    /// their values.
    /// </summary>
    void ShowFirstData() =>
        Edit(
            edited with
            {
                LayoutType = (int)QVConstants.App.Profile.ProfileLayoutType.Right,
                Comment = Text("PROFILE_DEFAULT_COMMENT"),
                IsShowRank = true,
                IsShowClassId = true,
                IsShowManagerId = true,
                IsShowTitle = true,
                IsShowComment = true,
                IsShowChara = true,
            }
        );

    async Task SaveProfile()
    {
        if (edited.Comment != Saved.ProfileCardInfo.Comment)
        {
            bool isAccepted = await Saved.AccessProfileCardCommentEditApi(edited.Comment, Lifetime).Succeeds(CommentFailed, Lifetime);
            // After an accepted save this takes over the comment as now saved, so IsProfileChanged
            // below sees just the other fields. After a refusal it brings the old comment back and
            // the other edits stay.
            RestoreComment();
            if (!isAccepted)
                return;
            // While blocked, GoBack returns at once too, so the panel cannot be left between the
            // two requests.
            view.IsBlocked = true;
            await Wait.Seconds(PauseAfterComment, Lifetime);
            view.IsBlocked = false;
        }
        if (IsProfileChanged)
            await Finish(Saved.AccessProfileCardProfileEditApi(edited, Lifetime));
        else
            BackToTop();
    }
}
