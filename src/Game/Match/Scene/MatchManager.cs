namespace QV.Match;

public sealed partial class MatchManager : QVSceneBase
{
    protected override Task Initialize() => Task.CompletedTask;

    public Task ShowAppearStarPlayer() => Wait.Frame(Lifetime);

    public float GetCheerUpValue() =>
        (ProxyBase.Data!.Character.Values.FirstOrDefault(row => row.CharacterId == CheerCharacter?.CharacterId)?.CheerUp ?? 0) / 100f;

    public float GetCheerInitGaugeUpValue() => BeginCheerRate;
}
