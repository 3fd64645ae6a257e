using static QV.QVConstants.App.Scout;

namespace QV.Scout;

/// <summary>A draw from the tap on its button to the server's answer. The top screen and the result screen each have one.</summary>
public sealed class ScoutDraw
{
    readonly ScoutRotConfirmDialog confirm = new();
    readonly ShortageDialogBase shortage = new();
    readonly MedalShortageDialog medalShortage = new();

    public DialogBase[] Dialogs => [confirm, shortage, medalShortage];

    /// <summary>Null when the player cannot pay, says no, or the server refuses.</summary>
    public async Task<ScoutExecApiData?> Request(ScoutObject scout, GashaConditionMaster condition, CancellationToken token)
    {
        bool isPaid = scout.ApiInfo.condition.Any(row => row.gasha_condition_id == condition.Id && row.is_paid);
        var cost = ScoutUtility.CreateConsumeItemInfo(condition, isPaid);
        var asking = Ask(condition, cost, token);
        if (UserProxy.IsTutorial)
            QVSystemScene.GetInstance()!.NextTutorial();
        return await asking ? await ScoutRotExecute(scout, condition, token) : null;
    }

    async Task<bool> Ask(GashaConditionMaster condition, ScoutConsumeItemInfo cost, CancellationToken token)
    {
        if (cost.IsAffordable)
            return await confirm.Confirm(condition, cost, token);
        await (ScoutUtility.IsResourceShortageGoShop(cost.ConsumeType) ? medalShortage : shortage).Tell(cost, token);
        return false;
    }

    static async Task<ScoutExecApiData?> ScoutRotExecute(ScoutObject scout, GashaConditionMaster condition, CancellationToken token)
    {
        var held = ProxyBase.Data!.Card.Values.ToDictionary(static card => card.CardId, static card => card.LimitBreakCount);
        // The answer itself may complete a mission, so the notice is held before the request.
        UiHooks.Current.IsMissionNoticeHeld = true;
        var answer = await ScoutProxy.Instance.ScoutExec(
            scout.MasterInfo.Id,
            condition.Id,
            condition.ExecCount,
            condition.IsRetry > 0,
            token,
            CallOptions.OwnErrors
        );
        if (answer.IsOk)
        {
            LocalPrefs.Instance.Set(SCOUT_RESULT_ITEM_DIALOG_ACTIVE_KEY, true);
            return new(scout, condition, answer.Value, held);
        }
        UiHooks.Current.IsMissionNoticeHeld = false;
        if (answer.Refusal is { } refusal)
            await MaintenanceDialog.Tell(refusal, token);
        // After an unreadable answer the draw may have been made: the title loads the player's data and the offers again.
        if (
            answer
            is { Failure: Failure.Unreadable }
                or { Refusal.Code: not (ServerCode.FeatureClosed or ServerCode.Maintenance or ServerCode.TemporaryMaintenance) }
        )
            await ReturnToTitle(token);
        return null;
    }

    public static async Task ReturnToTitle(CancellationToken token)
    {
        await Wait.While(static () => DialogManager.Instance.IsShow, token);
        if (ProxyBase.IsLeaving)
            return;
        ProxyBase.RequireMasterReload = true;
        await Go(SceneConstants.TITLE);
    }

    /// <summary>Friend point draws are not staged.</summary>
    public static bool IsStaged(ScoutExecApiData draw) => (ConsumeType)draw.RotInfo.ConsumeType != ConsumeType.Fp;

    /// <summary>The scout's three scenes take one another's place, so that a step back never returns into a draw.</summary>
    public static Task Replace(string scene, SceneArgs args) => Go(scene, args, SceneTransitioner.Instance.PrevSceneName);
}
