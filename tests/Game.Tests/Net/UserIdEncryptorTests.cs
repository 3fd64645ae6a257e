using System.Security.Cryptography;
using System.Text;
using QV.Proxy;

namespace Game.Tests.Net;

public sealed class UserIdEncryptorTests : NetTest
{
    [Fact]
    public void The_support_can_read_the_id_from_the_query()
    {
        var (uid, dt, tm, rid) = UserIdEncryptor.EncryptUserId("100042");
        using var aes = Aes.Create();
        aes.Key = UserIdEncryptor.KeyFor(uid[..20], dt, tm, rid);
        static byte[] FromBase64(byte[] text) => Convert.FromBase64String(Encoding.UTF8.GetString(text));
        var payload = aes.DecryptCbc(FromBase64(Convert.FromHexString(uid[52..])), Convert.FromHexString(uid[20..52]));
        Assert.Equal("100042", Encoding.UTF8.GetString(FromBase64(payload)));
    }
}
