/*
 * Shows a notice's title under a line of marks. Show rebuilds all the marks for each notice, so
 * none is left from the one before.
 */
namespace QV.UI;

/// <summary>Category, date, marks and title of a notice, for the list and for the notice's page.</summary>
sealed class NewsHeading : SceneView
{
    readonly SceneObject marks = Across(15).Aligned(0);
    readonly Label title = Line("Title", "", Face.Lead);

    protected override SceneObject Build()
    {
        // The title comes from the server, so its characters are shown as they are.
        title.HasMarkup = false;
        return Group("Heading", marks.At(Top, h: 36), title.At(Bottom, h: 45));
    }

    public void Show(NewsItemVO item)
    {
        title.Text = item.title ?? "";
        marks.ReplaceChildren(MarksOf(item));
    }

    static IEnumerable<INode> MarksOf(NewsItemVO item)
    {
        // A category without a name gets no tag.
        if (NewsCategoryInfo.TextOf(item.news_type) is { } category)
            yield return Tag("Category", category, NewsCategoryInfo.ColorOf(item.news_type));
        if (item.is_attention)
            yield return Tag("Important", Text("NEWS_IMPORTANT"), Tone.Coral);
        // A start that cannot be read leaves the label empty, but it keeps its width.
        yield return Line("Date", Period.Read(item.start_at)?.ToNewsDateString() ?? "", Face.Note, Tone.Muted).WithSize(270, 36);
        if (NewsListLocalSaver.IsNew(item))
            yield return New();
    }
}
