/*
 * Packs a bundle with a picture, a template and a text, and reads it back whole, cut short and
 * damaged. The ciphers for stored assets are tested apart from it, each by a round trip.
 */
using System.Text;
using QV.AssetBundle;
using QV.Contracts;
using Tarnwick;

namespace Contracts.Tests;

public class BundleTests
{
    /// <summary>
    /// One bundle serves all tests, so whoever damages it must work on a copy, as the loop below
    /// does.
    /// </summary>
    static readonly byte[] packed = new BundleWriter()
        .Picture("card.png", new(new byte[] { 1, 2, 3 }) { PixelsPerUnit = 2, Border = (4, 5, 6, 7) })
        .Template("Cell", "ScoutCell", "{\"a\":1}\n{}")
        .Text("説明", "こんにちは")
        .ToBytes();

    [Fact]
    public void Entries_come_back_as_they_were_packed()
    {
        var bundle = Bundle.Open(packed);
        var picture = PictureContent.Read(bundle["card.png"].Content);
        Assert.Equal((2, (4, 5, 6, 7), 3), (picture.PixelsPerUnit, picture.Border, picture.Image.Length));
        Assert.Equal(new("ScoutCell", "{\"a\":1}\n{}"), TemplateContent.Read(bundle["Cell"].Content));
        Assert.Equal("こんにちは", bundle["説明"].Text);
    }

    [Fact]
    public void Damage_is_told_as_such_wherever_it_is()
    {
        // Every shorter length is tried, from nothing at all to one byte too few, and none may
        // pass as a bundle.
        for (int length = 0; length < packed.Length; length++)
            Assert.Throws<InvalidDataException>(() => Bundle.Open(packed.AsMemory(0, length)));
        // A changed byte may go unnoticed, but if opening fails, it must fail with
        // InvalidDataException and not, say, with an index out of range.
        for (int at = 0; at < 40; at++)
        {
            var damaged = packed.ToArray();
            damaged[at] = 0xFF;
            Assert.True(Record.Exception(() => Bundle.Open(damaged)) is null or InvalidDataException);
        }
    }

    [Theory]
    [InlineData(AssetTargetFactoryBase.EncryptionType.None, 27, 27)]
    [InlineData(AssetTargetFactoryBase.EncryptionType.Xor, 27, 27)]
    [InlineData(AssetTargetFactoryBase.EncryptionType.Aes, 16, 32)]
    public void Every_cipher_undoes_itself(AssetTargetFactoryBase.EncryptionType code, int length, int stored)
    {
        var cipher = new AssetTargetFactory.EncryptorResolver(SharedSecrets.Draw()).GetEncryptor((int)code);
        var plain = Encoding.ASCII.GetBytes(new string('a', length));
        // The cipher gets a copy, so one that works in place cannot alter the bytes compared
        // afterwards.
        var hidden = cipher.Encrypt(plain.ToArray());
        // Aes stores 32 bytes for 16, so the stored length does not tell the plain one.
        Assert.Equal(stored, hidden.Length);
        Assert.Equal(code == 0, hidden.AsSpan().SequenceEqual(plain));
        Assert.Equal(plain, cipher.Decrypt(hidden));
    }
}
