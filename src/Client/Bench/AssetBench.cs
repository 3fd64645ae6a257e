/*
 * Times the opening of a bundle held in memory and the hashing of its bytes; the seeded random
 * content is the same in every run.
 */
using Tarnwick;

namespace Client;

/// <summary>Measures how fast stored content can be loaded.</summary>
static class AssetBench
{
    const int Count = 20_000;
    const int Entries = 12;
    const int Size = 20_000;

    public static IEnumerable<Figure> Run()
    {
        var random = new Random(1);
        var writer = new BundleWriter();
        for (int i = 0; i < Entries; i++)
        {
            var content = new byte[Size];
            random.NextBytes(content);
            writer.Data($"Image/Card/card_s/card_s_{i}.png", content);
        }
        var bytes = writer.ToBytes();
        // Milliseconds for all 20,000 openings. If they took 100, the two figures would be 200,000
        // per second and 0.005 ms.
        double time = Bench.Median(
            5,
            () =>
            {
                for (int i = 0; i < Count; i++)
                    Bundle.Open(bytes);
            }
        );
        yield return new("bundles opened from memory", Count / time * 1000, "/s", 0);
        yield return new("one bundle of 12 entries, opened", time / Count, "ms", 1);
        // Twelve entries of 20,000 bytes make the 240 KB.
        double digest = Bench.Median(5, () => RuntimeUtility.BytesToMd5(bytes));
        yield return new("240 KB proved against the catalogue", digest, "ms", 2);
    }
}
