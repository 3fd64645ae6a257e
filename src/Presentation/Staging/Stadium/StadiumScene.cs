/*
 * Assembles a stadium's object tree from a court and returns its root. Make attaches the
 * controller, the light and the movie player, turns each row of each stand into a seating area,
 * and lets an AudienceMakerForAB populate them. It does not load the movie; LoadStadiumMovie has
 * to be called for that. The templates are static and shared by all stadiums, but build a new
 * figure for each seat.
 */
using Art.World3D;

namespace QV.Match;

/// <summary>Builds a stadium for a match: the court with its light, the spectators and the screen.</summary>
public static class StadiumScene
{
    const string Movie = "five_flags";
    const float SeatWidth = 0.66f;

    public static SceneObject Make(Court court)
    {
        var stadium = new Stadium(court);
        stadium.Object.Add(new StadiumController(stadium));
        stadium.Object.Add(new TemplateLightmapData(court.Light));
        stadium.Screen.Object.Add(new AssetBundleMoviePlayer { ClipName = Movie, Screen = stadium.Screen });
        foreach (var stand in court.Stands)
            for (int row = 0; row < stand.Rows; row++)
                stadium.Crowd.Object.AddChild(Area(stand, row));
        // The areas are added before the maker because it reads them as children when it starts.
        // The weights give 30% sitting, 40% swaying and 30% cheering spectators.
        stadium.Crowd.Object.Add(
            new AudienceMakerForAB
            {
                Audiences = [Sitting, Swaying, Cheering],
                AudienceRatio = [3, 4, 3],
                GroupDensity = court.Indoor ? 0.7f : 0.78f,
                XMinInterval = SeatWidth,
                ZMinInterval = 0.7f,
            }
        );
        return stadium.Object;
    }

    /// <summary>The seating area of one row, along the object's x axis.</summary>
    static SceneObject Area(Court.Stand stand, int row)
    {
        // The collider is disabled, as it only carries the size from which Fill computes its grid.
        var area = new SceneObject(
            "Row",
            new BoxCollider { Size = new(Vector3.Distance(stand.From, stand.To), 0, stand.Run), IsEnabled = false }
        );
        // The half row puts the area's middle in the middle of its row. With Run 0.8 and Rise 0.4,
        // row 2 lies 2 back and 0.8 up.
        var middle = (stand.From + stand.To) / 2 + stand.Back * ((row + 0.5f) * stand.Run) + Vector3.UnitY * (row * stand.Rise);
        area.Transform.Look(middle, middle - stand.Back);
        return area;
    }

    /// <summary>
    /// The function runs once per spectator, so each draws its own Kind and gets its own looks
    /// component.
    /// </summary>
    static Template Person(string name, Func<Component> looks) =>
        new(name, () => new SceneObject(name, new Spectator { Kind = App.Current.Random.Next(CrowdArt.Kinds) }, looks()));

    public static readonly Template Sitting = Person("Sitting", static () => new AudiencePoseCtrl());
    public static readonly Template Swaying = Person(
        "Swaying",
        static () =>
            new RandomAnim
            {
                PositionMats = [CrowdMotion.Sway, CrowdMotion.Cheer],
                RandomColor = true,
                RandomStart = true,
            }
    );
    /// <summary>
    /// Half of these get the set with a megaphone and 60% of those show it, which is 30% in all.
    /// </summary>
    public static readonly Template Cheering = Person(
        "Cheering",
        static () =>
            new AudienceMegahonCtrl
            {
                AnimMatSets = [new(CrowdMotion.Cheer, hasMegahon: true), new(CrowdMotion.Sway, hasMegahon: false)],
                ShowRadio = 0.6f,
                RandomStart = true,
            }
    );
}
