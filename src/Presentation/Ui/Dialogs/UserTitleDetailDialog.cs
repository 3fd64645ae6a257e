/*
 * Shows a title either as a trophy with its name or as a label picture, depending on its type in
 * the title table. ShowDialog sets up the matching image, starts loading its picture and then
 * waits for the player to close the dialog.
 */
using QV.Common.ResIcon;

namespace QV.UI;

/// <summary>A user title in full size.</summary>
public sealed class UserTitleDetailDialog() : FrameDialog("UserTitleDetailDialog", DialogSize.Small, buttons: 1)
{
    const int Trophy = 1;
    const int LabelTitle = 2;
    readonly ImageLoader labelImage = Picture("Label");
    readonly ImageLoader trophyImage = Picture("Trophy");
    readonly Label trophyName = Label("TrophyName", "", Face.Lead);

    protected override IReadOnlyList<INode> Content()
    {
        trophyName.Align = TextAlign.Center;
        return [labelImage.At(Center, 0, 0, 480, 96), trophyImage.At(Top, 0, 0, 150, 150), trophyName.At(Bottom, 0, 0, 600, 42)];
    }

    /// <summary>Ends when the player has closed it, or at once for an unknown title.</summary>
    public async Task ShowDialog(int userTitleId, CancellationToken token)
    {
        if (DatabaseManager.Instance.TitleMasterTable.FindById(userTitleId) is not { } row)
            return;
        // Both images and the name are set on each call, because the dialog may still hold the
        // previous title. For a type other than these two, neither image is visible.
        bool isTrophy = row.TitleType == Trophy;
        trophyName.Text = isTrophy ? row.Name : "";
        trophyImage.Object.IsActive = isTrophy;
        labelImage.Object.IsActive = row.TitleType == LabelTitle;
        (isTrophy ? trophyImage : labelImage)
            .LoadImage(AssetDataLoad.GetUserTitleImagePath(userTitleId, false, UserTitles.NumberOf(userTitleId)))
            .Forget();
        // The loading above is not awaited, so the dialog opens at once and the picture may appear
        // later.
        await Ask(TextManager.Instance.GetText("MISSION_REWARD_DETAIL"), "", [TextManager.Instance.GetText("DIALOG_CLOSE")], token);
    }
}
