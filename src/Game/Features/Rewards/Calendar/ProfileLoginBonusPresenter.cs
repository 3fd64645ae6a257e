/*
 * Fills the calendar scene from the player's data and the master tables. Initialize builds the
 * model, preloads the reward icons, then sets the days, the total count, the background and the
 * speaker; Welcome plays the voice. A tap on a day or on the total's reward goes through Tell to
 * the one reward dialog.
 */
using QV.Home.LoginBonus;
using QV.Loading;
using R3;

namespace QV.ProfileLoginBonus;

/// <summary>The calendar of the daily bonus. Nothing is received here.</summary>
public sealed class ProfileLoginBonusPresenter(ProfileLoginBonusView view) : MenuSceneBase
{
    static DatabaseManager Tables => DatabaseManager.Instance;

    protected override async Task Initialize()
    {
        var model = new ProfileLoginBonusModel(Tables, ProxyBase.Data!, ServerClock.Instance.Last);
        var total = Tables.TotalDays(model.TotalLoginId, ProxyBase.User!.TotalLoginDayCount);
        var icons = new RewardResIconPreloader(SceneAssetManager!);
        // OfType drops the null entries, which are days without a reward.
        foreach (var day in model.Days.OfType<LoginBonusCellData>())
            icons.AppendIconImage((RewardType)day.RewardType, day.ItemId, isAwake: true);
        await PreloadAsset(icons.PreloadPaths);
        view.Days.SetListData(model.Days);
        // The stamps come after the list data, because SetListData takes every stamp off.
        view.Days.SetCellListStamp(model.LoginDay);
        view.Total.SetData(total, total.Day);
        view.Speaker.Sound = SoundPlayer;
        OnTap(view.Days.Taps, day => Tell(LoginBonusType.Normal, day));
        OnTap(view.Total.RewardTaps, (Unit _) => Tell(LoginBonusType.TotalDay, total.Next!));
        // A player who has not been home yet takes part in no bonus.
        if (model.NormalLoginId != 0)
            await view.Background.LoadImage(AssetDataLoad.GetLoginBonusBackgroundImagePath(model.NormalLoginId));
        await view.Speaker.Show(model.CharacterId, model.CostumeType);
    }

    protected override Task Welcome()
    {
        view.Speaker.PlayVoice();
        return Task.CompletedTask;
    }

    /// <summary>
    /// The title is that of the first row of this type, or empty when there is none.
    /// </summary>
    Task Tell(LoginBonusType type, LoginBonusCellData reward) =>
        view.RewardDialog.Tell(
            Tables.LoginBonusMasterTable.Rows.FirstOrDefault(row => row.Type == (int)type)?.Title ?? "",
            reward,
            Lifetime
        );
}
