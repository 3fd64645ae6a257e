using System.Text.RegularExpressions;
using QV.MasterData;
using QV.Proxy;

namespace QV.Rules;

/// <summary>The names of rewards, and the texts about their origin.</summary>
public static partial class RewardRules
{
    extension(IMasterTables tables)
    {
        /// <summary>Null for an unknown reward, and empty for kinds without names.</summary>
        public string? RewardName(int type, int id) =>
            (RewardType)type switch
            {
                RewardType.Item => tables.ItemMasterTable.FindById(id)?.Name,
                RewardType.Card => tables.CardMasterTable.FindById(id)?.Name,
                RewardType.Costume3d => tables.Costume_3dMasterTable.FindById(id)?.Name,
                RewardType.CostumeSd => tables.CostumeSdMasterTable.FindById(id)?.Name,
                RewardType.CostumeAnim2d => tables.CostumeAnim2dMasterTable.FindById(id)?.Name,
                RewardType.UserTitle => tables.TitleMasterTable.FindById(id)?.Name,
                _ => "",
            };

        /// <summary>Like <see cref="RewardName"/>, but voices and practice menus have the names of their own tables.</summary>
        public string? GoodsName(int type, int id) =>
            (RewardType)type switch
            {
                RewardType.CharacterVoice => tables.CharacterVoiceMasterTable.FindById(id)?.VoiceName,
                RewardType.PracticeMenu => tables.PracticeMenuMasterTable.FindById(id)?.Name,
                _ => tables.RewardName(type, id),
            };

        /// <summary>The text of a present.</summary>
        /// <param name="message">A text written for this present, which replaces that of its route.</param>
        /// <param name="parameters">Values for the placeholders of the route's text, separated by commas.</param>
        public string RouteText(string? message, int route, string? parameters)
        {
            if (!string.IsNullOrEmpty(message))
                return message;
            if (tables.RouteMasterTable.FindById(route) is not { } row)
                return "仮入手経路、経路経路データは存在しません";
            if (row.MessageFormat == "")
                return row.Name;
            return parameters == null ? row.MessageFormat : Fill(row.MessageFormat, parameters.Split(','));
        }
    }

    /// <summary>Fills in the placeholders. One without a value becomes empty.</summary>
    static string Fill(string format, string[] pieces) =>
        Place()
            .Replace(
                format,
                match =>
                    match.Value switch
                    {
                        "{{" => "{",
                        "}}" => "}",
                        _ => int.Parse(match.Groups[1].ValueSpan) is var place && place < pieces.Length ? pieces[place] : "",
                    }
            );

    [GeneratedRegex(@"\{\{|\}\}|\{(\d{1,3})\}")]
    private static partial Regex Place();
}
