/*
 * Shows a past opponent's team on a sheet with a single close button. Tell converts the history
 * record with the same OpponentOf that the row uses, so both show the same data.
 */
using QV.Match.Lobby;

namespace QV.MatchHistory;

/// <summary>The team of a past league opponent.</summary>
public sealed class MatchHistoryTargetDialog() : FrameDialog(nameof(MatchHistoryTargetDialog), DialogSize.Large, buttons: 1)
{
    const string Key = "HISTORY_DETAIL_DIALOG";

    readonly OpponentSheet sheet = new(
        new($"{Key}_RANK", $"{Key}_OVERALL", $"{Key}_BENCH", [$"{Key}_OFFENCE", $"{Key}_DEFENSE", $"{Key}_PHYSICAL", $"{Key}_MENTAL"]),
        isPowerDark: false
    );

    protected override float? ContentHeight => 480;

    protected override IReadOnlyList<INode> Content() => [Untouchable(sheet.At(Top))];

    public Task Tell(BattleHistoryListVO match, CancellationToken token)
    {
        // The sheet belongs to the dialog and is refilled for each match, before the dialog is
        // opened.
        sheet.Show(MatchPlayerComponent.OpponentOf(match));
        return Ask(Text($"{Key}_TITLE"), "", [Text($"{Key}_CLOSE")], token);
    }
}
