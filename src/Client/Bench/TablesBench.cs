/*
 * Times the loading of the master tables and lookups by key. Run starts a new process for each
 * load, all sharing one temporary folder; there LoadOnce answers its own requests through
 * Publisher and prints the milliseconds that Load parses. Search then puts the same rows into a
 * table, a dictionary and an in-memory SQLite database, and Find times each of them.
 */
using System.Diagnostics;
using System.Net;
using System.Text;
using Microsoft.Data.Sqlite;
using QV.Contracts;
using QV.Master.Database;
using QV.MasterData;
using QV.MasterData.Tables;
using QV.Proxy;
using QV.World;
using Tollbeck;

namespace Client;

/// <summary>
/// Measures the master tables: loading all of them from the device, as at every start except the first, and finding a row by its key.
/// </summary>
static class TablesBench
{
    /// <summary>The option with which a new process of this program loads the tables and prints the time.</summary>
    public const string LoadOption = "--load-tables";
    const int ManyRows = 20_000;
    const int Finds = 1_000_000;

    public static IEnumerable<Figure> Run()
    {
        string folder = Directory.CreateTempSubdirectory("bench").FullName;
        try
        {
            // The first process fills the cache.
            Load(folder);
            // The middle of five sorted times is their median: 210, 190, 400, 200 and 205 give
            // 205. ToArray makes the loads run here, while the folder still exists.
            var times = Enumerable.Range(0, 5).Select(_ => Load(folder)).Order().ToArray();
            yield return new("all master tables from the cache", times[2], "ms", 200);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
        foreach (var figure in Search())
            yield return figure;
    }

    /// <summary>
    /// The text must be a single number or the parsing throws, so LoadOnce may print nothing
    /// besides the time.
    /// </summary>
    static double Load(string folder) => double.Parse(Bench.RunAnew(LoadOption, folder));

    public static int LoadOnce(string folder)
    {
        using var app = new App(new(new RecordingRenderer(1, 1), new NoInput()));
        app.SetSingle(DataFolder.At(folder));
        Tollbeck.RequestServerInfo.Instance.SetServerUrl("http://localhost");
        app.SetSingle(new Transport(new Publisher(QV.Utility.GameFiles.Secrets, folder)));
        // Runs before the clock starts, so that only the two database steps below are timed. They
        // must keep their order.
        Wait(app, LoginProxy.Instance.VersionCheck("1", default));
        long start = Stopwatch.GetTimestamp();
        Wait(app, MasterDataDB.Initialize());
        Wait(app, MasterDataDB.InitializeDataBase());
        Console.WriteLine(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        return 0;
    }

    /// <summary>
    /// Runs frames on the waiting thread, because blocking it would also stop the work that is
    /// posted to it. The pause of up to 1 ms keeps the loop from spinning, and GetResult rethrows
    /// the task's own exception.
    /// </summary>
    static void Wait(App app, Task task)
    {
        while (!task.IsCompleted)
        {
            app.Frame(0.001);
            app.Posts.WaitForPost(TimeSpan.FromMilliseconds(1));
        }
        task.GetAwaiter().GetResult();
    }

    static IEnumerable<Figure> Search()
    {
        // The ids are 7, 14 and so on up to 140,000. The gaps mean that an id cannot double as a
        // position in the array.
        var rows = Enumerable
            .Range(1, ManyRows)
            .Select(id => new CTextMaster
            {
                Id = id * 7,
                TextKey = $"KEY_{id}",
                TextValue = "試合",
            })
            .ToArray();
        var table = new CTextMasterTable(rows);
        var dictionary = rows.ToDictionary(row => row.Id);
        yield return Find("find by key", Finds, id => table.FindById(id)!.Id, 100);
        yield return Find("the same in a dictionary", Finds, id => dictionary[id].Id, 0);

        using var database = new SqliteConnection("Data Source=:memory:");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = "CREATE TABLE text (id INTEGER PRIMARY KEY, key TEXT, value TEXT)";
        command.ExecuteNonQuery();
        command.CommandText = "INSERT INTO text VALUES ($id, $key, $value)";
        foreach (var row in rows)
        {
            command.Parameters.Clear();
            command.Parameters.AddWithValue("$id", row.Id);
            command.Parameters.AddWithValue("$key", row.TextKey);
            command.Parameters.AddWithValue("$value", row.TextValue);
            command.ExecuteNonQuery();
        }
        command.Parameters.Clear();
        command.CommandText = "SELECT id FROM text WHERE id = $id";
        // One parameter and one prepared statement serve all lookups, so the SQL is not parsed
        // again for each of them.
        var key = command.Parameters.Add("$id", SqliteType.Integer);
        command.Prepare();
        // Only 20,000 lookups a run here. Find divides by the count, so the figure remains
        // comparable with the others.
        yield return Find(
            "the same in a database file's memory",
            Finds / 50,
            id =>
            {
                key.Value = id;
                // SQLite returns integers as a boxed long, which must be unboxed as such before it
                // can become an int.
                return (int)(long)command.ExecuteScalar()!;
            },
            0
        );
    }

    static Figure Find(string name, int count, Func<int, int> find, double goal)
    {
        int sum = 0;
        double time = Bench.Median(
            5,
            () =>
            {
                // Jumps about the table instead of walking through it: 1, 32, 993, 10784. The
                // remainder plus 1 stays within 1 to 20,000, so id * 7 is always an existing key.
                for (int i = 0, id = 1; i < count; i++, id = id * 31 % ManyRows + 1)
                    sum += find(id * 7);
            }
        );
        // Converts milliseconds a run into nanoseconds a lookup: 20 ms for 1,000,000 lookups are
        // 20 ns. Using the sum also keeps the lookups from being dropped as useless work.
        return new(sum == 0 ? "nothing found" : name, time * 1e6 / count, "ns", goal);
    }

    /// <summary>Answers requests like a server with the game's own tables.</summary>
    sealed class Publisher(SharedSecrets secrets, string folder) : HttpMessageHandler
    {
        readonly string shelf = Path.Combine(folder, "published");

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
        {
            // Whatever a POST asks, it gets this one encrypted answer, which names the address of
            // the tables. Other requests read published files, whatever their host.
            if (request.Method == HttpMethod.Post)
                return Task.FromResult(
                    Answer(
                        Encoding.UTF8.GetBytes(
                            new BodyCipher(secrets.BodyKey).Encrypt("""{"common":{"code":0},"action":{"master":"https://tables"}}""")
                        )
                    )
                );
            // The folder itself is the sign that the files exist, so later processes with the same
            // folder do not build them again.
            if (!Directory.Exists(shelf))
                Publish();
            // The leading slash must go, or Path.Combine would take the path as absolute and
            // ignore the shelf.
            return Task.FromResult(Answer(File.ReadAllBytes(Path.Combine(shelf, request.RequestUri!.AbsolutePath[1..]))));
        }

        static HttpResponseMessage Answer(byte[] body) => new(HttpStatusCode.OK) { Content = new ByteArrayContent(body) };

        void Publish()
        {
            Directory.CreateDirectory(shelf);
            foreach (var (path, file) in MasterFiles.Publish(MasterWorld.Build(Content.Delivered, new(2030, 4, 1)).Files, new(secrets)))
                File.WriteAllBytes(Path.Combine(shelf, path[1..]), file);
        }
    }
}
