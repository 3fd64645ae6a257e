/*
 * Supplies the texts of error dialogs by key, from the loaded master data or, before that, from a
 * small built-in table. The source is chosen anew at each call, so the same key can give another
 * text once the common data is loaded.
 */
namespace QV.Proxy;

/// <summary>
/// The texts of error dialogs. They are a part of the program, because the server may refuse the first start before any master data is
/// loaded.
/// </summary>
static class ErrorTexts
{
    /// <summary>
    /// Used only until the common data is loaded. A dialog that can appear before then needs its
    /// key here, or the player sees the key itself.
    /// </summary>
    static readonly Dictionary<string, string> BuiltIn = new()
    {
        ["SERVER_ERROR_TITLE"] = "サーバーエラー",
        ["DIALOG_BACK_TITLE"] = "タイトルへ戻る",
        ["DIALOG_CLOSE"] = "閉じる",
        ["DIALOG_YES"] = "はい",
        ["DIALOG_NO"] = "いいえ",
        ["APP_UPDATED_TITLE"] = "アップデートのお知らせ",
        ["APP_UPDATED"] = "新しいバージョンが公開されています\n更新ページを開きますか？",
        ["BANNED_TITLE"] = "ご利用停止のお知らせ",
        ["DATE_HAS_CHANGED_TITLE"] = "日付が変わりました",
        ["DATE_HAS_CHANGED"] = "新しい一日のデータを読み込むため\nタイトルへ戻ります",
        ["TERMS_UPDATED_TITLE"] = "利用規約の改定",
        ["TERMS_UPDATED"] = "利用規約が新しくなりました\nタイトルで内容をご確認ください",
        ["POLICY_UPDATED_TITLE"] = "プライバシーポリシーの改定",
        ["POLICY_UPDATED"] = "プライバシーポリシーが新しくなりました\nタイトルで内容をご確認ください",
        ["GLOBAL_CONSENT_VERSION_ERROR_DIALOG_TITLE"] = "同意内容の更新",
        ["GLOBAL_CONSENT_VERSION_ERROR_DIALOG_MESSAGE"] =
            "データの取り扱いについての同意内容が新しくなりました\nタイトルで内容をご確認ください",
        ["TRANSFER_UUID_NOT_FOUND_DIALOG_TITLE"] = "データが見つかりません",
        ["TRANSFER_UUID_NOT_FOUND_DIALOG_BODY"] =
            "このデータは別のパソコンへ引き継がれたか、削除されています\nこのパソコンのデータを消去しますか？",
        ["TRANSFER_UUID_NOT_FOUND_DIALOG_BUTTON"] = "消去する",
    };

    /// <summary>
    /// A key missing from the built-in table is returned unchanged, so the result is not null in
    /// that case.
    /// </summary>
    public static string Get(string key) =>
        DatabaseManager.Instance.IsCommonLoaded ? TextManager.Instance.GetText(key) : BuiltIn.GetValueOrDefault(key, key);
}
