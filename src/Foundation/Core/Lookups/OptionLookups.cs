/*
 * Holds the keys, limits and lookups behind the option menu and its badges. Exchanges and scouts
 * work out their badge from two id lists in the preferences: the listed ids, cut down to those
 * that are open and have an end, minus the ids already viewed. Friends and the shop store a plain
 * flag instead. The support pages go through one table that links a page type to the setting with
 * its address and to the key of its title.
 */
using QV.Temporary;

namespace QV;

/// <summary>The help pages that players can open.</summary>
public enum ConnectUrlType
{
    /// <summary>
    /// Has no row in the table of support pages, so its address is empty and its title key is null.
    /// </summary>
    None,
    Help,
    Contact,
    Terms,
    PrivacyPolicy,
    CopyRight,
    Credit,
    PaymentServiceAct,
    SpecifiedCommercialTransactions,
    GlobalConsent,
    CloseSupportView,
}

public static partial class QVConstants
{
    /// <summary>The preference keys for what is new.</summary>
    public static class Home
    {
        /// <summary>
        /// The ids from which the exchange badge starts. An id missing here never raises the badge,
        /// even if the master table has an open exchange for it.
        /// </summary>
        public const string ExchangeIdListKey = "ExchangeIdListKey";
        /// <summary>
        /// The ids that are subtracted from the listed ones. While this list was never written, it
        /// reads as empty and each open exchange with an end counts as new.
        /// </summary>
        public const string ExchangeAlreadyViewBadgeKey = "ExchangeAlreadyViewBadgeKey";
        public const string ScoutIdListKey = "ScoutIdListKey";
        public const string ScoutAlreadyViewBadgeKey = "ScoutAlreadyViewBadgeKey";
        public const string ShopIdListKey = "ShopIdListKey";
        public const string ShopAlreadyViewBadgeKey = "ShopAlreadyViewBadgeKey";
        public const string IsTakeOverWarningKey = "IsTakeOverWarningKey";
    }

    public static partial class Option
    {
        public enum TopViewType
        {
            PROFILE,
            ITEM_LIST,
            EXCHANGE,
            FRIEND,
            USER_TITLE,
            SETTING,
            DATA_TRANSFER,
            ACCOUNT,
            SUPPORT,
            TITLE_BACK,
            DESCRIPTION,
        }

        public static class Environment
        {
            /// <summary>
            /// SLOW has no case of its own in GetTextInterval. It takes the default branch of 0.25
            /// seconds, as would a stored number outside this enum.
            /// </summary>
            public enum ETextInterval
            {
                SLOW,
                DEFAULT,
                FAST,
                MOMENT,
            }

            public const string TextIntervalKey = "TextInterval";
            public const string CHEER_TIMING_SAVE_KEY = "cheer_timing_save_key";
            public const float TextIntervalAnimationWaitTime = 1.5f;
            /// <summary>
            /// Counted in units, not milliseconds. With 10 milliseconds to a unit, the range from
            /// -30 to 30 spans -300 to 300 milliseconds.
            /// </summary>
            public const int MIN_ADJUST_UNIT_VALUE = -30;
            public const int MAX_ADJUST_UNIT_VALUE = 30;
            public const int MILLISECONDS_PER_ADJUST_UNIT = 10;

            /// <summary>The delay in seconds after each character of a message.</summary>
            public static float GetTextInterval(ETextInterval type) =>
                type switch
                {
                    ETextInterval.DEFAULT => 0.1f,
                    ETextInterval.FAST => 0.05f,
                    ETextInterval.MOMENT => 0,
                    _ => 0.25f,
                };
        }

        public static class Notification
        {
            public const string OPERATION_NOTIFICATION_SETTING_KEY = "OperationNorification";
            public const string AP_RECOVERY_NOTIFICATION_SETTING_KEY = "ApRecoveryNotification";
            public const string MP_RECOVERY_NOTIFICATION_SETTING_KEY = "MpRecoveryNotification";
        }

        /// <summary>The preference keys for the music of the home screen.</summary>
        public static class Settings
        {
            public const string BGM_SETTING_SHEET_ID_KEY = "BGM_SETTING_SHEET_ID_KEY";
            public const string BGM_SETTING_NAME_ID_KEY = "BGM_SETTING_NAME_ID_KEY";
            public const string BGM_DEFAULT_CUE_NAME = "Bgm_Adv_Usual";
            public const string BGM_COMMON = "sound_000";
            public const string BGM_TYPE_DEFAULT = "デフォルト";
            public const string BGM_TYPE_THEME = "テーマ";
            public const int BGM_MUSIC_TYPE = (int)App.Music.Type.Bgm;
        }

        /// <summary>
        /// The stored ids are checked against the master table on each call, so an exchange drops
        /// out by itself when its period ends or its row is gone. The badge check tests
        /// Master.IsLoaded first, because the filter needs that table.
        /// </summary>
        public static class Exchange
        {
            /// <summary>The open exchanges that have an end.</summary>
            public static IReadOnlyList<int> GetLimitExchangeIds() =>
                [
                    .. (IdPrefs.Read(Home.ExchangeIdListKey) ?? []).Where(static id =>
                        Master.ExchangeMasterTable.FindById(id) is { } row && IsLimited(row)
                    ),
                ];

            /// <summary>
            /// An EndAt that is empty or "NULL" means that the exchange has no end. This test comes
            /// before the period check, so such a value is never handed over as a date.
            /// </summary>
            static bool IsLimited(ExchangeMaster row) => row.EndAt is not ("" or "NULL") && TimeUtility.IsWithIn(row.StartAt, row.EndAt);

