/*
 * Plays the granted login bonuses over a scene. PlayLoginBonus picks those that are due and, if
 * there are any, builds a presenter whose sequence hides the menu, sets the in-game frame rate and
 * runs ShowLoginBonus for each in turn. The white cover is shared between rounds: each one lifts
 * it at the start and closes it at the end, and the sequence lifts it a last time.
 */
using QV.Common;
using QV.Common.ResIcon;
using QV.Home.LoginBonus;

namespace QV.Home;

/// <summary>Plays the login bonuses of a day one after another over a scene, with a white cover between them.</summary>
public sealed class HomeLoginBonusPresenter(QVSceneBase scene)
{
    const float CoverSeconds = 0.1f;
    readonly HomeLoginBonusView view = new(scene.SoundPlayer);

    static DatabaseManager Tables => DatabaseManager.Instance;

    /// <summary>Ends when the player has seen them all. The scene gets its menu back even when one of them fails.</summary>
    public static async Task PlayLoginBonus(QVSceneBase scene, IReadOnlyList<ULoginBonusVO> granted)
    {
        if (Tables.BonusesToPlay(granted, ServerClock.Instance.Last) is { Count: > 0 } bonuses)
            await new HomeLoginBonusPresenter(scene).PlayLoginBonusSequence(bonuses);
    }

    async Task PlayLoginBonusSequence(IReadOnlyList<(LoginBonusMaster Bonus, int Day)> bonuses)
    {
        var system = QVSystemScene.GetInstance()!;
        // The view becomes a child of the scene, so the cleanup below touches it only while the
        // scene still exists.
        scene.Object.AddChild(view.Open());
        system.SetVisible(menu: false, back: false);
        int frameRate = ScreenController.SetFps((int)ScreenController.InGameFps);
        try
        {
            foreach (var (bonus, day) in bonuses)
                await ShowLoginBonus(bonus, day);
            await FadeCover(0);
        }
        finally
        {
            ScreenController.SetFps(frameRate);
            if (!scene.IsDestroyed)
            {
                view.Object.Destroy();
                system.SetVisible(menu: true, back: false);
            }
        }
    }

    async Task ShowLoginBonus(LoginBonusMaster bonus, int day)
    {
        var screen = view.ScreenOf((LoginBonusType)bonus.Type);
        var normal = screen as NormalLoginBonusPresenter;
        // Only the normal screen shows the total count, and it gets it before SetShowData prepares
        // the screen.
        normal?.SetTotalDayData(ReadTotalDays());
        screen.Object.IsActive = true;
        await screen.SetShowData(bonus, day);
        // The cover stays until no picture on the screen is loading, so the player does not see
        // them appear.
        await Wait.While(() => screen.Object.GetAllBelow<ImageLoader>().Any(static picture => picture.IsBusy), scene.Lifetime);
        // The cover lifts while the screen already starts playing.
        FadeCover(0).Forget();
        await screen.StartShow(day);
        ResIconData[] rewards = [.. Tables.GetLoginBonusRewardCellDataList(bonus.Id, day).Select(static cell => cell.Icon)];
        // One reward found in the present box is enough to change the message for the whole board.
        await view.Board.Show(
            rewards,
            Text(rewards.Any(IsLeftOver) ? "DIALOG_EXCHANGE_COMPLETE_DESCRIPTION_PRESENTBOX" : "LOGIN_BONUS_RECEIVED")
        );
        if (normal != null)
            await normal.TotalDayLoginBonus();
        // The cover has to be closed before the screen is switched off, or the player would see it
        // vanish.
        await FadeCover(1);
        screen.Object.IsActive = false;
        scene.SoundPlayer.StopVoice();
    }

    /// <summary>
    /// The rewards are the player's at once; only what he could not hold is in the present box. Rewards of earlier days may lie there too.
    /// </summary>
    static bool IsLeftOver(ResIconData reward) =>
        ProxyBase.Data!.Present.Values.Any(present =>
            present.RouteId == (int)RouteId.LoginBonus
            && present.RewardType == reward.RewardType
            && present.RewardId == reward.ResId
            && string.IsNullOrEmpty(present.ReceivedAt)
            && !(Period.Read(present.ReceiveLimitAt) < ServerClock.Instance.Last)
        );

    /// <summary>
    /// Takes the total bonus with the lowest SortId. Without such a bonus, or without the player's
    /// record of it, the result is day 0 with no rewards and thus a RestDay of 0.
    /// </summary>
    static TotalDayData ReadTotalDays() =>
        Tables.LoginBonusMasterTable.Rows.Where(static row => row.Type == (int)LoginBonusType.TotalDay).MinBy(static row => row.SortId)
            is { } bonus
        && ProxyBase.Data!.LoginBonus.Values.FirstOrDefault(row => row.LoginBonusId == bonus.Id) is { } own
            ? Tables.TotalDays(bonus.Id, own.CurrentDay)
            : new(0);

    /// <summary>
    /// The fade is tied to the scene's lifetime.
    /// </summary>
    Task FadeCover(float alpha) => view.TransitionImageGroup.FadeTo(alpha, CoverSeconds).Play(scene.Lifetime);
}
