/*
 * Checks that a download replaces its target only when the answer is a success and brings as many
 * bytes as its length header announces. The nested handler answers from memory, and an older file
 * is already in place before the download starts.
 */
using System.Net;
using Tollbeck;

namespace Game.Tests.Net;

public sealed class DownloadTests : NetTest
{
    sealed class Source(HttpStatusCode status, int told, int sent) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
        {
            var content = new StreamContent(new MemoryStream(new byte[sent]));
            // Told and sent are separate, so 200,000 announced with 90,000 in the body looks like
            // a connection that broke off.
            content.Headers.ContentLength = told;
            return Task.FromResult(new HttpResponseMessage(status) { Content = content });
        }
    }

    [Theory]
    [InlineData(HttpStatusCode.OK, 200_000, 200_000, true)]
    [InlineData(HttpStatusCode.OK, 200_000, 90_000, false)]
    [InlineData(HttpStatusCode.NotFound, 5, 5, false)]
    public void A_file_comes_whole_or_not_at_all(HttpStatusCode status, int told, int sent, bool isTaken)
    {
        App.SetSingle(new Transport(new Source(status, told, sent)));
        string file = PlayerFile("movie/a.bin");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, "old");
        var answer = RunUntil(AccessManager.Instance.Download("https://files.test/a.bin", file, default));
        Assert.Equal(isTaken, answer.IsSuccess);
        // The text "old" has 3 bytes, so this length after a failure means the earlier file is
        // still there.
        Assert.Equal(isTaken ? sent : 3, new FileInfo(file).Length);
        // A second file here would be the leftover of a partial download.
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(file)!));
    }
}
