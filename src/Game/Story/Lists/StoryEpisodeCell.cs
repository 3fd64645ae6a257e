namespace QV.Story;

/// <summary>The banner of a chapter, a category or a character.</summary>
public sealed record StoryEpisodeCellData(int Id, string ResourcePath, bool IsNew)
{
    /// <summary>A strip of text at the foot of the picture.</summary>
    public string Caption { get; init; } = "";

    /// <summary>The banner is darkened and shows <see cref="ReleaseText"/>.</summary>
    public bool IsMask { get; init; }
    public string ReleaseText { get; init; } = "";
}

/// <summary>A framed banner that slides in when it first shows. It is named "Banner" and the row's id.</summary>
public sealed class StoryEpisodeCell : StoryUIBase<StoryEpisodeCellData>, IFirstChoice
{
    readonly ImageLoader picture = Picture("Picture");
    readonly Label caption = Line("Caption", "", Face.Number, Tone.Paper, TextAlign.Center);
    readonly Label condition = Label("Condition", "", Face.Small, Tone.Lemon, TextAlign.Center, TextFit.Shrink);
    SceneObject body = null!;
    SceneObject strip = null!;
    SceneObject mask = null!;

    bool IFirstChoice.IsFirstChoice => Row is { IsNew: true, IsMask: false };

    protected override SceneObject Build()
    {
        strip = Ground("Strip", Parts.Glass, Color.White, caption.At(Fill, 24, 3)).At(BottomLeft, 15, 18, 282, 54);
        mask = LockSheet(9, Icon("Mark", "lock", Tone.Paper, Tone.Lemon).At(Center, 0, 48, 96, 96), condition.At(Center, 0, -60, 372, 96));
        body = StoryFrames.Framed("Body", picture, strip, mask, NewBadge.At(TopLeft, 15, 15, h: 42)).At(Fill);
        return Group("Banner", body).With(MainButton);
    }

    protected override void Show(StoryEpisodeCellData row)
    {
        Object.Name = $"Banner{row.Id}";
        picture.LoadImage(row.ResourcePath).Forget();
        caption.Text = row.Caption;
        strip.IsActive = row.Caption != "";
        condition.Text = row.ReleaseText;
        mask.IsActive = row.IsMask;
        MainButton.SetButtonEnable(!row.IsMask);
        SetNewBadgeImg(row.IsNew);
    }

    public void OnPlayAnimation(float delay) => Enter.Up(body, delay).Start();
}
