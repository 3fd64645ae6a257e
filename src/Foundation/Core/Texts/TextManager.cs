using System.Globalization;

namespace QV;

/// <summary>The game's texts by key. Available after the common master tables are loaded.</summary>
public sealed class TextManager : Singleton<TextManager>
{
    const string Missing = "--";

    public string GetText(string key) => Find(key)?.TextValue ?? Missing;

    public string GetText(int id) => DatabaseManager.Instance.CTextMasterTable.FindById(id)?.TextValue ?? Missing;

    /// <summary>The text with its numbered placeholders filled in.</summary>
    public string GetFormatText(string key, params object?[] args) =>
        Find(key) is { } row ? string.Format(CultureInfo.InvariantCulture, row.TextValue, args) : Missing;

    static CTextMaster? Find(string key)
    {
        var row = DatabaseManager.Instance.CTextMasterTable.FindByTextKey(key);
        if (row == null)
            App.Current.Log.WarnOnce($"There is no text '{key}'");
        return row;
    }
}
