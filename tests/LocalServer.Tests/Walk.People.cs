/*
 * Plays a player's social life and account transfer against a running local server and asserts on
 * each reply. Requests go through the shared player, whose Envelope holds the latest answer, so
 * checks on it belong directly after the request they judge. MeetPeople finishes by running
 * EditProfile and Chat. MoveToAnotherDevice gets its codes from SignIn, which fills in a web form
 * over plain HTTP, and it replaces player.Login, so later requests act under the new id.
 */
using System.Text.RegularExpressions;
using QV.Proxy;

namespace QV.LocalServer.Tests;

sealed partial class Walk
{
    /// <summary>
    /// The steps build on one friendship and must keep their order: friend_status is 3 while both
    /// follow each other, 1 when only the player follows, and 2 when only the other manager does.
    /// </summary>
    async Task MeetPeople()
    {
        await player.Do("friend/top");
        // First throws if no recommended manager qualifies. An id such as 1001 (7 × 143) is passed
        // over, while 1002 would be taken.
        var other = (await player.Do<FriendRecommendResponseVO>("friend/recommend")).action.result.recommend_list.First(manager =>
            manager.user_id % 7 != 0
        );
        var follow = new FollowRequestVO { follow_user_id = other.user_id };
        // Status 3 in the very reply to the follow means the other manager already follows back.
        Assert.Equal(3, (await player.Do("friend/follow/add", follow)).c_friend!.Single().friend_status);
        await Refuses("friend/follow/add", follow, 3602);
        await Refuses("friend/follow/add", new FollowRequestVO { follow_user_id = 5 });
        // Single also proves that the two refused requests above left no row behind.
        Assert.Equal(
            other.user_id,
            (await player.Do<FriendFollowListResponseVO>("friend/follow/list")).action.result.follow_user_list.Single().user_id
        );
        // Three more have found the player by themselves, one each day.
        Assert.True(player.Envelope.is_friend_badge);
        // Four is the manager who followed back plus the three others. Fetching this list is what
        // clears the badge, so the check for a lit badge has to come before it.
        Assert.Equal(4, (await player.Do<FriendFollowerListResponseVO>("friend/follower/list")).action.result.follower_num);
        Assert.False(player.Envelope.is_friend_badge);
        var profile = (
            await player.Do<FriendProfileResponseVO>("friend/profile", new FriendProfileRequestVO { friend_user_id = other.user_id })
        )
            .action
            .result
            .user_profile;
        Assert.Equal((other.name, 19), (profile.name, profile.last_login_at.Length));
        // The second half of the pair rules out a match of two empty titles: 0 equals 0, but 0 > 0
        // is false.
        Assert.Equal((other.trophy_title_id, true), (profile.trophy_title_id, profile.trophy_title_id > 0));
        // The search goes by manager_id, sent as text, and must lead back to the same user_id the
        // profile was asked for.
        Assert.Equal(
            other.user_id,
            (await player.Do<FriendSearchResponseVO>("friend/search", new FriendSearchRequestVO { manager_id = $"{profile.manager_id}" }))
                .action
                .result
                .user_data
                .user_id
        );
        // HashSet.Add returns false for a name already present, so the first duplicate among the
        // 180 ids from 1001 to 1180 fails and is reported with its id.
        var names = new HashSet<string>();
        for (int id = 1001; id <= 1180; id++)
        {
            var manager = await player.Do<FriendProfileResponseVO>("friend/profile", new FriendProfileRequestVO { friend_user_id = id });
            Assert.True(names.Add(manager.action.result.user_profile.name!), $"Manager {id} has the name of another one");
        }
        // Whoever is met only in a ranking can be looked up too.
        const int beginner = 2001;
        var met = await player.Do<FriendProfileResponseVO>("friend/profile", new FriendProfileRequestVO { friend_user_id = beginner });
        var lookUp = new FriendSearchRequestVO { manager_id = $"{met.action.result.user_profile.manager_id}" };
        Assert.Equal(beginner, (await player.Do<FriendSearchResponseVO>("friend/search", lookUp)).action.result.user_data.user_id);
        // Whoever is followed lends his captain, at once and after a refresh.
        await player.Do("friend/follow/add", new FollowRequestVO { follow_user_id = beginner });
        // The assist id is the text "user_" followed by the user id, here user_2001. The lambda
        // can be static because beginner is a constant and nothing has to be captured.
        foreach (string list in (string[])["league/assists", "league/assists/refresh"])
            Assert.Contains(
                (await player.Do<MatchAssistSelectResponseVO>(list)).action.assists,
                static assist => assist.id == $"user_{beginner}"
            );
        // A search text that is no manager id is still answered normally: user_data is there, but
        // its name is null.
        Assert.Null(
            (await player.Do<FriendSearchResponseVO>("friend/search", new FriendSearchRequestVO { manager_id = "' OR 1=1" }))
                .action
                .result
                .user_data
                .name
        );
        // Taking away the other side's follow turns 3 into 1. Adding it back and then dropping the
        // player's own follow leaves 2.
        await player.Do("friend/follower/remove", new FollowerRequestVO { follower_user_id = other.user_id });
        Assert.Equal(1, player.Envelope.user.c_friend!.Single().friend_status);
        await player.Do("friend/follower/add", new FollowerRequestVO { follower_user_id = other.user_id });
        await player.Do("friend/follow/remove", follow);
        Assert.Equal(2, player.Envelope.user.c_friend!.Single().friend_status);

        await EditProfile();
        await Chat();
    }

