using R3;
using static QV.QVConstants.App.Card;

namespace QV.CardList;

/// <summary>Narrows a card list and keeps the choice in the preferences. Closed without OK, it keeps its toggles as they are.</summary>
/// <param name="hasPossess">Offers the fifth group, owned or not.</param>
public sealed class CardFilterDialog(bool hasPossess = false) : FrameDialog(nameof(CardFilterDialog), DialogSize.Large, buttons: 3)
{
    readonly Subject<CardFilterSetting> filters = new();
    readonly CardFilter[] groups =
    [
        .. Enum.GetValues<CardFilterType>()
            .Where(type => hasPossess || type != CardFilterType.Possess)
            .Select(static type => new CardFilter(type)),
    ];
    string key = "";

    public int GetCardFilterLength() => groups.Length;

    public Observable<CardFilterSetting> OnFilterAsObservable() => filters;

    protected override IReadOnlyList<INode> Content() => [Down(hasPossess ? 42 : 66, groups).Aligned(0.5f).At(Fill)];

    public CardFilterSetting LoadFilterType(string key)
    {
        this.key = key;
        foreach (var group in groups)
            group.Initialize(ConvertStringToList(LocalPrefs.Instance.Get<string>(KeyOf(group.CardFilterType))));
        return Current();
    }

    public Task Choose(CancellationToken token) =>
        AskFor(false, () => ShowChoices(Text("COMMON_FILTER"), OnClickApplyBtn, OnClickResetBtn), token);

    public void OnClickApplyBtn()
    {
        filters.OnNext(Current());
        foreach (var group in groups)
            LocalPrefs.Instance.Set(KeyOf(group.CardFilterType), ConvertListToString(group.Values), autoSave: group == groups[^1]);
        Hide();
    }

    public void OnClickResetBtn() => groups.Foreach(static group => group.Reset());

    string KeyOf(CardFilterType type) => $"{key}{(int)type}";

    CardFilterSetting Current()
    {
        var setting = new CardFilterSetting();
        foreach (var group in groups)
            setting[group.CardFilterType] = [.. group.Values];
        return setting;
    }

    public static string ConvertListToString(IEnumerable<int> list) => string.Join(',', list);

    /// <summary>Parts that are no numbers are skipped: a damaged preference must not keep the list from opening.</summary>
    public static List<int> ConvertStringToList(string? text) =>
        [.. (text ?? "").Split(',').Select(static part => int.TryParse(part, out int value) ? value : (int?)null).OfType<int>()];
}
