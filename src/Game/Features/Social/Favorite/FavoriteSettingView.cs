/*
 * Shows school tabs beside a row of character banners and reports the tapped character's id.
 * Initialize makes the tabs and must come before UpdateContents, which marks the chosen tab and
 * replaces the banners.
 */
using R3;

namespace QV.Social;

public sealed class FavoriteSettingView : SceneView
{
    readonly SceneObject tabs = Down(15);
    readonly FavoriteSettingScrollContent banners = FavoriteSettingScrollContent.Make("Banners");
    /// <summary>
    /// Gathers the taps of whatever banners are shown, so a listener subscribes once although the
    /// banners change with each school.
    /// </summary>
    readonly Subject<int> selections = new();

    public IReadOnlyList<FavoriteSettingSchoolToggle> Toggles { get; private set; } = [];
    public Observable<int> OnSelectCharaAsObservable => selections;

    protected override SceneObject Build() =>
        Page(
            "FavoriteSetting",
            tabs.Aligned(0.5f).At(Left, 0, 0, 372, 630),
            banners.At(Right, 0, 0, FavoriteSettingScrollContent.CellWidth * 5 + 12, 630),
            Foot(
                Ground(
                        "Message",
                        Parts.Glass,
                        Color.White,
                        Line("Text", Text("CHARACTER_LIST_TO_FAVORITE_SETTING"), Face.Talk, Tone.Paper, TextAlign.Center).At(Fill, 48)
                    )
                    .At(Left, 0, 0, 840, 84)
            )
        );

    public void Initialize(IEnumerable<SchoolMaster> schools)
    {
        Toggles = [.. schools.Select(static school => new FavoriteSettingSchoolToggle(school).WithSize(372, 108))];
        tabs.ReplaceChildren(Toggles);
    }

    public void UpdateContents(FavoriteSettingModel model, SchoolMaster school)
    {
        // Exactly the tab of the given school is marked, so the school should be one of those
        // passed to Initialize.
        foreach (var toggle in Toggles)
            toggle.ShowChosen(toggle.School == school);
        var players = model
            .GetTeamCharacters(school)
            .Select(row => new FavoriteSettingPlayerView(row, row.Id == model.FavoriteId))
            .ToList();
        // The banners are new for every school, so their taps and entrance are set up again each
        // time.
        banners.Show(players);
        foreach (var player in players)
        {
            On(player.Button.Taps, () => selections.OnNext(player.CharacterId));
            Enter.Up(player.Object).Start();
        }
    }
}
