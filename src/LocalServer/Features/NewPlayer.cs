/*
 * Fills the empty tables of a new player with the rows that other calls expect to find. Equip adds
 * the user row first and then writes to it through visit.User. The home card, practice and profile
 * rows follow, and after them the default titles. FormFirstTeam comes near the end, because it
 * changes the first home card and the first profile card, which must exist by then.
 */
namespace QV.LocalServer;

/// <summary>The data of a new player.</summary>
static class NewPlayer
{
    /// <summary>
    /// Serves both as the favourite character and as the leader of the first team, whose school
    /// decides the other members.
    /// </summary>
    const int FirstCharacter = 1;
    const int Schools = 5;
    /// <summary>
    /// FormFirstTeam fills five numbered fields one by one, so this cannot change without those
    /// assignments.
    /// </summary>
    const int TeamSize = 5;
    const int Goalkeeper = 4;
    const int EmptySlotScale = 80;

    /// <summary>Public manager ids have ten digits.</summary>
    const long FirstManagerId = 2_000_000_000;

    public static void Equip(Visit visit)
    {
        string now = visit.Now.Text();
        // Each player owns a block of 7919 manager ids, and the random part stays below 7919, so
        // two players cannot get the same id. Player 3 gets one from 2000023757 to 2000031675.
        visit
            .Rows<UUserVO>()
            .Add(
                new()
                {
                    id = (int)visit.Player,
                    name = "マネージャー",
                    message = "よろしくお願いします！",
                    birthday = "",
                    prof_birthday = "",
                    manager_id = FirstManagerId + visit.Player * 7919 + visit.Random.Next(7919),
                    favorite_character_id = FirstCharacter,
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
        // Both values are written through visit.User, so the user row has to be added before.
        visit.User.ap = visit.ApLimit;
        visit.User.mp = visit.MpLimit;
        for (int school = 1; school <= Schools; school++)
            visit.Rows<USchoolVO>().Add(new() { school_id = school });
        visit.Rows<UHomeCardVO>().Add(new());
        int menus = visit.Master.PracticeSetting("practice_menu_default_count");
        visit.Rows<UPracticeVO>().Add(new() { campaign_group_ids = "", menu_max_setting_count = menus });
        visit
            .Rows<UProfileSettingVO>()
            .Add(
                new()
                {
                    is_show_rank = 1,
                    is_show_manager_id = 1,
                    is_show_birthday = 1,
                    is_show_last_login_at = 1,
                    is_show_friend_request = 1,
                    is_show_profile_card = 1,
                }
            );
        // FormFirstTeam later takes this row by index 0 and changes its first slot.
        AddProfileCard(visit.Rows<UProfileCardVO>());
        foreach (var title in visit.Master.TitleMasterTable.Rows.Where(static title => title.IsDefault == 1))
        {
            visit.Give(new(RewardType.UserTitle, title.Id, 0), RouteId.Tutorial);
            // Titles of type 1 fill the trophy place and all others the label place. If several
            // default titles compete for one place, the last in the table stays, though the player
            // owns them all.
            if (title.TitleType == 1)
                visit.User.trophy_title_id = title.Id;
            else
                visit.User.label_title_id = title.Id;
        }
        FormFirstTeam(visit, FirstCharacter);
        // Comes last, when the titles, the cards and the team are in place.
        visit.Unlock();
    }

    /// <summary>
    /// Adds the most common cards of a character and his team, and forms the first deck and the first practice set from them.
    /// </summary>
    static void FormFirstTeam(Visit visit, int leader)
    {
        int? school = visit.Master.CharacterMasterTable.FindById(leader)?.SchoolId;
        // Takes one card for each character of the leader's school, the first in table order. True
        // sorts after false, so the descending order puts the leader in front and the ascending
        // one puts goalkeepers at the back. If the school has exactly five such characters and one
        // goalkeeper, he gets the fifth place.
        int[] team =
        [
            .. visit
                .Master.CardMasterTable.Rows.Where(card =>
                    card.Rarity == 1 && visit.Master.CharacterMasterTable.FindById(card.CharacterId)?.SchoolId == school
                )
                .DistinctBy(static card => card.CharacterId)
                .OrderByDescending(card => card.CharacterId == leader)
                .ThenBy(static card => card.CardAttribute == Goalkeeper)
                .Take(TeamSize)
                .Select(static card => card.Id),
        ];
        // The code below reads places 0 to 4. With fewer cards nothing is given at all, and the
        // player starts without a first deck and practice set.
        if (team.Length < TeamSize)
            return;
        foreach (int card in team)
            visit.GainCard(card);
        // Uses deck 1 if there is one already and adds it otherwise. The five cards are
        // overwritten in both cases.
        var deck = visit
            .Rows<UDeckVO>()
            .Find(
                static row => row.number == 1,
                static () =>
                    new()
                    {
                        number = 1,
                        name = "チーム1",
                        captain_number = 1,
                    }
            );
        deck.starting_card_id_1 = team[0];
        deck.starting_card_id_2 = team[1];
        deck.starting_card_id_3 = team[2];
        deck.starting_card_id_4 = team[3];
        deck.starting_card_id_5 = team[4];
        // Keeps the order of the cards, so the leader also takes the first practice slot. The join
        // numbers 1, 2 and 3 below are slots, not character ids, and choose him and the next two.
        int[] people = [.. team.Select(visit.CharacterOf)];
        var practice = visit
            .Rows<UPracticeDeckVO>()
            .Find(
                static row => row.number == 1,
                static () =>
                    new()
                    {
                        number = 1,
                        name = "セット1",
                        join_character_number_1 = 1,
                        join_character_number_2 = 2,
                        join_character_number_3 = 3,
                    }
            );
        practice.character_id_1 = people[0];
        practice.character_id_2 = people[1];
        practice.character_id_3 = people[2];
        practice.character_id_4 = people[3];
        practice.character_id_5 = people[4];
        visit.Rows<UHomeCardVO>()[0].card_id_1 = team[0];

        // The leader stands at his full size beside the profile's text, without his own background.
        var profile = visit.Rows<UProfileCardVO>()[0];
        // Replaces the defaults from AddProfileCard for the first slot only. The other four stay
        // without a card and at the scale for empty slots.
        profile.card_id_1 = team[0];
        profile.is_show_bg_1 = 0;
        profile.pos_x_1 = "-16000";
        profile.scale_1 = 100;
    }

    /// <summary>
    /// Adds the card with every part shown and five slots in the middle position, all with a
    /// background and a scale of 80.
    /// </summary>
    static void AddProfileCard(Rows<UProfileCardVO> rows)
    {
        var card = rows.Add(
            new()
            {
                comment = "",
                is_show_profile = 1,
                is_show_rank = 1,
                is_show_class_id = 1,
                is_show_comment = 1,
                is_show_manager_id = 1,
                is_show_title = 1,
                is_show_character = 1,
            }
        );
        card.is_show_bg_1 = 1;
        card.is_show_bg_2 = 1;
        card.is_show_bg_3 = 1;
        card.is_show_bg_4 = 1;
        card.is_show_bg_5 = 1;
        card.pos_x_1 = "0";
        card.pos_x_2 = "0";
        card.pos_x_3 = "0";
        card.pos_x_4 = "0";
        card.pos_x_5 = "0";
        card.pos_y_1 = "0";
        card.pos_y_2 = "0";
        card.pos_y_3 = "0";
        card.pos_y_4 = "0";
        card.pos_y_5 = "0";
        card.scale_1 = EmptySlotScale;
        card.scale_2 = EmptySlotScale;
        card.scale_3 = EmptySlotScale;
        card.scale_4 = EmptySlotScale;
        card.scale_5 = EmptySlotScale;
    }
}
