namespace QV.Card;

/// <summary>The numbers on cards as texts. Each is formatted once, so that scrolling a list allocates nothing.</summary>
public static class CardNumbers
{
    sealed class Cache : Dictionary<(int, string), string>;

    public static string Plain(int value) => Format(value, "0");

    public static string Percent(int value) => Format(value, "0'%'");

    public static string Trust(UCardDO card) => Percent((int)CardRules.Trust(card.CardReliability, card.MstCard?.ReliabilityMax ?? 0));

    public static string Format(int value, string format)
    {
        var cache = App.Current.Single<Cache>();
        return cache.TryGetValue((value, format), out var text)
            ? text
            : cache[(value, format)] = value.ToString(format, System.Globalization.CultureInfo.InvariantCulture);
    }
}
