namespace QV.Match.Lobby;

public static class OpponentMembers
{
    extension(LeagueTargetVO target)
    {
        /// <summary>Null when the captain is not among the starters.</summary>
        public LeagueCardInfoVO? CaptainCard => Array.Find(target.starting_cards, card => card.card_id == target.captain_card_id);

        /// <summary>Offense, defense, physical and mental.</summary>
        public int[] Statuses => [target.power_offense, target.power_defense, target.power_physical, target.power_mental];
    }

    /// <summary>Shows the captain skill of another player's card. An unknown card leaves the panel as it is.</summary>
    public static void ShowCaptainSkill(this Common.SkillDataView view, LeagueCardInfoVO? card)
    {
        if (card != null && DatabaseManager.Instance.CardMasterTable.FindById(card.card_id) != null)
            view.InitOtherPlayerData(
                QVConstants.App.Skill.SkillType.CAPTAIN,
                card.captain_skill_level,
                card.card_id,
                card.captain_skill_id
            );
    }
}
