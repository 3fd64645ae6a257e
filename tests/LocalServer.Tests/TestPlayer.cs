using QV.Contracts;
using QV.Proxy;

namespace QV.LocalServer.Tests;

/// <summary>A client that records the results of its calls, and fails when a call that must succeed does not.</summary>
sealed class TestPlayer(GameServer server, SharedSecrets secrets) : Caller(server, secrets)
{
    /// <summary>Calls that succeeded at least once.</summary>
    public HashSet<string> Answered { get; } = [];

    /// <summary>The envelope of the last answer.</summary>
    public ResponseCommonVO Envelope { get; private set; } = null!;

    public override async Task<T> Ask<T>(string path, RequestBaseVO? wish = null)
    {
        var answer = await base.Ask<T>(path, wish);
        Envelope = answer.common;
        if (answer.common.code == 0)
            Answered.Add(path);
        return answer;
    }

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

    public async Task<UserGetVO> Get(params string[] tables) =>
        (await Do<UserGetResponseVO>("user/get", new UserGetRequestVO { data = tables })).action;
}
