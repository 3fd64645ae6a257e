/*
 * Leafs through the tutorial pages that the master table holds for one key. OnStarted picks and
 * sorts the rows and connects buttons and swipes to Turn, which checks the range before ShowPage
 * redraws everything for the index in `page`. Pictures and movies load while the player may
 * already be turning on. The story only raises Closed and does not remove itself; TouchShutter
 * destroys it on that event.
 */
using QV.AssetBundle;

namespace QV.Tutorial;

/// <summary>Pages of a text and a picture or a movie that explain something. It closes on the last page.</summary>
public sealed class TutorialPictureStory(string folder, string key) : SceneView, IFrame
{
    readonly Image picture = Kit.Image("Picture");
    readonly Label text = Kit.Label("Text", "", Face.Talk, align: TextAlign.Center, fit: TextFit.Shrink),
        count = Kit.Label("Count", "", Face.Note, Tone.Muted);
    readonly QVButton prev = Kit.Round("Prev", "left"),
        next = Kit.Round("Next", "right"),
        ok = Kit.Button("Ok", "", "", Kind.Go);
    readonly CanvasGroup group = new() { Alpha = 0 };
    readonly SwipeDetector swipes = new() { TakesWheel = true };
    readonly SceneObject screen = Group("movie_1").With(new RectMask());
    CTutorialImagesMaster[] pages = [];
    int page;

    /// <summary>The player has seen all of it, or there is nothing to see.</summary>
    public event Action? Closed;

    protected override SceneObject Build() =>
        Group(
                "PictureStory",
                Kit.Panel(
                        "Panel",
                        picture.At(Top, 0, 48, 1080, 540),
                        screen.At(Top, 0, 48, 1080, 540),
                        text.At(Bottom, 0, 168, 1080, 120),
                        count.At(BottomLeft, 60, 54, 200, 48),
                        ok.At(Bottom, 0, 42, 360, 96)
                    )
                    .At(Center, 0, 0, 1260, 900)
                    .With(swipes),
                prev.At(Center, -690, 0, 96, 96),
                next.At(Center, 690, 0, 96, 96)
            )
            .With(group);

    protected override void OnStarted()
    {
        ok.Text = Text("DIALOG_OK");
        // Only rows whose period is open now are taken. Id settles the order where two rows share
        // a No.
        pages =
        [
            .. DatabaseManager
                .Instance.CTutorialImagesMasterTable.Rows.Where(row =>
                    row.TemplateName == key && TimeUtility.IsWithIn(row.OpenAt, row.EndAt)
                )
                .OrderBy(static row => row.No)
                .ThenBy(static row => row.Id),
        ];
        // This return comes before the fade, so an empty story stays invisible at alpha 0.
        if (pages.Length == 0)
        {
            Closed?.Invoke();
            return;
        }
        picture.IsEmptyHidden = true;
        OnTap(prev, () => Turn(-1));
        OnTap(next, () => Turn(1));
        OnTap(ok, () => Closed?.Invoke());
        swipes.SetActions(left: () => Turn(1), right: () => Turn(-1));
        group.FadeTo(1, 0.3f).RealTime().Start();
        ShowPage();
    }

    public void Frame()
    {
        // Escape follows the Ok button and closes only on the last page. An empty story never ran
        // ShowPage, so the button's state says nothing there and the length is checked as well.
        if (App.Current.Input.WentDown(Key.Escape) && pages.Length > 0 && ok.Object.IsActive)
            Closed?.Invoke();
    }

    void Turn(int by)
    {
        // Swipes still arrive where the buttons are hidden: on the last of three pages, 2 + 1 = 3
        // is out of range and is ignored.
        if (page + by < 0 || page + by >= pages.Length)
            return;
        page += by;
        ShowPage();
    }

    void ShowPage()
    {
        bool isLast = page == pages.Length - 1;
        prev.Object.IsActive = page > 0;
        next.Object.IsActive = !isLast;
        ok.Object.IsActive = isLast;
        text.Text = pages[page].Message == "" ? "" : Text(pages[page].Message);
        count.Text = pages.Length > 1 ? $"{page + 1} / {pages.Length}" : "";
        Run(ShowPicture);
        // The former page's movie goes before a new one may start. The picture is loaded even for
        // a page with a movie, so something is left to see if the movie fails.
        screen.DestroyChildObject();
        if (pages[page].MovieFilePath is { Length: > 0 } movie)
            PlayMovie(movie).Forget();
    }

    /// <summary>A movie that cannot be had leaves the page's picture.</summary>
    async Task PlayMovie(string name)
    {
        var player = new MoviePlayer();
        screen.AddChild(player.Open());
        if (await player.Play(name, null, player.Lifetime) == MovieState.Error)
            player.Object.Destroy();
    }

    async Task ShowPicture(CancellationToken token)
    {
        // The player may turn the page during the load. If page 0 arrives when page 1 is already
        // shown, the numbers differ and the late sprite is dropped.
        int wanted = page;
        string path = $"{folder}/{pages[page].PanelImage}_png";
        var sprite = pages[page].PanelImage == "" ? null : await AssetManager.Instance.LoadAssetImmediatelyAsync<Sprite>(path, token);
        if (wanted == page)
            picture.Sprite = sprite;
    }
}
