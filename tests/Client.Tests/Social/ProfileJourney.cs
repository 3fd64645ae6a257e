/*
 * Edits the player's own profile and titles through the dialogs, and compares the screens with the
 * client's copy of the user data. The first test covers what may be typed: text under conversion,
 * markup, emoji, pasted lines, dates and lengths. The second covers the title screen, whose
 * filters and seen marks outlast a visit. Refusals are set just before the request they hit, and
 * the step is then repeated to show that it still works.
 */
using QV.LocalServer;
using QV.Proxy;
using QV.Social;
using QV.Utility;

namespace Client.Tests;

public sealed class ProfileJourney
{
    /// <summary>
    /// The dialog must be open, since First throws when no field has that name. The text is emptied
    /// first because writing adds to it.
    /// </summary>
    static void Retype(Journey journey, string field, string text)
    {
        journey.App.Scenes.FindAll<InputField>().First(input => input.Object.Name == field).Text = "";
        journey.Write(field, text);
    }

    [Fact]
    public void The_profile_is_edited_and_what_a_player_writes_stays_as_written()
    {
        using var journey = Journey.Veteran("ManagerProfile");
        journey.Do("wait ManagerProfile; shot profile; tap CopyId; wait IDをコピーしました; shot copied; tap 閉じる");
        Assert.Equal($"{ProxyBase.User!.ManagerId}", journey.App.Input.Source.Clipboard);

        // What is being converted is underlined, and stays when another window gets the keys.
        journey.Do("tap EditName; tap NameInput");
        var name = journey.App.Scenes.FindAll<InputField>().First(static input => input.IsFocused);
        journey.App.Input.Send(new(InputKind.Composition) { Text = "かもめ" });
        journey.Do("wait 0.1");
        // Text under conversion is only in the label, as three underlined characters; the field's
        // own text stays empty until it is committed.
        Assert.Equal(("", 3), (name.Text, name.Label.Underlined.Count));
        // Losing the focus commits the conversion, so the text must be in the field afterwards.
        journey.App.HasFocus = false;
        journey.Do("wait 0.1");
        journey.App.HasFocus = true;
        Assert.Equal("かもめ", name.Text);

        // Escape undoes it, and leaves the dialog open.
        name.Text = "";
        journey.App.Input.Send(new(InputKind.Composition) { Text = "かもめ" });
        journey.Do("wait 0.1; key Escape");
        journey.App.Input.Send(new(InputKind.Composition) { Text = "" });
        // The undone conversion left the field empty, so the first 決定 is refused. Of the text
        // written next, the emoji is dropped and takes no room: ten characters of markup and あい
        // remain, 12 in all.
        journey.Do("wait 0.5; tap 決定; wait 文字を入力してください; write NameInput <b>😀{0}</b>あいうえお; wait 使えない文字; shot name");
        journey.Do("tap 決定; wait <b>{0}</b>あい; tap EditMessage; tap 決定; wait ひとことのエラー; tap 閉じる");
        // Only the part before the line break may end up in the message, with its markup and
        // braces as plain text.
        journey.App.Input.Source.Clipboard = "<size=99>{1}\n次の行";
        journey.Do("tap MessageInput");
        journey.App.Input.Send(new(InputKind.KeyDown) { Key = Key.V, Mods = KeyMods.Control });
        journey.Do("shot message; tap 決定; wait 1");
        Assert.Equal(("<b>{0}</b>あい", "<size=99>{1}"), (ProxyBase.User!.Name, ProxyBase.User.Message));

        // Month 13 is refused. The full-width ２ is read as 2, and the day then drops from 31 to
        // 29, the highest February can have when no year is given.
        journey.Do("tap EditBirthday; write Month 13; write Day 31; tap 決定; wait 正しい日付; write Month ２; shot birthday");
        Assert.True(journey.Shows("29"));
        // The day may come first, also after a month that does not have it.
        journey.Do("tap 決定; wait 2月29日; tap EditBirthday; write Day 31; write Month 12; tap 決定; wait 12月31日");
        journey.Do("tap Setting; tap OpenRank; tap OpenFriend; shot settings; tap OK; wait 1");
        // Rank and friend requests were switched off; the birthday was not touched and must still
        // be shown.
        Assert.Equal(
            (0, 1, 0),
            (ProfileProxy.Current.is_show_rank, ProfileProxy.Current.is_show_birthday, ProfileProxy.Current.is_show_friend_request)
        );

        journey.Break("profile/edit=9011*1");
        journey.Tap("EditMessage");
        Retype(journey, "MessageInput", new string('長', 60));
        journey.Do("tap 決定; wait ひとことのエラー; shot refused; tap 閉じる; tap EditMessage");
        // The refused text must not reach the client's user data, which keep the earlier message.
        Assert.Equal("<size=99>{1}", ProxyBase.User.Message);
        Retype(journey, "MessageInput", new string('長', 60));
        journey.Do("tap 決定; wait 1; shot edited");
        // Of the 60 characters typed, 40 are kept.
        Assert.Equal(new string('長', 40), ProxyBase.User.Message);

        journey.Do(
            "tap RankReward; wait ManagerRankReward; tap Left; tap Right; shot ranks; tap ItemIcon#2; wait アイテム詳細; tap 閉じる; wait 0.5"
        );
        journey.Do("key Escape; wait ManagerProfile; tap Favorite; wait FavoriteSetting; shot favorite; tap School3; wait 1");
        journey.Break("profile/edit=9011*1");
        journey.Do("tap Character12; wait 変更できません; tap 閉じる; tap Character12; wait ManagerProfile; wait 1");
        // Setting the favourite must leave the birthday saved earlier as it was.
        Assert.Equal((12, "12/31"), (ProxyBase.User.FavoriteCharacterId, ProxyBase.User.ProfBirthday));
        // Also false when the key was not stored at all.
        Assert.False(LocalPrefs.Instance.Get<bool>("SELECT_VOICE"));
    }

