using System.Globalization;
using QV.MasterData;

namespace QV.Rules;

/// <summary>Reads settings that can be changed on the server. For a missing or unreadable setting, the default is returned.</summary>
public static class SettingRules
{
    extension(IMasterTables tables)
    {
        public string? Setting(string key) => tables.CommonSettingMasterTable.FindBySettingKey(key)?.SettingValue;

        /// <summary>Null for a setting that is not a whole number.</summary>
        public int? NumberSetting(string key) =>
            int.TryParse(tables.Setting(key), CultureInfo.InvariantCulture, out int value) ? value : null;

        public int Setting(string key, int otherwise) => tables.NumberSetting(key) ?? otherwise;

        public float Setting(string key, float otherwise) =>
            float.TryParse(tables.Setting(key), CultureInfo.InvariantCulture, out float value) ? value : otherwise;
    }
}
