/*
 * Takes one business card through its whole life: cards are placed, moved, scaled and swapped, the
 * design and the profile panel are saved after a refusal, and the picture is shared. The design
 * lives in the card view until ApplyDesign succeeds, and is then compared with the saved model.
 * The steps build on each other, since later checks use slots and switches set earlier. The end
 * makes sharing fail in two ways by preparing the file system.
 */
using QV;
using QV.Options.ManagerBusinessCard;
using QV.Proxy;
using QV.Shell;
using Saved = QV.Options.ManagerBusinessCard.ManagerBusinessCardModel;

namespace Client.Tests;

public sealed class ProfileCardJourney
{
    [Fact]
    public void A_card_is_designed_saved_after_a_refusal_and_shared()
    {
        using var journey = Journey.Veteran("ManagerBusinessCard");
        // Nothing has been changed yet, so both ApplyDesign and Escape lead back without a
        // question.
        journey.Do("wait ManagerBusinessCard; shot empty; tap EditDesign; tap ApplyDesign; tap EditDesign; key Escape; wait Share");
        var card = journey.App.Scenes.Find<ManagerBusinessCardView>()!.Card;

        // The leader stands there from the first day. Chosen again, he leaves.
        journey.Do("tap EditDesign; tap Selector0; tap CardSelect; wait 1; tap 200,250; wait 1");
        // A card_id of 0 marks an empty slot.
        Assert.Equal(0, card.GetCurrentDesignCardInfoList()[0].card_id);
        journey.Do("tap Selector0; wait 1; shot picker; tap 絞り込み; tap OK; wait 1; tap 200,250; wait 1");
        journey.Do("drag Placed0 -600 0");
        Assert.Equal("-48000", card.GetCurrentDesignCardInfoList()[0].pos_x);
        journey.Do("drag 100,340 200 30; tap Selector1; wait 1; tap 500,250; wait 1");
        journey.App.Input.Send(new(InputKind.Wheel) { Position = new(480, 360), Wheel = new(0, 30) });
        journey.Frames(0.1);
        Assert.Equal(125, card.GetCurrentDesignCardInfoList()[1].scale);
        // Two fingers do the same, and neither moves the card nor counts as a tap on it.
        var place = card.GetCurrentDesignCardInfoList()[1];
        journey.Pinch(new(480, 360), 400, 100);
        journey.Pinch(new(480, 360), 100, 200);
        journey.Do("tap CardSelect; wait 1");
        journey.Pinch(new(480, 360), 200, 400);
        journey.Do("tap 閉じる; wait 1");
        // The whole slot is compared, so position and card must be unchanged and only the scale
        // may differ.
        Assert.Equal(place with { scale = 105 }, card.GetCurrentDesignCardInfoList()[1]);

        var before = card.GetCurrentDesignCardInfoList();
        journey.Do("tap Selector1; shot swap; drag 400,300 50 0; tap Selector4");
        // Tapping another selector while one is chosen swaps the two slots, here 1 and 4. The drag
        // in between must leave no trace, as both still equal their earlier values.
        Assert.Equal([before[0], before[4], before[2], before[3], before[1]], card.GetCurrentDesignCardInfoList());

        journey.Do("tap BgSelect; tap Background5000003; shot backgrounds; tap OK; wait 1; shot design");
        // The refused design stays in the editor. The attempts to leave that follow are all
        // cancelled, so the second ApplyDesign still has the same design to save.
        journey.Break("profilecard/design/edit=9001*1");
        journey.Do(
            "tap ApplyDesign; wait 保存できません; tap 閉じる; wait 0.5; key Escape; wait 変更を保存していません; shot discard; tap キャンセル"
        );
        // The menu asks, too.
        journey.Do("tap Tab/Head; wait 0.5; tap Home; wait 変更を保存していません; tap キャンセル; wait 0.5");
        journey.Do("tap Tab/Head; wait 0.5; tap HomeFooter/Mission; wait 変更を保存していません; tap キャンセル; wait 0.5");
        journey.Do(
            "tap Tab/Head; wait EventLogo2; wait 0.5; tap EventLogo2; wait 変更を保存していません; tap キャンセル; wait 0.5; tap SlideMenu/Close; wait 0.5"
        );
        journey.Do("tap ApplyDesign; wait プロフィールカードを保存しました; tap OK; wait Share");
        // The card placed in slot 1 is expected in slot 4, because the swap was saved too.
        Assert.Equal((5000003, before[1]), (Saved.ProfileCardInfo.ManagerCardBgId, Saved.DesignCardInfoList[4]));

        // The awakening button works whichever art the collection shows.
        var awakened = ProxyBase.Data!.Card.Values.First(static owned => owned.IsAwake == 1);
        // The collection is set to the plain art, so the two paths below can differ only through
        // the slot's own image_type.
        awakened.VO.image_type = 0;
        var slot = DesignSlots.Empty with { card_id = awakened.CardId };
        Assert.NotEqual(slot.StillPath(isOwn: true), (slot with { image_type = true }).StillPath(isOwn: true));

        journey.Do("tap EditProfile; tap CommentInput");
        // The first Escape ends the typing and the second leaves the panel, which asks because the
        // comment has changed.
        journey.App.Input.Send(new(InputKind.Text) { Text = "途中" });
        journey.Do("wait 0.1; key Escape; wait 1.2; key Escape; wait 変更を保存していません; tap OK; wait Share");
        journey.Do("tap EditProfile; tap LayoutUp; tap ShowRank; write CommentInput <b>{0}</b>; shot top");
        journey.Break("profilecard/comment/edit=9011*1");
        journey.Do("tap SaveProfile; wait ひとことのエラー; tap 閉じる");
        // After the refused comment the field must no longer hold the text.
        Assert.False(journey.Shows("<b>{0}</b>"));
        journey.Break("profilecard/profile/edit=9001*1");
        // Ten characters of markup and 30 more make 40.
        journey.Write("CommentInput", "<b>{0}</b>" + new string('長', 30));
        journey.Do("tap LayoutLeft; shot left; tap LayoutDown; tap SaveProfile; wait 保存できません; tap 閉じる");
        journey.Do("tap SaveProfile; wait プロフィールカードを保存しました; tap OK; wait Share; shot saved");
        // Down was tapped last, so its layout is the one saved. The rank switch was turned off
        // before the two refusals and has to outlast them.
        Assert.Equal((2, false), (Saved.ProfileCardInfo.LayoutType, Saved.ProfileCardInfo.IsShowRank));

        // An emptied comment is refused, also on the way out.
        journey.Do("tap EditProfile; tap CommentInput");
        // Emptied directly, without key input. The first Escape is stopped by the error; the
        // second leaves without asking about unsaved changes.
        journey.App.Scenes.Find<ManagerBusinessCardView>()!.ProfilePanel.Comment.Field.Text = "";
        journey.Do("key Escape; wait ひとことを入力してください; tap 閉じる; wait 1; key Escape; wait Share");

        journey.Do("tap Share; wait shared");
        // Expects exactly one file, so the folder must hold no earlier picture.
        string picture = Assert.Single(Directory.GetFiles(SocialManager.Folder));
        if (Environment.GetEnvironmentVariable("JOURNEY_PICTURES") is { } pictures)
            File.Copy(picture, Path.Combine(pictures, "shared.png"), overwrite: true);

        // The folder has to go first, since a file cannot be written under the name of an existing
        // directory.
        Directory.Delete(SocialManager.Folder, recursive: true);
        File.WriteAllText(SocialManager.Folder, "A file stands in the folder's way.");
        journey.Expect("The picture to share was not saved");
        journey.Do("tap Share; wait 保存できませんでした; shot unsaved; tap 閉じる; wait Share");

        if (!OperatingSystem.IsLinux())
            return;
        // Every write to this device fails as on a full disk.
        File.CreateSymbolicLink(ScreenShotCapture.ImagePath + ".new", "/dev/full");
        // The folder's name is still taken by a file, yet the dialog expected is the one about
        // free space, so the capture must fail before the folder matters.
        journey.Expect("The picture could not be written");
        journey.Do("tap Share; wait 空き容量不足; shot full; tap OK; wait Share");
    }
}
