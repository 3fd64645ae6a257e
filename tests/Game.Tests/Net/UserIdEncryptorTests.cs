/*
 * Encrypts a user id and reads it back with a key text joined from the other three results in the
 * order dt, tm, rid. Empty, shortened or lower-cased input must give null instead of an exception.
 */
using QV.Contracts;
using QV.Proxy;
using QV.Utility;

namespace Game.Tests.Net;

public sealed class UserIdEncryptorTests : NetTest
{
    [Fact]
    public void The_support_can_read_the_id_from_the_query()
    {
        var (uid, dt, tm, rid) = UserIdEncryptor.EncryptUserId("100042");
        string? Read(string text) => ContactCipher.Decrypt(text, dt + tm + rid, GameFiles.Secrets);
        Assert.Equal("100042", Read(uid));
        Assert.All(["", uid[..60], uid[..^1], uid.ToLowerInvariant()], text => Assert.Null(Read(text)));
    }
}
