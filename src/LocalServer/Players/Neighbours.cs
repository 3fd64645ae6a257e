/*
 * Turns the stored rows of players into what others may see of them. Meet and AsManager build a
 * Manager from a player's account, main deck and cards, and the other methods take that Manager to
 * add card values, settings or a whole profile. All rows are read through LookAt, so nothing here
 * changes a player's data. A Manager with a null Player is a computer manager, for whom SettingsOf
 * returns null, and therefore ShownRank hides nothing.
 */
namespace QV.LocalServer;

/// <summary>The other players of this server, as they are shown to a player.</summary>
static class Neighbours
{
    extension(Visit visit)
    {
        // Meet returns null for players still in the tutorial, and OfType drops these.
        public IEnumerable<Manager> Players => visit.OtherPlayers.Select(visit.Meet).OfType<Manager>();

        // The check comes first because Meet would also accept the calling player himself or an
        // account that was given up.
        public Manager? FindPlayer(int id) => visit.OtherPlayers.Contains(id) ? visit.Meet(id) : null;

        /// <summary>Returns null for players in the tutorial, who have no name yet.</summary>
        Manager? Meet(long id) =>
            visit.LookAt<UUserVO>(id) is [{ tutorial_step: >= (int)TutorialStep.Finished } user] ? visit.AsManager(user) : null;

        // Also used for the calling player, whose own row in a ranking is made this way.
        public Manager AsManager(UUserVO user)
        {
            var deck = visit.LookAt<UDeckVO>(user.id).Find(deck => deck.number == user.main_deck_number);
            // Captain numbers start at 1, so 3 reads index 2. A 0 is raised to 1 and means the
            // first starter. Without a deck the card is 0, which callers must check before they
            // ask for card values.
            int captain = deck == null ? 0 : deck.Starters()[Math.Max(1, deck.captain_number) - 1];
            // Level 1 stands in when the player has no row for the card, as with card 0.
            int level = visit.LookAt<UCardVO>(user.id).Find(card => card.card_id == captain)?.card_level ?? 1;
            // A set Player is what marks the result as a player in TitlesOf, CardOf and
            // SettingsOf. The stored manager id replaces the one that the record derives from the
            // id.
            return new(user.id, user.name ?? "", user.message ?? "", user.rank, captain, level, user.prof_birthday ?? "")
            {
                ManagerId = user.manager_id,
                Player = user,
            };
        }

        /// <summary>The captain's card with everything that its owner has trained.</summary>
        public LeagueCardInfoVO ShowOwnCard(Manager manager)
        {
            // Starts from the values of an untrained card at this level, which are also the answer
            // if the owner has no row for it. The card must exist in the master table.
            var shown = visit.ShowCard(manager.Card, manager.CardLevel);
            if (visit.LookAt<UCardVO>(manager.Id).Find(card => card.card_id == manager.Card) is not { } own)
                return shown;
            shown.is_awake = own.is_awake;
            shown.image_type = own.image_type;
            shown.limit_break_count = own.limit_break_count;
            // The event skill rises with each limit break: none gives level 1, three give level 4.
            shown.event_skill_level = own.limit_break_count + 1;
            shown.captain_skill_id = own.captain_skill_id;
            shown.captain_skill_level = own.captain_skill_level;
            shown.normal_skill_id = own.normal_skill_id;
            shown.normal_skill_level = own.normal_skill_level;
            shown.status_offense = own.status_offense;
            shown.status_defense = own.status_defense;
            shown.status_physical = own.status_physical;
            shown.status_mental = own.status_mental;
            // Replaces the trust that ShowCard has estimated from the level.
            shown.card_reliability = own.card_reliability;
            shown.card_grow_rate = own.card_grow_rate;
            return shown;
        }

        /// <summary>The data that a player shows to others; null for a computer manager.</summary>
        public UProfileSettingVO? SettingsOf(Manager manager) =>
            manager.Player == null ? null : visit.LookAt<UProfileSettingVO>(manager.Id)[0];

