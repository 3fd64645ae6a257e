/*
 * Builds small worlds in a temporary folder and checks what is made, what is reused or mended
 * after damage, and what the catalogues list. Text creates files that record their name in made
 * when they are produced, and Open starts a world over the shared root. Build opens one, waits for
 * the title and then for the rest, and returns both catalogues. Building again in the same test
 * therefore meets the files of the build before, and made shows which of them were not reused.
 */
using QV.Contracts;
using QV.World;
using Tarnwick;

namespace World.Tests;

/// <summary>What is built at which time, which files are kept, and what a client finds on the site.</summary>
public sealed class WorldBuildTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test, so folder, secrets and both lists belong to one
    /// test alone.
    /// </summary>
    readonly string root = Directory.CreateTempSubdirectory("world-test").FullName;
    /// <summary>
    /// Not readonly, because one test draws new secrets between two builds.
    /// </summary>
    SharedSecrets secrets = SharedSecrets.Draw();
    /// <summary>
    /// Names in the order in which their files were made. Files can be made on several threads at
    /// once, hence the lock in Text.
    /// </summary>
    readonly List<string> made = [];
    readonly List<string> told = [];

    /// <summary>
    /// The text also serves as the recipe, so another text under the same name counts as a changed
    /// file. The text "fails" throws when the file is made, but only after the name has been
    /// recorded, so attempts that fail are visible in made too.
    /// </summary>
    WorldFile Text(string name, string text, WorldStage stage = WorldStage.Everything) =>
        WorldFile.Text(
            $"Text/{name}.txt",
            () =>
            {
                lock (made)
                    made.Add(name);
                return text == "fails" ? throw new InvalidOperationException(text) : text;
            }
        ) with
        {
            Recipe = text,
            Stage = stage,
        };

    /// <summary>
    /// The world is disposed on return, while its files stay on disk for the caller to inspect or
    /// damage. A life of zero lets a build remove what it no longer needs.
    /// </summary>
    async Task<(Catalog Title, Catalog All, string Site)> Build(params WorldFile[] files)
    {
        using var world = Open(TimeSpan.Zero, files);
        string first = await world.TitleReady;
        await world.Ready;
        Catalog Read(string version) =>
            Catalog.Read(File.ReadAllBytes(Path.Combine(world.Files, "Android", version, RuntimeConst.EncryptedCatalogFileName)));
        return (Read(first), Read(world.ResourceVersion), world.Files);
    }

    /// <summary>
    /// Empties made, so afterwards the list shows only the work of this world; told keeps growing.
    /// The part ships Text/prologue_txt, which is why tests of the shipped store call a file
    /// "prologue".
    /// </summary>
    SampleWorld Open(TimeSpan life, params WorldFile[] files)
    {
        made.Clear();
        string content = Directory.CreateDirectory(Path.Combine(root, "content")).FullName;
        // Stands for any change of the sources.
        File.WriteAllText(Path.Combine(content, "state"), string.Join(' ', files.Select(static file => file.AssetPath + file.Recipe)));
        return SampleWorld.Open(
            DataFolder.At(root),
            secrets,
            new()
            {
                ContentFolder = content,
                Parts = [new("Test", _ => files) { Code = ["none"], Ships = static _ => ["Text/prologue_txt"] }],
                Tell = told.Add,
                Life = life,
            }
        );
    }

    static string[] Paths(Catalog catalog) => [.. catalog.Items.Select(static item => item.LoadPath)];

    [Fact]
    public async Task The_title_comes_first_and_only_what_changed_is_made_again()
    {
        var start = Text("start", "a", WorldStage.Title);
        var (title, all, site) = await Build(start, Text("one", "1"), Text("two", "2"));
        Assert.Equal("Text/start_txt", Assert.Single(title.Items).LoadPath);
        Assert.Equal(["Text/start_txt", "Text/one_txt", "Text/two_txt"], Paths(all));
        // Only the first place is checked, as the order of the other files is left open.
        Assert.Equal("start", made[0]);

        // The same names and recipes again: nothing may be made.
        await Build(start, Text("one", "1"), Text("two", "2"));
        Assert.Empty(made);

        (title, all, _) = await Build(start, Text("one", "1"), Text("two", "changed"));
        Assert.Equal(["two"], made);
        // The title's catalogue now lists "one" as well, because that file is already there from
        // the first build. The changed "two" is still missing from it.
        Assert.Equal(["Text/start_txt", "Text/one_txt"], Paths(title));
        // The catalogue keeps the order in which the files were given, so the last item is "two".
        var item = all.Items[^1];
        var bytes = File.ReadAllBytes(Path.Combine(site, "Android", RuntimeConst.EncryptedAssetDirectoryName, item.FileName));
        // Size and hash describe the stored file, not the text inside it.
        Assert.Equal((bytes.Length, RuntimeUtility.BytesToMd5(bytes)), (item.Size, item.Hash));
        Assert.Equal("changed", Bundle.Open(bytes)[item.AssetPath].Text);
        // Three and not four: the former "two" has been removed.
        Assert.Equal(3, Directory.GetFiles(Path.Combine(site, "Android", "Asset")).Length);

        // Somebody deleted too many files.
        File.Delete(Path.Combine(site, "Android", RuntimeConst.EncryptedAssetDirectoryName, item.FileName));
        await Build(start, Text("one", "1"), Text("two", "changed"));
        Assert.Equal(["two"], made);
    }

    /// <summary>Without a checkout, all copies of the game share one folder, even in different versions.</summary>
    [Theory]
    [InlineData(14, false), InlineData(0, true)]
    public async Task Versions_side_by_side_keep_what_the_other_plays_with(int days, bool isPlaying)
    {
        var life = TimeSpan.FromDays(days);
        WorldFile[] old = [Text("prologue", "1"), Text("same", "2"), Text("other", "3")];
        var first = Open(life, old);
        await first.Ready;
        if (!isPlaying)
            first.Dispose();
        using (var second = Open(life, Text("prologue", "new"), Text("same", "2")))
            await second.Ready;
        // Only the changed file is made; "same" is taken from the first version.
        Assert.Equal(["prologue"], made);
        using var again = Open(life, old);
        await again.Ready;
        // The first version finds all its files again, even "prologue" and "other", which the
        // second did not use.
        Assert.Empty(made);
        // The shipped store must list only "prologue", the full catalogue all three files.
        string[] stores =
        [
            Path.Combine(DataFolder.At(root).World, RuntimeConst.ShippedStoreName),
            again.Files + "/Android/" + again.ResourceVersion,
        ];
        Assert.Equal(
            [1, 3],
            stores.Select(store => Catalog.Read(File.ReadAllBytes(Path.Combine(store, RuntimeConst.EncryptedCatalogFileName))).Items.Length)
        );
        // With 14 days the world has already been disposed above, so a second call must be
        // allowed.
        first.Dispose();
    }

    [Fact]
    public async Task A_damaged_catalogue_is_published_anew()
    {
        var (_, all, site) = await Build(Text("one", "1"));
        // Replaces every catalogue below the site with 100 zeros; the next build must not take
        // them for finished work.
        foreach (string other in Directory.GetFiles(site, RuntimeConst.EncryptedCatalogFileName, SearchOption.AllDirectories))
            File.WriteAllBytes(other, new byte[100]);
        Assert.Equal(Paths(all), Paths((await Build(Text("one", "1"))).All));
    }

    /// <summary>Damage as after a power failure (zeros), on a full disk (half a file) and on a failing disk (a wrong byte).</summary>
    [Fact]
    public async Task Whatever_is_damaged_is_made_anew()
    {
        // One shipped text, one enciphered text and one movie, so that damage meets files stored
        // in different ways.
        WorldFile[] files =
        [
            Text("prologue", "1"),
            Text("secret", "2") with
            {
                EncryptionType = 2,
            },
            WorldFile.Movie("film", static () => [1, 2, 3]),
        ];
        var (_, all, _) = await Build(files);
        string world = DataFolder.At(root).World;
        foreach (string file in Directory.GetFiles(world, "*", SearchOption.AllDirectories))
        {
            // Catalogues of the title's stage come and go.
            if (new FileInfo(file) is not { Exists: true, Length: > 0 })
                continue;
            var whole = File.ReadAllBytes(file);
            // Flips the lowest bit of one byte and leaves the length as it was, so a check of the
            // size alone would miss it.
            byte[] Wrong(int at)
            {
                var bytes = whole.ToArray();
                bytes[at] ^= 1;
                return bytes;
            }
            // A file of 100 bytes is damaged in six ways: all zeros, its first half, and one wrong
            // byte at 0, 29, 58 and 87. Each costs a full build, which is why not every byte is
            // tried.
            IEnumerable<byte[]> damages =
            [
                new byte[whole.Length],
                whole[..(whole.Length / 2)],
                .. Enumerable.Range(0, whole.Length).Where(static at => at % 29 == 0).Select(Wrong),
            ];
            foreach (var damage in damages)
            {
                // Each damage starts from the bytes read before the loop, not from what the last
                // build left.
                File.WriteAllBytes(file, damage);
                Assert.Equal(Paths(all), Paths((await Build(files)).All));
            }
        }
    }

    [Fact]
    public async Task A_movie_of_zeros_is_made_anew()
    {
        var movie = WorldFile.Movie("film", static () => [1, 2, 3]);
        string file = Path.Combine((await Build(Text("one", "1"), movie)).Site, "movie", "film.usm");
        // The zeros have the same length as the movie, so only its content gives the damage away.
        File.WriteAllBytes(file, new byte[3]);
        await Build(Text("one", "1"), movie);
        Assert.Equal([1, 2, 3], File.ReadAllBytes(file));
    }

    /// <summary>The link replaces read-only storage: its target cannot be opened.</summary>
    [Fact]
    public async Task A_folder_that_cannot_be_written_is_told_and_not_waited_for()
    {
        // The relative target is looked up beside the link, so the link points to itself and
        // opening it fails.
        File.CreateSymbolicLink(Path.Combine(Directory.CreateDirectory(DataFolder.At(root).World).FullName, "building"), "building");
        using var world = Open(TimeSpan.Zero, Text("one", "1"));
        // The limit of one minute turns endless waiting into a TimeoutException, which is no
        // IOException and fails the test.
        await Assert.ThrowsAnyAsync<IOException>(() => world.TitleReady.WaitAsync(TimeSpan.FromMinutes(1)));
        Assert.Single(told);
        told.Clear();
    }

    [Fact]
    public async Task A_running_world_makes_a_file_anew_that_has_gone()
    {
        using var world = Open(TimeSpan.Zero, Text("one", "1"), Text("two", "2"));
        await world.Ready;
        made.Clear();
        string[] files = Directory.GetFiles(Path.Combine(world.Files, "Android", RuntimeConst.EncryptedAssetDirectoryName));
        File.Delete(files[0]);
        // Two requests for the same file at the same time must share one piece of work, so made
        // holds a single name.
        await Task.WhenAll(world.Renew(files[0]), world.Renew(files[0]));
        Assert.Single(made);
        // A stored file is named after the MD5 of its content, which proves that the right bytes
        // are back.
        Assert.Equal(RuntimeUtility.BytesToMd5(File.ReadAllBytes(files[0])), Path.GetFileName(files[0]));
    }

    [Fact]
    public async Task A_full_disk_ends_the_build_with_one_message()
    {
        const int noSpaceLeft = 28;
        // The second argument becomes the HResult of the exception, by which a full disk can be
        // told from other errors.
        static WorldFile Full(string name) => WorldFile.Text($"Text/{name}.txt", static () => throw new IOException("full", noSpaceLeft));
        await Assert.ThrowsAsync<IOException>(() => Build(Full("first"), Full("second"), Text("one", "1")));
        // Two files fail in this way, yet only one message may appear.
        Assert.Equal(["full"], told);
        // The failed build must not stand in the way of the next one.
        Assert.Equal(["Text/one_txt"], Paths((await Build(Text("one", "1"))).All));
    }

    [Fact]
    public async Task The_shipped_store_holds_what_is_named_with_all_it_needs_and_is_mended()
    {
        // Each file has its own reason to be in the shipped store or not: "prologue" is named by
        // the part, "needed" is a dependency of it, "sound" is marked as shipped only, and "later"
        // has none.
        WorldFile[] files =
        [
            Text("prologue", "1") with
            {
                Dependencies = ["Text/needed_txt"],
            },
            Text("needed", "2"),
            Text("later", "3"),
            Text("sound", "4") with
            {
                IsShippedOnly = true,
            },
        ];
        var (_, all, _) = await Build(files);
        string store = Path.Combine(DataFolder.At(root).World, RuntimeConst.ShippedStoreName);
        var shipped = Catalog.Read(File.ReadAllBytes(Path.Combine(store, RuntimeConst.EncryptedCatalogFileName)));
        Assert.Equal(["Text/needed_txt", "Text/prologue_txt", "Text/sound_txt"], Paths(shipped).Order());
        // A file that is only shipped must not appear in the catalogue of the site.
        Assert.DoesNotContain("Text/sound_txt", Paths(all));

        string file = Path.Combine(store, "asset", shipped.Items[0].FileName);
        // The second damage keeps the size from the catalogue, so the file has to be mended
        // because of its content. It is done after the first has been repaired.
        foreach (var damage in (Action[])[() => File.Delete(file), () => File.WriteAllBytes(file, new byte[shipped.Items[0].Size])])
        {
            damage();
            await Build(files);
            Assert.Equal(shipped.Items[0].Hash, RuntimeUtility.BytesToMd5(File.ReadAllBytes(file)));
        }
    }

    [Fact]
    public async Task Hand_made_files_are_served_or_shipped_as_their_lists_say()
    {
        const string Lists = "Application/AssetBundleCatalog/m_tarnwick_";
        (string Path, string Text)[] tree =
        [
            ("Notes/served.txt", "1"),
            ("Notes/both.txt", "2"),
            ("Start/shipped.txt", "3"),
            ("Start/bell.acb", "4"),
            (Lists + "assets_extension_v3.json", """[{"path":"Notes","pattern":"*"}]"""),
            (Lists + "raw_assets.json", "[]"),
            (Lists + "streaming_assets_v3.json", """[{"path":"Notes","pattern":"both.*"},{"path":"Start","pattern":"*.txt"}]"""),
            (Lists + "raw_streaming_assets.json", """[{"path":"Start","pattern":"*.acb"}]"""),
        ];
        string content = Path.Combine(root, "content");
        foreach (var (path, text) in tree)
        {
            var file = new FileInfo(Path.Combine(content, "Assets", path));
            file.Directory!.Create();
            File.WriteAllText(file.FullName, text);
        }
        var folder = DataFolder.At(root);
        // Uses the real part "Tree" instead of the one from Open, because that part reads the
        // lists.
        using var world = SampleWorld.Open(
            folder,
            secrets,
            new() { ContentFolder = content, Parts = [WorldParts.All.First(static part => part.Name == "Tree")] }
        );
        await world.Ready;
        Assert.Equal(["Notes/both_txt", "Notes/served_txt"], PathsIn(world.Files, "Android", world.ResourceVersion));
        // The raw file is listed by its bare name, without folder or ending. The order ignores
        // case, so "bell" comes before "Notes"; an ordinal order would put it last.
        Assert.Equal(["bell", "Notes/both_txt", "Start/shipped_txt"], PathsIn(folder.World, RuntimeConst.ShippedStoreName));

        static IEnumerable<string> PathsIn(params string[] store) =>
            Paths(Catalog.Read(File.ReadAllBytes(Path.Combine([.. store, RuntimeConst.EncryptedCatalogFileName]))))
                .Order(StringComparer.OrdinalIgnoreCase);
    }

    [Fact]
    public async Task Other_keys_make_only_the_enciphered_files_again()
    {
        WorldFile[] files = [Text("plain", "1"), Text("secret", "2") with { EncryptionType = 2 }];
        await Build(files);
        // The root stays the same, so the plain file can be reused, while the enciphered one no
        // longer fits the new secrets.
        secrets = SharedSecrets.Draw();
        await Build(files);
        Assert.Equal(["secret"], made);
    }

    [Fact]
    public void Every_part_names_code_that_exists()
    {
        var digests = new SourceDigests(Content.Delivered);
        string OfCode(string folder) => digests.Of(new("", static _ => []) { Code = [folder] });
        // A folder that does not exist adds nothing to the digest, so it gives the same value as
        // the made-up name "none".
        Assert.DoesNotContain(WorldParts.All.SelectMany(static part => part.Code), folder => OfCode(folder) == OfCode("none"));
    }

    [Fact]
    public async Task What_cannot_be_made_is_missing_alone_and_tried_again()
    {
        // Two things go wrong here: "bad" throws, and the second "good" repeats a path that is
        // already taken. Each is told once, and one "good" remains.
        var (_, all, _) = await Build(Text("bad", "fails"), Text("good", "1"), Text("good", "twice"));
        Assert.Equal(["Text/good_txt"], Paths(all));
        Assert.Equal(2, told.Count);
        await Build(Text("bad", "fails"), Text("good", "1"));
        // A failure is not remembered as finished, so "bad" is tried again while "good" is reused.
        Assert.Equal(["bad"], made);
    }

    [Fact]
    public void Every_movie_can_be_read()
    {
        // At 1000 each shot must stand at its To value, so a shot holds its end and does not run
        // on past it.
        foreach (var file in Directory.GetFiles(Path.Combine(Content.Delivered, "movies")))
            Assert.All(Movie.Read(File.ReadAllText(file)).Shots, static shot => Assert.Equal(shot.To, shot.At(1000)));
    }

    /// <summary>
    /// Runs after each test and removes all that its worlds have written, so worlds must be closed
    /// before.
    /// </summary>
    public void Dispose() => Directory.Delete(root, recursive: true);
}
