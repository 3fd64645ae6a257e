/*
 * Offers one button per server call or made-up answer and writes the outcome of each to a line of
 * text. Most tests pass through Tell, which turns an Answer into that line and a bool, so a chain
 * such as nonce, register and login stops at the first refusal. The made-up answers are JSON
 * strings from Fake, which HomeTop passes on as dummyResponse. AccessTest bypasses the proxies and
 * sends the address and body typed into the view. Account and player data live outside the scene,
 * in LocalPrefs and ProxyBase, so one test can change what the next one finds.
 */
using System.Text;
using QV.Social;

namespace QV.SandBox;

/// <summary>
/// Tests the server: real requests, a request written by hand, and home requests with a replaced answer, so that every refusal can be
/// tested.
/// </summary>
public sealed class WebAccessTest(WebAccessTestView view) : MenuSceneBase
{
    /// <summary>
    /// Get splits this at single spaces, so a double space would ask for a table with an empty
    /// name.
    /// </summary>
    const string HomeTables = "u_user u_card u_home_card u_character";

    /// <summary>Maintenance, temporary maintenance, and a banned account.</summary>
    static readonly int[] MaintenanceCodes = [9007, 9008, 9014];

    protected override Task Initialize()
    {
        // The cache flag belongs to the shared AccessManager and not to this scene, which is why
        // OnDestroyed has to reset it.
        OnTap(view.Send, AccessTest);
        On(view.UseCache.Changes, static isOn => AccessManager.Instance.UseCache = isOn);
        // The first string names the button object and the second is its caption. The cast gives
        // the list a target type, so that method groups and lambdas can stand side by side as
        // Func<Task>. MaintenanceTest needs lambdas because it takes an index.
        foreach (
            var (name, text, act) in ((string, string, Func<Task>)[])
                [
                    (nameof(ProxyTest), "テスト用の通信", ProxyTest),
                    (nameof(LoginTest), "登録とログイン", LoginTest),
                    (nameof(LoginBonusTest), "ログインボーナス", LoginBonusTest),
                    (nameof(LeagueTopTest), "試合TOP", LeagueTopTest),
                    (nameof(UserGetTest), "ユーザーデータ", UserGetTest),
                    (nameof(NameInputTest), "名前の入力", NameInputTest),
                    ("Maintenance0", "偽：メンテナンス", () => MaintenanceTest(0)),
                    ("Maintenance1", "偽：臨時メンテナンス", () => MaintenanceTest(1)),
                    ("Maintenance2", "偽：アカウント停止", () => MaintenanceTest(2)),
                    (nameof(IsStayTest), "偽：その場に残るエラー", IsStayTest),
                    (nameof(TermsUpdateTest), "偽：利用規約の更新", TermsUpdateTest),
                    (nameof(DateHasChanged), "偽：日付の変更", DateHasChanged),
                    (nameof(BackButtonChange), "戻るボタンの文字", BackButtonChange),
                    (nameof(TutorialMovieTest), "チュートリアルの動画", TutorialMovieTest),
                ]
        )
            OnTap(view.Add(name, text), act);
        return Task.CompletedTask;
    }

    /// <summary>Switches the cache off again, because the game needs new answers.</summary>
    protected override void OnDestroyed()
    {
        AccessManager.Instance.UseCache = false;
        base.OnDestroyed();
    }

    // ---- steps

    /// <summary>The text of an answer with a refusal.</summary>
    internal static string Fake(int code, string message, bool isStay = false)
    {
        // The key is left out completely when isStay is false. Fake(9000, "Test.", true) gives
        // {"common":{"code":9000,"error_message":"Test.","is_stay":"1"},"action":{}}. The message
        // is inserted as it stands, so keep to text that needs no JSON escapes.
        string stay = isStay ? ",\"is_stay\":\"1\"" : "";
        return $"{{\"common\":{{\"code\":{code},\"error_message\":\"{message}\"{stay}}},\"action\":{{}}}}";
    }

    /// <summary>
    /// The index is clamped: 0 gives 9007, 1 gives 9008, 2 and above give 9014, and a negative
    /// index gives 9007.
    /// </summary>
    internal static string FakeMaintenance(int type) =>
        Fake(MaintenanceCodes[Math.Clamp(type, 0, MaintenanceCodes.Length - 1)], "Maintenance.");

    /// <summary>Shows the result of a request. Returns false when the next one must not follow.</summary>
    bool Tell<T>(string call, Answer<T> answer)
        where T : class
    {
        // Refusal may be null, and then only the kind of failure appears. Callers read
        // answer.Value only after this method has returned true.
        view.Said.Text = $"{call}  {(answer.IsOk ? "OK" : $"{answer.Failure} {answer.Refusal?.Code}")}";
        return answer.IsOk;
    }

    /// <summary>Asks first, because the access to the current account is lost.</summary>
    async Task<bool> LoginAsNew()
    {
        const string question = "新しいアカウントを登録します。いまのゲームには戻れなくなります。";
        // Without a stored account there is nothing to lose, so the question is skipped.
        if (LocalPrefs.Instance.AccountId != null && !await Dialogs.Confirm("登録とログイン", question, Lifetime, isDestructive: true))
            return false;
        var nonce = await LoginProxy.Instance.Nonce(Lifetime);
        if (!Tell("user/nonce", nonce))
            return false;
        // Registration consumes the nonce, and the login below consumes the account that it
        // returns, so the three calls can't change places. The old player's data is dropped only
        // once the registration has succeeded, so a refusal up to here leaves it in place.
        var account = await LoginProxy.Instance.Register(nonce.Value!, Lifetime);
        if (!Tell("user/register", account))
            return false;
        // Forget the data of the previous player.
        ProxyBase.ResetUserGetDO();
        return Tell("user/auth", await LoginProxy.Instance.Login(account.Value!, Lifetime));
    }

