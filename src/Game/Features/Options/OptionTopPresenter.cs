/*
 * Runs the options menu. Initialize preloads the setting sounds, readies the guide character,
 * shows the news badges, and then wires the tiles. Most tiles simply open a scene from a table;
 * account, support and the return to the title have handlers of their own.
 */
using QV.Option.Settings;

namespace QV.Option;

/// <summary>The menu that leads to all screens besides stories, practice, matches and the scout.</summary>
public sealed class OptionTopPresenter(OptionTopView view) : MenuSceneBase
{
    protected override async Task Initialize()
    {
        await PreloadAsset(SettingSounds.Files());
        // The guide must finish its initialization before it is given a face.
        await view.Guide.OnInitializedAsyncOrlin();
        view.Guide.OnFace("smile");
        view.ShowNews();
        SystemScene.SetOptionBadge();
        (QVButton Button, string Scene)[] screens =
        [
            (view.Shop, SceneConstants.SHOP_TOP),
            (view.Gallery, SceneConstants.GALLERY_TOP),
            (view.Profile, SceneConstants.MANAGER_PROFILE),
            (view.Items, SceneConstants.ITEM_LIST),
            (view.Exchange, SceneConstants.EXCHANGE_CATEGORY),
            (view.Friend, SceneConstants.FRIEND_TOP),
            (view.UserTitle, SceneConstants.USER_TITLE),
            (view.Setting, SceneConstants.SETTINGS),
        ];
        // To add a tile that only opens a screen, extend the table; the loop gives each button its
        // own captured scene.
        foreach (var (button, scene) in screens)
            OnTap(button, () => Go(scene));
        OnTap(view.Account, () => AccountLink.Offer(view.LinkDialog, Lifetime));
        OnTap(view.Support, () => DialogManager.Instance.GetDialog<SupportDialog>()!.Browse(Lifetime));
        OnTap(view.TitleBack, BackToTitle);
    }

    protected override Task GoBack() => Go(SceneConstants.HOME);

    /// <summary>
    /// Leaves for the title only after a confirmation; a refusal keeps the menu open.
    /// </summary>
    async Task BackToTitle()
    {
        static string Words(string part) => Text($"OPTION_TOP_DIALOG_TITLE_BACK_{part}");
        if (await Dialogs.Confirm(Words("TITLE"), Words("DESCRIPTION"), Lifetime, Words("YES"), Words("NO"), isDestructive: true))
            await Go(SceneConstants.TITLE);
    }
}
