using System.Reflection;

namespace QV.LocalServer;

/// <summary>A call of a player, with everything that its rule can read and change.</summary>
sealed class Visit(ServerState server, TableCache cache, string authorization)
{
    const long NoPlayer = 0;
    static readonly Dictionary<Type, FieldInfo> Fields = UserTable.All.ToDictionary(
        static table => table.Row,
        static table => typeof(UserGetVO).GetField(table.Name)!
    );
    static readonly Dictionary<string, Type> Tables = UserTable.All.ToDictionary(static table => table.Name, static table => table.Row);

    readonly List<int> completeMissions = [];
    readonly List<int> newChats = [];

    public ServerState Server => server;
    public DateTime Now { get; } = server.Now;
    public Random Random => server.Random;
    public MemoryDatabase Master => field ??= server.Masters.Open(Now).Database;

    /// <summary>The player's account id, or 0 if he is not known.</summary>
    public long Player { get; private set; }
    public UUserVO User => Rows<UUserVO>()[0];

    /// <summary>Data for the answer in addition to the changed rows.</summary>
    public UserGetVO Extra { get; } = new();

    /// <summary>The new token for the client, if it gets one.</summary>
    public string? Token { get; private set; }

    public Rows<T> Rows<T>()
        where T : UserBaseVO => cache.Open<T>(Player);

    /// <summary>The same rows for reading only. Changes to them are not stored.</summary>
    public Rows<T> Look<T>()
        where T : UserBaseVO => cache.Look<T>(Player);

    /// <summary>Rows of another player, for reading only.</summary>
    public Rows<T> LookAt<T>(long player)
        where T : UserBaseVO => cache.Look<T>(player);

    /// <summary>Rows of another player that this call can change.</summary>
    public Rows<T> RowsOf<T>(long player)
        where T : UserBaseVO => cache.Open<T>(player);

    /// <summary>The accounts of all other players, without those that were given up.</summary>
    public IEnumerable<long> OtherPlayers =>
        cache.Look<Account>(NoPlayer).Where(account => account.id != Player && !account.is_left).Select(static account => (long)account.id);

    /// <summary>Rows that belong to no player.</summary>
    public Rows<T> Shared<T>()
        where T : UserBaseVO => cache.Open<T>(NoPlayer);

    /// <summary>Adds a whole table to an answer. Unknown names are ignored, because newer clients may ask for more.</summary>
    public void Show(string table, UserGetVO answer)
    {
        if (Tables.TryGetValue(table, out var row))
            Fields[row].SetValue(answer, cache.Look(Player, row).All);
    }

    /// <summary>Finds the player by his token. This also happens for calls that need none, because every answer names the player.</summary>
    public void RecognizePlayer()
    {
        string token = authorization.StartsWith("Bearer ", StringComparison.Ordinal) ? authorization[7..] : "";
        Player = Accounts.FindByToken(cache.Look<Account>(NoPlayer), token)?.id ?? 0;
    }

    /// <summary>Finds the player by his login. A refused login has no token, but its answer names the player too.</summary>
    public void RecognizeLogin(string login)
    {
        string digest = Accounts.Digest(login);
        Player = cache.Look<Account>(NoPlayer).Find(account => account.login == digest)?.id ?? 0;
    }

    public void Enter(Account account, string? token = null)
    {
        Player = account.id;
        Token = token ?? Token;
    }

    public void Completed(int mission) => completeMissions.Add(mission);

    public void Chatted(int character) => newChats.Add(character);

    /// <summary>Stores the changes of the call, and returns them for the answer.</summary>
    public ResponseCommonVO Close()
    {
        var envelope = new ResponseCommonVO
        {
            server_time = Now.Text(),
            mission_ids = [.. completeMissions],
            passchat_character_ids = [.. newChats],
            user = Extra,
        };
        foreach (var rows in cache.Close(Player, Now.Text()).GroupBy(static row => row.GetType()))
            if (Fields.TryGetValue(rows.Key, out var field))
                field.SetValue(envelope.user, Typed(rows.Key, [.. rows]));
        if (Player != 0)
        {
            AddSummary(envelope);
            envelope.present_count = this.OpenPresents().Count() + TutorialCalls.PresentsAhead(this).Count();
            envelope.is_friend_badge = Look<Bond>().Any(static bond => bond is { is_followed: 1, is_seen: 0 });
            envelope.is_story_badge = Stories.Shelves.Any(shelf => shelf.Value.Unread(this).Any(id => Master.IsListed(shelf.Key, id, Now)));
        }
        return envelope;
    }

    static Array Typed(Type type, UserBaseVO[] rows)
    {
        var typed = Array.CreateInstance(type, rows.Length);
        Array.Copy(rows, typed, rows.Length);
        return typed;
    }

    void AddSummary(ResponseCommonVO envelope)
    {
        if (cache.Look<UUserVO>(Player) is not [var user])
            return;
        envelope.user_info = new()
        {
            medal_paid = user.medal_paid,
            support_id = user.id,
            user_name = user.name,
            manager_id = user.manager_id,
            user_id = user.id,
        };
    }

    /// <summary>The answer to a call that has failed. It also contains the time and the player.</summary>
    public ResponseBaseVO Refused(Fault fault)
    {
        var envelope = new ResponseCommonVO
        {
            code = fault.Code,
            error_message = fault.Message,
            service_status = fault.ServiceStatus,
            server_time = Now.Text(),
        };
        if (Player != 0)
            AddSummary(envelope);
        return new() { common = envelope };
    }
}
