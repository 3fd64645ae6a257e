/*
 * Finds the keywords in the original text and follows their runtime values, so that a change calls
 * Refresh, which builds the label anew from that text.
 */
using System.Text.RegularExpressions;

namespace Tollbeck;

/// <summary>Replaces the names of runtime values in a label by the values. Unknown names are not changed.</summary>
public sealed partial class ReplaceTextRuntimeValue : ReplaceText
{
    readonly Dictionary<int, string> keywords = [];

    public override void OnChangeOriginalText(string text)
    {
        Unfollow();
        foreach (Match match in Keyword().Matches(text))
        {
            string name = match.Value[KEYWORD_START.Length..^KEYWORD_END.Length];
            int id = RuntimeValueSetting.Convert(name);
            // A repeated keyword is registered once; Replace still changes every occurrence.
            if (id != RuntimeValue.Keys.Unknown && keywords.TryAdd(id, match.Value))
                RuntimeValue.AddChanged(id, Refresh);
        }
    }

    protected override string Replace(string text) =>
        keywords.Aggregate(text, static (done, pair) => done.Replace(pair.Value, RuntimeValue.Get<string>(pair.Key) ?? ""));

    protected override void OnDestroyed() => Unfollow();

    /// <summary>
    /// Must run before the keywords are lost, since their ids are needed to remove the listeners.
    /// </summary>
    void Unfollow()
    {
        foreach (int id in keywords.Keys)
            RuntimeValue.RemoveChanged(id, Refresh);
        keywords.Clear();
    }

    /// <summary>
    /// The lazy match ends at the first bracket, so "[%A] [%B]" gives two keywords.
    /// </summary>
    [GeneratedRegex(@"\[%.+?\]")]
    private static partial Regex Keyword();
}
