/*
 * Opens panels on a character's boards and resets them. Open checks board, neighbours, rank and
 * points, then charges the character, marks the panel's row as open, applies its effect and
 * updates the board's record. Reset goes the other way for all boards of the character at once: it
 * closes the rows, subtracts the effects through the same Apply and refunds the points. Rows are
 * closed and not deleted, because an existing row also shows that the panel's one-time rewards
 * were given.
 */
namespace QV.LocalServer;

/// <summary>The growth board of a character: hexagonal panels that are opened with practice points.</summary>
static class GrowthBoardCalls
{
    public static void Register(Rules rules)
    {
        rules.Add<CharacterBoardPanelOpenRequestVO>("characterboard/panel/open", Open);
        rules.Add<CharacterBoardResetRequestVO>("characterboard/reset", Reset);
    }

    static void Open(Visit visit, CharacterBoardPanelOpenRequestVO request)
    {
        var character = visit.OwnedCharacter(request.character_id);
        int group = visit.Master.CharacterMasterTable.FindById(character.character_id)!.BoardGroupId;
        // The board must belong to the character's own group. Otherwise a request could open
        // panels of another character's board.
        if (visit.Master.CharacterBoardMasterTable.FindById(request.board_id) is not { } board || board.GroupId != group)
            throw new Refusal(Code.BadRequest, "ボードが見つかりません");
        var panels = visit.Master.CharacterPanelMasterTable.FindClosestByGroupId(board.PanelGroupId).ToList();
        // The set is a snapshot from before this opening, so the new panel is not in it. The
        // progress and completion sums below depend on that.
        var rows = OpenRows(visit, character).Where(row => row.board_number == board.Number).Select(static row => row.panel_id).ToHashSet();
        // The start panel counts as open without a row. It can therefore serve as the first
        // neighbour, and it cannot be chosen itself.
        bool IsOpen(CharacterPanelMaster panel) => panel.IsStart == 1 || rows.Contains(panel.Id);
        if (panels.Find(panel => panel.Id == request.panel_id) is not { } chosen || IsOpen(chosen))
            throw new Refusal(Code.NotAllowed, "まだ解放できないパネルです");
        // Neighbours are sought among the panels of this board only. Their number and the number
        // of open ones decide whether the chosen panel can be reached.
        var around = panels.Where(panel => GrowthBoardRules.AreNeighbours(chosen, panel)).ToList();
        int progress = CardRules.BoardProgress(panels.Count, rows.Count);
        bool isReachable = GrowthBoardRules.IsReachable(chosen, around.Count, around.Count(IsOpen));
        // Being next to an open panel is not enough: the player's rank and the progress on the
        // board can still lock the panel.
        if (!isReachable || GrowthBoardRules.LockOf(chosen, visit.User.rank, progress, isReachable) != LockConditionType.None)
            throw new Refusal(Code.NotAllowed, "パネルの条件を満たしていません");
        var effect = visit.Master.CharacterPanelEffectMasterTable.FindById(chosen.PanelEffectId)!;
        if (character.practice_pt < effect.PracticePtCost)
            throw new Refusal(Code.NotAllowed, "練習Ptが足りません");

        // From here on the state changes, so the refusals have to stay above this line.
        character.practice_pt -= effect.PracticePtCost;
        var known = visit.Rows<UCharacterPanelVO>();
        // The search ignores is_open, so it also finds a panel that a reset has closed. Such a row
        // is opened again without GiveRewards, and the rewards are given once.
        var row = known.Find(row => row.character_id == character.character_id && row.panel_id == chosen.Id);
        if (row == null)
        {
            row = known.Add(
                new()
                {
                    character_id = character.character_id,
                    board_number = board.Number,
                    panel_id = chosen.Id,
                }
            );
            GiveRewards(visit, character, chosen, effect);
        }
        row.is_open = 1;
        // The effect itself is applied on each opening, because Reset has subtracted it.
        Apply(character, effect, effect.EffectValue);
        var record = BoardRow(visit, character, board.Number);
        record.total_practice_pt += effect.PracticePtCost;
        // The 1 on the left is the panel opened just now, and the 1 on the right is the start
        // panel, which has no row. On a board of 37 panels, 36 have to be opened, so it is
        // complete when the snapshot held 35.
        if (rows.Count + 1 == panels.Count - 1)
            Finish(visit, board, record);
        visit.Count(MissionAction.BoardPanel);
    }

    /// <summary>
    /// Marks the board as complete. The reward is sent only the first time, because Reset clears
    /// is_complete but leaves is_received.
    /// </summary>
    static void Finish(Visit visit, CharacterBoardMaster board, UCharacterBoardVO progress)
    {
        progress.is_complete = 1;
        if (progress.is_received != 1)
            visit.Send(visit.Master.BoardRewards(board.RewardGroupId), RouteId.CharacterBoardPanelOpen);
        progress.is_received = 1;
    }

    static IEnumerable<UCharacterPanelVO> OpenRows(Visit visit, UCharacterVO character) =>
        visit.Rows<UCharacterPanelVO>().Where(row => row.character_id == character.character_id && row.is_open == 1);

