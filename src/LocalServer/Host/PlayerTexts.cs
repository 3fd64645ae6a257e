namespace QV.LocalServer;

/// <summary>Checks the texts that players write.</summary>
static class PlayerTexts
{
    /// <summary>
    /// Returns the text as it is stored. It must be a single line without invisible characters, and without emoji, which the fonts lack.
    /// </summary>
    public static string Check(string text, int longest, bool mayBeEmpty = false)
    {
        string trimmed = text.Trim();
        if (trimmed.Length == 0 && !mayBeEmpty)
            throw new Refusal(Code.TextRefused, "文字を入力してください");
        if (trimmed.Length > longest)
            throw new Refusal(Code.TextRefused, $"{longest}文字までで入力してください");
        if (
            trimmed.Any(static letter =>
                char.IsControl(letter)
                || char.IsSurrogate(letter)
                || char.GetUnicodeCategory(letter) == System.Globalization.UnicodeCategory.Format
            )
        )
            throw new Refusal(Code.TextRefused, "使えない文字が入っています");
        return trimmed;
    }
}
