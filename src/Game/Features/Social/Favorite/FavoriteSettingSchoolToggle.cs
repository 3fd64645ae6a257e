/*
 * Draws a school's crest and name on a button and switches its look between chosen and plain.
 */
namespace QV.Social;

/// <summary>A school's tab. The chosen one shows the white crest and takes no taps.</summary>
public sealed class FavoriteSettingSchoolToggle(SchoolMaster school) : SceneView
{
    readonly ImageLoader logo = Picture("Logo");

    public SchoolMaster School => school;
    public QVButton Button { get; } = Kit.Button($"School{school.Id}");
    readonly Label title = Line("Name", school.Name, Face.Number);

    /// <summary>
    /// The order matters: ShowChosen takes index 0 for the plain crest and 1 for the white one.
    /// </summary>
    public static string[] PathsOf(int schoolId) =>
        [AssetDataLoad.GetCommonTeamlogoMediumImagePath(schoolId), AssetDataLoad.GetCommonTeamlogoMediumWhiteImagePath(schoolId)];

    protected override SceneObject Build()
    {
        Button.Body!.Top.Object.AddChild(logo.At(Left, 33, 0, 84, 84));
        Button.Body.Top.Object.AddChild(title.At(Left, 126, 0, 210, 54));
        return Group("School", Button.At(Fill));
    }

    /// <summary>
    /// Has to be called once for every tab, chosen or not, because the crest has no picture before.
    /// </summary>
    public void ShowChosen(bool isChosen)
    {
        (Button.Kind, title.Color) = isChosen ? (Kind.On, Tone.Paper) : (Kind.Plain, Tone.Ink);
        Button.SetButtonEnable(!isChosen);
        logo.LoadImage(PathsOf(school.Id)[isChosen ? 1 : 0]).Forget();
    }
}
