/*
 * Checks how a stand is filled with spectators and how a stadium switches its parts and its light.
 * The first test shows a maker above a box and counts the spectators that appear below it. The
 * second runs frames until the stadium is painted, hides its parts by name and brings them back.
 */
using Art.World3D;
using QV.Match;

namespace Game.Tests.People3D;

public sealed class StadiumTests : GameTest
{
    /// <summary>
    /// The box covers 10 by 10 = 100 units. Density 0.5 gives 50 and 51 are expected; density 3
    /// would give 300, but the count ends at 101. With a limit of 20, the limit decides.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 5000, 51), InlineData(3, 5000, 101), InlineData(0.5f, 20, 20)]
    public void Areas_are_filled_by_density_in_distinct_cells_and_never_beyond_the_limit(float density, int most, int expected)
    {
        var maker = new AudienceMakerForAB
        {
            Audiences = [StadiumScene.Sitting, StadiumScene.Cheering],
            AudienceRatio = [0, 1],
            GroupDensity = density,
            MaxCount = most,
            XMinInterval = 1,
        };
        var stand = new SceneObject("Stand", maker)
            .AddChild(new SceneObject("Box", new BoxCollider { Size = new(10, 0, 10) }))
            .AddChild(new SceneObject("Seat"))
            .Show();
        Frames();
        var seated = stand.GetAllBelow<Spectator>().ToArray();
        // Counting distinct positions as well shows that no two spectators share a place.
        Assert.Equal((expected, expected), (maker.Count, seated.DistinctBy(static one => one.Transform.Position).Count()));
        Assert.All(seated, static one => Assert.NotNull(one.Object.Get<AudienceMegahonCtrl>()));
    }

    [Fact]
    public void A_stadium_hides_its_parts_by_name_and_brings_its_light()
    {
        var stadium = StadiumScene.Make(Court.Gym).Show().Get<StadiumController>()!;
        RunUntil(stadium.Stadium.Painted);
        Assert.Equal((1, Court.Gym.Light), (stadium.StadiumMovieList!.Count, new Camera3D().Light));
        stadium.OnChangeStadiumObject(Stadium.PartNames, false);
        Assert.Empty(App.Drawing.World.Visuals);
        stadium.InitializeActiveStadium();
        Assert.All(stadium.Object.Children, static part => Assert.True(part.IsActive));
    }
}
