/*
 * Checks that two data folders with one world have the same asset keys but body keys of their own.
 */
using QV.Contracts;

namespace Contracts.Tests;

public sealed class SharedSecretsTests : IDisposable
{
    readonly string home = Directory.CreateTempSubdirectory("secrets").FullName;

    public void Dispose() => Directory.Delete(home, recursive: true);

    [Fact]
    public void Who_shares_a_world_reads_it_with_the_same_asset_keys()
    {
        var owner = DataFolder.At(home);
        var guest = new DataFolder(Path.Combine(home, "guest")) { World = owner.World };
        var keys = SharedSecrets.Load(guest);
        // Replacing the asset keys changes nothing only if the guest's already equal the owner's.
        Assert.Equal(keys, keys.WithAssetKeysOf(SharedSecrets.Load(owner)));
        Assert.NotEqual(keys.BodyKey, SharedSecrets.Load(owner).BodyKey);
    }
}
