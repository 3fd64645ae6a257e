/*
 * Shows a row of school tabs, a sideways scrolling row of banners and a hint at the foot.
 * ShowSchools builds the tabs, and UpdateContents swaps the whole team for another. Taps on the
 * changing banners all run into one subject, so the presenter subscribes once and needs no new
 * subscription after a change of tab.
 */
using R3;

namespace QV.Chara;

public sealed class CharacterListView : SceneView
{
    const float BannerWidth = 360;
    const float EntranceDelay = 0.25f;
    readonly SceneObject tabs = Group("Schools");
    readonly SceneObject row = Across(0).At(TopLeft, w: PageWidth, h: 1);
    readonly Label message = Line("Message", "", Face.Lead, Tone.Paper);
    readonly Subject<int> selected = new();
    List<CharacterListPlayerView> banners = [];

    public Observable<int> OnSelectCharaAsObservable => selected;

    protected override SceneObject Build() =>
        Page(
            "CharacterList",
            tabs.At(Top, 0, 0, 1800, 84),
            Scroll("Banners", row, isHorizontal: true, hasBar: false).At(Fill).Below(96),
            Foot(Ground("Hint", Parts.Glass, Color.White, message.At(Fill, 54, 6)).At(Left, 0, 0, 900, 78))
        );

    public TabBase ShowSchools(IReadOnlyList<SchoolMaster> schools, int first)
    {
        var bar = Tabs("SchoolTabs", new TabBase { First = first }, [.. schools.Select(static school => school.Name)]);
        // Toggles and schools are paired by position, so the tabs must come in the order of the
        // names above.
        foreach (var (tab, school) in bar.GetToggles().Zip(schools))
            tab.Object.AddChild(new CharacterListSchoolToggle(tab, school.Id).At(Left, 27, 0, 60, 60).Object);
        tabs.ReplaceChildren([bar]);
        return bar;
    }

    public void SetMessageText(string text)
    {
        message.Text = text;
        // The parent is the plate behind the text, which would otherwise stay as an empty box. It
        // exists only once the view is built.
        message.Object.Parent!.IsActive = text != "";
    }

    /// <summary>Ends when all portraits have loaded or failed.</summary>
    public Task UpdateContents(IEnumerable<CharacterBanner> team)
    {
        banners = [.. team.Select(static banner => new CharacterListPlayerView(banner).WithSize(BannerWidth, 648))];
        row.ReplaceChildren(banners);
        // Banners stand without gaps, so three need 1080. A short team still gets the full page
        // width.
        row.Rect.Width = Math.Max(banners.Count * BannerWidth, PageWidth);
        // The subscription ends with its banner, and the subject outlives the banners until the
        // view is destroyed.
        foreach (var banner in banners)
            banner.Choose.Taps.Subscribe(_ => selected.OnNext(banner.CharacterId)).RegisterTo(banner.Lifetime);
        return Task.WhenAll(banners.Select(static banner => banner.LoadPortrait()));
    }

    public void OnPlayAnimation() => banners.ForEach(static banner => banner.OnPlayAnimation(EntranceDelay));

    protected override void OnDestroyed() => selected.Dispose();
}
