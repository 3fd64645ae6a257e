/*
 * Saves the spring bones of a small object tree to a temporary text file and loads them into a
 * tree that has none. Rig builds the bare tree, Swinging puts one collider and two bones on it,
 * and Save goes through the component on the root. The tests compare the loaded values, a second
 * save, and what is left after a failed load or save. xUnit makes a new instance for each test, so
 * each one works on its own file, which Dispose deletes.
 */
using QV;

namespace Game.Tests.People3D;

public sealed class SpringFileTests : AppTest
{
    readonly string file = Path.GetTempFileName();

    public override void Dispose()
    {
        File.Delete(file);
        base.Dispose();
    }

    /// <summary>
    /// The order of the children matters, because the tests reach them by index: 0 is Hair, 1 is
    /// Tail and 2 is Back.
    /// </summary>
    static SceneObject Rig() =>
        new SceneObject("Head", new springReaderWritter())
            .AddChild(new SceneObject("Hair").AddChild(new SceneObject("Tip")))
            .AddChild(new SceneObject("Tail"))
            .AddChild(new SceneObject("Back"))
            .Show();

    /// <summary>The hair ends at an object, the tail at a point.</summary>
    static SceneObject Swinging()
    {
        var rig = Rig();
        var back = rig.Children[2]
            .Add(
                new SpringCollider
                {
                    Radius = 0.3f,
                    IsCylinder = true,
                    CylinderLength = 0.5f,
                }
            );
        rig.Children[0]
            .Add(
                new SpringBone
                {
                    Child = rig.Children[0].Children[0].Transform,
                    Drag = 2,
                    Colliders = [back],
                }
            );
        rig.Children[1]
            .Add(
                new SpringBone
                {
                    Reach = new(0, -0.25f, 0.125f),
                    Elasticity = 0.4f,
                    UsesOwnValues = false,
                }
            );
        return rig;
    }

    static void Save(SceneObject rig, string to) => rig.Get<springReaderWritter>()!.saveSpringBones(to);

    [Fact]
    public void A_bare_rig_swings_like_the_one_that_was_saved()
    {
        Save(Swinging(), file);
        var bare = Rig();
        bare.Get<springReaderWritter>()!.loadSpringBones(file);
        var hair = bare.Children[0].Get<SpringBone>()!;
        var tail = bare.Children[1].Get<SpringBone>()!;
        Assert.Equal([hair, tail], bare.Get<SpringManager>()!.Bones);
        Assert.Equal(("Tip", 2, 0.3f), (hair.Child!.Object.Name, hair.Drag, hair.Colliders.Single()!.Radius));
        Assert.Equal((null, new Vector3(0, -0.25f, 0.125f), false), (tail.Child, tail.Reach, tail.UsesOwnValues));
        string again = file + "2";
        Save(bare, again);
        // Saving the loaded rig again and comparing the texts extends the check to whatever the
        // file holds beyond the values asserted above.
        Assert.Equal(File.ReadAllText(file), File.ReadAllText(again));
        File.Delete(again);
    }

    [Theory]
    [
        InlineData("[Tail/radius]", "[Tail/radius]wide"),
        InlineData("[Tail/radius]", "Tail/radius"),
        InlineData("[Tail/radius]", "[Hair/radius]")
    ]
    public void A_damaged_file_changes_nothing(string entry, string damage)
    {
        Save(Swinging(), file);
        // Replace leaves the text as it was when the entry is not found, and the load would then
        // not throw. The entry must therefore match what Save writes, brackets included.
        File.WriteAllText(file, File.ReadAllText(file).Replace(entry, damage));
        var bare = Rig();
        Assert.ThrowsAny<Exception>(() => bare.Get<springReaderWritter>()!.loadSpringBones(file));
        // Hair's own entries are not the damaged ones in the first two cases, yet its bone must be
        // missing too: a load either succeeds as a whole or leaves the tree alone.
        Assert.Empty(bare.GetAllBelow<SpringBone>());
    }

    [Fact]
    public void What_could_not_be_loaded_again_is_not_saved()
    {
        var rig = Swinging();
        // Two objects are now called Back, so a collider referred to by that name could not be
        // told from the other one.
        rig.AddChild(new SceneObject("Back", new SpringCollider()));
        File.WriteAllText(file, "kept");
        Assert.Throws<InvalidDataException>(() => Save(rig, file));
        // The old text survives only if the check comes before the file is opened for writing.
        Assert.Equal("kept", File.ReadAllText(file));
    }
}
