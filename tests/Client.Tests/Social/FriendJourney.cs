/*
 * Plays the friend screens against the local server. In the first test a second player acts
 * through direct requests while the journey plays the first one, so that what one changes can be
 * checked on the other's screens. The second test stays with one player and walks the follow,
 * follower and recommendation lists, placing a refusal before a request and then repeating the
 * step. Its follower count is carried from step to step, so its steps cannot be reordered. Both
 * tests read the rows on screen through Listed.
 */
using QV.FriendList;
using QV.LocalServer;
using QV.Proxy;

namespace Client.Tests;

public sealed class FriendJourney
{
    /// <summary>
    /// Holds a closing tag and braces, so a label that read it as markup or as a format would not
    /// show it as written.
    /// </summary>
    const string OtherName = "</noparse>{}";

    /// <summary>As long as a message may be.</summary>
    static readonly string OtherMessage = "<color=red>{0}" + new string('長', 26);

    /// <summary>
    /// Needs a FriendListView on screen and reads its rows anew on each call. The result is a
    /// separate array, so one taken before a step can be compared with one taken after it.
    /// </summary>
    static FriendInformation[] Listed(Journey journey) =>
        [.. journey.App.Scenes.Find<FriendListView>()!.Players.Rows.Select(static row => row.FriendInformation)];

