using QV.Match;

namespace QV.MatchBattleSelect;

/// <summary>Asks how much MP a match is to cost. While the player has less, recovery is offered in place of the start.</summary>
public sealed class MpCheckDialog() : FrameDialog(nameof(MpCheckDialog), DialogSize.Medium, buttons: 3), IFrame
{
    public enum ModeEnum
    {
        NONE = -1,
        NOMAL,
        TWO,
        FOUR,
    }

    static readonly (string Key, int CostMp)[] Modes = [("NORMAL", 1), ("DOUBLE", 2), ("TRIPLE", 3)];

    readonly ToggleGroup toggleGroup = new();
    readonly List<Toggle> toggles = [];
    readonly MPView mpInfo = new();
    readonly Label mpLackText = Line("Lack", Text("MPCHECK_DIALOG_MP_LACK"), Face.Lead, Tone.Coral, TextAlign.Center);
    readonly CommonPlayerInfoView commonPlayerInfo = new();

    /// <summary>The index of the chosen mode.</summary>
    public int ModeValue => Math.Max(toggles.FindIndex(static toggle => toggle.IsOn), 0);

    public ModeEnum Mode => (ModeEnum)ModeValue;

    protected override IReadOnlyList<INode> Content()
    {
        var modes = Across(15, [.. Modes.Select(static mode => mode.Key).Select(ModeColumn)]).With(commonPlayerInfo);
        mpInfo.PlusButton.Object.IsActive = false;
        return
        [
            Line("About", Text("MPCHECK_DIALOG_DESCRIPTION"), align: TextAlign.Center).At(Top, h: 42),
            modes.At(Top, 0, 48, h: 216),
            Line("Having", Text("MPCHECK_DIALOG_HAVING_MP")).At(BottomLeft, 24, 81, 114, 42),
            mpInfo.At(BottomLeft, 138, 66),
            new MatchSkipSwitch().At(BottomRight, 24, 72),
            mpLackText.At(Bottom, 0, 9, 600, 45),
        ];
    }

    SceneObject ModeColumn(string key)
    {
        var toggle = Choice($"Mode{toggles.Count}", Text($"MPCHECK_DIALOG_{key}_TITLE"), toggleGroup);
        string cost = $"{Text("MPCHECK_DIALOG_CONSUME_MP")} {Text($"MPCHECK_DIALOG_{key}_VALUE")}";
        string gain = toggles.Count == 0 ? "" : Text($"MPCHECK_DIALOG_{key}_DESCRIPTION");
        toggles.Add(toggle);
        On(toggle.Taps, UiHooks.Click);
        return Well(
                key,
                toggle.At(Top, 0, 18, 288, 84),
                Line("Cost", cost, Face.Number, Tone.Deep, TextAlign.Center).At(Top, 0, 114, 288, 48),
                Line("Gain", gain, Face.Small, Tone.Coral, TextAlign.Center).At(Top, 0, 165, 288, 36)
            )
            .WithSize(324, 216);
    }

    /// <summary>The index of the mode in which the player starts, which is kept for the next time; none when he cancels.</summary>
    public Task<int?> Choose(CancellationToken token) => AskFor<int?>(null, ShowModes, token);

    void ShowModes()
    {
        Show(
            Text("MPCHECK_DIALOG_TITLE"),
            "",
            [Text("MPCHECK_DIALOG_MATCH_START"), Text("MPCHECK_DIALOG_ITEM_USE"), Text("DIALOG_CANCEL")],
            Start,
            () => Recover().Forget(),
            Hide
        );
        toggles[Math.Clamp(LocalPrefs.Instance.Get<int>(MatchConst.MATCH_BATTLE_MODE_NUM), 0, toggles.Count - 1)].IsOn = true;
        Frame();
    }

    /// <summary>Opens the dialog that restores MP. That may lie on a lower canvas, so this dialog is hidden meanwhile.</summary>
    async Task Recover()
    {
        Conceal(true);
        try
        {
            await commonPlayerInfo.ShowDialog(isMp: true, Lifetime);
        }
        finally
        {
            if (!IsDestroyed)
                Conceal(false);
        }
    }

    void Start()
    {
        LocalPrefs.Instance.Set(MatchConst.MATCH_BATTLE_MODE_NUM, ModeValue);
        Answer(ModeValue);
    }

    /// <summary>MP also comes back by the clock, so the buttons follow it in every frame.</summary>
    public void Frame()
    {
        bool hasEnough = ProxyBase.User?.NowMp >= Modes[ModeValue].CostMp;
        Buttons[0].Object.IsActive = hasEnough;
        Buttons[1].Object.IsActive = mpLackText.Object.IsActive = !hasEnough;
    }
}
