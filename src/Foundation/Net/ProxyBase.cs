using System.Text;
using System.Text.Json;
using QV.Contracts;

namespace QV.Proxy;

/// <summary>
/// Sends requests to the game server. A proxy has one async method for each request, and all of them use <see cref="Post{T}"/>. It always
/// returns, with the answer or after the player was told about the error.
/// </summary>
public abstract partial class ProxyBase
{
    /// <summary>The length of the prefix before the token in its header.</summary>
    const int PrefixLength = 7;

    /// <summary>True if the last request of this proxy has failed.</summary>
    public bool IsError { get; private set; }

    /// <summary>True if the last request of this proxy has ended.</summary>
    public bool IsApiDone { get; private set; }

    /// <summary>True if the player may stay on the screen after the error.</summary>
    public bool IsStay { get; private set; }
    public int ServerServiceStatus { get; private set; }
    public int ServerErrorCode { get; private set; }
    public int PresentCount { get; private set; }
    public bool IsFriendBadge { get; private set; }
    public bool IsStoryBadge { get; private set; }
    public int[] PassChatCharacterIds { get; private set; } = [];
    public int[] MissionIds { get; private set; } = [];
    public UserInfoVO UserInfo { get; protected set; } = new();

    /// <summary>An answer, parsed on a worker thread.</summary>
    sealed record Reply<T>(WebAnswer Web, T? Value = null, Refusal? Fault = null)
        where T : ResponseBaseVO
    {
        public int Code =>
            Value == null ? 0
            : Value.common.code != 0 ? Value.common.code
            : Value.code;
        public string Message => (Value!.common.code != 0 ? Value.common.error_message : Value.error_message) ?? "";
    }

    protected Task<Answer<ResponseBaseVO>> Post(string path, RequestBaseVO request, CancellationToken token, CallOptions options = 0) =>
        Post<ResponseBaseVO>(path, request, token, options);

    /// <param name="take">Selects the part of the answer that the callers need.</param>
    protected async Task<Answer<TResult>> Post<T, TResult>(
        string path,
        RequestBaseVO request,
        Func<T, TResult> take,
        CancellationToken token,
        CallOptions options = 0
    )
        where T : ResponseBaseVO
        where TResult : class => (await Post<T>(path, request, token, options)).As(take);

    /// <summary>For requests whose answer is the change of the player's data.</summary>
    protected async Task<Answer<UserGetDO>> PostForData(string path, RequestBaseVO request, CancellationToken token, CallOptions options) =>
        (await Post(path, request, token, options)).As(static _ => Data!);

    /// <param name="token">Usually the lifetime of the scene, so that a closed scene gets no late answers.</param>
    /// <param name="entry">The base address, if it is not the one from the version check.</param>
    protected async Task<Answer<T>> Post<T>(
        string path,
        RequestBaseVO request,
        CancellationToken token,
        CallOptions options = CallOptions.None,
        string? entry = null
    )
        where T : ResponseBaseVO
    {
        IsError = true;
        IsApiDone = false;
        try
        {
            bool isSigned = !options.HasFlag(CallOptions.NoSignature);
            string? sentToken = isSigned ? State.Token : null;
            var access = MakeAccess((entry ?? Api) + path, request, sentToken, options);
            if (!Transport.Instance.CanReach(access.Url))
                return Lost<T>();
            var reply = await Send<T>(access, token);
            if (reply.Code == ServerCode.NoToken && isSigned && LocalPrefs.Instance.AccountId is { } account)
            {
                // Log in again only once for each request. If the server also refuses the new token, that is an error like any other.
                if (State.Token == sentToken && !await Relogin(account).WaitAsync(token))
                    return new(null, Failure.Refused);
                access.AuthKey = State.Token;
                reply = await Send<T>(access, token);
            }
            var answer = Take(reply, options);
            IsError = !answer.IsOk;
            // The server may have carried the call out, and no later answer repeats the changes: ask for all data of the player. After
            // a lost connection the title does so anyway.
            if (answer.Failure == Failure.Unreadable && isSigned && User != null && typeof(T) != typeof(UserGetResponseVO))
                await UserProxy.Instance.UserGet(token);
            return answer;
        }
        finally
        {
            IsApiDone = true;
        }
    }

    static WebAccess MakeAccess(string url, RequestBaseVO request, string? sentToken, CallOptions options)
    {
        string version = Environments.AppVersion;
        bool tellsVersions = !IsTitle;
        string json = WireJson.Write(request, request.GetType());
        bool isGet = options.HasFlag(CallOptions.Get);
        return new()
        {
            Kind = isGet ? WebAccess.Method.GET : WebAccess.Method.POST,
            Url = isGet ? url + QueryOf(json) : url,
            PostData = isGet ? [] : Encoding.UTF8.GetBytes(State.Cipher.Encrypt(json)),
            AuthKey = sentToken,
            Loader = NoLoading || options.HasFlag(CallOptions.NoLoading) ? null : ProxyHooks.Instance.Loader,
            Headers =
            [
                ("HTTP-MASTER-VERSION", tellsVersions ? MasterVersion : ""),
                ("HTTP-RESOURCE-VERSION", tellsVersions ? ResourceVersion : ""),
                ("HTTP-APP-VERSION", version),
                ("User-Agent", Environments.UserAgent),
                ("X-Application-Version", version),
            ],
        };
    }