    [Fact]
    public void Titles_are_filtered_sorted_and_set_and_only_the_seen_tab_loses_its_badges()
    {
        using var journey = Journey.Veteran("ManagerProfile");
        // Reads the label tab and needs UserTitleView on screen. The query is lazy, so the rows
        // are read when the result is compared.
        IEnumerable<int> Listed() => journey.App.Scenes.Find<UserTitleView>()!.Labels.Rows.Select(static row => row.Master.Id);
        journey.See("ManagerProfile");
        // The refused request keeps the player on the profile; the second tap opens the titles.
        journey.Break("user/get=9001*1");
        journey.Do("tap EditTitle; tap OK; wait ManagerProfile; wait 1; tap EditTitle; wait UserTitle; shot trophies");
        journey.Break("user/title/edit=9001*1");
        journey.Do("tap Title8003; shot trophy; tap 飾る; wait 変更できません; tap 閉じる; tap Title8003; tap 飾る; wait 1; key Escape");
        journey.See("ManagerProfile");
        Assert.Equal(8003, ProxyBase.User!.TrophyTitleId);
        // Read after the screen has closed, which is when the seen ids are saved, joined by
        // commas. The label tab was not opened, so 80005 must not be among them.
        string[] seen = LocalPrefs.Instance.Get<string>(UserTitleModel.READ_NEW_BADGE_SAVE_KEY)!.Split(',');
        Assert.Equal((true, false), (seen.Contains("8003"), seen.Contains("80005")));

        // The server sets this one, but its answer cannot be read.
        journey.Expect("does not read");
        journey.Break("user/title/edit=garbled*1");
        journey.Do(
            "tap EditTitle; wait UserTitle; tap 称号プレート; tap Ascending; tap Title80034; shot label; tap 飾る; tap OK; wait 1; shot labels"
        );
        // Title and number must both be right on the client, although the answer to the edit was
        // unreadable.
        Assert.Equal((80034, 7), (ProxyBase.User.LabelTitleId, ProxyBase.User.LabelTitleNumber));
        Assert.Equal(80034, journey.App.Scenes.Find<UserTitleView>()!.Labels.Rows.Single(static row => row.IsSet).Master.Id);
        // Grants the label again on the server for the given place and returns the number kept
        // with it.
        int AfterPlace(int place) =>
            journey.OnServer(visit =>
            {
                visit.Give(new(RewardType.UserTitle, 80034, place), RouteId.EventRankingReward);
                return visit.User.label_title_number;
            });
        // A lower place replaces the number and a higher one does not: 60 leaves 7, then 3 becomes
        // the new number. The calls run from left to right; the other way round both would give 3.
        Assert.Equal((7, 3), (AfterPlace(60), AfterPlace(3)));
        journey.Do("tap Sort; tap SortGetOrder; shot sort; tap OK; tap Filter; tap Player5; tap Player10; shot filter; tap OK; wait 1");
        Assert.Equal([80010, 80005], Listed());
        journey.Do("key Escape; wait ManagerProfile; tap EditTitle; wait UserTitle; tap 称号プレート");
        // Filter and sorting must outlast leaving the screen, so the same two rows come back in
        // the same order.
        Assert.Equal([80010, 80005], Listed());
        journey.Do("tap Filter; tap Acquire2; tap OK; wait 条件に合う称号がありません");

        // The screen saves when it closes, but not for a player whose data have just been deleted.
        journey.Break("user/title/edit=9033*1");
        journey.Do("tap 称号バッジ; tap Title8004; tap 飾る; tap 消去する; wait Title; wait 1");
        // The mark list may be empty or gone altogether; both count as nothing saved.
        Assert.Equal("", LocalPrefs.Instance.Get<string>(UserTitleModel.READ_NEW_BADGE_SAVE_KEY) ?? "");
    }
}
