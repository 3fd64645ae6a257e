namespace QV.UI;

/// <summary>The picture of a user title. Labels that count something show their number over the picture.</summary>
public sealed class TitlePicture(float width) : SceneView
{
    readonly ImageLoader picture = Picture("Picture");
    readonly Label number = Shout("Number", "", new(width / 11, FontWeight.Black, Leans: true));

    protected override SceneObject Build()
    {
        // The number must not overlap with the title's name, so a long number shrinks.
        number.Align = TextAlign.Right;
        number.Fit = TextFit.Shrink;
        number.Wraps = false;
        return Group("TitlePicture", picture.At(Fill), number.At(Right, width * 0.06f, 0, width * 0.2f, width / 5));
    }

    /// <param name="labelId">0 for none.</param>
    public void ShowLabel(int labelId, int labelNumber) =>
        Show(
            QVConstants.Images.UserTitle.GetUserLabelImageName(labelId, labelNumber),
            DatabaseManager.Instance.TitleMasterTable.FindById(labelId)?.NumberText(labelNumber) ?? ""
        );

    public void Show(string? path, string numberText)
    {
        // Lists reuse the view, so nothing of the previous title may stay.
        if (path != null)
            picture.LoadImage(path).Forget();
        else
            picture.SetSpriteDirectly(null);
        number.Text = numberText;
    }
}