    async Task EditProfile()
    {
        // No year is sent, so 29 February has to be accepted as a birthday. The object is reused
        // below with another month and day.
        var wish = new ProfileEditRequestVO
        {
            name = "千波の友",
            message = "はじめまして",
            month = 2,
            day = 29,
            is_show_rank = 1,
        };
        var user = (await player.Do("profile/edit", wish)).u_user!.Single();
        Assert.Equal(("千波の友", "2/29"), (user.name, user.prof_birthday));
        // Today is taken from the server's reply, not from the machine, because the server's time
        // is what the birthday is compared with. The invariant culture keeps the parsing
        // independent of the machine's settings.
        var today = DateTime.Parse(player.Envelope.server_time!, System.Globalization.CultureInfo.InvariantCulture);
        wish.month = today.Month;
        wish.day = today.Day;
        // A birthday that falls on the server's today brings passchat stories in the same reply,
        // and -1 as the first entry of passchat_character_ids.
        Assert.NotEmpty((await player.Do("profile/edit", wish)).u_passchat_story!);
        Assert.Equal(-1, player.Envelope.passchat_character_ids![0]);
        // A request with the name alone changes nothing else.
        user = (await player.Do("profile/edit", new ProfileEditRequestVO { name = "灯の友" })).u_user!.Single();
        Assert.Equal(("灯の友", "はじめまして", $"{wish.month}/{wish.day}"), (user.name, user.message, user.prof_birthday));
        // A missing field keeps the stored value, as the message just did, but an empty name
        // counts as a value and is refused.
        await Refuses("profile/edit", new ProfileEditRequestVO { name = "" }, 9011);
        // The day is checked against its month: 2/29 passed above, 2/30 does not.
        await Refuses(
            "profile/edit",
            new ProfileEditRequestVO
            {
                name = "だれか",
                month = 2,
                day = 30,
            }
        );
        Assert.Equal(
            2,
            (await player.Do("profilecard/profile/edit", new ProfileCardProfileEditRequestVO { layout_type = 2 }))
                .u_profile_card!.Single()
                .profile_layout_type
        );
        await Refuses("profilecard/profile/edit", new ProfileCardProfileEditRequestVO { layout_type = 9 });
        // The design needs a card the player owns, so the id comes from his own rows.
        int card = (await player.Get("u_card")).u_card![0].card_id;
        // Five slots are sent, with only the first filled. Its position comes back as pos_x_1, and
        // it travels as text: "-125" is accepted, "1.5" is refused.
        DesignCardInfo[] Slots(string x) =>
            [
                new()
                {
                    card_id = card,
                    pos_x = x,
                    scale = 120,
                },
                new(),
                new(),
                new(),
                new(),
            ];
        Assert.Equal(
            "-125",
            (await player.Do("profilecard/design/edit", new ProfileCardDesignEditRequestVO { cards = Slots("-125") }))
                .u_profile_card!.Single()
                .pos_x_1
        );
        await Refuses("profilecard/design/edit", new ProfileCardDesignEditRequestVO { cards = Slots("1.5") });
        // The spaces around the comment are trimmed before it is stored.
        Assert.Equal(
            "よろしく",
            (await player.Do("profilecard/comment/edit", new ProfileCardCommentEditRequestVO { comment = " よろしく " }))
                .u_profile_card!.Single()
                .comment
        );
        // A comment of 41 characters is over the limit and gets the same code as the empty name.
        await Refuses("profilecard/comment/edit", new ProfileCardCommentEditRequestVO { comment = new('あ', 41) }, 9011);
    }