            /// <summary>True if the player has not seen one of these exchanges.</summary>
            public static bool GetIsExchangeBadge() =>
                Master.IsLoaded && GetLimitExchangeIds().Except(IdPrefs.Read(Home.ExchangeAlreadyViewBadgeKey) ?? []).Any();
        }

        /// <summary>
        /// Works like the exchanges, with the scout lists and the gasha table. A CloseAt of "NULL"
        /// marks a scout without an end, which is left out before its period is checked.
        /// </summary>
        public static class Scout
        {
            /// <summary>The open scouts that have an end.</summary>
            public static IReadOnlyList<int> GetLimitScoutIds() =>
                [
                    .. (IdPrefs.Read(Home.ScoutIdListKey) ?? []).Where(static id =>
                        Master.GashaMasterTable.FindById(id) is { CloseAt: not "NULL" } row && TimeUtility.IsWithIn(row.OpenAt, row.CloseAt)
                    ),
                ];

            /// <summary>True if the player has not seen one of these scouts.</summary>
            public static bool GetIsScoutBadge() =>
                Master.IsLoaded && GetLimitScoutIds().Except(IdPrefs.Read(Home.ScoutAlreadyViewBadgeKey) ?? []).Any();
        }

        public static class Friend
        {
            /// <summary>
            /// The spelling is part of the stored key. With a corrected spelling, a flag that was
            /// saved before would no longer be found.
            /// </summary>
            public const string FriendBadgeIconKey = "frinedBadgeIconKey";

            public static void SetIsFriendBadge(bool isNew) => LocalPrefs.Instance.Set(FriendBadgeIconKey, isNew);

            public static bool GetIsFriendBadge() => LocalPrefs.Instance.Get<bool>(FriendBadgeIconKey);
        }

        public static class Shop
        {
            /// <summary>Stores whether the shop has something new, unless the player has already been there.</summary>
            public static void SetShopBadge(int isShopBadge)
            {
                // Once IsViewShopBadgeOptionScene is set, the stored flag stays as it is, whether
                // the new value would switch it on or off. Until then each call overwrites it, and
                // 0 or less stores false.
                if (!TemporaryVariable.Shop.IsViewShopBadgeOptionScene)
                    TemporaryVariable.Shop.IsShopBadge = isShopBadge > 0;
            }

            /// <summary>True if the list marks something as new.</summary>
            public static bool GetIsShopBadge(ShopListInfoVO items) => items.is_badge > 0;
        }

        public static class Support
        {
            /// <summary>The prefix for pages on the game's own server.</summary>
            const string ServerPage = "SERVER_WEBVIEW/";

            /// <summary>
            /// The first row with a matching type wins. A null title means that the page has no
            /// title key, as for Contact. A new page type needs a row here, or GetUrl returns an
            /// empty string for it.
            /// </summary>
            static readonly (ConnectUrlType Type, string Setting, string? Title)[] Pages =
            [
                (ConnectUrlType.Help, "WEBVIEW_HELP_URL", "SUPPORT_HELP"),
                (ConnectUrlType.Contact, "SUPPORT_CONTACT_URL_ANDROID", null),
                (ConnectUrlType.Terms, "SUPPORT_TERMS_URL", "SUPPORT_AGREEMENT"),
                (ConnectUrlType.PrivacyPolicy, "SUPPORT_PRIVACY_POLICY_URL", "SUPPORT_POLICY"),
                (ConnectUrlType.CopyRight, "WEBVIEW_COPYRIGHT_URL", "SUPPORT_COPY_LIGHT"),
                (ConnectUrlType.Credit, "WEBVIEW_CREDIT_URL", "SUPPORT_CREDIT"),
                (ConnectUrlType.PaymentServiceAct, "WEBVIEW_PAYMENT_SERVICE_ACT_URL", "SUPPORT_MONEY"),
                (ConnectUrlType.SpecifiedCommercialTransactions, "WEBVIEW_SPECIFIED_COMMERCIAL_TRANSACTIONS_URL", "SUPPORT_TRANSACTION"),
                (ConnectUrlType.GlobalConsent, "GLOBAL_CONSENT_URL", "SUPPORT_GLOBAL_CONSENT"),
                (ConnectUrlType.CloseSupportView, "WEBVIEW_USER_INFO_URL", "TITLE_SERVICE_CLOSE_WEBVIEW_TITLE"),
            ];

            /// <summary>True while the fan community is open. It asks for its own consent.</summary>
            public static bool HasCommunity => TimeUtility.IsOpen(Master.Setting("PLUMERY_OPEN_AT") ?? "");

            /// <summary>The key of the title above a page.</summary>
            public static string? GetTitleKey(ConnectUrlType type) => Pages.FirstOrDefault(page => page.Type == type).Title;

            /// <summary>The page's address; empty when there is none.</summary>
            public static string GetUrl(ConnectUrlType type)
            {
                // For a type without a row, FirstOrDefault gives a default tuple whose Setting is
                // null although it is declared as non-null. The pattern catches that case, and the
                // second test catches a setting that the master data lacks.
                if (Pages.FirstOrDefault(page => page.Type == type).Setting is not { } key || Master.Setting(key) is not { } address)
                    return "";
                // Only addresses with the server prefix are rewritten. The comparison is exact in
                // upper and lower case, and other addresses are returned as they are.
                if (!address.StartsWith(ServerPage, StringComparison.Ordinal))
                    return address;
                // The prefix is cut off together with its slash, so "SERVER_WEBVIEW/terms" becomes
                // the WebView base followed directly by "terms", and the base has to end in its
                // own slash. Without a base the result is empty, so that callers do not get a bare
                // relative path.
                return ProxyBase.WebView == "" ? "" : ProxyBase.WebView + address[ServerPage.Length..];
            }
        }
    }
}
