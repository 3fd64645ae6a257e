using System.Globalization;
using QV.MasterData;

namespace QV.Rules;

/// <summary>Settings that the server's people can change without a new program. One that is missing or unreadable gives the usual value.</summary>
public static class SettingRules
{
    extension(IMasterTables tables)
    {
        public string? Setting(string key) => tables.CommonSettingMasterTable.FindBySettingKey(key)?.SettingValue;

        /// <summary>Null for a setting that is no whole number.</summary>
        public int? NumberSetting(string key) =>
            int.TryParse(tables.Setting(key), CultureInfo.InvariantCulture, out int value) ? value : null;

        public int Setting(string key, int otherwise) => tables.NumberSetting(key) ?? otherwise;

        public float Setting(string key, float otherwise) =>
            float.TryParse(tables.Setting(key), CultureInfo.InvariantCulture, out float value) ? value : otherwise;
    }
}