    /// <summary>
    /// Finds the character's record for this board number, or starts one on the first opened panel.
    /// </summary>
    static UCharacterBoardVO BoardRow(Visit visit, UCharacterVO character, int number) =>
        visit
            .Rows<UCharacterBoardVO>()
            .Find(
                row => row.character_id == character.character_id && row.board_number == number,
                () => new() { character_id = character.character_id, board_number = number }
            );

    /// <summary>
    /// The sign of the value gives the direction: Open passes the effect's value, Reset its
    /// negative. Effect types without a case change nothing here, such as PracticeCostume, whose
    /// value is a costume id and is handled by GiveRewards.
    /// </summary>
    static void Apply(UCharacterVO character, CharacterPanelEffectMaster effect, int by)
    {
        switch ((GrowthEffect)effect.EffectType)
        {
            case GrowthEffect.Offense:
                character.status_offense_up += by;
                break;
            case GrowthEffect.Defense:
                character.status_defense_up += by;
                break;
            case GrowthEffect.Physical:
                character.status_physical_up += by;
                break;
            case GrowthEffect.Mental:
                character.status_mental_up += by;
                break;
            case GrowthEffect.EventSkill:
                character.event_skill_up += by;
                break;
            case GrowthEffect.Cheer:
                // The technique panels once gave nothing, so a reset can take more than a board has brought.
                character.cheer_up = Math.Max(0, character.cheer_up + by);
                break;
            case GrowthEffect.CheerMeter:
                character.cheer_meter_up += by;
                break;
            case GrowthEffect.PracticePoints:
                character.practice_pt_up += by;
                break;
            case GrowthEffect.Motivation:
                character.practice_motivation_num_up += by;
                break;
        }
    }

    /// <summary>Gives the rewards that a panel brings once, such as voices and clothes. A reset does not take them back.</summary>
    static void GiveRewards(Visit visit, UCharacterVO character, CharacterPanelMaster panel, CharacterPanelEffectMaster effect)
    {
        if (panel.TechniqueSignatureId != 0)
        {
            // A character has one row for the signature technique, so a later panel replaces the
            // earlier technique. Special techniques have a row each.
            var row = visit
                .Rows<UTechniqueSignatureVO>()
                .Find(row => row.character_id == character.character_id, () => new() { character_id = character.character_id });
            row.technique_signature_id = panel.TechniqueSignatureId;
            row.is_active = 1;
        }
        if (panel.TechniqueSpecialId != 0)
            visit
                .Rows<UTechniqueSpecialVO>()
                .Find(
                    row => row.technique_special_id == panel.TechniqueSpecialId,
                    () => new() { technique_special_id = panel.TechniqueSpecialId }
                )
                .is_active = 1;
        // A voice group of 0 means that the panel brings no voice, so it must not match voices
        // whose own group is 0.
        foreach (var voice in visit.Master.CharacterVoiceMasterTable.FindByCharacterId(character.character_id))
            if (panel.VoiceGroupId != 0 && voice.GroupId == panel.VoiceGroupId)
                visit.Give(new(RewardType.CharacterVoice, voice.Id, 1), RouteId.CharacterBoardPanelOpen);
        if (effect.EffectType == (int)GrowthEffect.PracticeCostume)
            visit.Give(new(RewardType.CostumeSd, effect.EffectValue, 1), RouteId.CharacterBoardPanelOpen);
        visit.Send(visit.Master.BoardRewards(panel.RewardGroupId), RouteId.CharacterBoardPanelOpen);
    }

    static void Reset(Visit visit, CharacterBoardResetRequestVO request)
    {
        var character = visit.OwnedCharacter(request.character_id);
        // The request names no board, so the open panels of all the character's boards are
        // collected.
        var open = OpenRows(visit, character).ToList();
        // The item's kind is checked before the payment, because the client chooses which item to
        // spend.
        if (visit.KindOf(request.item_id) != ItemKind.BoardReset || open.Count == 0)
            throw new Refusal(Code.NotAllowed, "リセットできません");
        visit.Pay(request.item_id, 1, RouteId.CharacterBoardReset);
        int refund = 0;
        foreach (var row in open)
        {
            // The row is closed even if its panel or effect is no longer in the master data. Such
            // a panel gives no refund.
            row.is_open = 0;
            if (
                visit.Master.CharacterPanelMasterTable.FindById(row.panel_id) is not { } panel
                || visit.Master.CharacterPanelEffectMasterTable.FindById(panel.PanelEffectId) is not { } effect
            )
                continue;
            Apply(character, effect, -effect.EffectValue);
            refund += effect.PracticePtCost;
        }
        // The costs are added up and given back in one step: panels of 10, 20 and 30 points return
        // 60.
        character.GainPracticePoints(refund);
        // Each board's record starts again from zero. Its is_received is kept, so completing the
        // board again does not repeat the reward.
        foreach (var board in visit.Rows<UCharacterBoardVO>().Where(row => row.character_id == character.character_id))
        {
            board.is_complete = 0;
            board.total_practice_pt = 0;
        }
    }
}
