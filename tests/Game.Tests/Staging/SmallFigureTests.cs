/*
 * Packs the small figures and places as the world delivers them, installs them from a test server
 * and uses them as the game does. Load publishes the files and sets up the skeleton factory, and
 * Create asks the factory for one figure. The tests then check built-in files, the motions that
 * the drills rely on, the layers of a place, and a Character on a canvas.
 */
using Game.Tests.Assets;
using Performances;
using QV;
using QV.World;
using Tarnwick;
using Tollbeck;

namespace Game.Tests.Staging;

/// <summary>The small people as the world packs them and the game shows them.</summary>
public sealed class SmallFigureTests : AssetTest
{
    const string Who = "01_0001_02";

    /// <summary>
    /// Of the files whose path contains sd_0 only those of this one figure are made. The files have
    /// to be published and installed before the factory is initialized and asked for a figure.
    /// </summary>
    CharacterSkeletonData Load()
    {
        var parts = WorldParts.All.Where(static part => part.Name is "Small figures" or "Drills");
        foreach (var file in parts.SelectMany(static part => part.Files(new(Content.Delivered))))
            if (
                file.LoadPath.StartsWith("Skeleton/", StringComparison.Ordinal)
                && (!file.LoadPath.Contains("sd_0") || file.LoadPath.Contains(Who))
            )
                Server.Add(file.LoadPath, file.Make(), assetPath: file.AssetPath);
        Server.Publish("1");
        Install("1");
        CharacterSkeletonDataFactory.InitializeOnce();
        return Create()!;
    }

    CharacterSkeletonData? Create() =>
        RunUntil(
            CharacterSkeletonDataFactory.CreateAsync(Assets, Who, DominantType.Right, DominantType.Right, DanceLevel.Good, 7, default)
        );

    /// <summary>Built-in files go without the suffixes of bundles, and need no download.</summary>
    [Fact]
    public void A_figure_can_also_be_built_into_the_program()
    {
        // Before anything is installed there is no figure, and the answer is null rather than an
        // exception.
        Assert.Null(Create());
        Load();
        var files = new SkeletonDataFactorySettings(SkeletonDataFactorySettings.SettingType.MotionDebug, isUseAssetBundle: false);
        CharacterSkeletonDataFactory.Initialize(files);
        // The pages are registered one by one, and before each the figure is asked for again. That
        // proves that a single missing page is enough to fail. The page itself is taken from the
        // installed world.
        foreach (string path in files.GetPages(1, 1, 2))
        {
            Assert.Throws<InvalidDataException>(Create);
            var page = RunUntil(Assets.LoadImmediatelyAsync<SkeletonPage>(path, default))!;
            UResources.Register(path, () => page);
        }
        // An empty JSON object will do for the figure's own data; the head is found in the skin
        // all the same.
        UResources.Register("Skeleton/SkeletonDatas/DivideDatas/sd_" + Who, static () => new TextAsset("build", "{}"u8.ToArray()));
        Assert.NotNull(Create()!.SkeletonDataAsset.Skin.Find("head"));
    }

    /// <summary>Drills wait for the end of every motion, and for the moment at which the ball is released.</summary>
    [Fact]
    public void Whoever_comes_from_the_world_knows_every_motion()
    {
        var data = Load();
        var rig = data.SkeletonDataAsset.Rig;
        // The pattern fails for a missing motion as well as for one of 0.2 seconds or less, so
        // both are listed by name.
        Assert.Equal([], Enum.GetNames<AnimationName>().Where(name => rig.Find("Common/" + name) is not { Length: > .2f }));
        Assert.Equal([], Enum.GetNames<PoseType>().Where(name => name != nameof(PoseType.HandOnHip) && rig.Find($"Pose/{name}07") == null));
        // In these motions the ball leaves the figure, so each needs the ball event. A name that
        // the rig does not know ends the test with an exception instead of appearing in the list.
        string[] playsBall =
        [
            "PassRight",
            "PassLeft",
            "ShootRightSuccess",
            "DribblePass",
            "DribbleEnd",
            "Throwball",
            "CutheadingSuccess",
            "CatchSuccessEnd",
            "PunchingSuccess",
            "ClearkickSuccess",
            "ZigzagdribbleFail",
            "Throwing",
            "HeadingSuccess",
            "BodyfeintFail",
            "BalltouchFail",
            "BalltouchPass",
            "BalltouchSuccessEnd",
            "LiftingFail",
            "LiftingPass",
            "LiftingSuccessEnd",
            "HeadingliftingFail",
            "HeadingliftingPass",
            "HeadingliftingFlipPass",
            "HeadingliftingSuccessEnd",
            "PenaltyKick",
            "ThightrapFail",
            "ThightrapPass",
            "Kicktarget",
            "BallpolishSuccess",
            "BallpolishFail",
        ];
        Assert.Equal([], playsBall.Where(name => !rig.Find(name)!.Events.Any(static what => what.Name == SkeletonViewBase.BallEvent)));
        // A slot may find its picture under its own name or under the name of the picture. Slots
        // without a picture and the tail are left out.
        foreach (var slot in rig.Slots.Where(static slot => slot.Picture != "none" && slot.Name != "tail"))
            Assert.NotNull(data.SkeletonDataAsset.Skin.Find(slot.Name) ?? data.SkeletonDataAsset.Skin.Find(slot.Picture!));
        data.Unload();
        // A name that does not follow the pattern of numbers is reported as a FormatException, not
        // as a missing figure.
        Assert.Throws<FormatException>(() =>
            RunUntil(CharacterSkeletonDataFactory.CreateAsync(Assets, "01_x", default, default, default, 1, default))
        );
    }

