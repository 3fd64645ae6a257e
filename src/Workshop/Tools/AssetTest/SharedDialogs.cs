/*
 * A panel for trying out shared dialogs and widgets. Build makes a grid of buttons, each of which
 * opens one dialog, and places the widgets for rewards, costumes and titles below it. The widgets
 * are filled once, right after the panel is put together, but the dialogs are made anew on each
 * tap. Everything shown comes from the first fitting rows of the tables, which must be loaded
 * before.
 */
using QV.Common.ResIcon;

namespace QV.AssetBundle.Test;

/// <summary>A button for each dialog that several screens use, and the widgets for rewards and titles.</summary>
sealed class SharedDialogs : SceneView
{
    static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>
    /// The amounts grow by five, 1, 6, 11 and so on, so that numbers with one and two digits
    /// appear. A table with fewer rows gives fewer items.
    /// </summary>
    static ResIconData[] Items(int count) =>
        [.. Tables.ItemMasterTable.Rows.Take(count).Select(static (item, i) => new ResIconData((int)RewardType.Item, item.Id, 1 + i * 5))];

    protected override SceneObject Build()
    {
        var strip = new RewardStrip();
        var costume = new CostumeIconView();
        var set = new UserTitleDataView();
        var unset = new UserTitleDataView();
        var root = Panel(
            "SharedDialogs",
            Grid(
                    3,
                    new(252, 72),
                    12,
                    Opens("Confirm", () => Dialogs.Confirm(Text("COMMON_CONFIRM"), Text("DIALOG_NEXT_STORY_DESCRIPTION"), Lifetime)),
                    Opens(
                        "Destroy",
                        () => Dialogs.Confirm(Text("CACHE_FLUSH_TITLE"), Text("CACHE_FLUSH_MESSAGE"), Lifetime, isDestructive: true)
                    ),
                    Opens("Received", () => Received(3)),
                    Opens("Many", () => Received(12)),
                    Opens("Stories", () => Dialogs.Open(new StoryUnlockDialog(), ShowStories))
                )
                .At(Top, 0, 24, h: 156),
            strip.At(TopLeft, 24, 198, 630, 204),
            costume.At(TopRight, 36, 204),
            set.At(BottomLeft, 30, 102),
            unset.At(BottomLeft, 30, 21)
        );
        strip.Show(Items(3));
        // Build cannot wait, so the icon loads on its own while the rest of the panel is already
        // returned.
        costume.InitializeView(Tables.CostumeAnim2dMasterTable.Rows[0].Id, CostumeIconType.CostumeAnim2D).Forget();
        costume.SetWareIconActive(true);
        // First throws if the table has no title of the type, so it needs one of type 1 and one of
        // type 2.
        int FirstTitle(int type) => Tables.TitleMasterTable.Rows.First(title => title.TitleType == type).Id;
        set.Init(FirstTitle(1), FirstTitle(2), 1);
        // The same widget with zeros throughout, placed just below the filled one to compare them.
        unset.Init(0, 0, 0);
        return root;
    }

    /// <summary>
    /// The name is also the text of the button. The dialog comes as a function, so nothing is
    /// opened or read from the tables before the tap.
    /// </summary>
    QVButton Opens(string name, Func<Task> dialog)
    {
        var button = Button(name, name);
        OnTap(button, dialog);
        return button;
    }

    /// <summary>
    /// Called with 3 and with 12 items, to see the dialog with a short and a long list.
    /// </summary>
    Task Received(int count) =>
        Dialogs.Received(
            Text("DIALOG_RESULT_REWARD_TITLE"),
            Text("DIALOG_EXCHANGE_COMPLETE_DESCRIPTION_PRESENTBOX"),
            Items(count),
            Lifetime
        );

    /// <summary>
    /// Fills a dialog that Dialogs.Open has been given, with the ids of the first five event
    /// stories or fewer if the table is shorter.
    /// </summary>
    Task ShowStories(StoryUnlockDialog dialog) =>
        dialog.ShowDialog(
            StoryUnlockElementData.StoryType.EVENT,
            Tables.StoryEventMasterTable.Rows.Take(5).Select(static story => story.Id),
            Lifetime
        );
}
