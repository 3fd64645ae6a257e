/*
 * Shows the pages of one explanation as cards that the player turns with buttons, swipes or keys.
 * OnStarted picks the table rows for the key, opens a page for each and starts Show, which waits a
 * limited time for Fetch before it reveals the view. The TakesHits flag of the canvas group is the
 * shared gate: Frame, Turn and Close do nothing until Show sets it, and Close clears it again.
 */
namespace QV.Tutorial;

/// <summary>Pages that explain something with a text and a picture or movie each. The button of the last page closes them.</summary>
public sealed class TutorialPictureStory(string folder, string key) : SceneView, IFrame
{
    /// <summary>The longest wait for the pictures, in seconds. Later ones appear on the open pages.</summary>
    const double LongestWait = 5;
    public static readonly Vector2 Size = new(1260, 900);
    const float TurnSeconds = 0.4f;
    const float ArrowSway = 7;
    const float SwaySeconds = 0.5f;

    readonly SceneObject pageList = Group("Pages").With(new RectMask());
    readonly CardChange cardChange = new() { Duration = TurnSeconds };
    readonly Label count = Kit.Label("Count", "", Face.Note, Tone.Muted);
    readonly QVButton prev = Kit.Stepper("Prev", "left");
    readonly QVButton next = Kit.Stepper("Next", "right");
    readonly QVButton ok = Kit.Button("Ok", "", "", Kind.Go);
    readonly CanvasGroup group = new() { Alpha = 0, TakesHits = false };
    readonly SwipeDetector swipes = new() { TakesWheel = true };
    TutorialPicturePage[] pages = [];

    /// <summary>Fires when the player has read the last page, or when there are no pages.</summary>
    public event Action? Closed;

    int Current => cardChange.CurrentIndex;
    bool IsLast => Current == pages.Length - 1;

    protected override SceneObject Build()
    {
        pageList.Add(cardChange);
        return Group(
                "PictureStory",
                Kit.Panel(
                        "Panel",
                        pageList.At(Top, 0, 48, 1230, TutorialPicturePage.Height),
                        count.At(BottomLeft, 60, 54, 200, 48),
                        ok.At(Bottom, 0, 42, 360, 96)
                    )
                    .At(Center, 0, 0, Size.X, Size.Y)
                    .With(swipes),
                prev.At(Center, -690, 0, 96, 96),
                next.At(Center, 690, 0, 96, 96)
            )
            .With(group);
    }

    protected override void OnStarted()
    {
        ok.Text = Text("DIALOG_OK");
        // Rows outside their open period are left out, so the number of pages can change with
        // time. Id settles the order of rows with the same No.
        pages =
        [
            .. DatabaseManager
                .Instance.CTutorialImagesMasterTable.Rows.Where(row =>
                    row.TemplateName == key && TimeUtility.IsWithIn(row.OpenAt, row.EndAt)
                )
                .OrderBy(static row => row.No)
                .ThenBy(static row => row.Id)
                .Select(static row => new TutorialPicturePage(row)),
        ];
        if (pages.Length == 0)
        {
            // This fires during the start itself, so a listener has to subscribe before the view
            // starts.
            Closed?.Invoke();
            return;
        }
        // The pages become children in array order, because Turn and Show use the card index as an
        // index into pages.
        foreach (var page in pages)
            pageList.AddChild(page.Open());
        cardChange.SetCurrentIndex(0);
        OnTap(prev, () => Turn(-1));
        OnTap(next, () => Turn(1));
        OnTap(ok, Close);
        swipes.SetActions(left: () => Turn(1).Forget(), right: () => Turn(-1).Forget());
        Sway(prev, -ArrowSway);
        Sway(next, ArrowSway);
        Run(Show);
    }

    /// <summary>Moves the arrow on a button, but not the button, which has to stay easy to hit.</summary>
    static void Sway(QVButton button, float by) =>
        button
            .Object.GetAllBelow<MarkImage>()
            .First()
            .MoveBy(new(by, 0), SwaySeconds, Ease.Linear)
            .Loop(-1, Repeat.BackAndForth)
            .RealTime()
            .Start();

    async Task Show(CancellationToken token)
    {
        UpdateButtons();
        await Wait.Within(LongestWait, Fetch(token), token);
        group.TakesHits = true;
        group.FadeTo(1, 0.3f).RealTime().Start();
        // Turn starts a movie only after a change of page, so the first page's movie has to be
        // started here.
        pages[Current].Movie?.PlayMovie().Forget();
    }

    /// <summary>
    /// Loads one item at a time, all pictures before the first movie, so that slow movies do not
    /// use up the waiting time the pictures need.
    /// </summary>
    async Task Fetch(CancellationToken token)
    {
        foreach (var page in pages)
            await page.ShowPicture(folder, token);
        foreach (var movie in pages.Select(static page => page.Movie).OfType<TutorialMovieLoader>())
            await movie.InstallData(token);
    }

    public void Frame()
    {
        var input = App.Current.Input;
        if (!group.TakesHits)
            return;
        if (input.WentDown(Key.Escape))
            Close();
        else if (input.Take(Key.Left))
            prev.Click();
        else if (input.Take(Key.Right))
            next.Click();
        else if (!KeyMark.Instance.IsShown && input.WentDown(Key.Enter))
            (IsLast ? ok : next).Click();
    }

    /// <summary>
    /// Works from any page, not just the last. Clearing the gate first makes a second call return
    /// early, so Closed fires once. The view is not hidden or destroyed here.
    /// </summary>
    public void Close()
    {
        if (!group.TakesHits)
            return;
        group.TakesHits = false;
        Closed?.Invoke();
    }

    async Task Turn(int by)
    {
        // Swipes can ask for a page beyond either end. With 3 pages and Current 2, a step of 1
        // gives 3 and is refused.
        if (!group.TakesHits || Current + by < 0 || Current + by >= pages.Length)
            return;
        // Has to come before the turn, while Current still points to the page being left.
        pages[Current].Movie?.StopMovie();
        if (!await (by > 0 ? cardChange.Next() : cardChange.Prev()))
            return;
        pages[Current].Movie?.PlayMovie().Forget();
        UpdateButtons();
    }

    /// <summary>
    /// With 3 pages, index 0 shows "1 / 3" without the back arrow, and index 2 swaps the forward
    /// arrow for the OK button. A single page shows only OK and no count.
    /// </summary>
    void UpdateButtons()
    {
        prev.Object.IsActive = Current > 0;
        next.Object.IsActive = !IsLast;
        ok.Object.IsActive = IsLast;
        count.Text = pages.Length > 1 ? $"{Current + 1} / {pages.Length}" : "";
    }
}