    [Fact]
    public void Two_players_find_each_other_and_see_only_what_the_other_shows()
    {
        using var journey = Journey.Veteran("FriendTop");
        journey.Do("wait FriendTop; shot top");
        var server = journey.Await(journey.Local.Server);
        // Declared after the journey, so it is disposed first, while the server it calls is still
        // there.
        using var other = new Caller(server, journey.Local.Secrets) { Login = journey.Await(server.AddVeteran()) };
        T Ask<T>(string path, RequestBaseVO? wish = null)
            where T : ResponseBaseVO => journey.Await(Task.Run(() => other.Ask<T>(path, wish)));
        // Gives back the server's result code, 0 when the request was accepted.
        int Do(string path, RequestBaseVO wish) => Ask<ResponseBaseVO>(path, wish).common.code;

        var him = journey.Await(Task.Run(other.LogIn)).common.user_info;
        // This one object is changed and sent again below. Each edit sends all the fields, so
        // changing one switch leaves the others as they were. The message has 14 characters of
        // markup and 26 more, 40 in all.
        var profile = new ProfileEditRequestVO
        {
            name = OtherName,
            message = OtherMessage,
            month = 3,
            day = 14,
            favorite_character_id = 7,
            is_show_rank = 0,
            is_show_manager_id = 0,
            is_show_birthday = 1,
            is_show_last_login_at = 0,
            is_show_friend_request = 0,
            is_show_profile_card = 1,
        };
        // The card must have ImageType 0, since the check on image_type1 further down is about a
        // card that is not awakened.
        int cardId = ProxyBase.Data!.Card.Values.First(static card => card.ImageType == 0).CardId;
        DesignCardInfo[] slots =
        [
            new()
            {
                card_id = cardId,
                scale = 100,
                pos_x = "-15000",
            },
            new(),
            new(),
            new(),
            new(),
        ];
        Assert.Equal(0, Do("profile/edit", profile));
        // The emoji is refused, while the long comment with markup is accepted on the same route
        // below.
        Assert.Equal(9011, Do("profilecard/comment/edit", new ProfileCardCommentEditRequestVO { comment = "😀" }));
        Assert.Equal(
            0,
            Do(
                "profilecard/design/edit",
                new ProfileCardDesignEditRequestVO
                {
                    background_id = 5000008,
                    cards = slots,
                    is_show_profile = 1,
                }
            )
        );
        Assert.Equal(0, Do("profilecard/comment/edit", new ProfileCardCommentEditRequestVO { comment = OtherMessage }));
        Assert.Equal(0, Do("user/title/edit", new UserTitleRequestVO { title_type = 2, title_id = 80034 }));

        // The full-width ９ and the space make ten characters but only nine digits, so the screen
        // asks for ten. The field must stay in writing, as the next step goes on typing in it.
        journey.Do("tap AddFollow; wait FriendAdd; shot add; tap LinkSns; tap IdSearch; write SearchId ９99 999999; tap Search; wait 10桁");
        Assert.True(InputField.IsWriting);
        Assert.Contains($"{ProxyBase.User!.ManagerId}", journey.App.Input.Source.Clipboard);
        // Writing adds to the field: the tenth digit makes the number complete, and the search now
        // runs and finds nobody.
        journey.Do("write SearchId 9; tap Search; wait 見つかりません; shot search; tap 閉じる; wait 0.5; tap IdSearch");
        // The first search is refused. After Escape the second one must work without the number
        // being typed again.
        journey.Break("friend/search=9001*1");
        journey.Do(
            $"write SearchId {him.manager_id}; tap Search; wait エラー; key Escape; wait 0.5; tap Search; wait FriendList; shot found"
        );
        // His rank is hidden and arrives as 0, while the title set above is shown.
        Assert.Equal((0, 80034), (Listed(journey)[0].rank, Listed(journey)[0].label_title_id));
        Assert.True(journey.Shows(OtherName) && journey.Shows(OtherMessage));
        // He takes no friend requests yet, so the follow is turned down after the confirmation.
        journey.Do($"tap Follow; wait {OtherName}さんを; shot confirm; tap はい; wait 受け付けていません; tap 閉じる");

        profile.is_show_friend_request = 1;
        Do("profile/edit", profile);
        // The other player now finds the first one by manager id and follows him. Only then can
        // the profile opened next offer RemoveFollower.
        var me = Ask<FriendSearchResponseVO>("friend/search", new FriendSearchRequestVO { manager_id = $"{ProxyBase.User.ManagerId}" });
        Assert.Equal(0, Do("friend/follow/add", new FollowRequestVO { follow_user_id = me.action.result.user_data.user_id }));
        journey.Do("tap Player0; wait FriendProfile; tap Follow; tap はい; wait フォロー解除; shot profile");
        // The birthday is the one personal detail he shares; the hidden ones are replaced by a
        // notice.
        Assert.True(journey.Shows("3月14日") && journey.Shows("非公開の情報です") && journey.Has("RemoveFollower"));
        Assert.False(journey.Shows($"{him.manager_id}") || journey.Shows("ログイン中"));
        journey.Do("tap NameCard; wait 閉じる; shot card; tap 閉じる");

        // Asks for the profile again on each call, so the checks before and after the edit see the
        // state of their own moment.
        FriendUserProfile Shown() => journey.Await(FriendProxy.Instance.GetFriendProfile((int)him.user_id, default)).Demand().user_profile;
        // His card is not awakened, and must not look so to others.
        Assert.Equal(1, Shown().profile_card.image_type1);
        profile.is_show_profile_card = 0;
        Do("profile/edit", profile);
        // With the card switched off its slot comes back as 0. The manager id is hidden as well,
        // by its own switch.
        Assert.Equal((0, 0L), (Shown().profile_card.card_id_1, Shown().manager_id));

        journey.Await(QV.UI.Navigation.Go("MatchAssistSelect"));
        journey.See("MatchAssistSelect");
        var assists = journey.App.Scenes.Find<QV.UI.ListView<AssistResponseVO>>()!;
        // Both follow each other by now, which the assist row has to show as friend_status 3.
        // FindIndex gives -1 when no row fits, so that is ruled out before the index is used to
        // scroll and tap.
        int place = assists.Rows.ToList().FindIndex(static assist => assist is { user_name: OtherName, friend_status: 3, user_rank: 0 });
        Assert.NotEqual(-1, place);
        assists.SetAnchoredPosition(place);
        journey.Do($"wait {OtherName}; shot assist; tap AssistUser{place}; wait MatchBattleSelect");

        // The list is kept, but not what it tells of the lenders.
        profile.name = "二代目カモメ";
        Assert.Equal(0, Do("profile/edit", profile));
        journey.Do("wait 1; key Escape; wait MatchAssistSelect");
        // The view is looked up again after the return instead of reusing the one found before the
        // battle screen.
        assists = journey.App.Scenes.Find<QV.UI.ListView<AssistResponseVO>>()!;
        Assert.Contains(assists.Rows, assist => assist.user_name == profile.name);
    }

