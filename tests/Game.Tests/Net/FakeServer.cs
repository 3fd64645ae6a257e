/*
 * Answers the game's requests from memory and records what it was asked. A GET is a download and
 * is served from Files, unless a timeout is still due for its path. Other requests are calls:
 * their body is decrypted, recorded, and answered from the list that On, OnRaw, Unreachable and
 * Silent build up for the path. A call whose path has no list fails with an exception, so tests
 * register answers first.
 */
using System.Net;
using System.Text;
using QV.Contracts;

namespace Game.Tests.Net;

/// <summary>A game server that returns the test's answers, encrypted like real ones.</summary>
sealed class FakeServer(BodyCipher cipher) : HttpMessageHandler
{
    /// <summary>
    /// Downloads are recorded with empty Json and no token. The list is also the lock for itself,
    /// for given and for the countdown in TimeOuts.
    /// </summary>
    public readonly List<(string Path, string Json, string? Token)> Heard = [];

    /// <summary>The downloadable files by path. Other paths are not found.</summary>
    public readonly Dictionary<string, byte[]> Files = [];

    /// <summary>How many of the next downloads time out, by path.</summary>
    public readonly Dictionary<string, int> TimeOuts = [];
    readonly Dictionary<string, List<Func<CancellationToken, Task<HttpResponseMessage>>>> answers = [];

    /// <summary>
    /// Counts the calls each path has had, which is the index of its next answer.
    /// </summary>
    readonly Dictionary<string, int> given = [];

    /// <summary>The last answer given to a path is repeated.</summary>
    public FakeServer On(string path, string json, string? newToken = null) => OnRaw(path, cipher.Encrypt(json), newToken);

    /// <summary>
    /// The body goes out as it is, so a test can also send one that does not decrypt.
    /// </summary>
    public FakeServer OnRaw(string path, string body, string? newToken = null) =>
        Add(
            path,
            _ =>
            {
                var answer = new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent(body, Encoding.UTF8) };
                if (newToken != null)
                    answer.Headers.TryAddWithoutValidation("Authorization", newToken);
                return Task.FromResult(answer);
            }
        );

    public FakeServer Unreachable(string path) => Add(path, static _ => throw new HttpRequestException("no route"));

    /// <summary>
    /// The wait ends only by the caller's cancellation. The throw behind it is never reached, but
    /// the lambda needs an end without a return value.
    /// </summary>
    public FakeServer Silent(string path) =>
        Add(
            path,
            static async token =>
            {
                await Task.Delay(Timeout.Infinite, token);
                throw new InvalidOperationException();
            }
        );

    FakeServer Add(string path, Func<CancellationToken, Task<HttpResponseMessage>> answer)
    {
        if (!answers.TryGetValue(path, out var list))
            answers[path] = list = [];
        list.Add(answer);
        return this;
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
    {
        // The path "/api/home/top" becomes "home/top", while "/files/a" stays whole, with its
        // leading slash.
        string path = request.RequestUri!.AbsolutePath.Replace("/api/", "");
        if (request.Method == HttpMethod.Get)
            lock (Heard)
            {
                Heard.Add((path, "", null));
                int timeOuts = TimeOuts.GetValueOrDefault(path);
                // A start value of 2 is seen as 2, 1, 0: two timeouts, then the file. Values below
                // zero count as none.
                TimeOuts[path] = timeOuts - 1;
                if (timeOuts > 0)
                    throw new TaskCanceledException();
                return Files.TryGetValue(path, out var file)
                    ? new(HttpStatusCode.OK) { Content = new ByteArrayContent(file) }
                    : new(HttpStatusCode.NotFound);
            }
        string json = cipher.Decrypt(await request.Content!.ReadAsStringAsync(token));
        int turn;
        // Reading and raising the turn under one lock gives two simultaneous calls of a path
        // different turns.
        lock (Heard)
        {
            Heard.Add((path, json, request.Headers.Authorization?.Parameter));
            turn = given.GetValueOrDefault(path);
            given[path] = turn + 1;
        }
        // With two answers, the turns 0, 1, 2 take the answers 0, 1, 1.
        return await answers[path][Math.Min(turn, answers[path].Count - 1)](token);
    }
}
