/*
 * Shows a player's trophy and label side by side, each with a placeholder for when none is chosen
 * and a button over its whole place. Init switches between pictures and placeholders by the ids.
 * Taps are only passed on as observables, so the owner decides what they do.
 */
using R3;

namespace QV.UI;

/// <summary>The titles that a player has chosen: a trophy, and a label with its number. Natural size 438 x 72.</summary>
public sealed class UserTitleDataView(string name = "UserTitle") : UIComponentBase
{
    /// <summary>
    /// Together with the trophy's 72 this makes 432, which leaves a gap of 6 in the total width of
    /// 438.
    /// </summary>
    const float LabelWidth = 360;

    readonly ImageLoader trophyImage = Picture("Trophy");
    readonly TitlePicture label = new(LabelWidth);
    readonly QVButton trophyButton = Area("TrophyButton");
    readonly QVButton labelButton = Area("LabelButton");
    readonly SceneObject trophyNotSet = Well("TrophyNotSet", Icon("Icon", "trophy", Tone.Line, Tone.Line).At(Center, 0, 0, 42, 42));
    readonly SceneObject labelNotSet = Well(
        "LabelNotSet",
        Line("Text", Text("USER_TITLE_NON_SETTINGS"), Face.Small, Tone.Muted, TextAlign.Center).At(Fill)
    );

    public Observable<Unit> TrophyButtonOnClickAsObservable() => trophyButton.Taps;

    public Observable<Unit> LabelButtonOnClickAsObservable() => labelButton.Taps;

    /// <summary>
    /// Each button fills the same place as its picture and placeholder, so a title that is not set
    /// can be tapped too.
    /// </summary>
    protected override SceneObject Build()
    {
        trophyButton.ButtonSeType = labelButton.ButtonSeType = QVConstants.App.Se.SystemSeType.ButtonDecision;
        return Sized(
            name,
            new(438, 72),
            Group("TrophyPlace", trophyNotSet, trophyImage.At(Fill), trophyButton.At(Fill)).At(Left, 0, 0, 72, 72),
            Group("LabelPlace", labelNotSet, label.At(Fill), labelButton.At(Fill)).At(Right, 0, 0, LabelWidth, 72)
        );
    }

    /// <summary>Shows the titles. An id of 0 means that none was chosen.</summary>
    public void Init(int trophyId, int labelId, int number)
    {
        trophyImage.Object.IsActive = trophyId != 0;
        trophyNotSet.IsActive = trophyId == 0;
        labelNotSet.IsActive = labelId == 0;
        if (trophyId != 0)
            trophyImage.LoadImage(AssetDataLoad.GetTrophyIconPath(trophyId)).Forget();
        // Also called for id 0, so that the picture and number of an earlier label are replaced
        // when the view is used again.
        label.ShowLabel(labelId, number);
    }

    /// <summary>
    /// Switches both buttons together; the pictures and placeholders are not touched.
    /// </summary>
    public void SetButtonEnable(bool isActive)
    {
        trophyButton.SetButtonEnable(isActive);
        labelButton.SetButtonEnable(isActive);
    }
}
