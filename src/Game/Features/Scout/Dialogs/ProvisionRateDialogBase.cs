/*
 * Shows the chances of a scout in two lists, by rarity and by card, with notes below the rarities.
 * Tell first lets the subclass set up the tabs in Initialize and then opens the dialog. The
 * callback of the tabs starts CreateProvisionRateList, which empties the lists, gets the rates
 * from the kept answers or the server, and fills the lists again. These loads are not awaited, so
 * several may run at once, and the counter latest lets only the newest one write its result.
 */
namespace QV.Scout;

/// <summary>The chances of a scout, by rarity and by card. Answers are kept for as long as the dialog lives.</summary>
public abstract class ProvisionRateDialogBase(string name) : FrameDialog(name, DialogSize.Large, buttons: 1)
{
    /// <summary>
    /// The key holds all that the request sends, so an answer is used again only for the same
    /// question. Failures are not kept, and the next try asks the server anew.
    /// </summary>
    readonly Dictionary<(int Scout, int Step, bool IsGuaranteed), ScoutDetailResultResponseVO> responses = [];
    readonly ListView<ProvisionRate> rarities = List("Rarities", () => new ProvisionCardRate(510), new(510, 54), spacing: 3);
    readonly ListView<ProvisionRate> cards = List("Cards", () => new ProvisionCardRate(846), new(846, 54), spacing: 3);
    readonly Label notes = Label("Notes", "", Face.Small, align: TextAlign.TopLeft, fit: TextFit.Shrink);
    readonly Label rarityTitle = Label("RarityTitle", Text("SCOUT_NORMAL_PROVISION_DIALOG_RARITY"), Face.Lead, Tone.Deep);
    readonly SceneObject lists = Group("Lists");
    int latest;

    protected ScoutTabView Tabs { get; } = new();

    protected override IReadOnlyList<INode> Content()
    {
        notes.Wraps = true;
        notes.LineSpacing = 12;
        lists.ReplaceChildren([
            rarityTitle.At(TopLeft, 6, 0, h: 48),
            rarities.At(TopLeft, 0, 54, 552, 246),
            notes.At(TopLeft, 6, 300, 510, 240),
            Label("CardTitle", Text("SCOUT_NORMAL_PROVISION_DIALOG_ITEM"), Face.Lead, Tone.Deep).At(TopLeft, 582, 0, h: 48),
            Group("CardRoom", cards.At(Fill).Below(54)).At(Right, w: 888),
        ]);
        return [Tabs.At(Top, 0, 0, 900, 63), lists];
    }

    /// <summary>
    /// A scout without conditions is looked up with id 0, so Initialize has to cope with a null
    /// condition.
    /// </summary>
    public Task Tell(ScoutObject scout, CancellationToken token)
    {
        Initialize(
            scout,
            DatabaseManager.Instance.GashaConditionMasterTable.FindById(scout.ApiInfo.condition.FirstOrDefault()?.gasha_condition_id ?? 0)
        );
        // Has to follow Initialize, which may hide the tabs; the lists then move up into their
        // room.
        lists.Below(Tabs.Object.IsActive ? 81 : 0);
        return Ask(Text("SCOUT_NORMAL_PROVISION_DIALOG_RATE"), "", [Text("DIALOG_CLOSE")], token);
    }

    /// <param name="first">The first of the scout's conditions that the player may use now.</param>
    protected abstract void Initialize(ScoutObject scout, GashaConditionMaster? first);

    /// <summary>
    /// Only step and isGuaranteed choose the rates that are fetched. The condition serves the
    /// rarity rows and the note on the guarantee.
    /// </summary>
    protected async Task CreateProvisionRateList(GashaMaster scout, GashaConditionMaster? condition, int step, bool isGuaranteed)
    {
        // The number is taken before the first await. If the player changes from one tab to
        // another during a load, the first load holds 1 while latest is 2, so it returns without
        // writing. The lists are emptied at once, so that the rates of the old tab do not stand
        // under the new one.
        int own = ++latest;
        rarities.Show([]);
        cards.Show([]);
        notes.Text = "";
        if (await GetProvisionRateApiData(scout.Id, step, isGuaranteed) is not { } rates || own != latest)
            return;
        rarityTitle.Object.IsActive = rates.rarities.Length > 0;
        rarities.Show(ProvisionRates.Rarities(condition, rates));
        cards.Show(ProvisionRates.Cards(scout, rates));
        string[] lines =
        [
            rates.rarities.Length > 0 ? Text("SCOUT_DISCHARGE_DUPLICATE") : "",
            ProvisionRates.Guarantee(condition, rates, isGuaranteed),
            Text("SCOUT_NORMAL_PROVISION_DIALOG_NOTICE"),
        ];
        // Empty lines are left out first, since each remaining line gets a mark in front.
        notes.Text = string.Join('\n', lines.Where(static line => line != "").Select(static line => $"※{line}"));
    }

