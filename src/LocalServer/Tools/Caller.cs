/*
 * Plays the part of a game client: Ask posts a request as encrypted JSON and decrypts the answer,
 * and the other calls go through it. Register has a nonce signed, keeps the login that the server
 * returns, and then logs in. Login and Token carry over from call to call, so their order matters:
 * LogIn sends whatever Login holds at that time.
 */
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;

namespace QV.LocalServer;

/// <summary>A simple client for tests and measurements.</summary>
public class Caller(GameServer server, SharedSecrets secrets) : IDisposable
{
    readonly HttpClient http = new() { Timeout = TimeSpan.FromSeconds(20) };
    readonly BodyCipher cipher = new(secrets.BodyKey);

    public string Login { get; set; } = "";
    public string? Token { get; set; }

    /// <summary>The version of the master tables, which clients send after the title.</summary>
    public string MasterVersion { get; set; } = "";

    public virtual async Task<T> Ask<T>(string path, RequestBaseVO? body = null)
        where T : ResponseBaseVO
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{server.Address}/{path}");
        body ??= new();
        // The type is taken from the object, since the declared one names only the base of the
        // requests.
        request.Content = new StringContent(cipher.Encrypt(WireJson.Write(body, body.GetType())));
        request.Headers.Add("HTTP-MASTER-VERSION", MasterVersion);
        if (Token != null)
            request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", Token);
        using var answer = await http.SendAsync(request);
        // An answer without this header leaves the earlier token in use. Otherwise the first seven
        // characters, "Bearer ", are cut off.
        if (answer.Headers.TryGetValues("Authorization", out var tokens))
            Token = tokens.Single()["Bearer ".Length..];
        return WireJson.Read<T>(cipher.Decrypt(await answer.Content.ReadAsStringAsync()));
    }

    /// <summary>Registers a new player and logs him in.</summary>
    public async Task<RegisterResponseVO> Register()
    {
        string nonce = (await Ask<NonceResponseVO>("user/nonce")).action.nonce;
        byte[] text = Encoding.UTF8.GetBytes($"nonce={nonce}&secret={secrets.RegistrationSecret}");
        var answer = await Ask<RegisterResponseVO>(
            "user/register",
            new RegisterRequestVO { nonce = nonce, signature = Convert.ToHexStringLower(SHA512.HashData(text)) }
        );
        // A refusal leaves Login as it was, and no login follows.
        if (answer.common.code != 0)
            return answer;
        Login = answer.action.uuid;
        await LogIn();
        return answer;
    }

    public Task<LoginResponseVO> LogIn() => Ask<LoginResponseVO>("user/auth", new LoginRequestVO { uuid = Login });

    public void Dispose()
    {
        http.Dispose();
        GC.SuppressFinalize(this);
    }
}
