using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using QV.Contracts;
using QV.Proxy;

namespace QV.LocalServer.Tests;

/// <summary>Talks to a server as a client does.</summary>
sealed class TestPlayer(GameServer server, SharedSecrets secrets) : IDisposable
{
    readonly HttpClient http = new() { Timeout = TimeSpan.FromSeconds(20) };
    readonly BodyCipher cipher = new(secrets.BodyKey);

    /// <summary>Calls that were answered, and calls that were refused.</summary>
    public HashSet<string> Answered { get; } = [];
    public HashSet<string> Declined { get; } = [];

    public string Login { get; set; } = "";
    public string? Token { get; set; }

    /// <summary>The envelope of the last answer.</summary>
    public ResponseCommonVO Envelope { get; private set; } = null!;

    public async Task<T> Ask<T>(string path, RequestBaseVO? wish = null)
        where T : ResponseBaseVO
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{server.Address}/{path}");
        wish ??= new();
        request.Content = new StringContent(cipher.Encrypt(WireJson.Write(wish, wish.GetType())));
        if (Token != null)
            request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", Token);
        using var answer = await http.SendAsync(request);
        if (answer.Headers.TryGetValues("Authorization", out var tokens))
            Token = tokens.Single()["Bearer ".Length..];
        var read = WireJson.Read<T>(cipher.Decrypt(await answer.Content.ReadAsStringAsync()));
        Envelope = read.common;
        (read.common.code == 0 ? Answered : Declined).Add(path);
        return read;
    }

    /// <summary>A call that must succeed.</summary>
    public async Task<T> Do<T>(string path, RequestBaseVO? wish = null)
        where T : ResponseBaseVO
    {
        var answer = await Ask<T>(path, wish);
        Assert.True(answer.common.code == 0, $"{path}: {answer.common.code} {answer.common.error_message}");
        Assert.True(WireShape.Missing(answer) is null, $"{path}: the answer lacks {WireShape.Missing(answer)}");
        return answer;
    }

    public async Task<UserGetVO> Do(string path, RequestBaseVO? wish = null) => (await Do<ResponseBaseVO>(path, wish)).common.user;

    public async Task<int> Refused(string path, RequestBaseVO? wish = null) => (await Ask<ResponseBaseVO>(path, wish)).common.code;

    public async Task Register()
    {
        string nonce = (await Do<NonceResponseVO>("user/nonce")).action.nonce;
        byte[] text = Encoding.UTF8.GetBytes($"nonce={nonce}&secret={secrets.RegistrationSecret}");
        var answer = await Do<RegisterResponseVO>("user/register", new RegisterRequestVO { nonce = nonce, signature = Convert.ToHexStringLower(SHA512.HashData(text)) });
        Login = answer.action.uuid;
        await LogIn();
    }

    public Task LogIn() => Do<LoginResponseVO>("user/auth", new LoginRequestVO { uuid = Login });

    public async Task<UserGetVO> Get(params string[] tables) =>
        (await Do<UserGetResponseVO>("user/get", new UserGetRequestVO { data = tables })).action;

    public void Dispose() => http.Dispose();
}
