using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using QV;
using QV.LocalServer;
using QV.Proxy;
using QV.UI;
using Tollbeck;

namespace Client.Tests;

/// <summary>
/// Opens every registered scene from home, with the veteran and the scene's sample arguments. ./test starts a process for each class, so
/// the scenes are split among four classes.
/// </summary>
public abstract partial class SceneTests(SceneTests.Home home) : IClassFixture<SceneTests.Home>
{
    const int Shares = 4;

    /// <summary>Every text of the player starts with this, and must be shown exactly as written.</summary>
    const string Tag = "<b>";

    public static TheoryData<string> Names(int share) =>
        [.. Scenes.Rows.Select(static row => row.Name).Except([QVSystemSceneLoader.SYSTEM_SCENE]).Where((_, i) => i % Shares == share)];

    protected void Visit(string scene)
    {
        var row = Scenes.Rows.Single(row => row.Name == scene);
        if (row.WayOut == null)
        {
            home.Dispose();
            using var alone = Journey.Veteran(scene);
            alone.See(scene);
            Inspect(alone, alone.App.Scenes.Find(scene)!);
            return;
        }
        var journey = home.Take();
        // Whether the title has news depends on the screens before it.
        NewsForceOpenSetting.SaveSetting(false);
        Open(row).Forget();
        journey.Until($"the scene '{scene}'", () => journey.App.Scenes.Find(scene) != null);
        var opened = journey.App.Scenes.Find(scene)!;
        Inspect(journey, opened);
        // Loading screens go on by themselves.
        if (opened.IsLoaded)
            journey.Do(row.WayOut);
        journey.Until($"'{row.WayOut}' lead out of the scene '{scene}' (see SceneRow.WayOut)", () => !opened.IsLoaded);
        journey.Settle();
        home.KeepIfAtHome();
    }

    /// <summary>A developers' scene need not uncover the screen, so it is opened as their index does.</summary>
    static Task Open(SceneRow row)
    {
        var args = row.SampleArgs?.Invoke();
        return row.Purpose == null ? Navigation.Go(row.Name, args) : Navigation.GoCovered(row.Name, args);
    }

    static void Inspect(Journey journey, Scene scene)
    {
        string unplaced = string.Join('\n', UnplacedFields(scene));
        Assert.True(unplaced == "", unplaced);
        journey.Settle();
        journey.Shoot(scene.Name);
        Assert.DoesNotContain(Sight.Labels, static label => label.HasMarkup && Written().IsMatch(label.Text));
    }

    [GeneratedRegex(Tag + "[海波風砂]")]
    private static partial Regex Written();

    /// <summary>The widget fields of the scene's views that their <c>Build</c> forgot.</summary>
    static IEnumerable<string> UnplacedFields(Scene scene) =>
        from view in scene.RootObjects.SelectMany(static root => root.GetAllBelow<SceneView>(includeInactive: true))
        from field in FieldsOf(view.GetType())
        where field.IsInitOnly && PartsOf(field.GetValue(view)).Any(IsUnplaced)
        select $"{scene.Name}: {view.GetType().Name}.{field.Name} is not placed by Build";

    static IEnumerable<FieldInfo> FieldsOf(Type type) =>
        type == typeof(SceneView)
            ? []
            : type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Concat(FieldsOf(type.BaseType!));

    static IEnumerable<object?> PartsOf(object? value) => value is Array or IList ? ((IEnumerable)value).Cast<object?>() : [value];

    static bool IsUnplaced(object? part) =>
        part switch
        {
            Component { IsDestroyed: true } or SceneObject { IsDestroyed: true } => false,
            SceneView view => view.Tree?.Scene == null,
            Component { IsAttached: true } widget => widget.Object.Scene == null,
            SceneObject node => node.Scene == null,
            _ => false,
        };

    /// <summary>A game at home. Starting one takes most of the time, so all scenes of a class share it.</summary>
    public sealed class Home : IDisposable
    {
        Journey? journey;
        bool isAtHome;

        public Journey Take()
        {
            if (!isAtHome)
            {
                Dispose();
                journey = Journey.Veteran(SceneConstants.HOME);
                journey.See(SceneConstants.HOME);
                journey.OnServer(Swell);
                ProxyBase.ResetUserGetDO();
                journey.Await(UserProxy.Instance.UserGet(default));
                journey.Settle();
            }
            isAtHome = false;
            journey!.App.Enter();
            return journey;
        }

        /// <summary>Gives the player the longest names and the largest numbers, so that they are part of the layout check.</summary>
        static int Swell(Visit visit)
        {
            const int most = 99_999_999;
            var user = visit.User;
            user.name = Tag + new string('海', 9);
            user.message = Tag + new string('波', 37);
            user.medal_free = most;
            user.medal_paid = most;
            user.friend_point = most;
            user.league_win_count = most;
            foreach (var deck in visit.Rows<UDeckVO>())
                deck.name = Tag + new string('風', 23);
            foreach (var set in visit.Rows<UPracticeDeckVO>())
                set.name = Tag + new string('砂', 23);
            foreach (var school in visit.Rows<USchoolVO>())
                school.story_point = most;
            foreach (var item in visit.Rows<UItemVO>())
                item.num = visit.Master.ItemMasterTable.FindById(item.item_id)!.NumMax;
            return user.id;
        }

        public void KeepIfAtHome() => isAtHome = journey!.App.Scenes.Find(SceneConstants.HOME) != null && journey.Has("News");

        public void Dispose()
        {
            var ended = journey;
            journey = null;
            isAtHome = false;
            ended?.Dispose();
        }
    }
}

public sealed class SceneTestsA(SceneTests.Home home) : SceneTests(home)
{
    [Theory, MemberData(nameof(Names), 0)]
    public void A_scene_opens_without_a_fault_and_has_a_way_out(string scene) => Visit(scene);
}

public sealed class SceneTestsB(SceneTests.Home home) : SceneTests(home)
{
    [Theory, MemberData(nameof(Names), 1)]
    public void A_scene_opens_without_a_fault_and_has_a_way_out(string scene) => Visit(scene);
}

public sealed class SceneTestsC(SceneTests.Home home) : SceneTests(home)
{
    [Theory, MemberData(nameof(Names), 2)]
    public void A_scene_opens_without_a_fault_and_has_a_way_out(string scene) => Visit(scene);
}

public sealed class SceneTestsD(SceneTests.Home home) : SceneTests(home)
{
    [Theory, MemberData(nameof(Names), 3)]
    public void A_scene_opens_without_a_fault_and_has_a_way_out(string scene) => Visit(scene);
}
