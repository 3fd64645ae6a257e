/*
 * Lets the player follow managers, take or drop followers, and find and view other managers. A
 * manager is either another player of this server, with Player set, or a computer manager, and
 * many rules differ between the two. Follow and TakeFollower check their limits and then go
 * through Change, which edits the Bond row, passes it on to a real player and reports the new
 * relation. Lists, recommendations and search turn managers into FriendInformation with Show,
 * while profiles are built by ShowPlayer or ShowResident.
 */
namespace QV.LocalServer;

/// <summary>Finding and following other managers.</summary>
static class FriendCalls
{
    /// <summary>
    /// The number of managers in one recommendation. Twice as many, 40, are picked first, so that
    /// the shuffle has some choice.
    /// </summary>
    const int Recommended = 20;

    public static void Register(Rules rules)
    {
        rules.Add("friend/top", static _ => { });
        rules.Add<FollowRequestVO>("friend/follow/add", Follow);
        // Removal needs no limit checks, so it goes straight to Change and clears one side of the
        // bond. The other side, is_followed, stays as it is.
        rules.Add<FollowRequestVO>(
            "friend/follow/remove",
            static (visit, request) => Change(visit, request.follow_user_id, static bond => bond.follows = 0)
        );
        rules.Add<FollowerRequestVO>("friend/follower/add", TakeFollower);
        rules.Add<FollowerRequestVO>(
            "friend/follower/remove",
            static (visit, request) => Change(visit, request.follower_user_id, static bond => bond.is_followed = 0)
        );
        rules.Add(
            "friend/follow/list",
            static visit => new FriendFollowListResponseVO
            {
                action = new()
                {
                    result = new()
                    {
                        follow_user_list = List(visit, static bond => bond.follows == 1),
                        follow_num = visit.FollowCount,
                        follower_num = visit.FollowerCount,
                    },
                },
            }
        );
        rules.Add("friend/follower/list", ListFollowers);
        rules.Add("friend/recommend", Recommend);
        rules.Add<FriendSearchRequestVO>("friend/search", Search);
        rules.Add<FriendProfileRequestVO>("friend/profile", ShowProfile);
    }

    /// <summary>
    /// The checks run from the cheapest fact about the pair to the limits of both sides, and each
    /// has its own code for the client. Nothing is changed until they have passed.
    /// </summary>
    static ResponseBaseVO? Follow(Visit visit, FollowRequestVO request)
    {
        var other = visit.FindManager(request.follow_user_id) ?? throw new Refusal(Code.BadRequest, "マネージャーが見つかりません");
        if (visit.RelationTo(other.Id) is Relation.Follows or Relation.Both)
            throw new Refusal(Code.AlreadyFollowed, "もうフォローしています");
        // A manager without settings does not match this pattern, because null fails it, and so
        // can be followed.
        if (visit.SettingsOf(other) is { is_show_friend_request: not 1 })
            throw new Refusal(Code.FollowRefused, "このマネージャーはフォローを受け付けていません");
        // A rank that is missing from the master data gives a limit of 0, which refuses the
        // follow.
        if (visit.FollowCount >= (visit.Master.UserRankMasterTable.FindById(visit.User.rank)?.FollowLimit ?? 0))
            throw new Refusal(Code.FollowLimit, "これ以上はフォローできません");
        // This limit concerns real players only. If the other player's rank is not found, the
        // comparison with null is false and the follow goes on.
        if (
            other.Player is { } player
            && visit.FollowersOf(player) >= visit.Master.UserRankMasterTable.FindById(player.rank)?.FollowerLimit
        )
            throw new Refusal(Code.FollowerLimit, "相手のフォロワーがいっぱいです");
        visit.Count(MissionAction.Follow);
        // Add the manager to the list of assists. The others stay in it, because the player may have chosen one of them already.
        var offered = visit.Offers.assists;
        // An empty list stays empty on purpose of the next draw: LeagueCalls finds new assists
        // only when the list has no entries, so a single added manager would stand in for the
        // whole set. A manager with card 0 has nothing to lend, and the id check prevents a second
        // entry for the same manager.
        if (offered.Length > 0 && other.Card != 0 && !Array.Exists(offered, assist => assist.id == $"user_{other.Id}"))
            visit.Offers.assists = [visit.AsLender(other), .. offered];
        return Change(
            visit,
            other.Id,
            bond =>
            {
                // Both flags are set inside the callback, so that Change reports the final
                // relation: Both after a follow-back, and not Follows first.
                bond.follows = 1;
                // Most computer managers follow back at once. Players decide for themselves.
                if (other.Player == null && !other.IsShy && visit.TakesFollower)
                {
                    // The follow-back is marked as seen at once, because it is the direct answer
                    // to the player's own action.
                    bond.is_followed = 1;
                    bond.is_seen = 1;
                }
            }
        );
    }

