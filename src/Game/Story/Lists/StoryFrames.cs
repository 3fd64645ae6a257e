namespace QV.Story;

/// <summary>Makers that the story menus share.</summary>
public static class StoryFrames
{
    /// <summary>A picture with a white edge, like a photograph, and what lies on it.</summary>
    public static SceneObject Framed(string name, INode picture, params ReadOnlySpan<INode> above) =>
        Ground(name, Parts.Panel(9), Tone.Paper, [picture.At(Edge.Fill, 9, 9), .. above]);

    /// <summary>A plate with a heading at the left and a figure at the right.</summary>
    public static SceneObject Figure(string heading, Label figure) =>
        Panel(
            "Figure",
            Line("Heading", heading, Face.Small, Tone.Deep).At(Edge.Left, 30, 0, 186, 42),
            figure.At(Edge.Right, 30, 0, 192, 60)
        );

    /// <summary>Puts a place behind a page, under a light veil that keeps the lists readable.</summary>
    public static SceneObject InPlace(this SceneObject page, ImageLoader place)
    {
        place.Object.AddChild(Image("Veil", null, Tone.Paper.Fade(0.4f)).At(Edge.Fill));
        return page.OnPicture(place.Image!);
    }

    /// <summary>The picture of the place where a school is at home; the bay for any other number.</summary>
    public static string PlaceOf(int schoolId)
    {
        string[] places = ["beach", "stairs", "workshop", "stage", "dojo"];
        return $"Image/ADV/Background/{places.ElementAtOrDefault(schoolId - 1) ?? "bay_morning"}_png";
    }
}
