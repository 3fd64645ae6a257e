namespace QV.Home;

/// <summary>Who can stand on the home screen, who does, and what he says.</summary>
public sealed class HomeModel
{
    /// <summary>What somebody wears who has nothing chosen for home.</summary>
    const int DefaultCostumeType = 1;

    /// <summary>Seconds between idle lines when the settings do not say it.</summary>
    const int WaitSerifTime = 30;

    /// <summary>One of the player's home cards: who it shows, and in which clothes.</summary>
    public readonly record struct Place(int Character, int CostumeType);

    public HomeVoiceDataReader VoiceDataReader { get; } = new();
    public IReadOnlyList<Place> Places { get; private set; } = [];
    public int Index { get; private set; }
    public Place? Current => Index < Places.Count ? Places[Index] : null;

    /// <summary>The line that was said last.</summary>
    public CharacterVoiceMaster? CurrentVoiceMaster { get; private set; }

    public string CharacterName =>
        Current is { } on ? DatabaseManager.Instance.CharacterMasterTable.FindById(on.Character)?.FullName ?? "--" : "";

    public static int IdleSeconds =>
        int.TryParse(
            DatabaseManager.Instance.CommonSettingMasterTable.FindBySettingKey("HOME_SERIF_WAIT_TIM")?.SettingValue,
            out int seconds
        )
        && seconds > 0
            ? seconds
            : WaitSerifTime;

    /// <summary>Reads the player's home cards. Whoever has none is greeted by his favourite, or by the first of the game.</summary>
    public void Load()
    {
        var home = ProxyBase.Data?.HomeCard.Values.FirstOrDefault()?.VO;
        (int Card, int Costume)[] slots =
            home == null
                ? []
                :
                [
                    (home.card_id_1, home.costume_anim2d_id_1),
                    (home.card_id_2, home.costume_anim2d_id_2),
                    (home.card_id_3, home.costume_anim2d_id_3),
                    (home.card_id_4, home.costume_anim2d_id_4),
                    (home.card_id_5, home.costume_anim2d_id_5),
                ];
        var tables = DatabaseManager.Instance;
        Places =
        [
            .. from slot in slots
            let card = tables.CardMasterTable.FindById(slot.Card)
            where card != null
            select new Place(card.CharacterId, tables.CostumeAnim2dMasterTable.FindById(slot.Costume)?.CostumeType ?? DefaultCostumeType),
        ];
        if (Places.Count == 0)
            Places = [new(Math.Max(ProxyBase.User?.FavoriteCharacterId ?? 1, 1), DefaultCostumeType)];
        Index = Math.Min(Index, Places.Count - 1);
    }

    public void Turn(int by) => Index = (Index + by + Places.Count) % Places.Count;

    // ---- lines

    /// <summary>What fits the moment.</summary>
    public void Greet() => Say(static (reader, who, all) => reader.GetValue(who, ServerClock.Instance.Now, all));

    /// <summary>The answer to a touch.</summary>
    public void Answer() => Say(static (reader, who, _) => reader.GetRandomAnim2DVoiceMaster(who));

    /// <summary>What is said to a player who does nothing.</summary>
    public void Idle() => Say(static (reader, who, _) => reader.GetRandomWaitVoiceMaster(who));

    void Say(Func<HomeVoiceDataReader, int, IReadOnlyList<int>, CharacterVoiceMaster?> choose) =>
        CurrentVoiceMaster = Current is { } on
            ? choose(VoiceDataReader, on.Character, [.. Places.Select(static place => place.Character)])
            : null;
}