    /// <summary>
    /// Null means that the request failed and the dialog has been hidden; the caller then leaves
    /// the lists empty.
    /// </summary>
    async Task<ScoutDetailResultResponseVO?> GetProvisionRateApiData(int scout, int step, bool isGuaranteed)
    {
        // The server is asked one thing at a time, and the request before may be this very one.
        await Wait.While(UiHooks.Current.IsRequesting, Lifetime);
        if (responses.TryGetValue((scout, step, isGuaranteed), out var known))
            return known;
        var request = new ScoutDetailRequestVO
        {
            gasha_id = scout,
            step_count = step,
            is_guaranteed = isGuaranteed ? 1 : 0,
        };
        var answer = await ScoutProxy.Instance.ScoutDetail(request, Lifetime, CallOptions.OwnErrors);
        if (answer.IsOk)
            return responses[(scout, step, isGuaranteed)] = answer.Value;
        // Each failure closes the dialog, but only a refusal is also told to the player.
        Hide();
        if (answer.Refusal is { } refusal)
            await MaintenanceDialog.Tell(refusal, Lifetime);
        return null;
    }
}

/// <summary>With a second tab for the certain card, when the scout has one.</summary>
public sealed class NormalProvisionRateDialog() : ProvisionRateDialogBase(nameof(NormalProvisionRateDialog))
{
    /// <summary>
    /// The tabs are set up even when they are hidden, because the rates are loaded only through
    /// their callback. Both tabs ask with the step of the first condition, or 0 without one; they
    /// differ in the condition and the guarantee flag.
    /// </summary>
    protected override void Initialize(ScoutObject scout, GashaConditionMaster? first)
    {
        var certain = scout.ConditionMasterInfo.FirstOrDefault(static row => row.GuaranteedNum != 0);
        Tabs.Object.IsActive = scout.IsGuaranteed;
        Tabs.Initialize(
            [Text("SCOUT_NORMAL_PROVISION_DIALOG_NORMAL"), Text("SCOUT_NORMAL_PROVISION_DIALOG_GUARANTEED")],
            0,
            tab => CreateProvisionRateList(scout.MasterInfo, tab == 1 ? certain : first, first?.GashaStepNum ?? 0, tab == 1).Forget()
        );
    }
}

/// <summary>With a tab for each step; it opens on the player's next one.</summary>
public sealed class StepUpProvisionRateDialog() : ProvisionRateDialogBase(nameof(StepUpProvisionRateDialog))
{
    /// <summary>
    /// Steps count from 1 and tabs from 0: step 3 opens tab 2, and tab 2 asks for step 3. A step
    /// beyond the last one opens the last tab, and without a condition the first tab opens.
    /// MaxStepNum must be at least 1, since Math.Clamp throws when its upper bound is below the
    /// lower one.
    /// </summary>
    protected override void Initialize(ScoutObject scout, GashaConditionMaster? first)
    {
        var master = scout.MasterInfo;
        var conditions = DatabaseManager.Instance.ScoutConditions(master);
        Tabs.Initialize(
            [.. Enumerable.Range(1, master.MaxStepNum).Select(static step => $"{Text("SCOUT_ROT_BUTTON_STEP")}{step}")],
            Math.Clamp(first?.GashaStepNum ?? 1, 1, master.MaxStepNum) - 1,
            tab => CreateProvisionRateList(master, conditions.FirstOrDefault(row => row.GashaStepNum == tab + 1), tab + 1, false).Forget()
        );
    }
}