    /// <summary>
    /// Accepts a computer manager as a follower. An unknown id passes the first check, because its
    /// Player is null too, and is then refused by Change.
    /// </summary>
    static ResponseBaseVO? TakeFollower(Visit visit, FollowerRequestVO request)
    {
        if (visit.FindManager(request.follower_user_id)?.Player != null)
            throw new Refusal(Code.NotAllowed, "フォローするかは、相手が決めます");
        // This check must come before Change, which edits the bond without looking at any limit.
        if (!visit.HasRoomForFollower)
            throw new Refusal(Code.FollowerLimit, "フォロワーがいっぱいです");
        return Change(visit, request.follower_user_id, static bond => bond.is_followed = 1);
    }

    /// <summary>
    /// The single path by which the handlers here change a follow or follower flag. It looks the
    /// manager up before it asks for a bond, so an unknown id is refused before BondWith is called.
    /// </summary>
    static ResponseBaseVO? Change(Visit visit, int id, Action<Bond> change)
    {
        var other = visit.FindManager(id) ?? throw new Refusal(Code.BadRequest, "マネージャーが見つかりません");
        var bond = visit.BondWith(id);
        change(bond);
        // A real player has his own view of the same relation, so the bond is passed on to him.
        // Computer managers need no such step.
        if (other.Player != null)
            visit.Reflect(bond);
        // The relation is read after the change, so the client gets the new status. It travels in
        // Extra, which is why the method itself returns null.
        visit.Extra.c_friend = [new() { id = bond.id, friend_status = (int)bond.Relation }];
        return null;
    }

    /// <summary>
    /// Bonds whose manager can no longer be found give null, and OfType drops them. The list can
    /// therefore be shorter than the counts sent beside it.
    /// </summary>
    static FriendInformation[] List(Visit visit, Func<Bond, bool> which) =>
        [
            .. visit
                .Look<Bond>()
                .Where(which)
                .Select(bond => visit.FindManager(bond.other))
                .OfType<Manager>()
                .Select(manager => Show(visit, manager)),
        ];

    static FriendFollowerListResponseVO ListFollowers(Visit visit)
    {
        // Opening the list marks the bonds as seen, including those of managers who do not follow
        // the player.
        foreach (var bond in visit.Rows<Bond>())
            bond.is_seen = 1;
        return new()
        {
            action = new()
            {
                result = new()
                {
                    follower_user_list = List(visit, static bond => bond.is_followed == 1),
                    follow_num = visit.FollowCount,
                    follower_num = visit.FollowerCount,
                },
            },
        };
    }

    /// <summary>Managers whom the player does not follow yet: other players of this server, and managers near his rank.</summary>
    static FriendRecommendResponseVO Recommend(Visit visit)
    {
        // Real players get the key 0 and computer managers their distance in rank: for a player of
        // rank 50, a manager of rank 47 gets 3. Players thus come to the front, and the nearest
        // computer managers fill the 40 places. Managers without settings are included, like in
        // Follow.
        var near = visit
            .Everybody.Where(manager =>
                visit.RelationTo(manager.Id) is Relation.None or Relation.Followed
                && visit.SettingsOf(manager) is null or { is_show_friend_request: 1 }
            )
            .OrderBy(manager => manager.Player == null ? Math.Abs(manager.Rank - visit.User.rank) : 0)
            .Take(2 * Recommended)
            .ToArray();
        // The shuffle comes between the two sorts. The second sort is stable and only puts players
        // before computer managers, so the random order within each group survives. With 5 players
        // among 40 candidates, all 5 are shown, followed by 15 random computer managers.
        visit.Random.Shuffle(near);
        return new()
        {
            action = new()
            {
                result = new()
                {
                    recommend_list =
                    [
                        .. near.OrderBy(static manager => manager.Player == null).Take(Recommended).Select(manager => Show(visit, manager)),
                    ],
                    follow_num = visit.FollowCount,
                    follower_num = visit.FollowerCount,
                },
            },
        };
    }

