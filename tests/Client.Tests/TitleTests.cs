using Engine;
using QV;
using QV.Proxy;
using QV.UI;
using Tollbeck;

namespace Client.Tests;

public sealed class TitleTests
{
    [Fact]
    public void What_the_title_offers_leads_back_to_it()
    {
        using var journey = new Journey("Home");
        journey.See("Home");
        journey.Until("the player", static () => ProxyBase.User != null);
        SceneTransitioner.Instance.NextScene(SceneConstants.TITLE).Forget();
        journey.Tap("サポート");
        journey.Frames(2);
        journey.Shoot("support");
        journey.Tap("Close");
        journey.Frames(1);
        journey.Tap("メニュー");
        journey.Frames(1);
        journey.Shoot("menu");
        journey.Tap("お知らせ");
        journey.Until("the news", () => journey.Has("閉じる"));
        journey.Frames(1);
        journey.Shoot("news");
        journey.Tap("閉じる");
        journey.Tap("メニュー");
        journey.Tap("サポート");
        journey.Frames(1);
        journey.Shoot("pages");
        journey.Tap("所持メダル");
        journey.Frames(1);
        journey.Shoot("medals");
        journey.Tap("閉じる");
        journey.Tap("利用規約");
        journey.Frames(2);
        journey.Shoot("terms");
        journey.Tap("Close");
        journey.Tap("Close");
        journey.Tap("メニュー");
        journey.Tap("データ消去");
        journey.Frames(1);
        journey.Shoot("delete");
        journey.Tap("やめる");
        journey.Tap("オープニング");
        journey.Until("the movie", () => journey.App.Scenes.Find<MoviePlayer>() is { State: MovieState.Playing });
        journey.Frames(9);
        journey.Shoot("opening");
        journey.Tap("スキップ");
        journey.Until("the title", () => journey.Has("メニュー"));
        journey.Shoot("title");
    }
}