        /// <summary>The rank, or 0 for a player who hides it.</summary>
        public int ShownRank(Manager manager) => visit.SettingsOf(manager) is { is_show_rank: not 1 } ? 0 : manager.Rank;

        // Returns 0 if the player does not own the card.
        public int ImageTypeOf(Manager player, int cardId) =>
            visit.LookAt<UCardVO>(player.Id).Find(card => card.card_id == cardId)?.image_type ?? 0;

        /// <summary>
        /// A profile card for a viewer. He does not know which cards the owner has awakened, so each slot states whether it shows the first
        /// picture.
        /// </summary>
        FriendProfileCard ShowDesign(Manager player, UProfileCardVO card)
        {
            // Gives 0 only if the flag is not 1 and the owner has awakened the card. A flag of 0
            // on a card that is not awakened, or not owned, still gives 1.
            int IsFirstArt(int cardId, int flag) =>
                flag == 1 || visit.LookAt<UCardVO>(player.Id).Find(owned => owned.card_id == cardId) is not { is_awake: 1 } ? 1 : 0;
            // The two records have the same fields, except for one name.
            var design = WireJson.Read<FriendProfileCard>(WireJson.Write(card));
            // These changes go to the copy, so the owner's row keeps his own flags.
            design.image_type1 = IsFirstArt(card.card_id_1, card.image_type_1);
            design.image_type2 = IsFirstArt(card.card_id_2, card.image_type_2);
            design.image_type3 = IsFirstArt(card.card_id_3, card.image_type_3);
            design.image_type4 = IsFirstArt(card.card_id_4, card.image_type_4);
            design.image_type5 = IsFirstArt(card.card_id_5, card.image_type_5);
            // The comment is part of the profile block, so hiding either one empties it.
            if (card.is_show_profile != 1 || card.is_show_comment != 1)
                design.comment = "";
            return design;
        }

        /// <summary>A player's profile without the data that he hides.</summary>
        public FriendUserProfile ShowPlayer(Manager manager, UUserVO user)
        {
            // Both tables must already have a row for this player, since the first one is read
            // without a check.
            var shows = visit.LookAt<UProfileSettingVO>(user.id)[0];
            var card = visit.LookAt<UProfileCardVO>(user.id)[0];
            bool showsBlock = shows.is_show_profile_card == 1 && card.is_show_profile == 1;
            // Either place is enough: an id that is hidden in the settings still appears if the
            // visible profile card shows it.
            bool showsId = shows.is_show_manager_id == 1 || (showsBlock && card.is_show_manager_id == 1);
            // ShownRank looks at the settings alone, so a ranking can show 0 for a player whose
            // profile shows his rank.
            bool showsRank = shows.is_show_rank == 1 || (showsBlock && card.is_show_rank == 1);
            var favourite = visit.LookAt<UCharacterVO>(user.id).Find(row => row.character_id == user.favorite_character_id);
            // Hidden numbers become 0 and hidden texts become empty. The last login is checked
            // here too, because LastLogin would give the unset date instead of an empty text.
            return new()
            {
                favorite_character_id = user.favorite_character_id,
                anim2d_costume_id = favourite?.anim2d_costume_id ?? 0,
                name = manager.Name,
                rank = showsRank ? manager.Rank : 0,
                manager_id = showsId ? manager.ManagerId : 0,
                label_title_id = user.label_title_id,
                label_title_number = user.label_title_number,
                trophy_title_id = user.trophy_title_id,
                message = manager.Message,
                last_login_at = shows.is_show_last_login_at == 1 ? visit.LastLogin(manager) : "",
                birthday = shows.is_show_birthday == 1 ? manager.Birthday : "",
                friend_type = (int)visit.RelationTo(manager.Id),
                league_class_id = user.league_class_id,
                profile_setting = WireJson.Read<FriendProfileSetting>(WireJson.Write(shows)),
                profile_card = shows.is_show_profile_card == 1 ? visit.ShowDesign(manager, card) : new(),
            };
        }
    }
}
