using System.Reflection;

namespace QV.LocalServer;

/// <summary>One call of one player: everything a rule may read and change.</summary>
sealed class Visit(Hall hall, Book book, string authorization)
{
    const long Server = 0;
    static readonly Dictionary<Type, FieldInfo> Fields = UserTable.All.ToDictionary(
        static table => table.Row,
        static table => typeof(UserGetVO).GetField(table.Name)!
    );
    static readonly Dictionary<string, Type> Tables = UserTable.All.ToDictionary(static table => table.Name, static table => table.Row);

    readonly List<int> completeMissions = [];
    readonly List<int> newChats = [];

    public Hall Hall => hall;
    public DateTime Now { get; } = hall.Now;
    public Random Random => hall.Random;
    public MemoryDatabase Master => field ??= hall.Masters.Open(Now).Database;

    /// <summary>0 before anybody has shown who he is.</summary>
    public long Player { get; private set; }
    public UUserVO User => Rows<UUserVO>()[0];

    /// <summary>What an answer tells beside changed rows.</summary>
    public UserGetVO Extra { get; } = new();

    /// <summary>A new token for the client.</summary>
    public string? Token { get; private set; }

    public Rows<T> Rows<T>()
        where T : UserBaseVO => book.Open<T>(Player);

    /// <summary>The same rows, for reading only: changes would stay unnoticed.</summary>
    public Rows<T> Look<T>()
        where T : UserBaseVO => book.Look<T>(Player);

    /// <summary>What another player has, for reading only.</summary>
    public Rows<T> LookAt<T>(long player)
        where T : UserBaseVO => book.Look<T>(player);

    /// <summary>Rows of another player that this call changes too.</summary>
    public Rows<T> RowsOf<T>(long player)
        where T : UserBaseVO => book.Open<T>(player);

    /// <summary>Everybody else who has an account here.</summary>
    public IEnumerable<long> OtherPlayers =>
        book.Look<Account>(Server).Where(account => account.id != Player).Select(static account => (long)account.id);

    /// <summary>Records that belong to no player.</summary>
    public Rows<T> Shared<T>()
        where T : UserBaseVO => book.Open<T>(Server);

    /// <summary>Puts a whole table into an answer. Unknown names are passed over: a newer client may ask for more.</summary>
    public void Show(string table, UserGetVO answer)
    {
        if (Tables.TryGetValue(table, out var row))
            Fields[row].SetValue(answer, book.Look(Player, row).All);
    }

    /// <summary>A good token names the player, also in calls that need none: every answer tells who asked.</summary>
    public void RecognizePlayer()
    {
        string token = authorization.StartsWith("Bearer ", StringComparison.Ordinal) ? authorization[7..] : "";
        Player = Accounts.FindByToken(book.Look<Account>(Server), token)?.id ?? 0;
    }

    /// <summary>The same for a login that is refused: it has no token yet.</summary>
    public void RecognizeLogin(string login)
    {
        string digest = Accounts.Digest(login);
        Player = book.Look<Account>(Server).Find(account => account.login == digest)?.id ?? 0;
    }

    public void Enter(Account account, string? token = null)
    {
        Player = account.id;
        Token = token ?? Token;
    }

    public void Completed(int mission) => completeMissions.Add(mission);

    public void Chatted(int character) => newChats.Add(character);

    /// <summary>Writes what the call has changed and puts it into the envelope.</summary>
    public ResponseCommonVO Close()
    {
        var envelope = new ResponseCommonVO
        {
            server_time = Now.Text(),
            mission_ids = [.. completeMissions],
            passchat_character_ids = [.. newChats],
            user = Extra,
        };
        foreach (var rows in book.Close(Player, Now.Text()).GroupBy(static row => row.GetType()))
            if (Fields.TryGetValue(rows.Key, out var field))
                field.SetValue(envelope.user, Typed(rows.Key, [.. rows]));
        if (Player != 0)
        {
            AddSummary(envelope);
            envelope.present_count = this.OpenPresents().Count();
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
        if (book.Look<UUserVO>(Player) is not [var user])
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

    /// <summary>The answer to a call that fails. It too tells the time and who asks.</summary>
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
