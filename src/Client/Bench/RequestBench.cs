/*
 * Sends a small request and a large answer through the same steps of JSON and cipher, without a
 * server. The large answer is then taken apart stage by stage: written and enciphered, deciphered,
 * read, and merged into the user's data. Each stage works on what the last run of the one before
 * left in a captured variable, so their order matters.
 */
using System.Text;
using QV.Contracts;
using QV.Proxy;

namespace Client;

/// <summary>Measures the client's work for a request without the network: serialising, compressing, enciphering, and the reverse.</summary>
static class RequestBench
{
    const int Small = 200;

    public static IEnumerable<Figure> Run()
    {
        var cipher = new BodyCipher(SharedSecrets.Draw().BodyKey);
        var request = new UserRecoverRequestVO { item_id = 5, count = 2 };
        // One call is too short to time well, so each of the five runs makes 200, and the median
        // is divided by 200.
        double time = Bench.Median(
            5,
            () =>
            {
                for (int i = 0; i < Small; i++)
                    WireJson.Read<UserRecoverRequestVO>(cipher.Decrypt(cipher.Encrypt(WireJson.Write(request))));
            }
        );
        yield return new("small call, there and back", time / Small, "ms", 0.5);

        var answer = new UserGetResponseVO
        {
            common = new(),
            action = new() { u_card = [.. Cards(4500)] },
        };
        string json = WireJson.Write(answer);
        string body = "";
        // The size is that of the plain JSON in millions of bytes, before it is enciphered.
        double size = Encoding.UTF8.GetByteCount(json) / 1e6;
        yield return new(
            $"answer of {size:0.0} MB, written and enciphered",
            Bench.Median(5, () => body = cipher.Encrypt(WireJson.Write(answer))),
            "ms",
            0
        );
        yield return new($"answer of {size:0.0} MB, deciphered", Bench.Median(5, () => json = cipher.Decrypt(body)), "ms", 0);
        UserGetResponseVO read = answer;
        yield return new($"answer of {size:0.0} MB, read", Bench.Median(5, () => read = WireJson.Read<UserGetResponseVO>(json)), "ms", 0);
        // Each run builds a new object, so its construction is part of the time and no run merges
        // into the result of an earlier one.
        yield return new(
            $"its {read.action.u_card!.Length} rows merged",
            Bench.Median(5, () => new UserGetDO(read.action).UpdateGetData(read.action)),
            "ms",
            8
        );
    }

    static IEnumerable<UCardVO> Cards(int count)
    {
        // The fixed seed gives the same cards, and so an answer of the same size, each time.
        var random = new Random(1);
        for (int id = 1; id <= count; id++)
            yield return new()
            {
                id = id,
                user_id = 1_000_000_001,
                card_id = 100_000 + id,
                card_exp = random.Next(100_000),
                status_physical = random.Next(9999),
                status_mental = random.Next(9999),
                status_offense = random.Next(9999),
                status_defense = random.Next(9999),
                created_at = "2026-04-01 12:00:00",
                updated_at = "2026-04-01 12:00:00",
            };
    }
}
