using QV.Home.Setting;
using QV.Loading;
using Tarnwick;

namespace QV.Home;

/// <summary>Opens the settings of the home cards, which are made at the first tap and kept.</summary>
public sealed class CardSettingButton : SceneView
{
    HomeSettingPresenter? homeSettingPresenter;

    public QVButton Button { get; } = Tile("CardSetting", "cards", Text("HOME_CARD_SETTING"));

    /// <summary>Lies on the screen's layer of dialogs.</summary>
    public HomeSettingView Setting { get; } = new();

    protected override SceneObject Build() => Button.Object;

    /// <summary>True when other cards were saved.</summary>
    public async Task<bool> OpenCardSetting(SceneAssetManager assetManager)
    {
        await Preload(assetManager);
        // Another button may have led away from home meanwhile.
        return !SceneTransitioner.Instance.IsLoading
            && await (homeSettingPresenter ??= Object.Add(new HomeSettingPresenter(Setting))).Choose();
    }

    /// <summary>The icons are loaded only now, since most visits of home do not need them.</summary>
    Task Preload(SceneAssetManager assetManager)
    {
        var icons = new CardSmallIconPreloader(assetManager);
        foreach (var card in ProxyBase.Data!.Card.Values)
            icons.AppendIconImage(card.CardId);
        return icons.Preload(Lifetime);
    }
}
