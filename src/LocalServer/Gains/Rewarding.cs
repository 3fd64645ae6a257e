namespace QV.LocalServer;

/// <param name="LimitBreaks">The card's limit breaks afterwards.</param>
/// <param name="Shells">The items that replace a copy when the card has no limit breaks left.</param>
readonly record struct CardGain(bool IsNew, int LimitBreaks, int Shells);

/// <summary>Gives rewards to players, mostly through the present box.</summary>
static class Rewarding
{
    public static readonly TimeSpan PresentLife = TimeSpan.FromDays(30);

    /// <summary>Presents from purchases and compensations never expire.</summary>
    static readonly RouteId[] NeverExpire = [RouteId.ShopMedal, RouteId.ShopPack, RouteId.ShopSub, RouteId.ShopItem, RouteId.Compensation];

    /// <summary>The number of shells that replace a surplus copy, by rarity.</summary>
    static readonly int[] ShellsFor = [0, 1, 3, 10, 50];

    extension(Visit visit)
    {
        /// <summary>Sends rewards to the present box; voices, practice menus and titles arrive at once.</summary>
        public void Send(IEnumerable<Reward> rewards, RouteId route, string? parameters = null)
        {
            foreach (var reward in rewards)
                if (reward.Type is RewardType.CharacterVoice or RewardType.PracticeMenu or RewardType.UserTitle)
                    visit.Give(reward, route);
                else
                    visit.AddPresent(reward, route, parameters);
        }

        /// <summary>Gives goods at once. Items above the limit go to the present box.</summary>
        public void Deliver(IEnumerable<Reward> goods, RouteId route)
        {
            foreach (var reward in goods)
            {
                int fitting =
                    reward.Type == RewardType.Item
                        ? (int)Math.Clamp(visit.Item(reward.Id).NumMax - visit.Held(reward.Id), 0, reward.Number)
                        : reward.Number;
                if (fitting > 0)
                    visit.Give(reward with { Number = fitting }, route);
                if (fitting < reward.Number)
                    visit.AddPresent(reward with { Number = reward.Number - fitting }, route);
            }
        }

        public UPresentVO AddPresent(Reward reward, RouteId route, string? parameters = null) =>
            visit
                .Rows<UPresentVO>()
                .Add(
                    new()
                    {
                        reward_type = (int)reward.Type,
                        reward_id = reward.Id,
                        reward_num = reward.Number,
                        route_id = (int)route,
                        route_params = parameters,
                        receive_limit_at = NeverExpire.Contains(route) ? "" : (visit.Now + PresentLife).Text(),
                    }
                );

        /// <summary>How many more copies of a card the player can use: one to own it, and one for each limit break.</summary>
        public int UsefulCopies(int card) =>
            visit.Master.MostLimitBreaks(visit.Master.CardMasterTable.FindById(card)!.Rarity)
            - (visit.Rows<UCardVO>().Find(row => row.card_id == card)?.limit_break_count ?? -1);

        /// <summary>
        /// True for a thing that can be owned only once, such as a costume, when the player has it already, and for a card without limit
        /// breaks left.
        /// </summary>
        public bool Owns(Reward reward) =>
            reward.Type switch
            {
                RewardType.Card => visit.UsefulCopies(reward.Id) <= 0,
                RewardType.Item => visit.Item(reward.Id).NumMax == 1 && visit.Held(reward.Id) > 0,
                RewardType.Costume3d => visit.Rows<UCostume3dVO>().Any(row => row.costume_id == reward.Id),
                RewardType.CostumeSd => visit.Rows<UCostumeSdVO>().Any(row => row.costume_id == reward.Id),
                RewardType.CostumeAnim2d => visit.Rows<UCostumeAnim2dVO>().Any(row => row.costume_id == reward.Id),
                RewardType.CharacterVoice => visit.Rows<UCharacterVoiceVO>().Any(row => row.voice_id == reward.Id),
                RewardType.UserTitle => visit.Rows<UTitleVO>().Any(row => row.title_id == reward.Id),
                _ => false,
            };

        /// <summary>Gives a reward. Surplus copies of cards are replaced by shells in a new present.</summary>
        public void Give(Reward reward, RouteId route)
        {
            int id = reward.Id;
            switch (reward.Type)
            {
                case RewardType.Item:
                    visit.Keep(id, reward.Number, route);
                    break;
                case RewardType.Card:
                    int shells = 0;
                    for (int i = 0; i < reward.Number; i++)
                        shells += visit.GainCard(id).Shells;
                    if (shells > 0)
                        visit.AddPresent(new(RewardType.Item, Purse.Shells, shells), route);
                    break;
                case RewardType.Costume3d:
                    visit.Rows<UCostume3dVO>().Find(row => row.costume_id == id, () => new() { costume_id = id });
                    break;
                case RewardType.CostumeSd:
                    visit.Rows<UCostumeSdVO>().Find(row => row.costume_id == id, () => new() { costume_id = id });
                    break;
                case RewardType.CostumeAnim2d:
                    visit.Rows<UCostumeAnim2dVO>().Find(row => row.costume_id == id, () => new() { costume_id = id });
                    break;
                case RewardType.CharacterVoice:
                    visit.Rows<UCharacterVoiceVO>().Find(row => row.voice_id == id, () => new() { voice_id = id });
                    break;
                case RewardType.UserTitle:
                    var title = visit
                        .Rows<UTitleVO>()
                        .Find(row => row.title_id == id, () => new() { title_id = id, number = reward.Number });
                    // A player who earns the same ranking title again keeps the better place on it.
                    title.number = Math.Min(title.number, reward.Number);
                    if (visit.User.label_title_id == id)
                        visit.User.label_title_number = title.number;
                    break;
            }
        }

