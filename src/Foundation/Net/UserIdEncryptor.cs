/*
 * Builds the query string for the support page. The date, time and random number that go into
 * enciphering the id are also sent beside it as plain text.
 */
using System.Globalization;
using QV.Contracts;

namespace QV.Proxy;

/// <summary>Enciphers the player's id for the address of the support page.</summary>
public static class UserIdEncryptor
{
    public static string GetQuery(string userId)
    {
        var (uid, dt, tm, rid) = EncryptUserId(userId);
        return $"?link={ContactCipher.LinkOf(GameFiles.Secrets)}&user_id={uid}&dt={dt}&tm={tm}&rid={rid}";
    }

    public static (string Uid, string Dt, string Tm, string Rid) EncryptUserId(string userId)
    {
        var time = ProxyBase.ServerTime;
        string dt = time.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
        string tm = time.ToString("HHmm", CultureInfo.InvariantCulture);
        // Padded to four digits: 7 becomes 0007, so dt + tm + rid has 16 characters.
        string rid = $"{App.Current.Random.Next(10_000):0000}";
        return (ContactCipher.Encrypt(userId, dt + tm + rid, GameFiles.Secrets), dt, tm, rid);
    }
}