    /// <summary>Writes the fields of a request as a query string. Values are escaped, so that they cannot add fields.</summary>
    static string QueryOf(string json)
    {
        using var record = JsonDocument.Parse(json);
        return '?'
            + string.Join(
                '&',
                record
                    .RootElement.EnumerateObject()
                    .Select(static field =>
                        $"{field.Name}={Uri.EscapeDataString(field.Value.ValueKind == JsonValueKind.String ? field.Value.GetString()! : field.Value.GetRawText())}"
                    )
            );
    }

    static async Task<Reply<T>> Send<T>(WebAccess access, CancellationToken token)
        where T : ResponseBaseVO
    {
        var cipher = State.Cipher;
        string? dummy = State.DummyResponse;
        State.DummyResponse = null;
        var reply = await AccessManager.Instance.SendRequest(access, web => Read<T>(web, cipher, dummy), token);
        if (reply.Web.Authorization is { Length: > PrefixLength } header)
            State.SetToken(header[PrefixLength..]);
        return reply;
    }

    /// <summary>Parses any answer. The error contains the parser's message, never the content of the answer.</summary>
    static Reply<T> Read<T>(WebAnswer web, BodyCipher cipher, string? dummy)
        where T : ResponseBaseVO
    {
        if (web.End != AccessEnd.Answered)
            return new(web);
        string text = dummy ?? cipher.Decrypt(Encoding.UTF8.GetString(web.Body ?? []));
        if (text == "")
            return new(web);
        try
        {
            var value = WireJson.Read<T>(text);
            if (WireShape.Missing(value) is { } field)
                throw new InvalidDataException($"The answer lacks {field}");
            return new(web, value);
        }
        catch (Exception fault)
        {
            return new(web, Fault: new(fault.HResult, fault.Message));
        }
    }

    Answer<T> Take<T>(Reply<T> reply, CallOptions options)
        where T : ResponseBaseVO
    {
        switch (reply.Web.End)
        {
            case AccessEnd.Refused:
                return new(null, Failure.Duplicate);
            case AccessEnd.Cancelled:
                return new(null, Failure.Cancelled);
            case AccessEnd.TimedOut or AccessEnd.Unreachable:
                return Lost<T>();
        }
        if (reply.Value is not { } value)
        {
            IsStay = false;
            if (reply.Fault is { } fault)
                UnreadableDialog($"{fault.Code} {fault.Message}").Forget();
            else
                ErrorDialog(reply.Web.Status, reply.Web is { IsSuccess: false, ErrorText: { Length: > 0 } told } ? told : UnreadableText)
                    .Forget();
            return new(null, Failure.Unreadable);
        }
        var common = value.common;
        ProxyState.SetClock(common.server_time);
        UserInfo = common.user_info;
        ServerErrorCode = common.code;
        if (reply.Code != 0)
            return new(null, Failure.Refused, React(new(reply.Code, reply.Message, common.is_stay != 0), common, options));
        PassChatCharacterIds = common.passchat_character_ids ?? [];
        MissionIds = common.mission_ids ?? [];
        IsFriendBadge = common.is_friend_badge;
        PresentCount = common.present_count;
        IsStoryBadge = common.is_story_badge;
        State.Merge(value is UserGetResponseVO { action: { } asked } ? asked : common.user);
        State.RaiseBadges(common);
        return new(value);
    }

    Answer<T> Lost<T>()
        where T : ResponseBaseVO
    {
        NotReachableDialog().Forget();
        return new(null, Failure.Offline);
    }

    /// <summary>Requests a new token without telling the player. Requests that fail together share one login.</summary>
    static async Task<bool> Relogin(string account)
    {
        if (State.Relogin is { } underWay)
            return await underWay;
        var login = LoginProxy.Instance.Login(account, App.Current.Quitting.Token);
        async Task<bool> Succeeds() => (await login).IsOk;
        State.Relogin = Succeeds();
        try
        {
            return await State.Relogin;
        }
        finally
        {
            State.Relogin = null;
        }
    }
}

/// <summary>Base of proxies that exist once in each run of the game.</summary>
public abstract class ProxyBase<T> : ProxyBase
    where T : ProxyBase<T>, new()
{
    public static T Instance => App.Current.Single<T>();
}