    [Fact]
    public void Places_come_with_their_layers()
    {
        var file = WorldParts.All.First(static part => part.Name == "Small places").Files(new(Content.Delivered)).First();
        Server.Add(file.LoadPath, file.Make(), assetPath: file.AssetPath).Publish("1");
        Install("1");
        using var place = RunUntil(Assets.LoadImmediatelyAsync<TrainingPlace>(AssetDataLoad.GetTrainingPlacePath("ground"), default))!;
        Assert.Equal(place.Content.Layers.Length, place.Layers.Count);
        // The rearmost entry in the list is not assumed here: only layer 0 has to be wider than
        // the place.
        Assert.True(place.Layers[0].Size.X > place.Content.Width);
    }

    [Fact]
    public void He_turns_holds_things_and_blinks()
    {
        var data = Load();
        var he = new Character();
        SceneObject.Flat("Canvas", new Canvas()).AddChild(SceneObject.Flat("He", he)).Show();
        // LR gives different sides for body and head, so the figure is flipped and its head
        // turned. Blinking runs on track 1, beside the motion on the default track.
        he.Initialize(data, MenuName.Common, AnimationName.Idle, SkinDirection.LR, blinks: true);
        var figure = he.GetSkeletonAnimation();
        Assert.Equal((true, true), (figure.IsFlipped, figure.TurnsHead));
        Assert.Equal("blink", figure.Playing(1)?.Clip?.Name);
        // Half a second is enough for the first blink to end.
        for (int i = 0; i < 5; i++)
            App.Frame(.1);
        Assert.Null(figure.Playing(1));
        // Waits up to 4 seconds for the next blink and stops as soon as track 1 is taken, so that
        // a short blink is not missed.
        for (int i = 0; i < 40 && figure.Playing(1) == null; i++)
            App.Frame(.1);
        Assert.NotNull(figure.Playing(1));

        he.AddItem(2, "item_bottle");
        he.PoseAnimation(PoseType.Appeal, loop: false);
        // The pose Appeal plays the clip wave. The bottle is held under number 2 only, so number 1
        // stays empty.
        Assert.Equal(("wave", true, false), (figure.Playing()?.Clip?.Name, he.IsHavingItem(2), he.IsHavingItem(1)));
        he.RemoveAllItems();
        Assert.False(he.IsHavingItem(2));
        // Flip and skin are set apart: RR takes back the flip, and LL swaps the sides of the skin,
        // which makes the direction Left.
        he.SetSkeletonFlip(SkinDirection.RR);
        he.SetSkeletonSkin(SkinDirection.LL);
        Assert.Equal(
            (CurrentCharacterDirection.Left, false, true),
            (he.GetCurrentCharacterDirection(), figure.IsFlipped, figure.SwapsSides)
        );
        // The skin does not take the mixed direction RL, and the flip takes no value outside the
        // enumeration.
        Assert.Throws<ArgumentOutOfRangeException>(() => he.SetSkeletonSkin(SkinDirection.RL));
        Assert.Throws<ArgumentOutOfRangeException>(() => he.SetSkeletonFlip((SkinDirection)4));
    }
}