    /// <summary>
    /// Without a stored account this returns false before any request, and the line of text keeps
    /// its previous content.
    /// </summary>
    async Task<bool> Login() =>
        LocalPrefs.Instance.AccountId is { } account && Tell("user/auth", await LoginProxy.Instance.Login(account, Lifetime));

    /// <summary>
    /// The caller gets only success or failure here and reads the tables themselves from ProxyBase
    /// afterwards.
    /// </summary>
    async Task<bool> Get(string tables) => Tell("user/get", await UserProxy.Instance.UserGet(tables.Split(' '), Lifetime));

    /// <summary>
    /// A dummy takes the place of the server's answer. The result is shown but not returned, so
    /// callers carry on in either case.
    /// </summary>
    async Task HomeTop(string? dummy = null) =>
        Tell("home/top", await HomeProxy.Instance.HomeTop(isDeleteLeagueCache: false, Lifetime, dummyResponse: dummy));

    // ---- operations

    async Task AccessTest()
    {
        var request = new WebAccess
        {
            Kind = WebAccess.Method.POST,
            Url = view.Url.Text,
            PostData = Encoding.UTF8.GetBytes(view.Json.Text),
            TimeOutMaxTime = 9999,
        };
        // The identity function hands the raw answer through without parsing it, so any reply can
        // be inspected.
        var answer = await AccessManager.Instance.SendRequest(request, static web => web, Lifetime);
        view.Said.Text = $"{answer.End} {answer.Status} {answer.ErrorText}";
        // After a failure the body of the last success stays on screen, and only the status line
        // changes. A success without a body shows as empty text.
        if (answer.IsSuccess)
            view.ResponseBody.Text = Encoding.UTF8.GetString(answer.Body ?? []);
    }

    async Task ProxyTest()
    {
        var answer = await TestProxy.Instance.GetTest(0, Lifetime);
        if (Tell("/", answer))
            view.ResponseBody.Text = string.Join('\n', answer.Value!.Items.Select(static item => $"{item.Id} {item.Name} {item.Value}"));
    }

    Task LoginTest() => LoginAsNew();

    async Task LoginBonusTest()
    {
        // Runs on a newly registered account, so a player who already has one must confirm first.
        if (!await LoginAsNew())
            return;
        await HomeTop();
        view.ResponseBody.Text = string.Join(
            '\n',
            HomeProxy.Instance.LoginBonus.Select(static bonus => $"login_bonus_id {bonus.login_bonus_id}, current_day {bonus.current_day}")
        );
    }

    async Task LeagueTopTest()
    {
        if (await Login())
            Tell("league/top", await LeagueTopProxy.Instance.LeagueTop(isDeleteLeagueCache: false, Lifetime, CallOptions.NoLoading));
    }

    async Task UserGetTest()
    {
        // Both tables must have arrived before Data is read. An account without a deck or an item
        // leaves a blank after the table's name.
        if (!await Login() || !await Get("u_deck u_item"))
            return;
        var data = ProxyBase.Data!;
        view.ResponseBody.Text =
            $"u_deck {data.Deck.Values.FirstOrDefault()?.Name}\nu_item {data.Item.Values.FirstOrDefault()?.ItemId}\n"
            + $"{nameof(UserProxy.IsTutorial)} {UserProxy.IsTutorial}, {nameof(UserProxy.IsMasterLoad)} {UserProxy.IsMasterLoad}";
    }

    async Task MaintenanceTest(int type)
    {
        // The account and the tables come from real requests, and only the last answer is made up.
        // Each run therefore registers another account.
        if (await LoginAsNew() && await Get(HomeTables))
            await HomeTop(FakeMaintenance(type));
    }

    Task BackButtonChange()
    {
        SystemScene.SetLabel("戻るボタンのラベル変更テスト");
        return Task.CompletedTask;
    }

    /// <summary>
    /// This goes straight to the made-up answer without a login, as DateHasChanged does.
    /// </summary>
    Task IsStayTest() => HomeTop(Fake(9000, "Test.", isStay: true));

    async Task TermsUpdateTest()
    {
        // The screen is dark before the requests start. This method fades it in again only if the
        // login or the tables fail, that is, if the made-up answer is never reached.
        await PracticeSceneFadeManager.Instance.FadeOut();
        if (await Login() && await Get(HomeTables))
            await HomeTop(Fake(9015, "Test."));
        else
            await PracticeSceneFadeManager.Instance.FadeIn();
    }

    Task DateHasChanged() => HomeTop(Fake(9017, "Test."));

    Task TutorialMovieTest()
    {
        SystemScene.RunTutorial("ingame_movie_sample");
        return Task.CompletedTask;
    }

    async Task NameInputTest()
    {
        if (!await Login() || !await Get("u_user u_profile_setting"))
            return;
        // Null means that no name was given, and then nothing is sent. The field starts with the
        // current name, or empty if no user is loaded.
        if (await view.NameInputDialog.AskText(ProxyBase.User?.Name ?? "", Lifetime) is not { } name)
            return;
        // The dialog waits for the verdict: End receives true if the server accepted the name and
        // false if it refused.
        var answer = await ProfileProxy.Instance.ProfileEditUserName(name, Lifetime, CallOptions.OwnErrors);
        view.NameInputDialog.End(Tell("profile/edit", answer));
    }
}
