namespace QV.ADV;

/// <summary>Who speaks: a name, with a smaller line above it, on the speaker's picture or else on a plain plate.</summary>
public sealed class NamePlate : SceneView
{
    static readonly Vector2 Size = new(480, 120);

    readonly Image plain = Image("Plain", Parts.Band);
    readonly Image picture = Image("Picture");
    readonly Label subName = Line("SubName", "", Face.Note, Tone.Paper.Fade(0.9f), TextAlign.Center);
    readonly Label name = Line("Name", "", new(42, FontWeight.Black), Tone.Paper, TextAlign.Center);
    string path = "";

    /// <summary>The tint of the plain plate.</summary>
    public Color BackgroundColor
    {
        set => plain.Color = value;
    }

    protected override SceneObject Build()
    {
        plain.Object.IsActive = false;
        picture.IsEmptyHidden = true;
        return Sized(
            "NamePlate",
            Size,
            plain.At(TopLeft, 12, 9, 396, 96),
            picture.At(Fill),
            subName.At(TopLeft, 48, 15, 330, 30),
            name.At(TopLeft, 42, 42, 330, 57)
        );
    }

    /// <param name="picturePath">As scripts write it; empty for none.</param>
    public void Show(string small, string large, string picturePath)
    {
        subName.Text = small;
        path = picturePath;
        picture.Sprite = null;
        ShowName(large);
        if (picturePath != "")
            Run(token => ShowPicture(picturePath, token));
    }

    /// <summary>Changes only the name.</summary>
    public void ShowName(string large)
    {
        name.Text = large;
        name.Rect.AnchoredPosition = new(42, subName.Text == "" ? -28 : -42);
        plain.Object.IsActive = picture.Sprite == null && large != "";
    }

    async Task ShowPicture(string picturePath, CancellationToken token)
    {
        var sprite = await AdvSceneController.Instance!.LoadNamePlate(picturePath).WaitAsync(token);
        // A cell of the backlog may show another speaker by now.
        if (picturePath != path)
            return;
        picture.Sprite = sprite;
        ShowName(name.Text);
    }
}