        /// <summary>Adds a card. Further copies raise its limit breaks as long as that is possible.</summary>
        public CardGain GainCard(int id)
        {
            var master = visit.Master.CardMasterTable.FindById(id) ?? throw new Refusal(Code.BadRequest, "カードが見つかりません");
            var card = visit.Rows<UCardVO>().Find(row => row.card_id == id);
            var gain = visit.Foresee(master, card?.limit_break_count);
            if (card == null)
                visit.AddCard(master);
            else if (card.limit_break_count < gain.LimitBreaks)
            {
                card.limit_break_count = gain.LimitBreaks;
                // A card at its former highest level can grow again.
                visit.Train(card, master, 0, visit.Master.HighestCardLevel(master.Rarity, gain.LimitBreaks));
                visit.Count(MissionAction.LimitBreak);
                if (gain.LimitBreaks == 1)
                    visit.Announce(ChatAction.FirstLimitBreak, id);
            }
            return gain;
        }

        /// <summary>The result of getting one more copy.</summary>
        /// <param name="limitBreaks">The card's limit breaks so far, or null if the player does not own it.</param>
        public CardGain Foresee(CardMaster master, int? limitBreaks) =>
            limitBreaks is not { } done ? new(true, 0, 0)
            : done < visit.Master.MostLimitBreaks(master.Rarity) ? new(false, done + 1, 0)
            : new(false, done, ShellsFor[master.Rarity]);

        void AddCard(CardMaster master)
        {
            var card = visit
                .Rows<UCardVO>()
                .Add(
                    new()
                    {
                        card_id = master.Id,
                        card_level = 1,
                        captain_skill_id = master.CaptainSkillId_1,
                        captain_skill_level = 1,
                        normal_skill_id = master.NormalSkillId_1,
                        normal_skill_level = 1,
                    }
                );
            visit.SetValues(card, master);
            visit.AddCharacter(master.CharacterId);
            // A rare card comes with clothes for its character.
            if (master.CostumeSdId != 0)
                visit.Give(new(RewardType.CostumeSd, master.CostumeSdId, 1), RouteId.Silent);
            if (master.CostumeAnim2dId != 0)
                visit.Give(new(RewardType.CostumeAnim2d, master.CostumeAnim2dId, 1), RouteId.Silent);
            visit.Reach(MissionAction.Players, visit.Rows<UCardVO>().DistinctBy(row => visit.CharacterOf(row.card_id)).Count());
            visit.Unlock();
            visit.Announce(ChatAction.FirstCard, master.Id);
        }

        /// <summary>Calculates a card's values from its level and its board.</summary>
        public void SetValues(UCardVO card, CardMaster master)
        {
            var values = visit.Master.CardStatuses(master, card.card_level);
            card.status_offense = values.Offense + card.status_offense_up;
            card.status_defense = values.Defense + card.status_defense_up;
            card.status_physical = values.Physical + card.status_physical_up;
            card.status_mental = values.Mental + card.status_mental_up;
        }

        /// <summary>Adds a character with his first clothes and his special technique.</summary>
        public void AddCharacter(int id)
        {
            var characters = visit.Rows<UCharacterVO>();
            if (characters.Find(row => row.character_id == id) != null || visit.Master.CharacterMasterTable.FindById(id) is not { } master)
                return;
            var technique = visit.Master.TechniqueSpecialMasterTable.FindByCharacterId(id);
            characters.Add(
                new()
                {
                    character_id = id,
                    costume_3d_id = master.DefaultCostume_3dId,
                    sd_costume_id = master.DefaultSdCostumeId,
                    anim2d_costume_id = master.DefaultAnim2dCostumeId,
                    technique_special_id = technique.Count > 0 ? technique.First.Id : 0,
                    practice_motivation_num = FirstMotivation,
                }
            );
            visit.Give(new(RewardType.Costume3d, master.DefaultCostume_3dId, 1), RouteId.Silent);
            visit.Give(new(RewardType.CostumeSd, master.DefaultSdCostumeId, 1), RouteId.Silent);
            visit.Give(new(RewardType.CostumeAnim2d, master.DefaultAnim2dCostumeId, 1), RouteId.Silent);
            if (technique.Count > 0)
                visit.Rows<UTechniqueSpecialVO>().Add(new() { technique_special_id = technique.First.Id, is_active = 1 });
        }
    }

    /// <summary>The motivation of a new character.</summary>
    const int FirstMotivation = 60;
}
