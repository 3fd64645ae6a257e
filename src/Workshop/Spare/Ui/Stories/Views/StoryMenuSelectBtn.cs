namespace QV.Story;

public sealed record StoryMenuSelectBtnData(string Path, Action Callback);

/// <summary>A picture in a list. A tap runs the action of its row.</summary>
public sealed class StoryMenuSelectBtn : StoryUIBase<StoryMenuSelectBtnData>
{
    readonly ImageLoader picture = Picture("Picture");

    protected override SceneObject Build() => StoryFrames.Framed("MenuItem", picture, NewBadge.At(TopLeft, 15, 15)).With(MainButton);

    protected override void OnCreated() => OnTap(MainButton, () => Row.Callback());

    protected override void Show(StoryMenuSelectBtnData row)
    {
        SetNewBadgeImg(false);
        picture.LoadImage(row.Path).Forget();
    }
}
