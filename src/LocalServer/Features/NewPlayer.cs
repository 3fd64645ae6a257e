namespace QV.LocalServer;

/// <summary>What a player has before the first whistle.</summary>
static class NewPlayer
{
    const int Schools = 5,
        EmptySlotScale = 80;

    /// <summary>Public ids have ten digits.</summary>
    const long FirstManagerId = 2_000_000_000;

    public static void Equip(Visit visit)
    {
        string now = visit.Now.Text();
        visit.Rows<UUserVO>().Add(
            new()
            {
                id = (int)visit.Player,
                name = "マネージャー",
                message = "よろしくお願いします！",
                birthday = "",
                prof_birthday = "",
                manager_id = FirstManagerId + visit.Player * 7919 + visit.Random.Next(7919),
                rank = 1,
                ap_last_update_at = now,
                mp_last_update_at = now,
                league_class_id = 1,
                league_highest_class_id = 1,
                main_deck_number = 1,
                first_login_at = now,
                last_login_at = now,
            }
        );
        for (int school = 1; school <= Schools; school++)
            visit.Rows<USchoolVO>().Add(new() { school_id = school });
        visit.Rows<UHomeCardVO>().Add(new());
        visit.Rows<UPracticeVO>().Add(new() { campaign_group_ids = "" });
        visit.Rows<UProfileSettingVO>().Add(new() { is_show_rank = 1, is_show_manager_id = 1, is_show_birthday = 1, is_show_last_login_at = 1, is_show_friend_request = 1, is_show_profile_card = 1 });
        AddProfileCard(visit.Rows<UProfileCardVO>());
    }

    static void AddProfileCard(Rows<UProfileCardVO> rows)
    {
        var card = rows.Add(new() { comment = "", is_show_profile = 1, is_show_rank = 1, is_show_class_id = 1, is_show_comment = 1, is_show_manager_id = 1, is_show_title = 1, is_show_character = 1 });
        (card.is_show_bg_1, card.is_show_bg_2, card.is_show_bg_3, card.is_show_bg_4, card.is_show_bg_5) = (1, 1, 1, 1, 1);
        (card.pos_x_1, card.pos_x_2, card.pos_x_3, card.pos_x_4, card.pos_x_5) = ("0", "0", "0", "0", "0");
        (card.pos_y_1, card.pos_y_2, card.pos_y_3, card.pos_y_4, card.pos_y_5) = ("0", "0", "0", "0", "0");
        (card.scale_1, card.scale_2, card.scale_3, card.scale_4, card.scale_5) = (EmptySlotScale, EmptySlotScale, EmptySlotScale, EmptySlotScale, EmptySlotScale);
    }
}