    async Task Chat()
    {
        // First throws if no room has unread messages, so one must have arrived before this step.
        var room = (await player.Get("u_passchat")).u_passchat!.First(row => row.unread_message_ids != "");
        var read = await player.Do(
            "passchat/message/read",
            new PassChatMessageReadRequestVO { passchat_type = room.passchat_type, location_id = room.location_id }
        );
        Assert.Equal("", read.u_passchat!.Single().unread_message_ids);
        // Reading empties the unread list and appends its ids to the read ones, hence a check of
        // the ending, not of the whole text.
        Assert.EndsWith(room.unread_message_ids!, read.u_passchat!.Single().read_message_ids);
        var marks = new PassChatMessageProtectRequestVO
        {
            passchat_type = room.passchat_type,
            location_id = room.location_id,
            protect_message_numbers = [1],
        };
        // Message numbers count from 1. Protecting the first puts a "#" in front of its entry,
        // which is why the whole text now starts with it.
        Assert.StartsWith("#", (await player.Do("passchat/message/protect", marks)).u_passchat!.Single().read_message_ids);
        await Refuses(
            "passchat/message/protect",
            new PassChatMessageProtectRequestVO
            {
                passchat_type = room.passchat_type,
                location_id = room.location_id,
                protect_message_numbers = [999],
            }
        );
        await Refuses("passchat/message/read", new PassChatMessageReadRequestVO { passchat_type = 3, location_id = -1 });

        // Sorted by ConditionValue, the first story is the easiest to release and the last the
        // hardest. Rows with ActionType 3 are left out.
        var stories = master
            .PasschatStoryMasterTable.Rows.Where(story => story.ActionType != 3)
            .OrderBy(story => story.ConditionValue)
            .ToList();
        // The same read is refused here and accepted after the release below, so the order of the
        // three requests is the point.
        await Refuses("passchat/story/read", new PassChatStoryReadRequestVO { passchat_story_id = stories[0].Id });
        Assert.Equal(
            1,
            (await player.Do("passchat/story/release", new PassChatStoryReleaseRequestVO { passchat_story_id = stories[0].Id }))
                .u_passchat_story!.Single()
                .is_read
        );
        await player.Do("passchat/story/read", new PassChatStoryReadRequestVO { passchat_story_id = stories[0].Id });
        await Refuses("passchat/story/release", new PassChatStoryReleaseRequestVO { passchat_story_id = stories[^1].Id });
    }

    /// <summary>
    /// Registers a sign-in, moves the account to a new uuid with it, then releases it. The old uuid
    /// is useless afterwards, so anything that still needs it must run earlier.
    /// </summary>
    async Task MoveToAnotherDevice()
    {
        Assert.Equal(0, (await player.Do<TakeOverResponseVO>("takeover/register/check")).action.is_register);
        await player.Do<TakeOverResponseVO>("takeover/register/login");
        await player.Do("takeover/register/reject");
        string code = await SignIn("takeover/register/login", "minato", "mada maniau");
        // A code from the registration page does not work for a transfer. Neither this refusal nor
        // the wrong guess uses it up, as it still succeeds below, but only once.
        await Refuses("takeover/transfer/exec", new TakeOverRequestVO { code = code });
        await Refuses("takeover/register/exec", new TakeOverRequestVO { code = "guess" }, 4104);
        Assert.Equal(
            1,
            (await player.Do<TakeOverResponseVO>("takeover/register/exec", new TakeOverRequestVO { code = code })).action.login_succeeded
        );
        await Refuses("takeover/register/exec", new TakeOverRequestVO { code = code }, 4104);

        // Name and login are kept now because the transfer overwrites player.Login, and both are
        // compared afterwards.
        string name = (await User()).name!;
        string login = player.Login;
        await server.KeepAccount(login);
        // Without a token the following requests come from a device that is not logged in.
        player.Token = null;
        Assert.Equal("", await SignIn("takeover/transfer/login", "minato", "guess"));
        code = await SignIn("takeover/transfer/login", "minato", "mada maniau");
        // The reply carries the uuid under which the account lives from now on. The old one gets
        // 9033.
        player.Login = (await player.Do<TakeOverResponseVO>("takeover/transfer/exec", new TakeOverRequestVO { code = code })).action.uuid!;
        await player.Do("takeover/transfer/reject");
        await Refuses("user/auth", new LoginRequestVO { uuid = login }, 9033);
        // The account has left the player of this program for good.
        Assert.Null(await server.ReopenAccount(login));
        await player.LogIn();
        Assert.Equal((name, 1), ((await User()).name, (await User()).takeover_count));
        Assert.Equal(1, (await player.Do<TakeOverResponseVO>("takeover/register/release")).action.is_release);
        Assert.Equal(0, (await player.Do<TakeOverResponseVO>("takeover/register/check")).action.is_register);
        await Refuses("takeover/register/release", new RequestBaseVO());
        // After the release this sign-in no longer yields a usable code, so the transfer is
        // refused whatever SignIn returns.
        code = await SignIn("takeover/transfer/login", "minato", "mada maniau");
        await Refuses("takeover/transfer/exec", new TakeOverRequestVO { code = code }, 4104);
    }

    /// <summary>Fills in the sign-in page. What it leads to carries the code; nothing when it stays.</summary>
    async Task<string> SignIn(string path, string name, string password)
    {
        string page = (await player.Do<TakeOverResponseVO>(path)).action.url!;
        // Redirects are not followed, since the code stands in the Location header of the answer
        // itself.
        using var browser = new HttpClient(new HttpClientHandler { AllowAutoRedirect = false });
        Assert.Contains("<form", await browser.GetStringAsync(page));
        using var form = new FormUrlEncodedContent(new Dictionary<string, string> { ["name"] = name, ["password"] = password });
        using var answer = await browser.PostAsync(page, form);
        string address = answer.Headers.Location?.ToString() ?? "";
        Assert.True(address == "" || address.StartsWith(server.Address, StringComparison.Ordinal));
        // A failed match has an empty group, so a page that stays, as after a wrong password,
        // gives "". An address ending in ?code=ab12 gives "ab12".
        return Regex.Match(address, @"\?code=(\w+)").Groups[1].Value;
    }
}