    /// <summary>
    /// Looks for a manager by the number that players see, not by the internal id. The comparison
    /// is made on text, so input that is not a number simply finds nobody. Everybody is searched
    /// before Crowd, and the first match wins.
    /// </summary>
    static FriendSearchResponseVO Search(Visit visit, FriendSearchRequestVO request)
    {
        var found = visit
            .Everybody.Concat(visit.Crowd)
            .FirstOrDefault(manager =>
                manager.ManagerId.ToString(System.Globalization.CultureInfo.InvariantCulture) == request.manager_id.Trim()
            );
        // A search without a match is not an error: the client gets an empty record whose last
        // login is Times.Unset.
        return new()
        {
            action = new()
            {
                result = new()
                {
                    user_data = found == null ? new() { last_login_at = Times.Unset } : Show(visit, found),
                    follow_num = visit.FollowCount,
                    follower_num = visit.FollowerCount,
                },
            },
        };
    }

    /// <summary>
    /// The short form of a manager for lists. The relation is the one seen from the visiting
    /// player, so the same manager can look different to another player.
    /// </summary>
    static FriendInformation Show(Visit visit, Manager manager)
    {
        var titles = visit.TitlesOf(manager);
        return new()
        {
            user_id = manager.Id,
            name = manager.Name,
            rank = visit.ShownRank(manager),
            last_login_at = visit.LastLogin(manager),
            message = manager.Message,
            leader_card_id = manager.Card,
            leader_card_level = manager.CardLevel,
            leader_card_image_type = manager.Player == null ? 0 : visit.ImageTypeOf(manager, manager.Card),
            label_title_id = titles.Label,
            label_title_number = titles.LabelNumber,
            trophy_title_id = titles.Trophy,
            friend_type = (int)visit.RelationTo(manager.Id),
        };
    }

    static FriendProfileResponseVO ShowProfile(Visit visit, FriendProfileRequestVO request)
    {
        // Unlike the search, a profile request with an unknown id is refused.
        var manager = visit.FindManager(request.friend_user_id) ?? throw new Refusal(Code.BadRequest, "マネージャーが見つかりません");
        return new()
        {
            action = new()
            {
                result = new()
                {
                    user_profile = manager.Player is { } player ? visit.ShowPlayer(manager, player) : ShowResident(visit, manager),
                    follow_num = visit.FollowCount,
                    follower_num = visit.FollowerCount,
                },
            },
        };
    }

    /// <summary>
    /// Computer managers have no stored profile, so one is composed here from the manager's own
    /// data. Their single card serves as the favourite character, the costume and the profile card.
    /// </summary>
    static FriendUserProfile ShowResident(Visit visit, Manager manager)
    {
        int character = visit.CharacterOf(manager.Card);
        var titles = visit.TitlesOf(manager);
        // A shy manager's birthday is both left empty and switched off in the settings, so the two
        // stay in agreement. A character that is not found gives costume 0.
        return new()
        {
            favorite_character_id = character,
            anim2d_costume_id = visit.Master.CharacterMasterTable.FindById(character)?.DefaultAnim2dCostumeId ?? 0,
            name = manager.Name,
            rank = manager.Rank,
            manager_id = manager.ManagerId,
            label_title_id = titles.Label,
            trophy_title_id = titles.Trophy,
            message = manager.Message,
            last_login_at = visit.LastLogin(manager),
            birthday = manager.IsShy ? "" : manager.Birthday,
            friend_type = (int)visit.RelationTo(manager.Id),
            league_class_id = visit.ClassOf(manager),
            profile_setting = new()
            {
                id = manager.Id,
                user_id = manager.Id,
                is_show_rank = 1,
                is_show_manager_id = 1,
                is_show_birthday = manager.IsShy ? 0 : 1,
                is_show_last_login_at = 1,
                is_show_friend_request = 1,
                is_show_profile_card = 1,
            },
            profile_card = new()
            {
                comment = manager.Message,
                card_id_1 = manager.Card,
                is_show_bg_1 = 1,
                image_type1 = 1,
                scale_1 = 100,
                is_show_rank = 1,
                is_show_class_id = 1,
                is_show_comment = 1,
                is_show_character = 1,
                is_show_profile = 1,
                is_show_manager_id = 1,
            },
        };
    }
}
