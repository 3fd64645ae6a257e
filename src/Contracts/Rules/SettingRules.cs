using System.Globalization;
using QV.MasterData;

namespace QV.Rules;

/// <summary>Settings that the server's people can change without a new program. One that is missing or unreadable gives the usual value.</summary>
public static class SettingRules
{
    extension(IMasterTables tables)
    {
        public string? Setting(string key) => tables.CommonSettingMasterTable.FindBySettingKey(key)?.SettingValue;

        public int Setting(string key, int otherwise) =>
            int.TryParse(tables.Setting(key), CultureInfo.InvariantCulture, out int value) ? value : otherwise;

        public float Setting(string key, float otherwise) =>
            float.TryParse(tables.Setting(key), CultureInfo.InvariantCulture, out float value) ? value : otherwise;
    }
}
