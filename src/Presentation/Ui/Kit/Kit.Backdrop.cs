namespace QV.UI;

public static partial class Kit
{
    /// <summary>Replaces the background of a <see cref="Page"/> by a picture.</summary>
    public static SceneObject OnPicture(this SceneObject page, Image picture)
    {
        page.Children[0].IsActive = false;
        page.AddChild(Backdrop(picture), 0);
        return page;
    }

    /// <summary>Makes a text readable that stands right on a picture.</summary>
    public static void OverPicture(this Label text)
    {
        text.Color = Tone.Ink;
        text.Outline = 6;
        text.OutlineColor = Tone.Paper;
    }

    /// <summary>Fills the window with a picture of 16:9 without stretching it.</summary>
    public static SceneObject Backdrop(Image picture) =>
        Placement.Group("Backdrop", picture).With(new CanvasBackgroundImageSizeAdjuster(picture));
}
