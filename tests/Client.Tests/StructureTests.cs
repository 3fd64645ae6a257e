/*
 * Checks rules about the code itself, without starting the game. Some tests read the source files
 * below the checkout: ReadAll walks a project, and Read reduces each file to the types it declares
 * and the names it uses, with the regular expressions further down. Others load the compiled
 * assemblies and inspect types, methods and fields by reflection. The source checks compare bare
 * names and not resolved types, so their patterns decide what counts as a declaration or a use.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using QV.UI;
using Tollbeck;

namespace Client.Tests;

/// <summary>The rules that keep features apart inside their project, and one run of the game apart from the next.</summary>
public sealed partial class StructureTests
{
    /// <param name="Feature">The folder below Features; empty for all other code of the project.</param>
    sealed record Source(string Path, string Feature, HashSet<string> Declared, HashSet<string> Used);

    /// <summary>
    /// A feature may not name another feature's View, Presenter or Model, and code outside the
    /// features may not name any type that belongs to features alone.
    /// </summary>
    [Fact]
    public void Nobody_names_the_screens_of_a_feature_and_shared_code_names_nothing_of_it()
    {
        var sources = ReadAll("Game");
        // Maps each declared name to the features that declare it. A name may occur in several
        // places, and it then has several owners.
        var owners = sources
            .SelectMany(static source => source.Declared, static (source, type) => (type, source.Feature))
            .ToLookup(static pair => pair.type, static pair => pair.Feature);
        // Guards the check itself: if the patterns or the folders ceased to match, there would be
        // no owners, no breaches and a test that passes for nothing.
        Assert.Contains("Home", owners["HomePresenter"]);
        // Any is needed beside All, which is true for an empty sequence and would accept names
        // that the project does not declare. A name that is also declared in shared code or in the
        // user's own feature is no breach. So HomePresenter of the feature Home is a breach in
        // every other feature, while a Home type with another ending is one only in shared code.
        var breaches =
            from source in sources
            from type in source.Used
            where owners[type].Any() && owners[type].All(owner => owner != "" && owner != source.Feature)
            where source.Feature == "" || ScreenClass().IsMatch(type)
            select $"{source.Path} names {type} of the feature {owners[type].First()}: move it to Ui, Core or Staging, or use a hook";
        Assert.True(!breaches.Any(), string.Join('\n', breaches));
    }

    [Fact]
    public void Only_widgets_take_taps_unguarded()
    {
        string projects = Path.Combine(Checkout.Root, "src");
        // Searches the plain text of every project. A file is exempt if any folder on its path is
        // called Ui or Framework, at whatever depth.
        var unguarded =
            from file in Directory.EnumerateFiles(projects, "*.cs", SearchOption.AllDirectories)
            let path = Path.GetRelativePath(projects, file)
            where !path.Split(Path.DirectorySeparatorChar).Any(static folder => folder is "Ui" or "Framework")
            where File.ReadAllText(file).Contains(".Clicked.Add(")
            select $"{path} listens to Clicked, which also fires during a request: use OnTap";
        Assert.True(!unguarded.Any(), string.Join('\n', unguarded));
    }

    /// <summary>
    /// The second parameter lists the folders that may be named, separated by blanks. An empty list
    /// splits into one empty string, which equals no folder, so Framework may name only itself.
    /// </summary>
    [Theory]
    [InlineData("Framework", ""), InlineData("Assets", "Framework Core MasterData Net")]
    public void The_lowest_folders_name_nothing_above_them(string folder, string below)
    {
        var sources = ReadAll("Foundation");
        // The first part of the path; for a file directly in the project that is the file's own
        // name, which belongs to no folder of the rule.
        static string FolderOf(Source source) => source.Path.Split(Path.DirectorySeparatorChar)[0];
        // Splits the sources in two: under true the folder itself and those below it, under false
        // all the rest.
        var allowed = sources.ToLookup(source => FolderOf(source) == folder || below.Split(' ').Contains(FolderOf(source)));
        var above = allowed[false].SelectMany(static source => source.Declared).ToHashSet();
        // A name declared on both sides is dropped, since the bare name does not tell which of the
        // two is meant.
        above.ExceptWith(allowed[true].SelectMany(static source => source.Declared));
        Assert.Empty(
            from source in sources
            where FolderOf(source) == folder
            from type in source.Used.Intersect(above)
            select $"{source.Path} names {type}"
        );
    }

    /// <summary>
    /// Read answers null for build output, and OfType leaves those entries out.
    /// </summary>
    static Source[] ReadAll(string project)
    {
        string folder = Path.Combine(Checkout.Root, "src", project);
        return
        [
            .. Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories).Select(file => Read(folder, file)).OfType<Source>(),
        ];
    }

    static Source? Read(string project, string file)
    {
        string path = Path.GetRelativePath(project, file);
        string[] folders = path.Split(Path.DirectorySeparatorChar);
        if (folders[0] is "bin" or "obj")
            return null;
        // Comments and texts go first, so that a brace inside one of them cannot end an enum's
        // body too early and a name mentioned there does not count as a use.
        string code = EnumMembers().Replace(CommentOrText().Replace(File.ReadAllText(file), ""), "");
        // The pattern asks for at least one more part below the feature's folder:
        // Features/Home/X.cs belongs to Home, while a file directly in Features counts as shared
        // code.
        return new(
            path,
            folders is ["Features", var feature, _, ..] ? feature : "",
            [.. Declaration().Matches(code).Select(static match => match.Groups[1].Value)],
            [.. LongName().Matches(code).Select(static match => match.Value)]
        );
    }

    /// <summary>
    /// The compiler already keeps other projects from the transitioner's internal members. This test covers the rest of Foundation.
    /// </summary>
    [Fact]
    public void Only_Navigation_gives_a_scene_its_arguments()
    {
        // Looks for public methods that take exactly SceneArgs; a parameter of a derived type does
        // not count. One type may have several such methods, hence the Distinct in the comparison.
        var foundation = typeof(SceneTransitioner).Assembly;
        var doors =
            from type in foundation.GetExportedTypes()
            where !type.IsAssignableTo(typeof(SceneArgs))
            from method in type.GetMethods()
            where method.GetParameters().Any(static parameter => parameter.ParameterType == typeof(SceneArgs))
            select type;
        Assert.Equal([typeof(Navigation)], doors.Distinct());
        // Reflection sees only signatures, so the source is searched as well for calls that pass
        // arguments straight to the transitioner. The folder of the scenes themselves is exempt.
        string folder = Path.Combine(Checkout.Root, "src", "Foundation");
        Assert.DoesNotContain(
            Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories),
            file => !file.Contains(Path.Combine("Framework", "Scenes")) && HandsArgsPastNavigation().IsMatch(File.ReadAllText(file))
        );
    }

    /// <summary>
    /// Finds, for example, SceneTransitioner.Instance.NextScene(scene, args). Excluding the
    /// semicolon keeps a match within one statement, and the word boundaries skip longer names that
    /// merely end in args.
    /// </summary>
    [GeneratedRegex(@"SceneTransitioner\.\w+(\(\))?\.\w+\([^;]*\bargs\b", RegexOptions.IgnoreCase)]
    private static partial Regex HandsArgsPastNavigation();

    /// <summary>
    /// Whichever begins first wins, so two slashes inside a text are removed with the text and do
    /// not pass for a comment. Escaped quotes do not end a text.
    /// </summary>
    [GeneratedRegex(@"//.*|""(\\.|[^""\\\n])*""")]
    private static partial Regex CommentOrText();

    /// <summary>The story menu's pages are numbered by members that are called like their screens.</summary>
    [GeneratedRegex(@"(?<=\benum \w+\s*)\{[^}]*\}")]
    private static partial Regex EnumMembers();

    /// <summary>
    /// With Multiline the anchor stands at each start of a line, so indented declarations, such as
    /// nested types, are not collected. The first group is the bare name: "public sealed class
    /// StoryTests" gives StoryTests.
    /// </summary>
    [GeneratedRegex(@"^(?:\w+ )*(?:class|record|struct|enum|interface) ([A-Z]\w*)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    /// <summary>Names of one word are left out: too many members have them too.</summary>
    [GeneratedRegex(@"\b[A-Z]+[a-z0-9]+[A-Z]\w*")]
    private static partial Regex LongName();

    /// <summary>
    /// The anchor at the end matters: HomeView is a screen class, ViewState is not.
    /// </summary>
    [GeneratedRegex("(View|Presenter|Model)$")]
    private static partial Regex ScreenClass();

    [Fact]
    public void No_static_field_changes_but_the_running_app()
    {
        // Assemblies are loaded by these names, so a new project is covered only once it is listed
        // here.
        string[] projects =
        [
            "Art",
            "Client",
            "Contracts",
            "Engine",
            "Engine.Desktop",
            "Foundation",
            "Game",
            "LocalServer",
            "Presentation",
            "Workshop",
            "World",
        ];
        // The filter on the angle bracket looks at the type's name and not at the field's, so the
        // backing field of a settable static property is still found. Constants and readonly
        // fields are passed over.
        var mutable =
            from type in projects.SelectMany(static project => Assembly.Load(project).GetTypes())
            where !type.IsDefined(typeof(CompilerGeneratedAttribute)) && !type.Name.StartsWith('<')
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            where field is { IsInitOnly: false, IsLiteral: false }
            select $"{type.Name}.{field.Name}";
        // Sorted, because reflection promises no order, and joined into one text, so that a
        // failure names the additional field.
        Assert.Equal("App.current, HotReload.app", string.Join(", ", mutable.Order()));
    }
}
