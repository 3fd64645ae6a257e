/*
 * Checks the encrypted message bodies and their JSON form. WireJson turns objects into JSON and
 * back, and one BodyCipher, keyed by a single draw of SharedSecrets and shared by the tests,
 * encrypts and decrypts the text.
 */
using QV.Contracts;
using QV.Proxy;

namespace Contracts.Tests;

public sealed class WireTests
{
    static readonly BodyCipher Cipher = new(SharedSecrets.Draw().BodyKey);

    [Fact]
    public void A_body_travels_and_never_looks_the_same()
    {
        string json = WireJson.Write(new UserRecoverRequestVO { item_id = 5, count = 2 });
        Assert.Equal("""{"item_id":5,"count":2}""", json);
        string body = Cipher.Encrypt(json);
        // Encrypting the same text twice must give different bodies, yet either has to decrypt to
        // it.
        Assert.NotEqual(body, Cipher.Encrypt(json));
        Assert.Equal(json, Cipher.Decrypt(body));
    }

    [Fact]
    public void Broken_bodies_come_back_as_they_are()
    {
        // The fixed seed breaks the same 300 places with the same characters on each run.
        var random = new Random(3);
        string body = Cipher.Encrypt("""{"data":["u_user"]}""");
        for (int i = 0; i < 300; i++)
        {
            int cut = random.Next(body.Length);
            Assert.NotNull(Cipher.Decrypt(body[..cut] + (char)random.Next(33, 127) + body[Math.Min(cut + 1, body.Length)..]));
        }
        Assert.Equal("{}", Cipher.Decrypt("{}"));
    }

    /// <summary>
    /// A missing card_level reads as -1, and a null code as 0.
    /// </summary>
    [Theory]
    [InlineData("""{"common":{"code":null,"user":{"u_card":[{"id":7,"card_id":"12"}]}}}""", 0, 12, -1)]
    [InlineData("""{"common":{"code":3504,"user":{"u_card":[{"card_id":3,"card_level":2,"more":[1]}]}},"code":1}""", 3504, 3, 2)]
    public void What_is_absent_keeps_its_start_value(string json, int code, int card, int level)
    {
        var answer = WireJson.Read<ResponseBaseVO>(json);
        Assert.Equal(code, answer.common.code);
        Assert.Equal((card, level), (answer.common.user.u_card![0].card_id, answer.common.user.u_card[0].card_level));
        Assert.Null(answer.common.server_time);
    }
}