    [Fact]
    public void Lists_survive_a_visit_to_a_profile_and_every_refusal()
    {
        // The journey opens on FriendTop, so the refusal of its request is handed over at the
        // start rather than through Break.
        using var journey = Journey.Veteran("FriendTop", "--fault", "friend/top=9001*1");
        journey.See("FriendTop");
        journey.Break("friend/follow/list=9001*1");
        journey.Do("tap FollowList; wait FriendList; tap 閉じる; wait 一覧を読み込めませんでした; wait 0.5; key Escape; wait FriendTop");
        journey.Do("tap FollowList; wait FriendList; tap Sort; tap SortCaptainLevel; shot sort; tap OK; tap Ascending; shot follows");
        var follows = Listed(journey);
        // Captain level falls, and equal levels are ordered by rising user id: level 90 with id
        // 12, then 90 with id 30, then 80 with id 5.
        Assert.Equal(follows.OrderByDescending(static row => row.leader_card_level).ThenBy(static row => row.user_id), follows);

        journey.Break("friend/profile=9001*1");
        journey.Do("tap Player0; tap OK; wait FriendList; wait 1");
        // Noted before the unfollowing, because the row is gone from the list afterwards.
        int visited = Listed(journey)[0].user_id;
        journey.Break("friend/follow/remove=9001*1");
        journey.Do("tap Player0; wait FriendProfile; tap Follow; tap はい; tap 閉じる; tap Follow; tap はい; wait 1; shot unfollowed");
        // The rows come back without a request.
        journey.Break("friend/follow/list=9001");
        journey.Do("key Escape; wait FriendList");
        // Both sides are sorted by id, so this checks who is left and not in which order.
        Assert.Equal(
            follows.Select(static row => row.user_id).Except([visited]).Order(),
            Listed(journey).Select(static row => row.user_id).Order()
        );
        Assert.True(journey.Shows($"{follows.Length - 1}<size"));

        journey.Break("friend/follower/list=9001*1");
        journey.Do("key Escape; wait FriendTop; tap FollowerList; wait FriendList; tap 閉じる; wait 一覧を読み込めませんでした; wait 0.5");
        journey.Do("key Escape; wait FriendTop; tap RemoveFollower; wait FriendList");
        int followers = Listed(journey).Length;
        // The first removal is refused and must take nobody off, so the two attempts lower the
        // count by one.
        journey.Break("friend/follower/remove=9001*1");
        journey.Do("tap Player0/Follow; tap はい; tap 閉じる; tap Player0/Follow; tap はい; wait 1");
        Assert.Equal(--followers, Listed(journey).Length);
        // The list for following back keeps whom the player still follows.
        foreach (var (list, gone) in ((string, int)[])[("RemoveFollower", 1), ("FollowerList", 0)])
        {
            // gone tells whether the removed follower leaves the open list at once. Starting from
            // 10, the first pass expects 9 rows. The second opens with 9 and still shows 9, but
            // the follower is lost all the same, so the count ends at 8.
            journey.Do($"key Escape; wait FriendTop; tap {list}; wait FriendList");
            int mutual = Array.FindIndex(Listed(journey), static row => row.friend_type == 3);
            journey.Do($"tap Player{mutual}; wait FriendProfile; tap RemoveFollower; tap はい; wait 1; key Escape; wait FriendList");
            Assert.Equal(followers - gone, Listed(journey).Length);
            followers--;
        }

        // Who is followed after he was removed follows back, and counts again.
        journey.Do("key Escape; wait FriendTop; tap RemoveFollower; wait FriendList");
        // Looks for a follower who is not followed and whose id is not a multiple of 7, since only
        // such a manager follows back at once.
        int fan = Array.FindIndex(Listed(journey), static row => row.friend_type == 2 && row.user_id % 7 != 0);
        journey.Do($"tap Player{fan}; wait FriendProfile; tap RemoveFollower; tap はい; wait 1; tap Follow; tap はい; wait 1");
        journey.Do("key Escape; wait FriendList");
        // One removal and one follow-back cancel out, so the number shown equals the count from
        // before.
        Assert.True(journey.Shows($"{followers}<size"));

        journey.Do("key Escape; wait FriendTop; tap AddFollow; tap Recommend; wait FriendList");
        journey.Break("friend/recommend=9001*1");
        // The first update is refused and the second replaces the rows, so glad has to be looked
        // up after it.
        journey.Do("tap Update; tap OK; tap 閉じる; tap Update; wait 入れ替えます; tap OK; wait 1");
        // All but every seventh of the server's managers follow back at once.
        int glad = Array.FindIndex(Listed(journey), static row => row.user_id % 7 != 0);
        journey.Do($"tap Player{glad}/Follow; tap はい; wait 1; shot recommended");
        Assert.Equal(3, Listed(journey)[glad].friend_type);
        // The server has carried out this one, but its answer cannot be read.
        journey.Expect("does not read");
        journey.Break("friend/follow/add=garbled*1");
        journey.Do($"tap Player{glad + 1}/Follow; tap はい; wait サーバーエラー; tap OK; wait 1");
        // Only the follow itself is checked, not friend_type 3: the next row may have an id
        // divisible by 7 and then does not follow back.
        Assert.True(FriendListModel.IsFollowed(Listed(journey)[glad + 1]));
        // So soon after an update the button answers with the seconds left to wait.
        journey.Do("tap Update; wait 秒で更新できます; tap OK");
    }
}
