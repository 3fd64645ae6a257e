/*
 * Draws one album photo as a print with thumbnail, episode number and title, covered by a lock
 * sheet while it cannot be viewed. Build creates the parts once, and Show then sets them from the
 * row, switching marks off as well as on, so a cell can take another row.
 */
namespace QV.Story;

sealed class StoryAlbumPhotoCell : StoryUIBase<StoryAlbumPhotoCellData>, IChosen
{
    readonly ImageLoader thumbnail = Picture("Thumbnail");
    readonly Image selecting = Image("Selecting", Parts.Panel(15, 0), Tone.Lemon);
    readonly Label number = Line("Number", "", Face.Number, Tone.Deep);
    readonly Label title = Line("Title", "", Face.Body);
    /// <summary>
    /// Created in Build, which must therefore run before Show.
    /// </summary>
    SceneObject locked = null!;

    public bool IsChosen => Row.IsSelect;

    protected override SceneObject Build()
    {
        locked = LockSheet(
            3,
            Icon("Mark", "lock", Tone.Paper, Tone.Lemon).At(Center, 0, 30, 96, 96),
            Line("Condition", Text("STORY_ALBUM_LOCKED"), Face.Small, Tone.Lemon, TextAlign.Center).At(Center, 0, -57, 480, 42)
        );
        // Nearly opaque, so that a locked photo cannot be recognised.
        locked.Get<Image>()!.Color = Tone.Ink.Fade(0.96f);
        var print = Ground(
            "Print",
            Parts.Panel(9),
            Tone.Paper,
            Group("Picture", thumbnail.At(Fill), locked).At(Top, 0, 15, 522, 294),
            number.At(BottomLeft, 21, 15, 174, 48),
            title.At(BottomLeft, 201, 15, 336, 48),
            NewBadge.At(TopLeft, 24, 24, h: 42)
        );
        // The print lies over the selection plate and leaves its rim visible as a frame.
        return Group("Photo", selecting.At(Fill), print.At(Fill, 9, 9)).With(MainButton);
    }

    protected override void Show(StoryAlbumPhotoCellData row)
    {
        Object.Name = $"Photo{row.Photo.Id}";
        // Without a path the picture is cleared, or a reused cell would keep the previous row's
        // thumbnail.
        if (row.ThumbnailPath is { } path)
            thumbnail.LoadImage(path).Forget();
        else
            thumbnail.SetSpriteDirectly(null);
        number.Text = Text("STORY_ALBUM_SCENARIO_TITLE", row.Episode.Chapter, row.Episode.Section);
        title.Text = row.Episode.Title;
        locked.IsActive = !row.IsView;
        selecting.Object.IsActive = row.IsSelect;
        MainButton.SetButtonEnable(row.IsView);
        // An owned, unread photo counts as new even while the school's points are too low, so the
        // badge also waits for IsView.
        SetNewBadgeImg(row.IsNew && row.IsView);
    }
}
