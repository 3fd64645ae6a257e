/*
 * Shows a panel of widgets fed from the game's tables, to check how they look with real rows.
 * Build lays them out from top to bottom: items, rewards, heads, league classes and two skills.
 * The small factory methods each make one widget and give it its data, and the local function Line
 * sets the results side by side. The tables must be loaded, and those read with Rows[0] must not
 * be empty.
 */
using QV.Common;
using QV.Common.ItemIcon;
using QV.Common.ResIcon;
using SkillType = QV.QVConstants.App.Skill.SkillType;

namespace QV.AssetBundle.Test;

/// <summary>The widgets that show rows of the game's tables, with the first existing rows.</summary>
sealed class DataParts : SceneView
{
    /// <summary>
    /// From one left edge to the next. The widgets are 120 wide, which leaves a gap of 24.
    /// </summary>
    const int Step = 144;
    static readonly int[] characters = [1, 6, 11, 16, 21];

    protected override SceneObject Build()
    {
        var tables = DatabaseManager.Instance;
        var root = Panel("DataParts", Band("Name", "データの部品").At(TopLeft, -18, -27, h: 60));
        // One card serves for the card reward and for both skills.
        int card = tables.CardMasterTable.Rows[0].Id;

        void Line<T>(float y, IEnumerable<T> parts, Vector2 size)
            where T : SceneView
        {
            // Left edges are 48, 192, 336 and so on. A sixth widget ends at 48 + 5 * 144 + 120 =
            // 888, level with the skills, which are 840 wide from 48.
            float x = 48;
            // The sequences are lazy, so each widget is made and filled just before it is added.
            foreach (var part in parts)
            {
                root.AddChild(part.At(TopLeft, x, y, size.X, size.Y));
                x += Step;
            }
        }

        // The counts run from 1 to 6, so that each icon shows another number. Take also copes with
        // a shorter table.
        Line(66, tables.ItemMasterTable.Rows.Take(6).Select(static (item, i) => Item(item, i + 1)), new(120, 150));
        ResIconData[] rewards =
        [
            new((int)RewardType.Card, card),
            new((int)RewardType.CostumeAnim2d, tables.CostumeAnim2dMasterTable.Rows[0].Id),
            new((int)RewardType.UserTitle, tables.TitleMasterTable.Rows[0].Id),
            new((int)RewardType.PracticeMenu, tables.PracticeMenuMasterTable.Rows[0].Id, 3),
        ];
        Line(255, rewards.Select(Reward), new(120, 150));
        Line(444, characters.Select(Head), new(120, 120));
        Line(594, tables.LeagueClassMasterTable.Rows.Take(6).Select(static row => League(row.Id)), new(120, 120));
        foreach (var (type, y) in ((SkillType, float)[])[(SkillType.CAPTAIN, 744), (SkillType.NORMAL, 882)])
        {
            var skill = new SkillDataView();
            skill.InitMasterData(type, card, isSkillMax: true);
            root.AddChild(skill.At(TopLeft, 48, y, 840, 126));
        }
        return root;
    }

    static ItemIconView Item(ItemMaster item, int count)
    {
        var icon = new ItemIconView();
        icon.InitializeView(item, count);
        return icon;
    }

    static RewardResIcon Reward(ResIconData data)
    {
        var icon = new RewardResIcon();
        icon.Open();
        icon.SetData(data);
        return icon;
    }

    static CharaIconSdView Head(int character)
    {
        var icon = new CharaIconSdView();
        icon.Load(character);
        return icon;
    }

    static LeagueIconDataView League(int id)
    {
        var icon = new LeagueIconDataView();
        icon.Init(id);
        return icon;
    }
}
