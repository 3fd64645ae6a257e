using QV.AssetBundle;

namespace QV.Tutorial;

/// <summary>A page of an explanation: a picture, or a movie over it, and a text.</summary>
sealed class TutorialPicturePage(CTutorialImagesMaster row) : SceneView
{
    public const float Width = 1080;
    public const float Height = 684;
    const string MOVIE_OBJECT_NAME = "movie_1";

    readonly Image picture = Kit.Image("Picture");
    readonly Label text = Kit.Label("Text", "", Face.Talk, align: TextAlign.Center, fit: TextFit.Shrink);
    readonly SceneObject screen = Group(MOVIE_OBJECT_NAME).With(new RectMask());

    /// <summary>Null for a page without a movie.</summary>
    public TutorialMovieLoader? Movie => string.IsNullOrEmpty(row.MovieFilePath) ? null : field ??= new(row.MovieFilePath, screen);

    protected override SceneObject Build()
    {
        picture.IsEmptyHidden = true;
        text.Text = row.Message == "" ? "" : Text(row.Message);
        return Kit.Sized(
            "Page",
            new(Width, Height),
            picture.At(Top, 0, 0, Width, 540),
            screen.At(Top, 0, 0, Width, 540),
            text.At(Bottom, 0, 0, Width, 120)
        );
    }

    public async Task ShowPicture(string folder, CancellationToken token)
    {
        if (row.PanelImage == "")
            return;
        string path = $"{folder}/{row.PanelImage}_png";
        picture.Sprite = await AssetManager.Instance.LoadAssetImmediatelyAsync<Sprite>(path, token);
        // OnDestroyed is not called for a page that was never shown, but its lifetime ends too.
        Lifetime.Register(() => AssetManager.Instance.UnloadAsset(path));
    }
}
